using Honeymoor.Engine.Behaviour;
using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.Tests.View.Characters;

public sealed class CharacterManagerTests : IDisposable
{
    private readonly Battlefield _field = new();

    private static CharacterManager Characters => Battlefield.Characters;

    [Theory]
    [InlineData(0.02f, 3)]
    [InlineData(0.05f, 6)]
    public void Characters_think_at_most_thirty_times_a_second(float frame, int thoughts)
    {
        var hero = _field.AddHero(Battlefield.Bram);
        var counter = new Counter();
        hero.GetComponent<BehaviourTree>()!.Root = counter;
        hero.EnableBehavior();
        _field.Game.Host.Run(6, frame);
        Assert.Equal(0, counter.Steps);

        Characters.NeedUpdateBehaviorManager = true;
        _field.Game.Host.Run(6, frame);
        Assert.Equal(thoughts, counter.Steps);
    }

    [Fact]
    public void The_party_follows_its_leader()
    {
        var (bram, wim) = (_field.AddHero(Battlefield.Bram), _field.AddHero(Battlefield.Wim));
        Assert.False(Characters.AddMyHero(bram));

        Characters.SetMyLeader(wim);
        Assert.Equal((wim, null), (bram.FollowTarget, wim.FollowTarget));
        Assert.Same(wim.Object, Battlefield.World.WorldBendPivot);

        Characters.RemoveMyHero(wim);
        Assert.True(Characters.MyLeader is null && bram.FollowTarget is null && Battlefield.World.WorldBendPivot is null);
        Assert.Equal(eHeroStatus.Death, Characters.MyLeaderStatus);
    }

    [Fact]
    public void Everybody_knows_their_opponents()
    {
        var (hero, monster, boss) = (_field.AddHero(Battlefield.Bram), _field.AddMonster(x: 30f), _field.AddMonster(Battlefield.Grumbark, 50f));
        var guest = _field.Add(Battlefield.RowOf(eDefineUnitType.NPC));
        Characters.AddNpc(guest);

        Assert.Equal([monster, boss], Characters.GetMonsterList(hero));
        Assert.Equal([hero], Characters.GetMonsterList(boss));
        Assert.Null(Characters.GetMonsterList(guest));
        Assert.Equal([boss], Characters.GetMonsterList(eDefineUnitType.BossMonster));
        Assert.Equal((monster, 900f), CharacterManager.GetNearestCharacter(hero.Object, Characters.MonsterList));
        Assert.Equal((boss, 2500f), Characters.FindNearestMonster(hero));
        _field.Kill(boss);
        Assert.Equal((monster, 900f), Characters.FindNearestMonster(hero));
        Assert.Equal((null, float.MaxValue), CharacterManager.FindNearestCharacterByID(hero.Object, Characters.MonsterList, Battlefield.Grumbark));
        Assert.Same(monster, Characters.FindTarget(monster.SimulationCharacter));
    }

    [Fact]
    public void The_kills_of_a_frame_make_one_request()
    {
        var (first, second) = (_field.AddMonster(), _field.AddMonster(Battlefield.Grumbark));
        second.DieCharacter();
        first.DieCharacter();
        // Also when the map ends in the same frame.
        Characters.ClearAllCharacter();
        _field.Game.Host.Run(3);
        Assert.Equal([$"Drop 1:{Battlefield.Grumbark} 2:{Battlefield.Capling}"], _field.Requests);
        Assert.Empty(Characters.DyingCharacters);
    }

    public void Dispose() => _field.Dispose();

    private sealed class Counter : BehaviourNode
    {
        public int Steps { get; private set; }

        public override BehaviourResult Step()
        {
            Steps++;
            return BehaviourResult.Success;
        }
    }
}
