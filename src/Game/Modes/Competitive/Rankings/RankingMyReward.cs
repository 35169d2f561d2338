/*
 * Shows the player's place, face, reward condition and rewards in one row, which Show fills again
 * from the entry and step that RankingRewardPanel passes in.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>The player's own place once more, with all that it pays.</summary>
public sealed class RankingMyReward : RankingPlate
{
    private readonly Label _rankText = new() { Size = 38f, Width = RankWidth, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private readonly PlayerFace _face = new(92f);
    private readonly Label _stepText = new() { Size = 33f, Fit = TextFit.TwoLines, Grow = 1f };
    /// <summary>
    /// The count is shared with the rows of the reward list, so both have room for equally many
    /// rewards.
    /// </summary>
    private readonly RewardCell[] _rewards = [.. Enumerable.Range(0, RankingRewardCellView.MostRewards).Select(static _ => new RewardCell { FrameSize = 94f })];

    public RankingMyReward()
    {
        Height = RankingRewardCellView.RowHeight;
        // The ground is set once, since this row is about the player whatever it shows.
        Dress(Honey);
        Fill([_rankText, _face, _stepText, .. _rewards]);
    }

    /// <param name="step">None for a player whose place pays nothing.</param>
    public void Show(RankingDataElement mine, RankingRewardDataElement? step)
    {
        _rankText.Text = mine.Rank > 0 ? Texts.Format("UI_RankRewardPannel_Text_3", mine.Rank) : "-";
        _face.Show(mine.ProfileTID, mine.ProfileFrameTID);
        _stepText.Text = step?.ConditionText ?? Texts.Find("UI_Ranking_NoReward");
        // All cells are hidden first, because without a step or a package nothing below touches
        // them and earlier rewards would stay in sight.
        foreach (var reward in _rewards) reward.SetActive(false);
        if (step is not null) RewardData.CreateByPackageID(step.PackageTID)?.FillTo(_rewards);
    }
}
