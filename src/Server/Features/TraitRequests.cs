/*
 * Learns traits and resets them. A trait points to the one before it through PreviousTraitMastery,
 * and Learn follows these links back to pay for what is still missing. Forget takes a fee, then
 * refunds and removes the learnt traits.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Traits, which are learnt chain by chain.</summary>
internal static class TraitRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqUnLimitTraitMastery>(Learn);
        table.Add<ReqResetTraitMastery>(Forget);
    }

    /// <summary>Learns a trait together with those before it.</summary>
    private static void Learn(Turn turn, ReqUnLimitTraitMastery request)
    {
        if (turn.World.Tables.Get<TableTraitMastery>(request.TID) is not { } wanted) throw new Refusal(eErrorCode.IlligalTraitMasteryTID);
        if (turn.Player.Traits.Find(wanted.ID) is not null) throw new Refusal(eErrorCode.IlligalTraitMasteryTIDOwn);
        // Walks back from the wanted trait until one is already learnt or the chain begins. If the
        // first of three is known, asking for the third pays for the third and then the second,
        // with the player's level checked for each.
        for (var trait = wanted; trait is not null && turn.Player.Traits.Find(trait.ID) is null; trait = trait.PreviousTraitMastery)
        {
            if (turn.Player.Entity.Level < trait.RequireLevel) throw new Refusal(eErrorCode.IlligalTraitMasteryLevel);
            turn.Purse.Pay(trait.PriceGoodsType, trait.PriceValue, eErrorCode.IlligalTraitMasteryUnlimitCost);
            turn.Player.Traits.Set(new Mark(trait.ID));
        }
        turn.Answer(new AnsUnLimitTraitMastery { TID = wanted.ID });
    }

    /// <summary>Forgets all traits and gives back what they cost.</summary>
    private static void Forget(Turn turn, ReqResetTraitMastery request)
    {
        if (turn.Player.Traits.All.Count == 0) throw new Refusal(eErrorCode.IlligalTraitMasteryTIDOwn);
        var constants = turn.World.Constants;
        // The fee is due before the refund, so the goods given back can't be used to pay it.
        turn.Purse.Pay(constants.TraitMasteryResetGoodsType, constants.TraitMasteryResetGoodsValue, eErrorCode.IlligalRubyCost);
        var tokens = 0L;
        // The loop removes traits from the collection it reads, so it runs over a copy.
        foreach (var trait in turn.Player.Traits.All.ToList())
        {
            // A trait that has no table row any more is removed without a refund.
            if (turn.World.Tables.Get<TableTraitMastery>(trait.ID) is { } row)
            {
                turn.Purse.Add(row.PriceGoodsType, row.PriceValue);
                tokens += row.PriceValue;
            }
            turn.Player.Traits.Remove(trait.ID);
        }
        turn.Answer(new AnsResetTraitMastery { Token = tokens });
    }
}
