namespace Shared.StaticData.Infos;

/// <summary>One reward of a daily shop, claimable on a purchase day.</summary>
public sealed class TableDailyShop : StaticInfoBase
{
    [RowRef(typeof(TableShop))] public long ShopID { get; set; }

    /// <summary>Number of purchase days the player needs; the reward is claimable while the player's received day count is below it and the current purchase day count has reached it (both counts come from the server).</summary>
    public short RequestPurchaseDay { get; set; }
    [RowRef(typeof(TablePackage))] public long ProductPackageID { get; set; }
}
