/*
 * Runs the field with a whole party and checks who stands there after summons, boss calls, the
 * sleep mode and a warp to the boss. The tests dispatch events or call the scene, then let time
 * pass with Run or RunUntil where the answer takes some frames. Much of the state lies in shared
 * singletons such as WorldManager and DataManager, so what an event relies on is set there before
 * it is dispatched.
 */
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.Tests.View.Maps;

public sealed class FieldMapTests : IDisposable
{
    private const long Archer = 1100501;

    /// <summary>
    /// xUnit makes a new instance of the class for each case, so no case sees the monsters or
    /// heroes of another.
    /// </summary>
    private readonly FieldGame _field = new();

    private static WorldManager World => WorldManager.Instance;

    /// <summary>A summon and its level: a known one, an unknown level, an unknown summon.</summary>
    [Theory]
    [InlineData(13201, 1, true)]
    [InlineData(13201, 999, false)]
    [InlineData(1, 1, false)]
    public void Summoned_monsters_take_the_place_of_the_waves(long summon, short level, bool comes)
    {
        // Recording starts before the dispatch, or an early completion event would be missed.
        var events = _field.Game.RecordEvents();
        (World.EventMonsterSummonTID, World.EventMonsterSummonLevel) = (summon, level);
        EventManager.Instance.DispatchEvent(EventType.EventMonsterSpawn, summon, level);
        _field.Run(0.5f);
        // TrueForAll also holds for an empty list, so the cases that expect false prove that an
        // ordinary monster is still there.
        Assert.Equal(comes, FieldGame.Characters.MonsterList.TrueForAll(static monster => monster.IsEventMonster));
        Assert.Equal(comes ? WorldManager.EEventSummonState.Playing : WorldManager.EEventSummonState.None, World.EventSummonState);
        Assert.Equal(comes, events.Contains($"EventMonsterSpawnedCompelete({summon}, {level})"));
        // The pause has to end even if the summon came to nothing, or the hunt would stand still.
        Assert.True(_field.RunUntil(static () => !World.Pause));
    }

    /// <summary>The server's answer may take longer than the player does to call a boss.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_summoned_monster_takes_the_place_of_a_boss_who_was_called_meanwhile(bool isFought)
    {
        EventManager.Instance.DispatchEvent(EventType.BossMonsterSpawn, 0, 0L);
        // Picks the moment of the summon: either the boss fight is already on, or the camera
        // sequence before it still plays.
        Assert.True(_field.RunUntil(() => isFought ? World.IsBossPlaying : CameraManager.Instance.SequencePlaying));
        // Recorded only from here, so that a boss who had already arrived doesn't count, but one
        // who arrives after the summon does.
        var events = _field.Game.RecordEvents();
        (World.EventMonsterSummonTID, World.EventMonsterSummonLevel) = (13201, 1);
        EventManager.Instance.DispatchEvent(EventType.EventMonsterSpawn, 13201L, (short)1);
        // Long enough for a boss still on the way to show up if the summon had failed to call him
        // off.
        _field.Run(3f);
        Assert.True(Assert.Single(FieldGame.Characters.MonsterList).IsEventMonster);
        Assert.Equal((false, false, false), (World.Pause, World.BossRemainTimerEnabled, CameraManager.Instance.HasNextCameraData()));
        Assert.DoesNotContain("BossMonsterSpawnedComplete", events);
    }

    [Fact]
    public void A_boss_also_goes_after_those_who_stand_far_back()
    {
        _field.Enter(rank: 30);
        // The switch is set without its event, so the call on the next line is what summons the
        // boss.
        World.ChangeAutoBossSummon(true, raiseEvent: false);
        GameScene.ProcessAutoBossSummon();
        Assert.True(_field.RunUntil(
            static () => FieldGame.Characters.MonsterList.Exists(static monster => monster is { IsBossMonster: true, Appeared: true })));
        _field.Run(4f);
        var back = FieldGame.Characters.MyHeroList.Find(static hero => hero.Table!.ID == Archer)!;
        // Loops over a copy, since a hero's fall may change the list.
        foreach (var hero in FieldGame.Characters.MyHeroList.ToArray())
        {
            if (hero != back) hero.SimulationCharacter!.Stat.SetHp(0f, forcedUpdate: true);
        }
        // Read after the others have fallen, so that only harm done to the last one standing
        // counts.
        var health = back.HealthPt;
        _field.Run(8f);
        Assert.True(back.HealthPt < health);
    }

    [Fact]
    public void When_no_boss_comes_the_hunt_goes_on()
    {
        // With its spawn points gone the boss has nowhere to appear, and the call must leave
        // neither a pause nor a running boss timer behind.
        World.ClearSpawnPoint(eDefineUnitType.BossMonster);
        EventManager.Instance.DispatchEvent(EventType.BossMonsterSpawn, 0, 0L);
        _field.Run(0.5f);
        Assert.Equal((false, false), (World.Pause, World.BossRemainTimerEnabled));
        Assert.NotEmpty(FieldGame.Characters.MonsterList);
    }

    [Fact]
    public void The_sleep_mode_hides_all_scenery()
    {
        var effect = FieldGame.Map.Object.Find(FieldMap.EffectName)!;
        foreach (var isHidden in new[] { true, false })
        {
            EventManager.Instance.DispatchEvent(EventType.Optimize, isHidden);
            Assert.Equal((!isHidden, !isHidden), (effect.IsActive, FieldGame.Map.Background!.Object.IsActive));
        }
    }

    [Fact]
    public void Whoever_has_welcomed_the_party_is_gone_also_after_the_sleep_mode()
    {
        // At this rank the map has an entry event. Leaving the sleep mode shows the scenery again,
        // and that must not bring back a figure whose entry is over.
        _field.Enter(rank: 61);
        var lord = ((FieldMap)FieldGame.Map).EntryEventSkeleton!.Object;
        foreach (var isHidden in new[] { true, false }) EventManager.Instance.DispatchEvent(EventType.Optimize, isHidden);
        Assert.False(lord.IsActive);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Fallen_heroes_stand_before_the_boss_again_each_in_their_own_place(bool hasTravelled)
    {
        // Here a boss is called and the party moves on to another rank, so that leftovers of the
        // first call would show in the second.
        if (hasTravelled)
        {
            EventManager.Instance.DispatchEvent(EventType.BossMonsterSpawn, 0, 0L);
            _field.Enter(rank: 40);
        }
        var hero = FieldGame.Characters.MyHeroList[3];
        // The fall is written to the hero's data before the boss is called, so the warp has to
        // revive this hero as well as move the party.
        hero.HeroData!.SetStatus(eHeroStatus.Death);
        EventManager.Instance.DispatchEvent(EventType.BossMonsterSpawn, 0, 0L);
        Assert.True(_field.RunUntil(static () => FieldGame.Characters.MonsterList.Exists(static monster => monster.IsBossMonster)));
        EventManager.Instance.DispatchEvent(EventType.WarpToBossMonster);
        Assert.True(hero.IsAlive());
        var places = FieldGame.Characters.MyHeroList.ConvertAll(static warped => warped.Object.Position);
        // All stand within one stretch of 35 units, yet no two on the same spot.
        Assert.All(places, static place => Assert.InRange(place.X, 140f, 175f));
        Assert.Distinct(places);
        // The data must say so too, not just the character on the field.
        Assert.Equal(eHeroStatus.Alive, DataManager.Instance.FindHeroData(hero.Table!.ID)!.GetStatus());
    }

    public void Dispose() => _field.Dispose();
}
