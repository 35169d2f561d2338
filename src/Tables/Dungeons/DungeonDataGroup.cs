namespace Shared.StaticData;

public sealed class DungeonDataGroup : StaticDataGroup<TableDungeon>
{
    public TableDungeon? FindTable(eDefineDungeonType dungeonType) =>
        Rows.FirstWhere(dungeonType, static (row, wanted) => row.DungeonType == wanted);

    /// <summary>A new list of the dungeons of a type.</summary>
    public List<TableDungeon> FindTables(eDefineDungeonType type) => Rows.FindAll(row => row.DungeonType == type);
}
