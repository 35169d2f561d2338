namespace Shared.StaticData;

public sealed class AncientRelicGachaCostDataGroup : StaticDataGroup<TableAncientRelicGachaCost>
{
    private Dictionary<int, TableAncientRelicGachaCost> _byHeldCount = [];

    public override void PostProcess(StaticDataContext context) =>
        _byHeldCount = Rows.MapUniqueRows(row => row.ConditionQuantityheld);

    /// <summary>The price of a summon for a player who holds that many ancient relics.</summary>
    public TableAncientRelicGachaCost? GetTableByConditionQuantity(int count) => _byHeldCount.GetValueOrDefault(count);

    public eDefineGoods GetGoodsType() => Rows.At(0)?.GoodsType ?? eDefineGoods.None;
}
