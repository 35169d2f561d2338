/*
 * Spends what a player collects on lasting gains: relics, trinkets and album rewards. The three
 * methods are chores called from RunErrands, and each returns whether it achieved something. They
 * work from the game's tables and the player's present state, looking for the next affordable or
 * reached step and asking the server for it. Relic stats are applied once at the end of the
 * digging, not after each relic.
 */
using Shared.StaticData;

namespace Honeymoor.Play.Tests;

/// <summary>What a player keeps: relics from the ground, trinkets for the party, and albums of everybody.</summary>
public sealed partial class Newcomer
{
    /// <summary>
    /// The most digs sent in one request. With 250 pieces at a price of 2, 125 digs are affordable:
    /// 100 go first, then 25, and the next count of 0 ends the loop.
    /// </summary>
    private const int MostDigs = 100;

    /// <summary>All pieces are spent, and then rises what can.</summary>
    private bool DigUpRelics()
    {
        if (!IsOpen(ContentIDs.Relics)) return false;
        var isBusy = false;
        // The row is looked up in each turn, because the pick-up level can change and the price
        // with it.
        while (TableManager.Instance.Group<RelicGachaDataGroup>()!.FindTable(Player.BrevansData.RelicPickUpLevel) is { } row
            && Math.Min(MostDigs, Player.BrevansData.GetGoods(row.PriceGoodsType) / row.PriceValue) is > 0 and var digs)
        {
            Pass(SecondsPerScreen);
            var held = Player.BrevansData.GetGoods(row.PriceGoodsType);
            // The ground is empty when nothing is paid.
            if (!Ask(() => Client.ReqRelicPickUp((int)digs)) || Player.BrevansData.GetGoods(row.PriceGoodsType) == held) break;
            isBusy = true;
        }
        foreach (var relic in Player.GetRelicListByType(eDefineRelicType.Relic).OfType<NormalRelicData>().Where(static relic => relic.IsUpgradable()))
        {
            // A relic at the highest level of its tier is passed over without a request.
            if (relic.Level >= TableManager.Instance.Group<ReinforceRelicDataGroup>()!.GetMaxLevel(relic.Tier)) continue;
            isBusy |= Ask(() => Client.ReqRelicLevelUp(relic.TID, isTryAll: true));
        }
        // As the screen does when it closes.
        if (isBusy) EventManager.Instance.DispatchEvent(EventType.ApplyRelicStat);
        return isBusy;
    }

    /// <summary>The cheapest trinket that somebody in the party can wear comes next.</summary>
    private bool BuyTrinkets()
    {
        if (!IsOpen(ContentIDs.Accessories)) return false;
        var bought = 0;
        // Buys one trinket a turn and then gathers the offers again, since a purchase changes both
        // the purse and what is worn. When nothing is affordable, FirstOrDefault gives an empty
        // tuple whose Row is null, which ends the loop.
        while (Party.HeroDict.Keys.SelectMany(Offers).Where(static offer => Player.BrevansData.GetGoods(offer.Row.PriceGoodsType) >= offer.Row.PriceValue)
            .OrderBy(static offer => offer.Row.PriceValue).FirstOrDefault() is { Row: { } row } next)
        {
            // The screen is opened once, before the first purchase. After that only taps take
            // time.
            if (bought++ == 0) Pass(SecondsPerScreen);
            Pass(SecondsPerTap);
            if (!Ask(() => Client.ReqHeroAccessoryLevelUp(next.Hero, row.ID))) break;
        }
        return bought > 0;

        // Yields, for one hero, the next trinket of each slot that fits the hero's tier exactly
        // and that the hero's grade has unlocked.
        static IEnumerable<(long Hero, TableAccessory Row)> Offers(long tID)
        {
            var hero = Player.FindHeroData(tID)!;
            foreach (var slot in TableManager.Instance.Rows<TableAccessoryUnLock>())
            {
                if ((int)slot.HeroTier != hero.CharacterTable!.Tier || slot.HeroGrade > hero.Grade) continue;
                var worn = Player.GetAccessoryList(tID)?.Select(static worn => TableManager.Instance.Get<TableAccessory>(worn)!)
                    .FirstOrDefault(worn => worn.AccessoryType == slot.AccessoryType);
                // Nothing worn counts as level 0, so level 1 is offered. A worn level 3 leads to
                // level 4, and a slot without a further level offers nothing.
                if (TableManager.Instance.Group<AccessoryDataGroup>()!.FindData(slot.AccessoryType, (worn?.Level ?? 0) + 1) is { } next)
                    yield return (tID, next);
            }
        }
    }

    /// <summary>The highest step of everybody; those below it come along.</summary>
    private bool ClaimAlbums()
    {
        if (!IsOpen(ContentIDs.Collections)) return false;
        // Keeps one step for each target and condition. For a hero at level 25 with steps at 10,
        // 20 and 30, the first two are reached and only 20 is sent. The lookup then parts grade
        // from level, as the request takes two lists.
        var due = TableManager.Instance.Rows<TableCollectionData>()
            .Where(static step => Player.CheckCollectionDataRedDotState(step.CollectionID, step.TargetID, step.DefineCollectionCondition) && IsReached(step))
            .GroupBy(static step => (step.TargetID, step.DefineCollectionCondition)).Select(static steps => steps.MaxBy(static step => step.ConditionValue)!)
            .ToLookup(static step => step.DefineCollectionCondition, static step => step.ID);
        if (due.Count == 0) return false;
        Pass(SecondsPerScreen);
        return Ask(() => Client.ReqCollectionReward(
            [.. due[eDefineCollectionCondition.CollectionCondition_Grade]], [.. due[eDefineCollectionCondition.CollectionCondition_Level]]));

        // The target may be a hero or a pet, and heroes are looked up first. A target that the
        // player doesn't have counts as -1, so a step at 0 or above isn't reached.
        static bool IsReached(TableCollectionData step)
        {
            var isLevel = step.DefineCollectionCondition == eDefineCollectionCondition.CollectionCondition_Level;
            return step.ConditionValue <= (Player.FindHeroData(step.TargetID) is { } hero ? isLevel ? hero.Level : hero.Grade
                : Player.PetDictionary.GetValueOrDefault(step.TargetID) is { } pet ? isLevel ? pet.Level : pet.Grade : -1);
        }
    }
}
