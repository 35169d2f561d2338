namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>The dungeons that are open every day, in the order of their table.</summary>
public sealed class DungeonListScroller : RowScroller<TableDungeon, DungeonListCell>
{
    /// <param name="select">Shows the lobby of a dungeon.</param>
    public DungeonListScroller(Action<TableDungeon> select) : base(() => new DungeonListCell(select))
    {
        CellSize = DungeonListCell.RowHeight;
        ListView.Gap = 22f;
        // The first owner's hat reaches over the edge of his room.
        ListView.Padding = new Edges(0f, DungeonListCell.Reach, 0f, 8f);
    }

    public static IEnumerable<TableDungeon> Daily =>
        TableManager.Instance.Rows<TableDungeon>().Where(static row => row.DungeonType != eDefineDungeonType.Dungeon_Special);

    protected override IEnumerable<TableDungeon> Load() => Daily;
}
