/*
 * Keeps notification texts in a two-level index, by group and then by Order, which PostProcess
 * rebuilds from the rows.
 */
namespace Shared.StaticData;

public sealed class LocalPushDataGroup : StaticDataGroup<TableLocalPush>
{
    private readonly Dictionary<long, GroupedIndex<long, TableLocalPush>> _slotsByGroup = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        // Without this, a second run would add each row to its slot again.
        _slotsByGroup.Clear();
        foreach (var row in Rows)
        {
            if (!_slotsByGroup.TryGetValue(row.LocalPushGroupID, out var slots)) _slotsByGroup.Add(row.LocalPushGroupID, slots = new());
            // Rows may share a slot: two rows of group 7 with Order 1 give one key with both, in
            // table order.
            slots.Add(row.Order, row);
        }
    }

    /// <summary>The texts of a notification group by slot.</summary>
    public GroupedIndex<long, TableLocalPush>? GetDataDict(long groupID) => _slotsByGroup.GetValueOrDefault(groupID);
}
