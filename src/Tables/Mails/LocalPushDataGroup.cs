namespace Shared.StaticData;

public sealed class LocalPushDataGroup : StaticDataGroup<TableLocalPush>
{
    private readonly Dictionary<long, GroupedIndex<long, TableLocalPush>> slotsByGroup = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        slotsByGroup.Clear();
        foreach (var row in Rows)
        {
            if (!slotsByGroup.TryGetValue(row.LocalPushGroupID, out var slots))
                slotsByGroup.Add(row.LocalPushGroupID, slots = new());
            slots.Add(row.Order, row);
        }
    }

    /// <summary>The texts of a notification group by slot.</summary>
    public GroupedIndex<long, TableLocalPush>? GetDataDict(long groupID) => slotsByGroup.GetValueOrDefault(groupID);
}
