/*
 * Exchanges carnival missions, shop purchases and their rewards with the server. Messages name
 * only missions or products, so each handler finds the carnival through the table row's linked
 * event before it writes the state there. Ids without a row or without a carnival are passed over,
 * and the rest of the message still counts.
 */
namespace Network;

/// <summary>Carnivals: events with missions and a shop of their own.</summary>
public sealed partial class Client
{
    public bool ReqCarnivalMissions() => Send(new ReqCarnivalMissions());

    public bool ReqCarnivalShop() => Send(new ReqCarnivalShop());

    public bool ReqCarnivalMissionRewards(List<long> tIDs) => Send(new ReqCarnivalMissionRewards { MissionTIDs = tIDs });

    public bool ReqCarnivalShopBuy(long tID, int amountCount) => SendOnce<AnsCarnivalShopBuy>(new ReqCarnivalShopBuy { TID = tID, Count = amountCount });

    private void AnsCarnivalMissions(AnsCarnivalMissions message) => SetMissions(message.Missions);

    private void NtfUpdateCarnivalMissions(NtfUpdateCarnivalMissions message)
    {
        SetMissions(message.Missions);
        // Only this notice raises the update event; the answer to ReqCarnivalMissions stores the
        // same data silently.
        Raise(EventType.CarnivalMissionUpdate);
    }

    private static void SetMissions(List<(long TID, int Count, short State)> missions)
    {
        foreach (var (tID, count, state) in missions) FindCarnivalOfMission(tID)?.SetMissionData(tID, count, state);
    }

    private void AnsCarnivalShop(AnsCarnivalShop message)
    {
        foreach (var (tID, count) in message.Products) FindCarnivalOfProduct(tID)?.SetShopProductData(tID, count);
    }

    private void AnsCarnivalMissionRewards(AnsCarnivalMissionRewards message)
    {
        // Marks the mission at once in the local data, before the event below lets others read it.
        foreach (var tID in message.MissionTIDs) FindCarnivalOfMission(tID)?.GetMissionData(tID)?.State = 1;
        GameEvents.CarnivalMissionRewarded.Raise(new RewardData(message.Reward));
    }

    private void AnsCarnivalShopBuy(AnsCarnivalShopBuy message)
    {
        // The message carries the total, which replaces the stored count. With 2 bought before and
        // 3 now, a total of 5 is stored, not added.
        FindCarnivalOfProduct(message.TID)?.SetShopProductData(message.TID, message.TotalCount);
        GameEvents.CarnivalProductPurchased.Raise(new RewardData(message.Reward));
    }

    /// <summary>
    /// Two lookups, either of which may fail: mission id to table row, then the row's LinkedEventID
    /// to the player's carnival. Null means that the caller skips this id.
    /// </summary>
    private static CarnivalData? FindCarnivalOfMission(long tID) =>
        Tables.Get<TableEventQuest>(tID) is { } row ? Player.GetCarnivalData(row.LinkedEventID) : null;

    private static CarnivalData? FindCarnivalOfProduct(long tID) =>
        Tables.Get<TableEventShopProduct>(tID) is { } row ? Player.GetCarnivalData(row.LinkedEventID) : null;
}
