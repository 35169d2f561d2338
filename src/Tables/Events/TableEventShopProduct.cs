namespace Shared.StaticData.Infos;

/// <summary>One product of an event's shop.</summary>
public sealed class TableEventShopProduct : TableShopProduct
{
    [RowRef(typeof(TableCarnivalEvent))] public long LinkedEventID { get; set; }
}
