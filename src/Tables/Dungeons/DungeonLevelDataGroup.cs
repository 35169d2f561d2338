namespace Shared.StaticData;

/// <summary>A dungeon's n-th row is its level n.</summary>
public sealed class DungeonLevelDataGroup : StaticDataGroup<TableDungeonLevel>
{
    private GroupedIndex<long, TableDungeonLevel> _byDungeon = GroupedIndex<long, TableDungeonLevel>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byDungeon = Rows.GroupRows(row => row.DungeonID);
    }

    public List<TableDungeonLevel>? GetLevelTables(long dungeonTID) => _byDungeon.Find(dungeonTID);

    public TableDungeonLevel? GetLevelTable(long dungeonID, int level) => _byDungeon.Find(dungeonID).At(level - 1);

    /// <summary>The highest level of a dungeon; 0 when it has none.</summary>
    public int GetMaxLevel(long dungeonID) => _byDungeon.Find(dungeonID)?[^1].DungeonLevel ?? 0;
}
