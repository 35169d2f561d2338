/*
 * Shows the league, rank and score with which a season ended, and hands its reward to the common
 * reward popup. SetReward with two packets fills the standing first and then looks up the season's
 * reward by league; the inherited SetReward takes over from there.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>How a season has ended for the player, and what it brought.</summary>
public sealed class ArenaSeasonRewardPopup : CommonRewardPopup
{
    private readonly Slot _tierIcon = new() { Width = 170f, TakesInput = false, Anchor = Anchor.Center };
    private readonly Label _tierText = new() { Size = 44f, Align = TextAlign.Center, Color = "value" };
    private readonly Label _rankText = new() { Size = 36f, Align = TextAlign.Center, Color = "value" };
    private readonly Label _scoreText = new() { Size = 36f, Align = TextAlign.Center, Color = "value" };

    public ArenaSeasonRewardPopup()
    {
        nameTID = "UI_Arena_Season_Over";
    }

    /// <param name="previous">How the player stood at the end.</param>
    /// <param name="current">How the next season begins.</param>
    public void SetReward(ArenaDataPacket previous, ArenaDataPacket current)
    {
        var tier = ArenaTiers.Find(previous.Rank, previous.Score);
        (_tierIcon.Icon, _tierIcon.Tier) = (ArenaTiers.IconOf(tier), ArenaTiers.ColourOf(tier));
        // A standing may match no league; the icon then falls back to the one for null, and the
        // name stays empty.
        _tierText.Text = tier is null ? "" : ArenaTiers.NameOf(tier);
        _rankText.Text = Texts.Format("UI_Arena_Profile_1", previous.Rank);
        _scoreText.Text = string.Create(Texts.Culture, $"{previous.Score:N0} → {current.Score:N0}");
        var rewards = TableManager.Instance.Group<TableArenaRewardGroup>()?.GetTableByType(eDefineArenaRewardType.ArenaReward_Season);
        // Without a league the comparison is with null and fits no row. Then, as with a missing
        // table or row, the method ends here: the standing is shown, but neither description nor
        // reward is set.
        if (rewards?.Find(row => (long)row.ArenaTier == tier?.ID) is not { } reward) return;
        SetDescription("UI_Reward_InLetters");
        SetReward(RewardData.CreateByPackageID(reward.PackageID));
    }

    protected override Control CreateLayout() => CreateDialog([_tierIcon, _tierText, _rankText, _scoreText, Description()], []);
}
