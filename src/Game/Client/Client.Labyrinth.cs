/*
 * Sends the player's dealings with field NPCs and the labyrinth, and turns the answers into loot,
 * trader offers and events. Clearing a floor replaces the trader's offer and forgets earlier
 * purchases, and buying then fills the purchase list again. A purchase goes through SendOnce, and
 * its follow-up judges by the goods held whether a lost answer meant success.
 */
using Honeymoor.Game.View.Pools;

namespace Network;

/// <summary>Those who are met on the way: the folk of the field and the traders of the labyrinth.</summary>
public sealed partial class Client
{
    public bool ReqFieldNpcInteraction(int serial, long tID) => Send(new ReqFieldNpcInteraction { Serial = serial, TID = tID });

    public bool ReqLabyrinthDetail() => Send(new ReqLabyrinthDetail());

    public bool ReqLabyrinthClear() => Send(new ReqLabyrinthClear());

    public bool ReqLabyrinthNextFloor() => Send(new ReqLabyrinthNextFloor());

    public bool ReqLabyrinthReturn() => Send(new ReqLabyrinthReturn());

    public bool ReqLabyrinthBuy(long tID)
    {
        var price = Tables.Get<TableLabyrinthTraderItem>(tID)?.LabyrinthPriceType ?? default;
        // Noted before the request goes out, as the mark to compare with after a lost answer.
        var held = Player.BrevansData.GetGoods(price);
        return SendOnce<AnsLabyrinthBuy>(new ReqLabyrinthBuy { TID = tID }, () =>
        {
            // Holding 500 before and 380 now means that the purchase was paid, so the answer is
            // played out here. Still 500 means it wasn't, and it is asked for anew with a fresh
            // mark.
            if (Player.BrevansData.GetGoods(price) < held) AnsLabyrinthBuy(new AnsLabyrinthBuy { TID = tID });
            else ReqLabyrinthBuy(tID);
        });
    }

    public bool ReqLabyrinthRanks(int rank) => Send(new ReqLabyrinthRanks { Rank = rank });

    private void AnsFieldNpcs(AnsFieldNpcs message)
    {
        // This list replaces the old one, while NtfUpdateFieldNpc updates without a reset.
        Player.ResetNpcDataList();
        Player.UpdateNpcDataList(message.Npcs);
    }

    private void NtfUpdateFieldNpc(NtfUpdateFieldNpc message)
    {
        Player.UpdateNpcDataList(message.Npcs);
        Player.OpenMeetingPlaces();
        Raise(EventType.NPCSpawn);
    }

    private void AnsFieldNpcInteraction(AnsFieldNpcInteraction message)
    {
        // At least one round of loot: a missing row or a count of 0 gives 1, a count of 3 gives 3.
        var repeatCount = Math.Max(1, (int)(Tables.Get<TableCharacter>(message.TID)?.PackageCount ?? 1));
        ResourceManager.Instance.DropItemPool.StartLooting(message.Serial, message.TID, message.Reward, repeatCount);
        if (Player.GetNpcData(message.TID) is { } npc)
        {
            npc.ReserveInteractive = false;
            npc.CoolTime = message.CoolTime;
        }
        GameEvents.FakeDropUpdate.Raise(message.Reward);
    }

    private void AnsLabyrinthClear(AnsLabyrinthClear message)
    {
        // Both lists are renewed before the trader's spawn is raised, so its listeners find the
        // new offer with nothing marked as bought.
        Player.LabyrinthTradePurchaseList.Clear();
        Player.LabyrinthTradeItems.Clear();
        Player.LabyrinthTradeItems.AddRange(message.Buys);
        GameEvents.LabyrinthSpawnBox.Raise(message.BoxTID, message.Reward);
        GameEvents.NPCSpawn.Raise(message.TraderTID);
    }

    private void AnsLabyrinthNextFloor(AnsLabyrinthNextFloor message)
    {
        // Set before the event, whose listeners get no floor number with it.
        Player.LabyrinthFloor = message.Floor;
        Raise(EventType.Labyrinth_ChangeFloor);
    }

    private void AnsLabyrinthReturn(AnsLabyrinthReturn message) => GameEvents.LabyrinthReturn.Raise(message.Score, message.Reward);

    private void AnsLabyrinthBuy(AnsLabyrinthBuy message)
    {
        // Called for the server's answer and from ReqLabyrinthBuy's follow-up, so an item already
        // listed isn't added twice.
        if (!Player.LabyrinthTradePurchaseList.Contains(message.TID)) Player.LabyrinthTradePurchaseList.Add(message.TID);
        GameEvents.LabyrinthBuyItem.Raise(message.TID);
    }
}
