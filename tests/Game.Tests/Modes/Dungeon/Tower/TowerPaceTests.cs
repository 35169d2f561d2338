/*
 * Measures whether the tower gets hard at the pace the design sets. A case gives the party's size,
 * level, damage and health after some time, and the floor it should reach. The test first finds
 * the attack and health bonuses that bring the party to those figures, then lets it fight an
 * easier and a harder floor. Fight does the work for both steps: it runs one battle in a local
 * simulator and reports victory, damage per second and average health.
 */
using Honeymoor.Game.Modes.Dungeon.Common;
using Honeymoor.Game.Tests.Player;
using Shared;
using Shared.Actor;
using Shared.Simulation;
using Shared.Util;

namespace Honeymoor.Game.Tests.Modes.Dungeon.Tower;

/// <summary>A party as strong as the design expects it after some time climbs about as high as the design says.</summary>
public sealed class TowerPaceTests : IDisposable
{
    private const long MoreAttack = 122, MoreHealth = 112;
    /// <summary>
    /// Must agree with Context.UPDATE_INTERVAL, since it turns seconds into ticks and damage into
    /// damage per second.
    /// </summary>
    private const int TicksPerSecond = 40;

    /// <summary>Of all styles; guards come first, who stand in front.</summary>
    private static readonly long[] Party = [1100601, 1102001, 1102701, 1101501, 1101101, 1103601, 1101601, 1102501, 1102901, 1103301];

    private readonly PlayerGame _game = new();

    [Theory]
    [InlineData("an hour", 6, 36, 4_030, 5_010, 12)]
    [InlineData("a day", 7, 83, 14_900, 16_000, 36)]
    [InlineData("a week", 8, 134, 111_000, 97_900, 82)]
    [InlineData("a month", 9, 187, 611_000, 431_000, 131)]
    [InlineData("three months", 10, 229, 2_250_000, 1_300_000, 177)]
    public void The_tower_stops_the_party_where_the_design_says(string after, int heroes, int level, double damagePerSecond, double health, int floor)
    {
        // A fight of zero seconds runs no tick and just tells the health without bonus. A party
        // with 1,000 that should have 5,010 gets a bonus of 4.01.
        var life = (float)(health / Fight(heroes, level, 0f, 0f, floor, seconds: 0f).Health) - 1f;
        // Each round scales 1 + attack by wanted over measured damage: with half the wanted
        // damage, a bonus of 0 becomes 1. The health bonus of 1000 in these trials keeps the party
        // standing while it is measured.
        var attack = 0f;
        // Skills and enemies' armour have their part in it, so it is found by trying.
        for (var i = 0; i < 6; i++) attack = (float)((1f + attack) * damagePerSecond / Fight(heroes, level, attack, 1000f, floor, seconds: 20f).DamagePerSecond) - 1f;

        // Whole-number division rounds down: for floor 12 the easy floor is 10 and the hard one
        // 15.
        Assert.True(IsWon(floor * 85 / 100), $"After {after} an easy floor is too hard.");
        Assert.False(IsWon(floor * 125 / 100), $"After {after} a hard floor is too easy.");

        // Chance plays a part in a fight, so a floor counts as won when two of three seeds win it.
        bool IsWon(int at) => Enumerable.Range(1, 3).Count(seed => Fight(heroes, level, attack, life, at, seconds: 60f, (ulong)seed).IsWon) >= 2;
    }

    public void Dispose() => _game.Dispose();

    private static (bool IsWon, double DamagePerSecond, double Health) Fight(
        int heroes, int level, float attack, float life, int floorNumber, float seconds, ulong seed = 1)
    {
        var floor = TableManager.Instance.Rows<TableTowerFloor>().First(row => row.Floor == floorNumber);
        var simulator = new LocalSimulator(TableManager.Instance.Context, seed);
        simulator.Prepare(new Rect(Top: -54f, Bottom: -106f, Left: 0f, Right: 200f));
        var bonuses = new SideBonuses { StatusDeltas = new Dictionary<long, float> { [MoreAttack] = attack, [MoreHealth] = life } };
        // The largest X comes first, which puts the guards in front. The party joins as Team1 but
        // stands on the places of Team2, and the enemies join as Team2 on those of Team3.
        var places = PlacesOf(TeamType.Team2).OrderByDescending(static place => place.Position_X).ToArray();
        for (var i = 0; i < heroes; i++)
        {
            // Spreads a small party over the whole formation: six heroes on ten places take 0, 1,
            // 3, 5, 6 and 8.
            var place = places[i * places.Length / heroes];
            new HeroEntry(Party[i], level, 0, 0, 0, null, place.Position_X, place.Position_Z).Join(simulator.Context, TeamType.Team1, bonuses);
        }
        foreach (var enemy in Opponent.Of(floor))
        {
            var place = PlacesOf(TeamType.Team3).First(place => place.Slot == enemy.Slot);
            new HeroEntry(enemy.TID, enemy.Level, 0, 0, 0, null, place.Position_X, place.Position_Z).Join(simulator.Context, TeamType.Team2);
        }
        simulator.Begin(delaySkills: true);

        // Both sides are noted before the first tick, so that fighters who fall still count in the
        // sums below.
        List<Character> own = [], foes = [];
        foreach (var fighter in simulator.Context.Characters) (fighter.Team == TeamType.Team1 ? own : foes).Add(fighter);
        var tick = 0;
        // When time runs out there is no winner yet, and the fight counts as not won.
        while (tick < seconds * TicksPerSecond && simulator.Context.GetWinTeam() == TeamType.None)
        {
            simulator.Context.Update(Context.UPDATE_INTERVAL);
            tick++;
        }
        // Damage is the health the foes lack at the end, so blows beyond zero do not count and
        // healing takes away from it.
        var damage = foes.Sum(static foe => (double)foe.Stat.MaxHealth - Math.Max(0f, foe.Stat.CurrentHealth));
        // 800 damage in 80 ticks makes 400 a second. At least one tick is assumed, so a fight of
        // zero seconds does not divide by zero.
        return (simulator.Context.GetWinTeam() == TeamType.Team1, damage * TicksPerSecond / Math.Max(1, tick), own.Average(static hero => hero.Stat.MaxHealth));
    }

    private static IEnumerable<TableArenaPosition> PlacesOf(TeamType side) =>
        TableManager.Instance.Rows<TableArenaPosition>().Where(row => (int)row.Team == (int)side);
}
