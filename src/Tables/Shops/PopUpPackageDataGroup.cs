namespace Shared.StaticData;

public sealed class PopUpPackageDataGroup : StaticDataGroup<TablePopUpPackage>
{
    private GroupedIndex<eDefinePopUpPackageType, TablePopUpPackage> _byType =
        GroupedIndex<eDefinePopUpPackageType, TablePopUpPackage>.Empty;

    private Dictionary<long, TablePopUpPackage> _byProduct = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byType = Rows.GroupRows(row => (eDefinePopUpPackageType)row.PopUpPackageType, row => row.DetailDataValue);
        _byProduct = Rows.MapUniqueRows(row => row.ProductID);
    }

    /// <summary>The offers of a kind, ascending by threshold.</summary>
    public List<TablePopUpPackage>? GetList(eDefinePopUpPackageType type) => _byType.Find(type);

    public TablePopUpPackage? FindTable(long productID) => _byProduct.GetValueOrDefault(productID);

    /// <summary>
    /// A new list of the offers whose threshold the step from <paramref name="startValue"/> to
    /// <paramref name="endValue"/> reaches; null when the kind has no offers at all.
    /// </summary>
    public List<TablePopUpPackage>? FindData(
        eDefinePopUpPackageType type, long id, long startValue, long endValue, long purchasePoint) =>
        _byType.Find(type)?.FindAll(row =>
            row.DetailDataID == id
            && startValue < row.DetailDataValue && row.DetailDataValue <= endValue
            && row.PurchasePointMin <= purchasePoint && purchasePoint <= row.PurchasePointMax
            && row.ProductTable?.Shop?.ShopType is eDefineShopType.PopUpPackage or eDefineShopType.VIP);
}
