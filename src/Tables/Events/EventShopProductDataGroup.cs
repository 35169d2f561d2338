/*
 * Serves the shop products of an event from an index by event. PostProcess builds it with
 * ProductOrder as the sort key, so a lookup needs no sorting of its own.
 */
namespace Shared.StaticData;

public sealed class EventShopProductDataGroup : StaticDataGroup<TableEventShopProduct>
{
    private GroupedIndex<long, TableEventShopProduct> _byEvent = GroupedIndex<long, TableEventShopProduct>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byEvent = Rows.GroupRows(row => row.LinkedEventID, row => row.ProductOrder);
    }

    /// <summary>An event's products in display order.</summary>
    public List<TableEventShopProduct>? FindData(long eventID) => _byEvent.Find(eventID);
}
