/*
 * Builds the state that field screens need in order to look lived in. FightingPlayer.Enter fills
 * the shared DataManager and QuestManager from fixed values and registers a SampleFight as the
 * IFieldFight service of the runtime. The fight holds SampleFighters whose values change only when
 * a test sets them. Tables must be loaded before, because heroes and experience are looked up in
 * them.
 */
using Honeymoor.Engine;
using Honeymoor.Game.Field.Hud;

namespace Honeymoor.Game.Tests.Field.Hud;

/// <summary>A player some weeks into the game, in the middle of a fight, for screens that want to be looked at.</summary>
public static class FightingPlayer
{
    /// <summary>
    /// Names of portrait icons; Enter finds each hero by "portraits/" plus the name, and their
    /// order is the order in the formation.
    /// </summary>
    public static readonly string[] Party = ["bram", "korr", "yun", "liri", "odo", "mina"];

    /// <param name="guideStep">How far the guide has come; it opens the parts of the game.</param>
    public static SampleFight Enter(TestGame game, int guideStep = 47, long count = 320)
    {
        var player = DataManager.Instance;
        // A fixed clock keeps whatever depends on server time the same from run to run.
        player.SetServerTime(new DateTime(2026, 6, 17, 12, 0, 0));
        player.SetMapDataList([new MapDataPacket { TID = 1, Rank = 18 }]);
        // Experience lies midway between the totals of the rows 41 and 42, so a level bar is
        // neither empty nor full. Totals of 1000 and 2000 would give 1500.
        player.SetBrevansData(new BrevansDataPacket
        {
            KID = 7, Name = "Ayla", TID = 4, Level = 42,
            Exp = (TableManager.Instance.Get<TableBrevansLevel>(41)!.TotalEXP + TableManager.Instance.Get<TableBrevansLevel>(42)!.TotalEXP) / 2,
            MapTID = 1, MapRank = 13, NameChangeTime = new DateTime(2026, 1, 1),
        });
        player.BrevansData.SetGoods(eDefineGoods.Gold, 1_234_567);
        player.BrevansData.SetGoods(eDefineGoods.Ruby, 4_850);
        // First throws when a name has no hero row, so a renamed portrait fails here and not later
        // as a missing hero.
        var heroes = Party.Select(name => TableManager.Instance.Rows<TableCharacter>()
            .First(row => row.IsHero && row.Icon == $"portraits/{name}").ID).ToArray();
        // Levels fall from 40 to 35 along the party, and the row id serves as UID too.
        player.SetHeroDataList([.. heroes.Select(static (id, i) => new HeroDataPacket { TID = id, Level = 40 - i, UID = $"{id}" })]);
        player.SetFormationData(eDefinePresetType.PresetField, 0, "1", [.. heroes.Select(static (id, i) => (id, (short)i))]);
        // Guide quests are numbered from 10,000, so the default step 47 is quest 10,047.
        QuestManager.Instance.SetQuestList([new QuestDataPacket { TID = 10_000 + guideStep, Current = count }]);
        var fight = new SampleFight(heroes);
        game.Runtime.Services.Add<IFieldFight>(fight);
        return fight;
    }
}

/// <summary>Fighters who stand still and have just the health and the waits that a test gives them.</summary>
public sealed class SampleFight : IFieldFight
{
    public SampleFight(params ReadOnlySpan<long> heroes)
    {
        foreach (var hero in heroes) Heroes.Add(new SampleFighter(hero));
        // Gives each hero a different look: health runs 40, 50, 60 and so on, even places have no
        // wait, and places 1, 3 and 5 wait at 0.4, 0.6 and 0.8. MaxHealth stays 100, so an eighth
        // hero would start above it.
        for (var i = 0; i < Heroes.Count; i++)
        {
            Heroes[i].HealthPt = 40f + 10f * i;
            Heroes[i].SkillReady = i % 2 == 0 ? 0f : 0.3f + 0.1f * i;
        }
    }

    public List<SampleFighter> Heroes { get; } = [];

    public List<SampleFighter> Monsters { get; } = [];

    /// <summary>
    /// The first hero leads whatever its health; without heroes there is no leader.
    /// </summary>
    public IFighter? MyLeader => Heroes.FirstOrDefault();

    public int TargetResets { get; private set; }

    /// <summary>Asked in each frame, so it leaves no garbage.</summary>
    public IFighter? FindMyHero(long heroTID)
    {
        foreach (var hero in Heroes)
        {
            if (hero.CharacterTable?.ID == heroTID) return hero;
        }
        return null;
    }

    /// <summary>
    /// Appends to the list and doesn't clear it, so the caller must empty a list that it reuses.
    /// Monsters without a table row match no type.
    /// </summary>
    public void CollectMonsters(eDefineUnitType unitType, List<IFighter> into)
    {
        foreach (var monster in Monsters)
        {
            if (monster.CharacterTable?.Type == unitType) into.Add(monster);
        }
    }

    public void ResetHeroNextTarget() => TargetResets++;
}

public sealed class SampleFighter(long tID) : IFighter
{
    public event Action? OnUseSkillEvent;

    public SceneObject Object { get; } = new("Fighter");

    /// <summary>
    /// Looked up once at construction; an unknown id leaves null, and FindMyHero then passes over
    /// the fighter.
    /// </summary>
    public TableCharacter? CharacterTable { get; } = TableManager.Instance.Get<TableCharacter>(tID);

    public float HealthPt { get; set; } = 100f;

    public float MaxHealth { get; set; } = 100f;

    public IFighter? Target { get; set; }

    public bool IsUsingActiveSkill { get; set; }

    public float SkillReady { get; set; }

    /// <summary>Somebody wants to know of the fighter's skills.</summary>
    public bool IsFollowed => OnUseSkillEvent is not null;

    /// <summary>
    /// Exactly zero health is dead.
    /// </summary>
    public bool IsAlive() => HealthPt > 0f;

    public float GetSkillCooltimeRatio() => SkillReady;

    /// <summary>
    /// Only tells the followers; neither the wait nor IsUsingActiveSkill changes.
    /// </summary>
    public void UseSkill() => OnUseSkillEvent?.Invoke();
}
