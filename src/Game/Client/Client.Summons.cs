/*
 * Keeps goods and summon data in step with the server and passes drawn rewards to the screens.
 * Requests only report whether they went out; the handlers do the rest once Dispatch delivers the
 * answer. AnsGachaList starts from a reset, while NtfUpdateGacha writes just the type and banner
 * it carries. Goods amounts are written in SetGoods alone, so the reward handlers only announce
 * what was won.
 */
namespace Network;

/// <summary>Goods, and the summons that most of them are spent on.</summary>
public sealed partial class Client
{
    /// <param name="tID">The price to pay, which stands for the banner and the number of draws.</param>
    public bool ReqGachaPickUp(long tID)
    {
        if (!Send(new ReqGachaPickUp { TID = tID })) return false;
        Marketing?.RequestGachaPickUp();
        return true;
    }

    public bool ReqGachaLevelReward(eDefineGachaType gachaType, int level) => Send(new ReqGachaLevelReward { GachaType = gachaType, Level = level });

    public bool ReqGachaBonusReward(long tID) => Send(new ReqGachaBonusReward { TID = tID });

    public bool ReqGachaCostume(long tID) => Send(new ReqGachaCostume { TID = tID });

    /// <summary>
    /// A second exchange is turned down until AnsGachaExchange or a refusal closes the first. As no
    /// settle action is given, a lost connection simply forgets it.
    /// </summary>
    public bool ReqGachaExchange(long tID) => SendOnce<AnsGachaExchange>(new ReqGachaExchange { TID = tID });

    public bool ReqDailyAdsCookReward() => Send(new ReqDailyAdsCookReward());

    /// <summary>The full list wins over amounts that the screens have spent in advance.</summary>
    private void AnsGoodsList(AnsGoodsList message)
    {
        Player.BrevansData.ClearGoodsLock();
        SetGoods(message);
        Raise(EventType.GoodsUpdate);
    }

    private void NtfUpdateGoods(NtfUpdateGoods message)
    {
        SetGoods(message);
        Raise(EventType.GoodsUpdate);
        Raise(EventType.BrevansUpdate);
    }

    /// <summary>
    /// Serves both the full list and single updates. Goods that aren't in the message are left as
    /// they are.
    /// </summary>
    private static void SetGoods(NtfUpdateGoods message)
    {
        foreach (var goods in message.GoodsList)
        {
            Player.BrevansData.SetGoods(goods.TID, goods.Amount);
            Player.BrevansData.SetGoodsTimer(goods.TID, goods.ConditionTime);
        }
    }

    private void AnsGachaPickUp(AnsGachaPickUp message)
    {
        GameEvents.ShowSummonResult.Raise(message.Reward, message.TID);
        // Only the first card of each pack counts; empty packs are filtered out because pack[0]
        // would throw. Packs with first amounts 1 and 3 and an empty one give two cards and a
        // quest progress of 4.
        var drawn = message.Reward.RewardPacks.Where(static pack => pack.Count > 0).Select(static pack => pack[0]).ToList();
        // The message names a price, and the price names its banner. If either row is missing, the
        // quest is told type 0.
        var banner = Tables.Get<TableGachaPrice>(message.TID) is { } price ? Tables.Get<TableGacha>(price.GachaID) : null;
        Quests.UpdateQuest(eDefineConditionType.RunSummon, 0, drawn.Sum(static card => card.Amount), valueType: (long)(banner?.DefineGachaType ?? 0));
        Marketing?.ReceiveRewards(drawn);
    }

    private void AnsGachaList(AnsGachaList message)
    {
        // Without the reset, banners that the server no longer lists would remain.
        Player.ResetGachaData();
        foreach (var type in message.GachaTypeList) Player.SetGachaTypeData(type);
        foreach (var banner in message.GachaList) Player.SetGachaData(banner);
        Raise(EventType.GachaDataUpdate);
    }

    private void NtfUpdateGacha(NtfUpdateGacha message)
    {
        Player.SetGachaTypeData(message.GachaType);
        Player.SetGachaData(message.Gacha);
        Raise(EventType.GachaDataUpdate);
    }

    private void AnsGachaLevelReward(AnsGachaLevelReward message)
    {
        Player.GetGachaTypeData(message.GachaType)?.CompleteRewardLevel = message.RewardedLevel;
        GameEvents.GachaRewardResult.Raise(message.Reward);
    }

    private void AnsGachaBonusReward(AnsGachaBonusReward message)
    {
        // The answer names only the bonus row, so the table tells which banner it belongs to.
        // Without the row or the banner nothing is noted, but the reward is still announced.
        if (Tables.Get<TableGachaBonus>(message.RewardedTID) is { } row) Player.GetGachaData(row.GachaID)?.RewardedTID = message.RewardedTID;
        GameEvents.GachaRewardResult.Raise(message.Reward);
    }

    private void AnsGachaExchange(AnsGachaExchange message) => GameEvents.GachaRewardResult.Raise(message.Reward);

    private void AnsGachaCostume(AnsGachaCostume message)
    {
        Player.GachaCostumeData.AddRewardPackage(message.TID, message.PackageID);
        GameEvents.GachaCostumeRewardEffect.Raise(new RewardData(message.Reward), message.PackageID);
    }

    private void AnsGachaCostumeRewarded(AnsGachaCostumeRewarded message)
    {
        // Hands over the packages as one list, where AnsGachaCostume adds a single one.
        Player.GachaCostumeData.SetRewardPackage(message.Packages);
        Raise(EventType.GachaCostumeUpdate);
    }
}
