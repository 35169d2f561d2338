using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>
/// Offers that open as the player reaches a milestone. The server grants them; the game only notices that there may be
/// a new one, and asks.
/// </summary>
public sealed partial class PopUpPackageData
{
    /// <summary>The next list answers such a question, so whatever it adds is new to the player.</summary>
    private bool _checkVerifyNewData;

    /// <summary>Free ones first, then those that end sooner.</summary>
    public List<PopUpPackageElement> PopupShopProductList { get; } = [];

    public List<PopUpPackageElement> VIPShopProductList { get; } = [];

    /// <summary>A new offer waits to be shown.</summary>
    public bool ReservePopUpPackageData { get; set; }

    /// <summary>A new offer for VIPs waits to be shown.</summary>
    public bool ReserveVIPPackageData { get; set; }

    /// <summary>Without the server's first list nobody knows which offers are new.</summary>
    public bool IgnoreToCheckUntilFirstPacketReceived { get; private set; } = true;

    /// <summary>The server is asked at the end of the frame.</summary>
    public bool ReserveCheckToServer { get; private set; }

    private static IReadOnlyList<TablePopUpPackage> Rows => TableManager.Instance.Rows<TablePopUpPackage>();

    public void ResetData()
    {
        PopupShopProductList.Clear();
        VIPShopProductList.Clear();
        _checkVerifyNewData = false;
        ReservePopUpPackageData = false;
        ReserveVIPPackageData = false;
        ReserveCheckToServer = false;
        IgnoreToCheckUntilFirstPacketReceived = true;
    }

    /// <summary>Merges the server's list. What it doesn't name any more stays until <see cref="ResetData"/>; its time runs out.</summary>
    public void SetData(IReadOnlyList<(long TID, DateTime ExpireTime)>? offers)
    {
        if (offers is null) return;
        IgnoreToCheckUntilFirstPacketReceived = false;
        foreach (var (tID, expireTime) in offers)
        {
            if (TableManager.Instance.Get<TablePopUpPackage>(tID) is not { } row) continue;
            switch (row.ProductTable?.Shop?.ShopType)
            {
                case eDefineShopType.VIP:
                    ReserveVIPPackageData |= Merge(VIPShopProductList, row, expireTime);
                    break;
                case eDefineShopType.PopUpPackage:
                    ReservePopUpPackageData |= Merge(PopupShopProductList, row, expireTime);
                    break;
            }
        }
        var sorted = PopupShopProductList.OrderBy(static offer => offer.TableData?.ProductTable?.PurchaseMetaType != eDefineMetaType.Free)
            .ThenBy(static offer => offer.ExpireTime).ToList();
        PopupShopProductList.Clear();
        PopupShopProductList.AddRange(sorted);
        _checkVerifyNewData = false;
    }

    /// <summary>The player got further: asks the server if that may have earned an offer they don't have yet.</summary>
    public void CheckPackageCondition(eDefinePopUpPackageType type, long id, long startValue, long endValue, long purchasePoint)
    {
        if (IgnoreToCheckUntilFirstPacketReceived) return;
        var candidates = TableManager.Instance.Group<PopUpPackageDataGroup>()?.FindData(type, id, startValue, endValue, purchasePoint);
        if (candidates is not { Count: > 0 } || candidates.TrueForAll(row => CheckExistProduct(row.ID))) return;
        ReserveCheckToServer = true;
        _checkVerifyNewData = true;
    }

    public bool CheckExistProduct(long rowID) => PopupShopProductList.Exists(offer => offer.TID == rowID);

    /// <summary>Asks the server if the weekend brings an offer to players of this rank.</summary>
    public void CheckWeekEndPackageCondition(long maxMapRank)
    {
        if (IgnoreToCheckUntilFirstPacketReceived) return;
        if (Rows.Any(row => row.WeekendLogin != 0 && row.DetailDataValue <= maxMapRank && !CheckExistProduct(row.ID))) CheckNow();
    }

    /// <summary>Asks the server if a player who has bought this much has earned an offer.</summary>
    public void CheckPurchasePointCondition(long purchasePoint)
    {
        if (Rows.Any(row => row.PurchasePointMin <= purchasePoint && purchasePoint <= row.PurchasePointMax && CheckCondition(row)
            && !CheckExistProduct(row.ID)))
        {
            CheckNow();
        }
    }

    /// <summary>False for the product of an offer whose time has run out.</summary>
    public bool CheckProductEnabled(long productID) =>
        !PopupShopProductList.Concat(VIPShopProductList).Any(offer => offer.TableData?.ProductID == productID && offer.IsExpired);

    internal void SendReservedCheck()
    {
        if (ReserveCheckToServer && DataManager.Instance.Requests?.ReqCheckPopUpPackage() == true) ReserveCheckToServer = false;
    }

    /// <returns>Whether the player has just earned the offer.</returns>
    private bool Merge(List<PopUpPackageElement> offers, TablePopUpPackage row, DateTime expireTime)
    {
        if (offers.Find(offer => offer.TID == row.ID) is { } held)
        {
            held.Order = PopUpPackageElement.RepeatedOrder;
            held.ExpireTime = expireTime;
            return false;
        }
        offers.Add(new PopUpPackageElement
        {
            TID = row.ID,
            TableData = row,
            ExpireTime = expireTime,
            Order = PopUpPackageElement.FirstOrder,
            IsNew = _checkVerifyNewData,
        });
        return _checkVerifyNewData;
    }

    private void CheckNow()
    {
        _checkVerifyNewData = true;
        ReserveCheckToServer = DataManager.Instance.Requests?.ReqCheckPopUpPackage() != true;
    }
}
