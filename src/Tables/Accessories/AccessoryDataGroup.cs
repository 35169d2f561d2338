/*
 * Finds accessory rows by type and level through an index that PostProcess builds; before that the
 * index is empty.
 */
namespace Shared.StaticData;

public sealed class AccessoryDataGroup : StaticDataGroup<TableAccessory>
{
    private GroupedIndex<eDefineAccessoryType, TableAccessory> _byType = GroupedIndex<eDefineAccessoryType, TableAccessory>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        _byType = Rows.GroupRows(row => row.AccessoryType, row => row.Level);
        base.PostProcess(context);
    }

    /// <summary>
    /// Matches the Level value, not the place in the list, and gives null when the type has no such
    /// level.
    /// </summary>
    public TableAccessory? FindData(eDefineAccessoryType accessoryType, int level) =>
        _byType.Find(accessoryType).FirstWhere(level, static (row, wanted) => row.Level == wanted);

    /// <summary>The levels of a type, ascending.</summary>
    public List<TableAccessory>? FindData(eDefineAccessoryType accessoryType) => _byType.Find(accessoryType);
}
