namespace Shared.StaticData.Infos;

/// <summary>One reward of a daily shop, claimable on a purchase day.</summary>
public sealed class TableDailyShop : StaticInfoBase
{
    [RowRef(typeof(TableShop))] public long ShopID { get; set; }

    /// <summary>The purchase day on which the reward can be claimed, once.</summary>
    public short RequestPurchaseDay { get; set; }
    [RowRef(typeof(TablePackage))] public long ProductPackageID { get; set; }
}
