/*
 * Handles the summon of ordinary relics, from the prices on the buttons to the finds.
 * RefreshSummonInfo reads the row of the player's summon level and fills the gauge and both
 * buttons; OnClickSummon checks a click and queues the request through Ask. The answer comes back
 * as an event that leads to ShowFinds, whose Show reloads the screen.
 */
using System.Globalization;
using Honeymoor.Game.Features.Economy.Rewards;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Relics;

public sealed partial class RelicPopup
{
    /// <summary>
    /// Looked up at each use, so a risen summon level counts from the next refresh on. Null without
    /// a table or row; callers then do nothing.
    /// </summary>
    private TableRelicGacha? SummonRow => Tables.Group<RelicGachaDataGroup>()?.FindTable(Player.BrevansData.RelicPickUpLevel);

    /// <summary>The summon level with the way to the next one, and the prices.</summary>
    private void RefreshSummonInfo()
    {
        // Skipped on the ancient tab; ShowTab calls this again on the way back.
        if (IsAncient || SummonRow is not { } row) return;
        var level = row.Level;
        var hasNext = Tables.Group<RelicGachaDataGroup>()?.FindTable(level + 1) is not null;
        _summonCurrentTier.ShowTier(level);
        _summonNextTier.SetActive(hasNext);
        if (hasNext) _summonNextTier.ShowTier(level + 1);

        // Only relics whose tier equals the summon level count, each with its level: three of them
        // at levels 4, 3 and 1 make 8.
        var progress = Player.GetRelicListByType(eDefineRelicType.Relic).OfType<NormalRelicData>()
            .Where(relic => relic.Tier == level).Sum(static relic => relic.Level);
        var isFull = progress >= row.LevelUpCount;
        _summonProgress.Text = isFull ? Texts.Find("UI_Common_MAX_1") : string.Create(CultureInfo.InvariantCulture, $"{progress}/{row.LevelUpCount}");
        _summonProgress.Value = isFull ? 1f : (float)progress / row.LevelUpCount;
        _pit.Show(level);

        var constants = Tables.Constants;
        // A price of 0 would divide by zero.
        var affordable = row.PriceValue == 0 ? 0 : Player.BrevansData.GetGoods(row.PriceGoodsType) / row.PriceValue;
        // With limits of 10 and 30 and a price of 100, 1250 goods give 12 summons. 300 goods give
        // 3, raised to 10, so the button shows a price the player can't pay yet. Clamping before
        // the cast keeps large sums within int.
        var count = (int)Math.Clamp(affordable, constants.RelicAllGachaMinValue, constants.RelicAllGachaMaxValue);
        _summonOnceButton.SetData(row.PriceGoodsType, row.PriceValue, 1);
        _summonAllButton.SetData(row.PriceGoodsType, (long)row.PriceValue * count, count);
        _summonHint.SetActive(HeroGuide.WantsRelics && _summonAllButton.IsAffordable);
    }

    /// <summary>
    /// Both kinds of summon ask under 0, so a click is dropped while an earlier summon still waits.
    /// The count is read when the request goes out, not at the click.
    /// </summary>
    private void OnClickSummon(RelicSummonButton button)
    {
        if (SummonRow is null) return;
        if (!CheckSummonCondition()) ToastMessage.Show("RelicPopup_WarnningMessage_2");
        else if (!button.IsAffordable) ToastMessage.Show("RelicPopup_WarnningMessage_1");
        else Ask(0, () => Client.ReqRelicPickUp(button.SummonCount));
    }

    /// <summary>Whether a summon could bring anything: a relic that is missing, or one that can use more copies.</summary>
    private static bool CheckSummonCondition() => Tables.Rows<TableRelic>().Any(static row => row.Tier <= Player.BrevansData.RelicPickUpLevel
        && (Player.GetRelicData(eDefineRelicType.Relic, row.ID) is not NormalRelicData relic || UsesCopies(relic)));

    /// <summary>One at the top, or with more copies than it will ever need, isn't dug up any more.</summary>
    internal static bool UsesCopies(NormalRelicData relic) =>
        relic.Level < Tables.Group<ReinforceRelicDataGroup>()?.GetMaxLevel(relic.Tier) && relic.Stack < Tables.Constants.RelicStackLimitGacha;

    private void ShowFinds(RewardData reward)
    {
        _pit.Dig();
        Show(_summonRewardPopup, reward);
    }
}
