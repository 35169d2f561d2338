using Shared.Simulation;
using Shared.Util;

namespace Honeymoor.Battle.Tests.Simulation;

/// <summary>A fight of a party in its usual order, with the real skills and at any strength.</summary>
internal static class Trial
{
    private static readonly Rect Ground = new(Top: -40, Bottom: -120, Left: 0, Right: 200);

    /// <summary>Whether all enemies fall in so many ticks.</summary>
    /// <param name="level">Of all heroes.</param>
    /// <param name="growth">Beyond levels; it lifts health, attack and defense alike.</param>
    public static bool Wins(StaticDataContext tables, IReadOnlyList<long> party, int level, float growth, long ticks, Action<Context> addEnemies)
    {
        var simulator = new LocalSimulator(tables, seed: 1);
        simulator.Prepare(Ground);
        (eDefineStatType, float)[] grown = [(eDefineStatType.Health, growth), (eDefineStatType.Attack, growth), (eDefineStatType.Defense, growth)];
        for (var place = 0; place < party.Count; place++)
        {
            var style = (int)tables.Get<TableCharacter>(party[place])!.Keyword_CombatStyle;
            simulator.Context.AddCharacter(TeamType.Team1, party[place], level, 0, 0, 0,
                new Vector3(70 - style * 7, 0, -94 + place % 5 * 7), statCelibrate: grown);
        }
        addEnemies(simulator.Context);
        simulator.Begin(delaySkills: false);
        simulator.RunToEnd(ticks);
        return simulator.Context.GetTeam(TeamType.Team2)!.All(static enemy => enemy.IsDead);
    }
}
