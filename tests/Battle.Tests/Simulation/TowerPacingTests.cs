using Shared.Simulation;
using Shared.Util;

namespace Honeymoor.Battle.Tests.Simulation;

/// <summary>
/// How far up the tower a player gets after some time, with a usual party at the strength that the curve of the modes states.
/// </summary>
public sealed class TowerPacingTests
{
    private const long FloorTicks = 3600;

    /// <summary>Another party may pass a floor that suits this one badly.</summary>
    private const int Tries = 3;

    private static readonly Rect Ground = new(Top: -40, Bottom: -120, Left: 0, Right: 200);

    /// <summary>An hour, a day, a week, a month and three months after the start.</summary>
    [Theory]
    [InlineData(12, 36, 5010, new long[] { 1100601, 1101201, 1101101, 1101301, 1100501, 1100901 })]
    [InlineData(36, 83, 16000, new long[] { 1100601, 1101201, 1101101, 1101301, 1100501, 1100901, 1101701 })]
    [InlineData(82, 134, 97900, new long[] { 1100601, 1101201, 1101101, 1101801, 1101501, 1101901, 1101701, 1101601 })]
    [InlineData(131, 187, 431000, new long[] { 1100601, 1101201, 1102201, 1101801, 1101501, 1101901, 1101701, 1101601, 1102301 })]
    [InlineData(177, 229, 1300000, new long[] { 1100601, 1102401, 1102201, 1102101, 1101501, 1101901, 1101701, 1101601, 1102301, 1102001 })]
    public void The_tower_stops_a_party_where_the_curve_says(int floor, int level, double health, long[] party)
    {
        var reached = Enumerable.Range(1, floor * 2).TakeWhile(next => Enumerable.Range(next, Tries).Any(up => Beats(party, level, health, up))).Last();
        Assert.InRange(reached, floor * 0.88, floor * 1.15);
    }

    /// <param name="health">Of a hero on average. Growth beyond levels lifts health, attack and defense alike.</param>
    private static bool Beats(long[] party, int level, double health, int floor)
    {
        var tables = GameData.Tables;
        var simulator = new LocalSimulator(tables, seed: 1);
        simulator.Prepare(Ground);
        var growth = (float)(health / party.Average(hero =>
            tables.Group<LevelDataGroup>()!.FindTable(tables.Get<TableCharacter>(hero)!.LevelLink, level)!.Health));
        (eDefineStatType, float)[] grown = [(eDefineStatType.Health, growth), (eDefineStatType.Attack, growth), (eDefineStatType.Defense, growth)];
        for (var place = 0; place < party.Length; place++)
        {
            var style = (int)tables.Get<TableCharacter>(party[place])!.Keyword_CombatStyle;
            simulator.Context.AddCharacter(TeamType.Team1, party[place], level, 0, 0, 0,
                new Vector3(70 - style * 7, 0, -94 + place % 5 * 7), statCelibrate: grown);
        }
        foreach (var enemy in tables.GetGroup<TableTowerEnemyGroup>()!.GetList().Where(enemy => enemy.GroupID == floor))
            simulator.Context.AddCharacter(TeamType.Team2, enemy.Character, floor, 0, 0, 0, new Vector3(110 + enemy.Slot / 3 * 7, 0, -87 + enemy.Slot % 3 * 7));
        simulator.Begin(delaySkills: false);
        simulator.RunToEnd(FloorTicks);
        return simulator.Context.GetTeam(TeamType.Team2)!.All(static enemy => enemy.IsDead);
    }
}
