namespace Honeymoor.Battle.Tests.Simulation;

/// <summary>
/// How far up the tower a player gets after some time, with a usual party at the strength that the curve of the modes states.
/// </summary>
public sealed class TowerPacingTests
{
    private const long FloorTicks = 3600;

    /// <summary>Another party may pass a floor that suits this one badly.</summary>
    private const int Tries = 3;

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

    /// <param name="health">Of a hero on average.</param>
    private static bool Beats(long[] party, int level, double health, int floor)
    {
        var tables = GameData.Tables;
        var growth = (float)(health / party.Average(hero =>
            tables.Group<LevelDataGroup>()!.FindTable(tables.Get<TableCharacter>(hero)!.LevelLink, level)!.Health));
        return Trial.Wins(tables, party, level, growth, FloorTicks, context =>
        {
            foreach (var enemy in tables.GetGroup<TableTowerEnemyGroup>()!.GetList().Where(enemy => enemy.GroupID == floor))
                context.AddCharacter(TeamType.Team2, enemy.Character, floor, 0, 0, 0, new Vector3(110 + enemy.Slot / 3 * 7, 0, -87 + enemy.Slot % 3 * 7));
        });
    }
}
