/*
 * Shows rank, share and score of the past week above the reward package. SetData fills the texts
 * first and the reward last, so the standing is shown even if there is no reward.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

/// <summary>How last week in the ruins ended for the player.</summary>
public sealed class ChaosRuinSeasonRewardPopup : CommonRewardPopup
{
    private readonly Label _rankText = new() { Size = 62f, Align = TextAlign.Center, Color = "value" };
    private readonly Label _rateText = new() { Align = TextAlign.Center };
    private readonly Label _scoreText = new() { Align = TextAlign.Center };

    public ChaosRuinSeasonRewardPopup()
    {
        nameTID = "UI_ChaosRuins_LastWeek";
        AutoClose = false;
    }

    /// <param name="rate">The part of all players who stand at or above the player.</param>
    public void SetData(long packageID, long rank, double rate, long score)
    {
        _rankText.Text = Texts.Format("UI_RankRewardPannel_Text_3", rank);
        // The rate is a fraction, so 0.0345 becomes 3.45, with the decimal sign of the player's
        // culture.
        _rateText.Text = Texts.Format("UI_ChaosRuins_TopPercent", (rate * 100d).ToString("F2", Texts.Culture));
        _scoreText.Text = score.ToString("N0", Texts.Culture);
        // An unknown package ends it here: the three texts are already set, while description and
        // reward stay untouched.
        if (TableManager.Instance.Get<TablePackage>(packageID) is null) return;
        SetDescription("UI_Reward_InLetters");
        SetReward(RewardData.CreateByPackageID(packageID));
    }

    protected override Control CreateLayout() => CreateDialog([_rankText, _rateText, _scoreText, Description()], []);
}
