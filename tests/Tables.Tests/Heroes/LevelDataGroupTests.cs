/*
 * Checks which row answers for a level when a group has rows for only some levels.
 */
namespace Honeymoor.Tables.Tests.Heroes;

public sealed class LevelDataGroupTests
{
    /// <summary>
    /// Group 1 is loaded out of order and holds level 10 twice, so the look-up can't lean on load
    /// order.
    /// </summary>
    private readonly LevelDataGroup levels = TestTables.Load(
        new TableLevel { ID = 1, GroupID = 1, Level = 20 },
        new TableLevel { ID = 2, GroupID = 1, Level = 1 },
        new TableLevel { ID = 3, GroupID = 1, Level = 10 },
        new TableLevel { ID = 4, GroupID = 1, Level = 10 },
        new TableLevel { ID = 5, GroupID = 2, Level = 0 }).Group<LevelDataGroup>()!;

    /// <summary>
    /// Level 5 goes up to level 10, where the first of the two rows wins. Past the top, 25 stays on
    /// the row for 20, but 0 lies below the group's first level and finds nothing.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 2L)]
    [InlineData(1, 5, 3L)]
    [InlineData(1, 10, 3L)]
    [InlineData(1, 11, 1L)]
    [InlineData(1, 25, 1L)]
    [InlineData(1, 0, null)]
    [InlineData(1, -3, null)]
    [InlineData(2, 0, 5L)]
    [InlineData(2, 7, 5L)]
    [InlineData(3, 1, null)]
    public void A_level_takes_the_next_row_at_or_above_it(long group, long level, long? row) =>
        Assert.Equal(row, levels.FindTable(group, level)?.ID);

    [Fact]
    public void The_highest_level_ends_a_group()
    {
        Assert.Equal(1, levels.GetMaxLevel(1)?.ID);
        Assert.Null(levels.GetMaxLevel(3));
    }
}
