using Honeymoor.Game.Field;
using Honeymoor.Game.Tests.Player;
using Action = Orv.CharacterActionType;

namespace Honeymoor.Game.Tests.View.Characters;

public sealed class DeathTests : IDisposable
{
    private readonly Battlefield _field = new();
    private readonly KillLog _log = new();

    public DeathTests() => _field.Game.Runtime.Services.Add<IKillLog>(_log);

    private static WorldManager World => Battlefield.World;

    [Theory]
    [InlineData(eDefineUnitType.NormalMonster, false, true)]
    [InlineData(eDefineUnitType.NormalMonster, true, false)]
    [InlineData(eDefineUnitType.BossMonster, true, true)]
    [InlineData(eDefineUnitType.EventMonster, false, false)]
    public void Monsters_leave_loot_unless_a_boss_keeps_the_party_busy(eDefineUnitType type, bool bossFight, bool drops)
    {
        World.BossRemainTimerEnabled = bossFight;
        var monster = _field.AddMonster(Battlefield.RowOf(type));
        monster.DieCharacter();
        _field.Game.Host.Run(1);

        Assert.Equal(drops ? 1 : 0, _field.Requests.Count);
        Assert.Equal(type == eDefineUnitType.BossMonster, World.MapCleared);
        Assert.Equal(1, _log.Kills);
        Assert.False(monster.Object.IsActive);
        Assert.Empty(Battlefield.Characters.MonsterList);
    }

    [Fact]
    public void Who_stands_idle_cheers_when_the_last_boss_has_fallen()
    {
        var hero = _field.AddHero(Battlefield.Bram);
        hero.PlaySkeletonAnimation(Action.Idle);
        Assert.Equal("idle", hero.GetCurrentAnimationName());
        _field.AddMonster(Battlefield.RowOf(eDefineUnitType.BossMonster)).DieCharacter();
        Assert.Equal(("win", Action.Idle), (hero.GetCurrentAnimationName(), hero.ActionType));
    }

    [Fact]
    public void Enough_summoned_monsters_win_the_summon()
    {
        PlayerGame.Add(new TableEventSummonLevel { ID = 991, EventSummonID = 991, EventSummonLevel = 2, EventSummonKillCount = 2 });
        (World.EventMonsterSummonTID, World.EventMonsterSummonLevel, World.EventSummonState) = (991, 2, WorldManager.EEventSummonState.Playing);
        List<WorldManager.EEventSummonState> states = [];
        for (var i = 0; i < 3; i++)
        {
            _field.AddMonster(Battlefield.RowOf(eDefineUnitType.EventMonster)).DieCharacter();
            states.Add(World.EventSummonState);
        }
        Assert.Equal([WorldManager.EEventSummonState.Playing, WorldManager.EEventSummonState.ClearReserved,
            WorldManager.EEventSummonState.ClearReserved], states);
        Assert.Equal((2, 3), (World.EventMonsterKillCount, _log.Kills));
    }

    [Theory]
    [InlineData(eDefineMapType.Field, 1, eHeroStatus.Death)]
    [InlineData(eDefineMapType.Dungeon, 1, eHeroStatus.Alive)]
    [InlineData(eDefineMapType.Arena, 0, eHeroStatus.Alive)]
    public void Fallen_heroes_lie_where_they_fell(eDefineMapType map, int events, eHeroStatus status)
    {
        _field.Enter(map);
        var hero = _field.AddHero(Battlefield.Bram);
        var log = _field.Game.RecordEvents();
        hero.DieCharacter();

        Assert.Equal(events, log.Count(static line => line == $"HeroDeath({Battlefield.Bram})"));
        Assert.Equal(status, hero.HeroStatus);
        Assert.False(hero.Object.ActiveSelf);
        Assert.Equal([hero], Battlefield.Characters.MyHeroList);
    }

    [Fact]
    public void The_labyrinth_remembers_where_the_last_monster_fell()
    {
        _field.Enter(eDefineMapType.Labyrinth);
        _field.AddMonster(x: 12f).DieCharacter();

        Assert.True(World.LabyrinthBattleCheckReserved);
        Assert.Equal(12f, World.LabyrinthBoxSpawnPosition.X);
        Assert.Empty(Battlefield.Characters.DyingCharacters);
    }

    [Fact]
    public void A_death_is_seen_to_its_end()
    {
        _field.AddHero(Battlefield.Bram, -150f);
        var monster = _field.AddMonster(x: 50f);
        _field.Fight(1f);
        _field.Kill(monster);
        _field.Fight(0.2f);
        Assert.Equal((Action.Die, "death", false), (monster.ActionType, monster.GetCurrentAnimationName(), monster.IsAlive()));
        Assert.Equal(0, _log.Kills);

        _field.Fight(1f);
        Assert.Equal(1, _log.Kills);
    }

    [Fact]
    public void Who_will_revive_waits_for_it()
    {
        var hero = _field.AddHero(Battlefield.Bram);
        hero.SimulationCharacter!.HasRevivalState = true;
        hero.DieCharacter();
        Assert.True(hero.Object.IsActive);

        hero.PlaySkeletonAnimation(Action.Die);
        Assert.Equal(eHeroStatus.Death, hero.HeroStatus);
        hero.SimulationCharacter.OnRevive!();
        Assert.Equal((eHeroStatus.Alive, Action.None), (hero.HeroStatus, hero.ActionType));
    }

    public void Dispose() => _field.Dispose();

    private sealed class KillLog : IKillLog
    {
        public int Kills { get; private set; }

        public void AddKill() => Kills++;
    }
}
