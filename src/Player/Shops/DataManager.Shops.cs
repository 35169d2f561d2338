using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>The shops. Each answer of the server replaces all of them.</summary>
public sealed partial class DataManager
{
    private readonly OrderedDictionary<eDefineShopType, List<ShopData>> _shopDataList = [];
    private readonly List<ShopProductData> _shopProductList = [];
    private readonly List<ShopProductData> _shopNewMarkProductList = [];

    /// <summary>Products for VIPs by the attendance calendar that they grant: of one calendar only one is offered at a time.</summary>
    private readonly OrderedDictionary<TableAttendance, List<ShopProductData>> _shopVipAttendanceMap = [];

    public PopUpPackageData PopUpPackageData { get; } = new();

    /// <summary>What the player has bought so far, in points.</summary>
    public long TotalPurchasePoint { get; set; }

    /// <summary>For developers: the shop lists every product.</summary>
    public bool ShowAllShopProduct { get; set; }

    /// <summary>For developers: every offer that wasn't bought is shown.</summary>
    public bool ShowAllPopupPackage { get; set; }

    public void ResetShopData()
    {
        SetShopData([]);
        TotalPurchasePoint = 0;
    }

    public void SetShopData(IReadOnlyList<ShopDataPacket>? packets)
    {
        if (packets is null) return;
        _shopDataList.Clear();
        _shopProductList.Clear();
        _shopNewMarkProductList.Clear();
        _shopVipAttendanceMap.Clear();
        foreach (var group in packets.Select(static packet => new ShopData(packet)).GroupBy(static shop => shop.ShopType))
            _shopDataList.Add(group.Key, [.. group.OrderBy(static shop => shop.TableData?.ShopCategoryOrder ?? 0)]);
        foreach (var shop in _shopDataList.Values.SelectMany(static shops => shops))
        {
            _shopProductList.AddRange(shop.ProductList);
            if (shop is { ShopType: eDefineShopType.Default, TableData.ShopCategoryType: eDefineShopCategoryType.Package })
                _shopNewMarkProductList.AddRange(shop.ProductList.Where(HasNewMark));
            else if (shop.ShopType == eDefineShopType.VIP) GroupByAttendance(shop.ProductList);
        }
    }

    public List<ShopData>? GetShopDataList(eDefineShopType shopType) => _shopDataList.GetValueOrDefault(shopType);

    public ShopData? GetShopData(long shopID) => _shopDataList.Values.SelectMany(static shops => shops).FirstOrDefault(shop => shop.ShopID == shopID);

    public ShopProductData? GetShopProductData(long productID) => _shopProductList.Find(product => product.ProductID == productID);

    /// <summary>Whether a package shows that it is new.</summary>
    /// <param name="productID">0 for any.</param>
    public bool ActiveShopNewMark(long productID = 0) => _shopNewMarkProductList.Exists(product =>
        (productID == 0 || product.ProductID == productID)
        && product is { TableData: not null, IsExpired: false }
        && BrevansSaveData?.HasShopDisableNewMark(product.ProductID) != true);

    /// <summary>The calendar that a VIP product grants, its place among the products that grant the same, and their number.</summary>
    public (TableAttendance? Row, int Position, int Count) GetShopVipProductCount(long productID)
    {
        foreach (var (row, products) in _shopVipAttendanceMap)
        {
            var place = products.FindIndex(product => product.ProductID == productID);
            if (place >= 0) return (row, products.Take(place).Count(static product => FindPopUpPackage(product.ProductID) is null), products.Count);
        }
        return (null, 0, 0);
    }

    /// <summary>Whether the shop shows a VIP product, or hides it behind another that grants the same calendar.</summary>
    public bool DisplayShopVipProduct(long productID)
    {
        var (row, position, count) = GetShopVipProductCount(productID);
        if (row is null || count < 2) return true;
        if (GetAttendanceData(row.ID) is { } calendar && !calendar.IsExpired()) return position > 0;
        if (FindPopUpPackage(productID) is null) return position == 0;
        return GetADRemoveData() is null
            && PopUpPackageData.VIPShopProductList.Find(offer => offer.TableData?.ProductID == productID) is { PurchaseCount: 0, IsExpired: false };
    }

    private static TablePopUpPackage? FindPopUpPackage(long productID) => Tables.Group<PopUpPackageDataGroup>()?.FindTable(productID);

    private static bool HasNewMark(ShopProductData product) =>
        product is { TableData.IsNewMarkActive: true, IsExpired: false, IsSoldOut: false }
        && (FindPopUpPackage(product.ProductID) is not { } offer || PopUpPackageData.CheckCondition(offer));

    private void GroupByAttendance(List<ShopProductData> products)
    {
        foreach (var product in products)
        {
            if (FindAttendance(product) is not { } row) continue;
            if (!_shopVipAttendanceMap.TryGetValue(row, out var group)) _shopVipAttendanceMap.Add(row, group = []);
            group.Add(product);
        }
        foreach (var group in _shopVipAttendanceMap.Values) group.Sort(static (a, b) => a.Order.CompareTo(b.Order));
    }

    private static TableAttendance? FindAttendance(ShopProductData product)
    {
        if (product.TableData is not { } row || Tables.Get<TablePackage>(row.ProductPackageID) is not { } package) return null;
        for (var slot = 0; slot < TablePackage.MaxMetaCount; slot++)
        {
            if (package.GetMetaType(slot) == eDefineMetaType.Attendance) return Tables.Get<TableAttendance>(package.GetMetaID(slot));
        }
        return null;
    }
}
