/*
 * Carries item use, map moves and rank victories to the server and puts its answers into Player,
 * Characters and Quests. The public Req methods return whether a request went out; the state
 * changes later, in the Ans and Ntf handlers. Items are used one request at a time: a successful
 * send sets a flag that the answer clears. A victory goes through SendOnce with a follow-up that
 * reports it again if the rank hasn't moved.
 */
using Shared.StaticData;

namespace Network;

/// <summary>The fight on the field: items, maps and buffs.</summary>
public sealed partial class Client
{
    /// <param name="order">The choice from a box that offers one.</param>
    public bool ReqUseItem(long id, long count, int order) =>
        !IsWaittingUseItemPacket && (IsWaittingUseItemPacket = Send(new ReqUseItem { TID = id, Count = count, Order = order }));

    public bool ReqMaps() => Send(new ReqMaps());

    /// <summary>The highest rank is beaten; the server checks the report of the fight.</summary>
    public bool ReqClearMap()
    {
        var request = new ReqClearMap();
        // A report that can't be built is logged and doesn't hold back the victory; the request
        // then goes out without it.
        try
        {
            request.Report = Player.BattleReport.ToPacket();
        }
        catch (Exception error)
        {
            Runtime.Services.Find<IServiceBridge>()?.ReportCustomLog("Client::ReqClearMap", error.Message);
        }
        // The rank is taken now, for the later check. Beaten at 7, the victory is repeated if rank
        // and highest rank are both still 7, but not once the highest is 8.
        return ReportVictory(request, Player.MapRank);
    }

    public bool ReqEnterMap(long tID, long rank) => Send(new ReqEnterMap { TID = tID, Rank = rank });

    public bool ReqLeaveMap() => Send(new ReqLeaveMap());

    void IGameConnection.ReqClearMap() => ReqClearMap();

    /// <summary>The last words of a boss may end while the connection is lost, so the victory counts as soon as the player is back.</summary>
    private bool ReportVictory(ReqClearMap request, long rank) => SendOnce<AnsClearMap>(request, () =>
    {
        // Else it was heard, and the next rank has still to be fought for.
        if ((Player.MapRank, Player.MaxMapRank) == (rank, rank)) ReportVictory(request, rank);
    });

    private void AnsItems(AnsItems message)
    {
        if (Player.Items is null) Player.InitItems();
        Player.RefreshBoxCheckList(message.Items);
        Player.UpdateItems(message.Items);
        Player.UpdateItemCoolTimes(message.CoolTime);
    }

    private void NtfAddItem(NtfAddItem message) => Player.UpdateItems(message.Items);

    private void NtfUpdateItem(NtfUpdateItem message) => Player.UpdateItems(message.Items);

    private void AnsUseItem(AnsUseItem message)
    {
        // While this is set, ReqUseItem returns false without sending, so it is cleared before
        // anything that depends on the item's row.
        IsWaittingUseItemPacket = false;
        var row = Tables.Get<TableItem>(message.TID);
        switch (row?.ItemType)
        {
            case eDefineItemType.Box or eDefineItemType.SelectBox:
                GameEvents.GachaResult.Raise(message.TID, message.Reward);
                break;
            case eDefineItemType.Cooking:
                SoundManager.Instance.PlayUISound("10019", true);
                Characters.UseItem(message.TID);
                break;
            case eDefineItemType.Potion:
                SoundManager.Instance.PlayUISound("10020", true);
                Characters.UseItem(message.TID);
                break;
        }
        // Use counts both for the item and for its type. An item without a row matches no case
        // above and is counted under 0 here.
        Quests.UpdateQuest(eDefineConditionType.UseSpecificItem, row?.ID ?? 0, message.Count);
        Quests.UpdateQuest(eDefineConditionType.UseTypeItem, (long)(row?.ItemType ?? 0), message.Count);
        Player.UpdateItemCoolTime(message.Category, message.CoolTime, useItem: true);
    }

    private void AnsMaps(AnsMaps message)
    {
        // Levels 3 and 8 give 8. Without DefaultIfEmpty, maps that have no summons would make Max
        // throw.
        Player.EventSummonLevel = message.Maps.SelectMany(static map => map.SummonList).Select(static summon => summon.Level).DefaultIfEmpty().Max();
        Player.SetMapDataList(message.Maps);
    }

    private void AnsClearMap(AnsClearMap message)
    {
        if (!message.IsFirst)
        {
            // The rank stays as it is. The change is raised only on the field and when no row is
            // found for the next rank: after rank 40, that for 41.
            if (World is not { IsElsewhere: true } && Tables.Group<MapDataGroup>()?.GetTableByRegionRank(message.Rank + 1) is null)
                FrameworkEvents.MapRankChange.Raise(Player.MapID, message.Rank);
            return;
        }
        Player.SetMapRankUp(message.Rank, message.Reward);
        foreach (var heroTID in Player.GetFormationData(eDefinePresetType.PresetField, Player.FormationNum).HeroDict.Keys) Heal(heroTID);
        Raise(EventType.HeroRevive);
        // Names the rank that is now open: beating 12 reports 13.
        Quests.UpdateQuest(eDefineConditionType.LevelUpRank, Player.CurrentMapData?.TID ?? 0, 1, message.Rank + 1);
    }

    /// <summary>
    /// Passes over heroes that aren't found or have fallen; only the living are filled up.
    /// </summary>
    private static void Heal(long heroTID)
    {
        if (Characters.FindMyHero(heroTID) is { } hero && hero.IsAlive()) hero.SetMaxHP();
    }

    private void AnsBuffs(AnsBuffs message) => Player.InitGlobalBuffs(message.Buffs);

    private void NtfAddBuff(NtfAddBuff message)
    {
        Player.AddGlobalBuff(message.TID, message.Value);
        Characters.AddGlobalBuff(message.TID, message.Value);
    }
}
