/*
 * Turns the player's shop data into groups of product cells and keeps them in step with later
 * data. RefreshCurrentProduct collects the shops of a tab and compares them with the list kept
 * from the last refresh. It then either updates the groups and cells in place or returns them to
 * the pool and has FillShelves build new ones. The lists of groups, cells and new marks describe
 * what was taken from the pool, so they must be emptied together with it. ClearSeenMarks works on
 * the same cells later and takes the new marks off those that have come into view.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>The shelves of the tab on show.</summary>
public sealed partial class ShopPopup
{
    private const float SecondsUntilSeen = 0.5f;

    private readonly UIObjectPool _pool;
    /// <summary>
    /// What the last refresh showed. VerifyShopDataList compares fresh data with it to decide
    /// between an update in place and a rebuild.
    /// </summary>
    private readonly List<ShopData> _currentShopDataList = [];
    /// <summary>
    /// In the order of the shops, so the last entry is the lowest shelf. OnFrame measures the free
    /// wall from it, and the judges are seated in it.
    /// </summary>
    private readonly List<ShopProductGroup> _productGroupList = [];
    private readonly List<ShopProductItem> _productCellList = [];
    /// <summary>
    /// Those of the product cells whose new mark is still lit. A cell leaves this list when its
    /// mark is cleared, but stays in the list of cells.
    /// </summary>
    private readonly List<ShopProductItem> _productNewMarkList = [];

    /// <summary>
    /// The keys are what TemplatesOf returns and what a product row may name as its
    /// PackageTemplate, so a renamed key has to change there, too. MonthlyItem and PackageItem
    /// build the same class under two names.
    /// </summary>
    private static UIObjectPool CreatePool() => new()
    {
        Templates =
        {
            ["GridGroupCell"] = static () => new ShopProductGroup(columns: 3),
            ["PackageGroupCell"] = static () => new ShopProductGroup(columns: 1),
            ["MonthlyGroupCell"] = static () => new ShopProductGroup(columns: 1),
            ["GridItem"] = static () => new ShopProductGridItem(),
            ["PackageItem"] = static () => new ShopProductPackageItem(),
            ["MonthlyItem"] = static () => new ShopProductPackageItem(),
        },
    };

    private static (string Group, string Item) TemplatesOf(eDefineShopCategoryType category) => category switch
    {
        eDefineShopCategoryType.Checkerboard => ("GridGroupCell", "GridItem"),
        eDefineShopCategoryType.Package => ("PackageGroupCell", "PackageItem"),
        eDefineShopCategoryType.VIP => ("MonthlyGroupCell", "MonthlyItem"),
        _ => ("", ""),
    };

    /// <summary>Shows the shops as they are now. What is on show stays in its place as long as no product goes.</summary>
    private void RefreshCurrentProduct(eDefineShopType shopType)
    {
        var shops = CollectShops(shopType);
        if (shops.Count == 0)
        {
            ResetProductDatas();
        }
        else if (VerifyShopDataList(shops, out var isResetScroll))
        {
            // The kept list is renewed even though the shelves stay, so that the next comparison
            // starts from this state and not from an older one.
            _currentShopDataList.Clear();
            _currentShopDataList.AddRange(shops);
            // A new day has another end.
            foreach (var group in _productGroupList) group.SetData(group.TableData, shops.Find(shop => shop.ShopID == group.TableData!.ID)!.NextRefreshTime);
            ReloadProducts();
        }
        else
        {
            ResetProductDatas();
            _currentShopDataList.AddRange(shops);
            FillShelves(shopType, shops);
            if (isResetScroll) _scroll.NormalisedPosition = 0f;
        }
        // Goods come in the order of their groups, each once: groups with goods A, none, B and A
        // give A and B.
        RefreshExtraGoodsInfo([.. _productGroupList.Select(static group => group.TableData!.DisplayGoodsID)
            .Where(static goods => goods != eDefineGoods.None).Distinct()]);
        // Shown only when there are shops but none of them got a group. With no shops at all it
        // stays hidden.
        _empty.SetActive(_productGroupList.Count == 0 && shops.Count > 0);
    }

    /// <summary>
    /// Builds a list of its own, so adding the other kinds doesn't change the one the player data
    /// handed out. A kind without a list counts as empty. Only the default tab gathers further
    /// kinds, and only while ShowAllShopProduct is set.
    /// </summary>
    private static List<ShopData> CollectShops(eDefineShopType shopType)
    {
        List<ShopData> shops = [.. Player.GetShopDataList(shopType) ?? []];
        if (shopType != eDefineShopType.Default || !Player.ShowAllShopProduct) return shops;
        // Walks the enum by value, both ends included, so the order of its members decides which
        // kinds are gathered.
        for (var type = eDefineShopType.Gacha; type <= eDefineShopType.PopUpPackage; type++) shops.AddRange(Player.GetShopDataList(type) ?? []);
        return shops;
    }

    private void FillShelves(eDefineShopType shopType, List<ShopData> shops)
    {
        // Shared by all shops of one filling, so a calendar listed in one shop is not listed again
        // in the next.
        var calendars = new HashSet<long>();
        foreach (var shop in shops)
        {
            // A shop gets a group only if it has a table row and at least one product that has a
            // row, hasn't expired and isn't gone. Otherwise its heading would stand over nothing.
            if (shop.TableData is not { } row
                || !shop.ProductList.Exists(static product => product is { TableData: not null, IsExpired: false } && !product.IsGone()))
            {
                continue;
            }
            // A shop without a category has no templates. When everything is to be shown it
            // borrows the checkerboard's, so that it appears all the same.
            var category = row.ShopCategoryType == eDefineShopCategoryType.None && Player.ShowAllShopProduct
                ? eDefineShopCategoryType.Checkerboard
                : row.ShopCategoryType;
            var (groupTemplate, itemTemplate) = TemplatesOf(category);
            if (_pool.GetObject(groupTemplate, _shelves) is not ShopProductGroup group) continue;
            group.SetData(row, shop.NextRefreshTime);
            _productGroupList.Add(group);
            foreach (var product in shop.ProductList)
            {
                if (product is not { TableData: { } productRow, IsExpired: false } || !IsListed(shopType, product, calendars)) continue;
                // A product's own template goes before that of its category, so one group can hold
                // cells of different kinds.
                var template = productRow.PackageTemplate.Length > 0 ? productRow.PackageTemplate : itemTemplate;
                if (_pool.GetObject(template, group.Container) is ShopProductItem cell) Fill(cell, product);
            }
        }
        // Only after the last group has its products, because Seat counts them to find the free
        // places: 7 products in 3 columns leave 2, and 6 leave none.
        if (_judges is not null && _productGroupList is [.., var last]) last.Seat(_judges);
    }

    private void Fill(ShopProductItem cell, ShopProductData product)
    {
        cell.SetData(product);
        _productCellList.Add(cell);
        var isNew = Player.ActiveShopNewMark(product.ProductID);
        // Set in both cases, because a cell from the pool may still carry the handler of the
        // product it showed before.
        cell.OnClickNewMarkItem = isNew ? ClearNewMarkCell : null;
        if (isNew) _productNewMarkList.Add(cell);
    }

    /// <param name="calendars">Of the products that grant the same days only one is listed.</param>
    private static bool IsListed(eDefineShopType shopType, ShopProductData product, HashSet<long> calendars) => shopType switch
    {
        eDefineShopType.Default => !product.IsGone()
            && (TableManager.Instance.Group<PopUpPackageDataGroup>()?.FindTable(product.ProductID) is not { } offer
                || PopUpPackageData.CheckCondition(offer)),
        eDefineShopType.VIP => Player.DisplayShopVipProduct(product.ProductID)
            && (Player.GetShopVipProductCount(product.ProductID).Row is not { } calendar || calendars.Add(calendar.ID)),
        _ => true,
    };

    /// <summary>
    /// Cells go back to the pool and out of the lists in one step. A cell left in a list could be
    /// handed out again and then be reloaded or cleared for the wrong product. Emptying the kept
    /// shops also makes the next refresh with any shops a rebuild.
    /// </summary>
    private void ResetProductDatas()
    {
        _pool.ReturnAllResources();
        _productGroupList.Clear();
        _productCellList.Clear();
        _productNewMarkList.Clear();
        _currentShopDataList.Clear();
    }

    private void ReloadProducts()
    {
        foreach (var group in _productGroupList) group.ReloadData();
        foreach (var cell in _productCellList) cell.ReloadData();
    }

    /// <summary>Whether everything on show is still there, so that the shelves can stay as they are.</summary>
    /// <param name="isResetScroll">False when a product only gives way to the next of its row.</param>
    private bool VerifyShopDataList(List<ShopData> dataList, out bool isResetScroll)
    {
        isResetScroll = true;
        if (dataList.Count != _currentShopDataList.Count) return false;
        foreach (var shown in _currentShopDataList)
        {
            if (dataList.Find(shop => shop.ShopID == shown.ShopID) is not { } shop) return false;
            foreach (var old in shown.ProductList)
            {
                if (shop.ProductList.Find(product => product.ProductID == old.ProductID) is not { } product)
                {
                    // The scroll stays only if the missing product had a relay group other than 0
                    // and another product of that group is there now. If a product of group 7 goes
                    // and the next of group 7 has come, the player keeps the place; with group 0
                    // the shelves start from the top again.
                    isResetScroll = old.TableData is not { RelayGroup: not 0 } row
                        || !shop.ProductList.Exists(next => next.TableData?.RelayGroup == row.RelayGroup);
                    return false;
                }
                // A changed purchase count alone doesn't force a rebuild. It does so when the
                // product is gone by it, or when it belongs to a VIP shop. Otherwise the cell only
                // reloads.
                if (product.IsExpired || (product.PurchaseCount != old.PurchaseCount
                    && (product.IsGone() || product.TableData?.Shop?.ShopType == eDefineShopType.VIP)))
                {
                    return false;
                }
            }
        }
        return true;
    }

    private void RefreshExtraGoodsInfo(List<eDefineGoods> goodsList)
    {
        // Walks the slots, not the goods: slots left over are hidden, and goods beyond the last
        // slot are not shown.
        for (var i = 0; i < _extraGoodsList.Length; i++)
        {
            _extraGoodsList[i].Object.SetActive(i < goodsList.Count);
            if (i < goodsList.Count) _extraGoodsList[i].SetData(goodsList[i]);
        }
    }

    /// <summary>What scrolls into view isn't new any more.</summary>
    private void ClearSeenMarks()
    {
        if (_currentShopType != eDefineShopType.Default || _productNewMarkList.Count == 0 || Clock.RealTime - _enableTime < SecondsUntilSeen) return;
        var edge = _scroll.ToCanvas(new SKPoint(0f, _scroll.Bounds.Height)).Y;
        // Backwards, because ClearNewMarkCell takes the cell out of this very list.
        for (var i = _productNewMarkList.Count - 1; i >= 0; i--)
        {
            var cell = _productNewMarkList[i];
            // A cell counts as seen once its lower edge is no deeper than that of the scroll view.
            // One that has already gone out at the top counts as well.
            if (cell.ToCanvas(new SKPoint(0f, cell.Bounds.Height)).Y <= edge) ClearNewMarkCell(cell);
        }
    }

    private void ClearNewMarkCell(ShopProductItem cell)
    {
        // Goes on only if the save data took the product in. Without save data, or when it answers
        // false, the mark stays and nothing is saved or announced.
        if (cell.GetProductData() is not { } product || Player.BrevansSaveData?.AddShopDisableNewMark(product.ProductID) != true) return;
        Player.SaveData();
        cell.RefreshDots(product);
        _productNewMarkList.Remove(cell);
        EventManager.Instance.DispatchEvent(EventType.ShopNewMarkUpdate);
    }
}
