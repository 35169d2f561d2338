using System.Numerics;
using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.Tests.View.Characters;

public sealed class DistanceCacheTests : IDisposable
{
    private readonly Battlefield _field = new();
    private readonly DistanceCache _cache = new();

    /// <summary>Wim stands at a distance of 100 and Marn nearer; which of them does the monster want?</summary>
    [Theory]
    [InlineData("", Battlefield.Marn)]
    [InlineData("hidden", Battlefield.Wim)]
    [InlineData("taunt", Battlefield.Wim)]
    [InlineData("dead taunt", Battlefield.Marn)]
    public void Monsters_want_whom_they_should_fight(string state, long wanted)
    {
        _field.AddHero(Battlefield.Bram, 104f);
        var (wim, marn, monster) = (_field.AddHero(Battlefield.Wim, 100f), _field.AddHero(Battlefield.Marn, 10f), _field.AddMonster());
        if (state == "hidden") marn.SimulationCharacter!.Stat.Stealth = true;
        if (state.Contains("taunt")) monster.SimulationCharacter!.TauntTarget = wim.SimulationCharacter;
        if (state.Contains("dead")) _field.Kill(wim);
        _cache.Calculate(Battlefield.Characters);

        Assert.Equal(wanted, _cache.GetNearestTarget(monster, float.MaxValue)!.Table!.ID);
    }

    [Fact]
    public void Followers_care_for_what_is_around_the_leader()
    {
        var (leader, follower) = (_field.AddHero(Battlefield.Bram), _field.AddHero(Battlefield.Wim, 90f));
        var around = _field.AddMonster(x: -MathF.Sqrt(DistanceCache.AroundLeader) + 0.01f);
        var beyond = _field.AddMonster(x: MathF.Sqrt(DistanceCache.AroundLeader) + 0.1f);
        _cache.Calculate(Battlefield.Characters);

        Assert.Same(around, _cache.GetNearestTarget(leader, 105f));
        Assert.Null(_cache.GetNearestTarget(leader, 104f));
        Assert.Same(around, _cache.GetNearestTarget(follower, float.MaxValue));
        Assert.Null(_cache.GetNearestTarget(beyond, 50f));
        Assert.False(_cache.HasMonsterInLeaderSearchRange());
    }

    [Fact]
    public void Distances_stay_until_they_are_measured_anew()
    {
        var hero = _field.AddHero(Battlefield.Bram);
        var (first, second) = (_field.AddMonster(x: 10f), _field.AddMonster(x: -10f));
        _cache.Calculate(Battlefield.Characters);
        Assert.Same(first, _cache.GetNearestTarget(hero, 10f));
        Assert.True(_cache.IsInRange(hero, first, 100.1f) && !_cache.IsInRange(hero, first, 100f));
        Assert.Same(first, _cache.GetNearestTargetInLeaderSearchRange(hero));

        second.Object.Position = new Vector3(1f, 0f, 0f);
        _cache.Calculate(Battlefield.Characters);
        Assert.Same(first, _cache.GetNearestTarget(hero, 10f));

        // Who has lost its nearest target knows none until then.
        _cache.Remove(first);
        Assert.Null(_cache.GetNearestTarget(hero, 10f));
        _cache.NeedCalculate = true;
        _cache.Calculate(Battlefield.Characters);
        Assert.Same(second, _cache.GetNearestTarget(hero, 10f));
    }

    public void Dispose() => _field.Dispose();
}
