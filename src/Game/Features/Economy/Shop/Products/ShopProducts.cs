using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>What the screens of the shop ask about a product.</summary>
internal static class ShopProducts
{
    /// <summary>Said to whoever wants what is sold out.</summary>
    public const string SoldOutTID = "UI_Shop_Warning_3";

    private static DataManager Player => DataManager.Instance;

    /// <summary>The offer that sells a product for a while; none for what is always on the shelf.</summary>
    public static PopUpPackageElement? FindOffer(this ShopProductData product) =>
        Player.PopUpPackageData.PopupShopProductList.Find(offer => offer.TableData?.ProductID == product.ProductID);

    /// <summary>The same for products of the monthly shop.</summary>
    public static PopUpPackageElement? FindMonthlyOffer(this ShopProductData product) =>
        Player.PopUpPackageData.VIPShopProductList.Find(offer => offer.TableData?.ProductID == product.ProductID);

    /// <summary>When it can't be bought any more, as an offer or at all.</summary>
    public static DateTime FindEnd(this ShopProductData product)
    {
        var shelf = product.IsLimitTime ? product.EndDate : DateTime.MaxValue;
        return (product.FindOffer() ?? product.FindMonthlyOffer())?.ExpireTime is { } end && end < shelf ? end : shelf;
    }

    /// <summary>Without a limit there is always one left.</summary>
    public static bool IsAvailable(this ShopProductData product) => product.TableData is not null && !product.IsSoldOut;

    /// <summary>Once bought, it never comes back.</summary>
    public static bool IsGone(this ShopProductData product) => product is { TableData.PurchaseLimitType: eDefinePurchaseLimitType.Account, IsSoldOut: true };

    /// <summary>It costs nothing but perhaps the time for a show.</summary>
    public static bool IsGift(this TableShopProduct row) => row.PurchaseMetaType is eDefineMetaType.Free or eDefineMetaType.AD;

    public static string LimitText(this ShopProductData product) => product.TableData is { PurchaseLimitType: not eDefinePurchaseLimitType.None } row
        ? Texts.Format($"UI_Shop_Limit_{(int)row.PurchaseLimitType}", row.GetLeft(product.PurchaseCount), row.PurchaseLimitValue)
        : "";

    /// <summary>The product's own picture, else that of the first thing in it.</summary>
    public static string PicturePath(this TableShopProduct row)
    {
        if (row.PackageImage.Length > 0) return row.PackageImage;
        return TableManager.Instance.Get<TablePackage>(row.ProductPackageID) is { } package
            ? RewardLook.Find(package.GetMetaType(0), package.GetMetaID(0))?.Picture ?? ""
            : "";
    }

    /// <summary>A text about a product. Those of offers name the milestone that has earned them.</summary>
    public static string Describe(this ShopProductData product, string textTID) => Texts.Format(textTID, product.MilestoneOfOffer());

    /// <summary>What the player has reached, where the row says what comes next.</summary>
    private static long MilestoneOfOffer(this ShopProductData product)
    {
        var row = product.FindOffer()?.TableData;
        var value = row?.DetailDataValue ?? 0;
        value = (eDefinePopUpPackageType)(row?.PopUpPackageType ?? 0) switch
        {
            eDefinePopUpPackageType.Stage or eDefinePopUpPackageType.Dungeon => Math.Max(0, value - 1),
            eDefinePopUpPackageType.TowerFloor => value - 1,
            _ => value,
        };
        return Player.ShowAllPopupPackage ? Math.Max(1, value) : value;
    }
}
