namespace Shared.StaticData;

public sealed class AncientRelicResetCostDataGroup : StaticDataGroup<TableAncientRelicResetCost>
{
    private Dictionary<int, TableAncientRelicResetCost> _byLockedCount = [];

    public override void PostProcess(StaticDataContext context) =>
        _byLockedCount = Rows.MapUniqueRows(row => row.ConditionQuantityLock);

    /// <summary>The price of a reset that spares that many locked ancient relics.</summary>
    public TableAncientRelicResetCost? GetTableByConditionQuantity(int count) => _byLockedCount.GetValueOrDefault(count);
}
