/*
 * Runs summons on banners and pays what builds up through them: level rewards of a summon line,
 * bonuses of a banner, and packages exchanged for mileage goods. PickUp and Exchange both need an
 * open banner, found through FindOpenBanner; the two claims don't ask for one. Drawing, counting
 * and working out what is due belong to Summons, while prices, claims and their records are
 * handled here.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Summons of heroes and pets, and what comes with many of them.</summary>
internal static class SummonRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqGachaPickUp>(PickUp);
        table.Add<ReqGachaLevelReward>(ClaimLevels);
        table.Add<ReqGachaBonusReward>(ClaimBonus);
        table.Add<ReqGachaExchange>(Exchange);
    }

    private static void PickUp(Turn turn, ReqGachaPickUp request)
    {
        if (turn.World.Tables.Get<TableGachaPrice>(request.TID) is not { } price) throw new Refusal(eErrorCode.IlligalGachaPriceTID);
        var banner = FindOpenBanner(turn, price.GachaID);
        // Purchase points are a threshold and aren't spent; the price itself is paid in goods on
        // the next line.
        if (turn.Player.Entity.PurchasePoint < price.PurchasePoint) throw new Refusal(eErrorCode.IlligalGachaPriceTID);
        turn.Purse.Pay(price.PriceGoodsID, price.PriceGoodsValue, eErrorCode.IlligalGoodsPrice);
        var answer = new AnsGachaPickUp { TID = price.ID };
        // One payment covers the whole pack of GachaCount draws, and the pack is added to the
        // counters in one go after the last draw.
        for (var i = 0; i < price.GachaCount; i++) answer.Reward.RewardPacks.Add(Summons.Draw(turn, banner));
        Summons.Count(turn, banner, price.GachaCount);
        turn.Quests.Count(eDefineConditionType.RunSummon, 0, price.GachaCount, valueType: (long)banner.DefineGachaType);
        turn.Answer(answer);
    }

    private static void ClaimLevels(Turn turn, ReqGachaLevelReward request)
    {
        if (turn.World.Group<GachaLevelDataGroup>().GetLevelList(request.GachaType) is not { } rows) throw new Refusal(eErrorCode.IlligalGachaTID);
        var line = Summons.FindLine(turn, request.GachaType);
        // The asked level must be reached and not yet rewarded. With Level 5 and RewardedLevel 2,
        // a request for 4 pays 3 and 4 and leaves 5 for later.
        if (request.Level > line.Level || request.Level <= line.RewardedLevel) throw new Refusal(eErrorCode.IlligalGachaRewardState);
        var answer = new AnsGachaLevelReward { GachaType = request.GachaType, RewardedLevel = request.Level };
        foreach (var row in rows)
        {
            if (row.GachaLevel > line.RewardedLevel && row.GachaLevel <= request.Level) turn.Rewards.Grant(answer.Reward, row.PackageID);
        }
        turn.Player.SummonLines.Set(line with { RewardedLevel = request.Level });
        turn.Answer(answer);
    }

    private static void ClaimBonus(Turn turn, ReqGachaBonusReward request)
    {
        if (turn.World.Tables.Get<TableGachaBonus>(request.TID) is not { } bonus) throw new Refusal(eErrorCode.IlligalGachaBonusTID);
        var banner = turn.Player.Banners.Find(bonus.GachaID) ?? new Banner(bonus.GachaID);
        // What is due is worked out from the banner as it was before BonusID moves on.
        var due = Summons.FindDue(turn, banner);
        if (!due.Contains(bonus)) throw new Refusal(eErrorCode.IlligalGachaRewardState);
        turn.Player.Banners.Set(banner with { BonusID = bonus.ID });
        // Whoever takes a later one first counts as having taken those before it.
        var reward = new RewardResultPacket();
        // With bonuses due at 10, 20 and 30 summons, a claim of the one at 20 pays those at 10 and
        // 20.
        foreach (var reached in due.Where(reached => reached.GachaCount <= bonus.GachaCount)) turn.Rewards.Grant(reward, reached.PackageID);
        turn.Answer(new AnsGachaBonusReward { RewardedTID = bonus.ID, Reward = reward });
    }

    private static void Exchange(Turn turn, ReqGachaExchange request)
    {
        if (turn.World.Tables.Get<TableGachaExchangeShop>(request.TID) is not { } offer)
            throw new Refusal(eErrorCode.IlligalGachaExchangeTID);
        var banner = FindOpenBanner(turn, offer.GachaID);
        // The offer sets the amount, but its banner decides which goods are paid.
        turn.Purse.Pay((eDefineGoods)banner.MileageGoodsID, offer.ExchangeGoodsPrice, eErrorCode.IlligalGachaExchange);
        var reward = turn.Rewards.Grant(offer.PackageID);
        turn.Answer(new AnsGachaExchange { Reward = reward });
    }

    /// <summary>
    /// An unknown banner and a closed one are refused with the same error.
    /// </summary>
    private static TableGacha FindOpenBanner(Turn turn, long id) =>
        turn.World.Tables.Get<TableGacha>(id) is { } banner && Summons.IsOpen(turn, banner) ? banner : throw new Refusal(eErrorCode.IlligalGachaTID);
}
