/*
 * Spends what the player holds on traits, potential lines and costumes. Each of the three methods
 * first checks that its content is open, then picks a target from the static tables and the
 * player's data, and sends requests through Ask. Ask runs frames until the client is idle, so the
 * loops look at the player's data anew before each further request. The result tells whether
 * anything came of it.
 */
using Shared.StaticData;

namespace Honeymoor.Play.Tests;

/// <summary>How a player makes heroes his own: seals become traits, dice better lines, and thread a costume for somebody who is there.</summary>
public sealed partial class Newcomer
{
    /// <summary>Lines from this tier on are kept.</summary>
    private const int GoodTier = 3;

    private bool LearnTraits()
    {
        var learnt = 0;
        while (IsOpen(ContentIDs.Traits) && FindTrait() is { } trait && Ask(() => Client.ReqUnLimitTraitMastery(trait.ID)))
        {
            Pass(SecondsPerTap);
            learnt++;
        }
        return learnt > 0;
    }

    /// <summary>The lowest step that can be learnt now.</summary>
    private static TableTraitMastery? FindTrait()
    {
        var chains = TableManager.Instance.Group<TraitMasteryDataGroup>()!;
        // A chain not yet begun offers its first step. A finished one has no next step, and OfType
        // drops that null, so it doesn't start over.
        return chains.GetGroupList()
            .Select(chain => Player.GetCurrentTraitMasteryInfo(chain) is { } last ? last.NextTraitMastery : chains.GetGroupData(chain)![0]).OfType<TableTraitMastery>()
            .Where(static step => Player.BrevansData.Level >= step.RequireLevel && Player.BrevansData.GetGoods(step.PriceGoodsType) >= step.PriceValue)
            .MinBy(static step => step.Order);
    }

    /// <summary>The strongest hero who can still get better lines gets the dice; good ones are locked before the next throw.</summary>
    private bool RollDice()
    {
        // True sorts above false, so a hero with an unlocked slot beats any of higher tier or
        // level. If nobody has one, somebody is still chosen, and the loop ends before a throw.
        var hero = Heroes.MaxBy(static hero => (SlotsOf(hero) > LockedLinesOf(hero), hero.CharacterTable!.Tier, hero.Level));
        if (!IsOpen(ContentIDs.Potentials) || hero is null) return false;
        var rolls = 0;
        while (SlotsOf(hero) is > 0 and var slots)
        {
            var lines = Player.Potentials.GetValueOrDefault(hero.TID) ?? [];
            // The index in this list is what the lock request sends, so the list must not be
            // filtered or sorted first.
            var good = lines.FindIndex(static line => !line.Fix && TableManager.Instance.Get<TableHeroPotentialPower>(line.TID)?.Tier >= GoodTier);
            if (good >= 0)
            {
                if (!Ask(() => Client.ReqHeroPotentialLockStatus(hero.TID, good, fix: true))) break;
                // Looks again without a throw, until each good line is locked.
                continue;
            }
            var locked = LockedLinesOf(hero);
            // The price depends on how many lines are locked: with two, the row whose SlotFixValue
            // is 2 counts. Without such a row the price is out of reach and the rolling ends.
            var price = TableManager.Instance.Rows<TableHeroPotentialPowerCost>().FirstOrDefault(row => row.SlotFixValue == locked)?.DiceCost ?? long.MaxValue;
            if (locked >= slots || Player.BrevansData.GetGoods(eDefineGoods.Dice) < price || !Ask(() => Client.ReqHeroPotential(hero.TID))) break;
            Pass(SecondsPerTap);
            rolls++;
        }
        return rolls > 0;
    }

    private static int SlotsOf(HeroData hero) =>
        TableManager.Instance.Group<HeroGradeDataGroup>()!.FindTable(hero.CharacterTable!.Tier, hero.Grade)?.PotentialPowerSlot ?? 0;

    private static int LockedLinesOf(HeroData hero) => Player.Potentials.GetValueOrDefault(hero.TID)?.Count(static line => line.Fix) ?? 0;

    private bool DressHeroes()
    {
        if (!IsOpen(ContentIDs.Costumes)) return false;
        // The first in table order whose wearer is there, which isn't owned yet and can be paid
        // for.
        var costume = TableManager.Instance.Rows<TableCharacterCostume>()
            .Where(static row => Player.FindHeroData(row.CharacterID) is not null && Player.GetCostumeData(row.ID) is null)
            .FirstOrDefault(static row => TableManager.Instance.Get<TableShopProduct>(row.ShopProductID) is { } product
                && Player.BrevansData.GetGoods((eDefineGoods)product.PurchaseMetaID) >= product.PurchaseValue);
        if (costume is null) return false;
        var product = TableManager.Instance.Get<TableShopProduct>(costume.ShopProductID)!;
        Pass(SecondsPerScreen);
        // Only a costume whose purchase went through is put on.
        return Ask(() => Client.ReqBuyInShop(product.ShopID, product.ID, product.PurchaseMetaType, product.PurchaseMetaID, product.PurchaseValue, 1))
            && Ask(() => Client.ReqEquipCostume(costume.ID));
    }
}
