/*
 * Draws one reward step and is filled by SetData. From the step it works out whether the reward is
 * due or taken, and these two flags, with IsCurrent, choose ground, greying, sign, stamp and dot.
 * Outside the field they rest on the Type that RankingData.RefreshRewardList has set, so that must
 * run first.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Modes.Competitive.Arena;
using Shared.StaticData;
using static Honeymoor.Game.Modes.Competitive.Rankings.RankingRewardDataElement;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>One step with its condition and all that it pays. What is due lies on honey paper, what was taken is dark and stamped.</summary>
public sealed class RankingRewardCellView : RankingPlate, IDataCell<RankingRewardDataElement>
{
    public const float RowHeight = 124f;

    /// <summary>
    /// RankingMyReward builds its cells from this number too.
    /// </summary>
    internal const int MostRewards = 3;

    private readonly Slot _leagueIcon = new() { Width = 92f, TakesInput = false };
    private readonly Label _conditionText = new() { Size = 33f, Fit = TextFit.TwoLines, Grow = 1f };
    private readonly RewardCell[] _rewards = [.. Enumerable.Range(0, MostRewards).Select(static _ => new RewardCell { FrameSize = 94f })];
    private readonly Image _sign = new() { Width = 72f, Height = 72f, Anchor = Anchor.Center };
    private readonly Plate _stamp = new("inkStamp.bright") { Width = 88f, Height = 88f, Anchor = Anchor.Center, LocalTurn = -9f, TakesInput = false, BlocksPointer = false };
    private readonly RedDot _dot = new();

    public RankingRewardCellView()
    {
        Fill([_leagueIcon, _conditionText, .. _rewards, new Control { Width = 88f, Children = [_sign, _stamp] }]);
        Add(_dot);
    }

    public void SetData(RankingRewardDataElement step)
    {
        // On the field every rank pays each day, so only the present one has something to take.
        var isPaidDaily = step.MapType == eDefineMapType.Field;
        var isDue = isPaidDaily ? step.IsCurrent && DataManager.Instance.IsRankRewardEnabled() : step.Type == StepState.Completable;
        // On the field the present step counts as taken once its reward is no longer enabled;
        // other field steps are neither due nor taken.
        var isTaken = isPaidDaily ? step.IsCurrent && !isDue : step.Type == StepState.Received;
        // The order matters: a present step that was taken stays on honey paper and is marked by
        // its stamp, not by a dark ground.
        Dress(isDue || step.IsCurrent ? Honey : isTaken ? Dark : Plum);

        // Step holds the tier's number only in the arena, so the cast would mean nothing in other
        // modes.
        var league = step.MapType == eDefineMapType.Arena ? TableManager.Instance.Group<ArenaTierDataGroup>()?.GetTable((eDefineArenaTier)step.Step) : null;
        _leagueIcon.SetActive(league is not null);
        _conditionText.Margin = new Edges(league is null ? 14f : 0f, 0f, 0f, 0f);
        (_leagueIcon.Icon, _leagueIcon.Tier, _leagueIcon.IsGrey) = (ArenaTiers.IconOf(league), ArenaTiers.ColourOf(league), isTaken);
        _conditionText.Text = step.ConditionText;
        _conditionText.Color = isTaken && !step.IsCurrent ? "haze" : default(Tint?);
        RewardData.CreateByPackageID(step.PackageTID)?.FillTo(_rewards);
        // Set on each call in both directions, so a cell that showed a taken step does not stay
        // grey for the next one.
        foreach (var reward in _rewards) reward.IsGrey = isTaken;

        // The ruins send a letter.
        _sign.Icon = isDue ? step.MapType == eDefineMapType.RuinsOfChaos ? "mail" : "gift" : step.IsOutOfReach && !isTaken ? "lock" : "";
        _stamp.SetActive(isTaken);
        _stamp.Surface = step.IsCurrent ? "inkStamp" : "inkStamp.bright";
        // The ruins get no dot, in line with IsRewardDue, which is false there because nothing can
        // be taken by hand.
        _dot.SetActive(isDue && step.MapType != eDefineMapType.RuinsOfChaos);
    }
}
