/*
 * Turns what a turn has changed for its player into the notifications for the game. Each
 * collection hands over its changed entries through TakeNews, and where a new entry and a changed
 * one need different messages, Before supplies the earlier entry to compare with. The methods are
 * iterators, so news is taken only as the caller enumerates, and stopping early leaves the rest
 * uncollected.
 */
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Requests;

/// <summary>The notifications that carry new totals, always in the same order.</summary>
internal static class News
{
    public static IEnumerable<IMessage> Collect(Turn turn)
    {
        var player = turn.Player;
        if (player.Goods.TakeNews() is { Count: > 0 } goods) yield return new NtfUpdateGoods { GoodsList = turn.Purse.ToPackets(goods) };
        // Splits items by whether the count grew, with 0 for an item not held before: from 5 to 8,
        // or a new one with 2, is an addition; from 5 to 3 is an update. Either message carries
        // the new total, not the difference.
        var items = player.Items.TakeNews().ToLookup(item => item.Count > (player.Items.Before(item.ID)?.Count ?? 0));
        if (items[true].Any()) yield return new NtfAddItem { Items = [.. items[true].Select(Packets.ToItemPacket)] };
        if (items[false].Any()) yield return new NtfUpdateItem { Items = [.. items[false].Select(Packets.ToItemPacket)] };
        foreach (var buff in player.Buffs.TakeNews()) yield return new NtfAddBuff { TID = buff.ID, Value = buff.EndTime };
        if (player.Essences.TakeNews() is { Count: > 0 } essences)
            yield return new NtfAddMonsterEssence { Essences = essences.ConvertAll(Packets.ToEssencePacket) };
        if (player.Runes.TakeNews() is { Count: > 0 } runes)
            yield return new NtfUpdateRune { Runes = runes.ConvertAll(Packets.ToRunePacket) };
        if (player.Heroes.TakeNews() is { Count: > 0 } heroes)
            yield return new NtfUpdateHero { Heroes = heroes.ConvertAll(Packets.ToPacket) };
        foreach (var costume in player.Costumes.TakeNews()) yield return new NtfUpdateCostume { TID = costume.ID };
        if (player.Pets.TakeNews() is { Count: > 0 } pets) yield return new NtfUpdatePet { Pets = pets.ConvertAll(Packets.ToPacket) };
        foreach (var message in CollectRelics(player)) yield return message;
        foreach (var message in CollectSummons(turn)) yield return message;
        foreach (var ticket in player.ShowFreeTimes.TakeNews())
            yield return new NtfAdvRemoveUpdate { TID = ticket.ID, ExpireTime = ticket.EndTime };
        // Only the change from unpaid, or from no pass at all, to paid is told; a step taken in a
        // pass sends nothing here.
        foreach (var pass in player.Passes.TakeNews().Where(pass => pass.IsPaid && player.Passes.Before(pass.ID)?.IsPaid != true))
            yield return new AnsPassUnlock { TID = pass.ID };
    }

    private static IEnumerable<IMessage> CollectRelics(Player player)
    {
        // Unlike items, relics are split by whether they were there before, so a higher stack of a
        // known relic is an update.
        var relics = player.Relics.TakeNews().ToLookup(relic => player.Relics.Before(relic.ID) is null);
        if (relics[true].Any()) yield return new NtfAddRelic { Relics = [.. relics[true].Select(Packets.ToPacket)] };
        if (relics[false].Any()) yield return new NtfUpdateRelic { Relics = [.. relics[false].Select(Packets.ToPacket)] };
        if (player.AncientRelics.TakeNews() is { Count: > 0 } ancient)
            yield return new NtfAddAncientRelic { Relics = ancient.ConvertAll(Packets.ToAncientPacket) };
    }

    /// <summary>A banner travels with its line.</summary>
    private static IEnumerable<IMessage> CollectSummons(Turn turn)
    {
        var player = turn.Player;
        // The lines' own news is dropped because each banner below brings its line along;
        // otherwise it would stay behind untaken.
        player.SummonLines.ForgetNews();
        foreach (var banner in player.Banners.TakeNews())
        {
            yield return new NtfUpdateGacha
            {
                Gacha = Summons.ToPacket(turn.World, banner),
                GachaType = Summons.ToPacket(Summons.FindLine(turn, banner.ID)),
            };
        }
    }
}
