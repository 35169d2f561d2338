/*
 * Shows up to five reward cells under a title for a fixed time. RankChangeAnimator holds one
 * within its own layout and starts it through PlayAnimation, which fills the cells, sets the title
 * and plays the only state. The title is kept as given, so that SetText can build the label again.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Field.Popups;

/// <summary>The reward for a rank or a called monster that was beaten, below the banner that tells of it.</summary>
public sealed class RankUpRewardAnimator : Banner
{
    private const string State = "RankUpReward";
    /// <summary>
    /// RankChangeAnimator counts on this too: less its 0.4 seconds before the step, 1.8 remain for
    /// its interval.
    /// </summary>
    public const float Seconds = 2.2f;

    private readonly Label _titleText = new() { Align = TextAlign.Center, Outline = 4f };
    private readonly RewardCell[] _cells = [.. Enumerable.Range(0, 5).Select(static _ => new RewardCell { FrameSize = 128f })];
    private string _titleTextValue = "";

    /// <param name="titleText">Empty for the usual title.</param>
    public void PlayAnimation(bool enabled, RewardResultPacket? rewardData, string titleText)
    {
        Object.SetActive(enabled);
        if (!enabled || rewardData is null) return;
        for (var i = 0; i < _cells.Length; i++)
        {
            // With three rewards, cells 0 to 2 are filled and 3 and 4 hidden; a sixth would find
            // no cell.
            _cells[i].SetActive(i < rewardData.RewardCount);
            if (i < rewardData.RewardCount && rewardData.Rewards[i] is var reward) _cells[i].SetData(reward.Type, reward.TID, reward.Amount);
        }
        SetTitle(titleText);
        Play(State);
    }

    public void SetTitle(string titleText)
    {
        // Kept even when empty, so that SetText looks the usual title up afresh.
        _titleTextValue = titleText;
        _titleText.Text = titleText.Length > 0 ? titleText : Texts.Find("UI_RankUp_Reward");
    }

    public override void SetText()
    {
        base.SetText();
        SetTitle(_titleTextValue);
    }

    protected override IEnumerable<AnimationState> CreateStates() => [new(State, ShowFor(Seconds))];

    protected override Control CreateLayout() => new Plate("plate.menu")
    {
        Anchor = Anchor.Center, Offset = new(0f, 100f), Padding = new Edges(32f, 18f, 32f, 26f), LeastWidth = 420f,
        Children = [new Column { Gap = 16f, Children = [_titleText, new Row { Gap = 16f, Gather = 0.5f, Children = _cells }] }],
    };
}
