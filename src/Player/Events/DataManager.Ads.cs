using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>Rewarded advertisements, and the time in which the player needn't watch any.</summary>
public sealed partial class DataManager
{
    private readonly Dictionary<long, (int Step, DateTime RewardTime)> _advList = [];
    private TableADRemove? _removeAD;

    /// <summary>Until when no advertisement is shown.</summary>
    public DateTime RemoveADExpireTime { get; private set; }

    public void ResetAdvList() => _advList.Clear();

    public void SetAdvData(long tID, int step, DateTime rewardTime) => _advList[tID] = (step, rewardTime);

    /// <summary>How many of a group were watched, and when the last one paid.</summary>
    public (int Step, DateTime RewardTime) GetAdvData(long tID) => _advList.GetValueOrDefault(tID);

    /// <summary>Whether a group still has something to watch.</summary>
    public bool IsAdRewardable(long groupID) =>
        Tables.Group<AdRewardDataGroup>()?.FindData(groupID) is { Count: > 0 } steps && GetAdvData(groupID).Step < steps[^1].Order;

    public void ResetADRemoveData()
    {
        _removeAD = null;
        RemoveADExpireTime = default;
    }

    public void SetRemoveADData(long tID, DateTime expireTime)
    {
        _removeAD = Tables.Get<TableADRemove>(tID);
        RemoveADExpireTime = expireTime;
        if (_removeAD is not null && CurrentServerTime < expireTime) IsADRemoveEnabled = true;
    }

    /// <summary>The removal that is in force; none when advertisements are due.</summary>
    public TableADRemove? GetADRemoveData() => CurrentServerTime <= RemoveADExpireTime ? _removeAD : null;

    /// <summary>The same when it ends soon and may be bought again.</summary>
    public TableADRemove? GetADRemoveSaleData() =>
        GetADRemoveData() is { } row
        && (RemoveADExpireTime - CurrentServerTime).TotalSeconds <= Tables.Constants.AdRemoveNoticeSaleSecondCount
        && DisplayShopVipProduct(Tables.Constants.AdRemoveNoticeSaleProductID) ? row : null;

    /// <summary>Counts an advertisement that the player watched, and recommends a removal now and then.</summary>
    public void OnAdRemovePackageRecommandCondition()
    {
        if (GetADRemoveData() is not null) return;
        WatchADCount++;
        if (Tables.Group<WatchADDataGroup>()?.FindData(WatchADCount) is not { } row) return;
        var product = GetShopDataList(eDefineShopType.VIP)?.Select(shop => shop.ProductList.Find(product => product.ProductID == row.ProductID))
            .FirstOrDefault(static product => product is not null);
        if (product is not null) GameEvents.NoticeRemoveADPackage.Raise(product);
    }
}
