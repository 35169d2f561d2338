using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>A mission of a carnival.</summary>
public sealed class CarnivalMissionData
{
    public long TID { get; set; }

    public int Count { get; set; }

    /// <summary>0 until the reward was taken.</summary>
    public short State { get; set; }

    public void Reset()
    {
        TID = 0;
        Count = 0;
        State = 0;
    }

    /// <summary>Whether the mission is done and its reward not taken.</summary>
    internal bool IsRewardable => State == 0 && TableManager.Instance.Get<TableEventQuest>(TID) is { } row && Count >= row.ConditionCount;
}

/// <summary>A festival with missions and a shop of its own.</summary>
public sealed class CarnivalData
{
    private readonly List<CarnivalMissionData> _missionList = [];
    private readonly Dictionary<long, int> _shopProductList = [];

    public TableCarnivalEvent? TableData { get; private set; }

    public void SetTID(long tID) => TableData = TableManager.Instance.Get<TableCarnivalEvent>(tID);

    public void ResetData()
    {
        _missionList.Clear();
        _shopProductList.Clear();
    }

    public void SetMissionData(long tID, int count, short state)
    {
        var mission = GetMissionData(tID);
        if (mission is null) _missionList.Add(mission = new CarnivalMissionData { TID = tID });
        mission.Count = count;
        mission.State = state;
    }

    public CarnivalMissionData? GetMissionData(long tID) => _missionList.Find(mission => mission.TID == tID);

    public bool HasRewardableMission() =>
        TableData is { } row
        && TableManager.Instance.Group<EventQuestDataGroup>()?.FindData(row.ID)?.Exists(quest => GetMissionData(quest.ID) is { IsRewardable: true }) == true;

    /// <summary>The missions to name when the player takes every reward at once.</summary>
    public List<long> GetRewardableMissionList() => [.. _missionList.Where(static mission => mission.IsRewardable).Select(static mission => mission.TID)];

    public void SetShopProductData(long tID, int purchaseCount) => _shopProductList[tID] = purchaseCount;

    public int GetShopProductPurchaseCount(long tID) => _shopProductList.GetValueOrDefault(tID);

    /// <summary>Whether the player can pay for something in the shop and may still buy it.</summary>
    public bool HasAvaliablePurchaseProduct() =>
        TableData is { } row
        && TableManager.Instance.Group<EventShopProductDataGroup>()?.FindData(row.ID)?.Exists(product => IsAvailable(product) && IsAffordable(product)) == true;

    private static bool IsAffordable(TableEventShopProduct product) =>
        product.PurchaseMetaType != eDefineMetaType.Goods
        || DataManager.Instance.BrevansData.GetGoods((eDefineGoods)product.PurchaseMetaID) >= product.PurchaseValue;

    private bool IsAvailable(TableEventShopProduct product) => product.GetLeft(GetShopProductPurchaseCount(product.ID)) > 0;
}
