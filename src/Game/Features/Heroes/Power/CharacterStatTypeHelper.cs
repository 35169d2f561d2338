using Shared.Actor;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Power;

/// <summary>Turns stats into the one number that compares heroes, and into the texts that screens show.</summary>
public static partial class CharacterStatTypeHelper
{
    [ThreadStatic] private static StatController? _stat;

    /// <summary>Set up anew for each hero; nobody sees another one's stats.</summary>
    private static StatController Stat => _stat ??= new StatController();

    private static TableManager Tables => TableManager.Instance;

    /// <summary>
    /// The combat power of a hero in one mode. None counts what belongs to the hero alone; the field also counts influences.
    /// Of another player's hero only level and grade are known. 0 for a hero without rows.
    /// </summary>
    /// <param name="levelsAhead">Counts the hero as if it had grown by so many levels.</param>
    public static long GetPower(HeroData? hero, eDefinePresetType presetType, int levelsAhead = 0)
    {
        if (hero?.CharacterTable is not { } character) return 0;
        var level = Tables.Group<LevelDataGroup>()?.FindTable(character.LevelLink, Math.Max(1, hero.Level) + levelsAhead);
        var grade = Tables.Group<HeroGradeDataGroup>()?.FindTable(character.Tier, hero.Grade);
        if (level is null || grade is null) return 0;
        Stat.Init(level, grade, null, 0);
        if (DataManager.Instance.FindHeroData(hero.TID) == hero) ApplyGrowth(character, presetType);
        return GetPower(static type => Stat.GetStat(type));
    }

    /// <summary>The weighted sum of ten stats. An attack counts with its pace and its critical hits.</summary>
    public static long GetPower(
        float attack, float defense, float attackSpeed, float health, float healthRegen, float criticalFactor, float criticalRate, float hit, float dodge,
        float moveSpeed)
    {
        var sum = 0f;
        foreach (var row in Tables.Rows<TableStat>())
        {
            var weight = row.CombatPowerWeight;
            sum += (eDefineStatType)row.ID switch
            {
                eDefineStatType.Health => weight * health,
                eDefineStatType.Attack =>
                    weight * attack * (attackSpeed / Core.Percentage) * (criticalRate / Core.Percentage * (criticalFactor / Core.Percentage - 1f) + 1f),
                eDefineStatType.Defense => weight * defense,
                eDefineStatType.AttackSpeed => weight * attackSpeed,
                eDefineStatType.MoveSpeed => weight * moveSpeed,
                eDefineStatType.Hit => weight * hit,
                eDefineStatType.Dodge => weight * dodge,
                eDefineStatType.CriticalRate => weight * criticalRate,
                eDefineStatType.CriticalFactor => weight * criticalFactor,
                eDefineStatType.HealthRegen => weight * healthRegen,
                _ => 0f,
            };
        }
        return (long)sum;
    }

    /// <summary>How strong an enemy is at a level that he grows with; nothing for one without rows.</summary>
    public static (long Power, float Attack, float Defense) GetEnemy(TableCharacter character, long level)
    {
        if (Tables.Group<LevelDataGroup>() is not { } levels || levels.FindTable(character.LevelLink, level) is not { } row) return default;
        Stat.Init(row, null, null, 0);
        Stat.ApplyMapRank(levels.FindTable(character.LevelLink, 0), level);
        return (GetPower(static type => Stat.GetStat(type)), Stat.GetStat(eDefineStatType.Attack), Stat.GetStat(eDefineStatType.Defense));
    }

    /// <summary>The power of an enemy, who has nothing but the row of a level.</summary>
    public static long GetPower(TableLevel row) => GetPower(
        row.Attack, row.Defense, row.AttackSpeed, row.Health, row.HealthRegen, row.CriticalFactor, row.CriticalRate, row.Hit, row.Dodge, row.MoveSpeed);

    /// <summary>Changes a stat as a row says, by an amount of the caller's.</summary>
    public static void OnAttachStatusDelta(StatController statController, long statusDeltaTID, float value)
    {
        if (Tables.Get<StatusDelta>(statusDeltaTID) is not { } row) return;
        if (row.CalculationType == eDefineCalculationType.Rate) value *= statController.GetSrcStat(row.StatType);
        statController.AttachStatusDelta(row.StatType, value, row.CalculationType == eDefineCalculationType.Multiple);
    }

    /// <param name="stat">Tells each stat of a fighter.</param>
    public static long GetPower(Func<eDefineStatType, float> stat) => GetPower(
        stat(eDefineStatType.Attack), stat(eDefineStatType.Defense), stat(eDefineStatType.AttackSpeed), stat(eDefineStatType.Health),
        stat(eDefineStatType.HealthRegen), stat(eDefineStatType.CriticalFactor), stat(eDefineStatType.CriticalRate), stat(eDefineStatType.Hit),
        stat(eDefineStatType.Dodge), stat(eDefineStatType.MoveSpeed));

    /// <param name="attackTime">Seconds of one attack.</param>
    public static float GetAttackSpeed(float stat, float attackTime) => stat / (Core.Percentage * attackTime);

    private static void ApplyGrowth(TableCharacter character, eDefinePresetType presetType)
    {
        Stat.ApplyInfluence(presetType == eDefinePresetType.PresetField ? DataManager.Instance.GetInfluenceList() : []);
        if (presetType != eDefinePresetType.None)
        {
            // Equal changes are summed first, so that each is applied once.
            var sums = new Dictionary<long, float>();
            Collect(GrowthBonuses.Relics(), sums, character);
            Collect(GrowthBonuses.Masteries(), sums, character);
            Collect(GrowthBonuses.Research(), sums, character);
            Collect(GrowthBonuses.Costumes(), sums, character);
            Collect(GrowthBonuses.Pets(), sums, character);
            Collect(GrowthBonuses.Collections().Where(static bonus => bonus.Type != eDefineStateType.Mechanism), sums, character);
            foreach (var (id, value) in sums) OnAttachStatusDelta(Stat, id, value);
        }
        foreach (var bonus in GrowthBonuses.OfHero(character.ID)) OnAttachStatusDelta(Stat, bonus.LinkedID, bonus.Amount);
    }

    private static void Collect(IEnumerable<GrowthBonus> bonuses, Dictionary<long, float> sums, TableCharacter character)
    {
        foreach (var (type, id, amount) in bonuses)
        {
            if (type == eDefineStateType.StatusDelta) StatHelper.AddStatusDelta(id, amount, sums);
            else if (type == eDefineStateType.Mechanism) ApplyMechanism(id, character);
        }
    }

    /// <summary>A mechanism helps the heroes of its keyword, or all, by the value of its own stat change.</summary>
    private static void ApplyMechanism(long tID, TableCharacter character)
    {
        if (Tables.Get<Mechanism>(tID) is not { } row || (row.MyKeyword != 0 && !character.Keywords.Contains(row.MyKeyword))) return;
        if (GrowthBonuses.OwnValue(row.StatusDelta) is { } value) OnAttachStatusDelta(Stat, row.StatusDelta, value);
    }
}
