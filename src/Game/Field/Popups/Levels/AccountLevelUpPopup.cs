/*
 * Announces a new account level with the old and the new number and the rewards that came with it.
 * SetData fills the labels and the grid but opens nothing. OnEnabled starts what belongs to being
 * visible: the jump of the new number and the routine that closes the popup later.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Field.Popups;

/// <summary>The keeper has reached a new level. Closes by itself after a while.</summary>
public sealed class AccountLevelUpPopup : BasePopup
{
    private readonly RewardData _rewardData = new();
    private readonly Label _beforeLevelText = new() { Size = 64f, Align = TextAlign.Center };
    private readonly Label _afterLevelText = new() { Size = 110f, Align = TextAlign.Center, Color = "gain" };
    private readonly RewardGrid _items = new(columns: 5, rows: 2) { IsCentred = true };

    public AccountLevelUpPopup()
    {
        nameTID = "UI_LevelUp_Title";
        // The same group as AccountSlotOpenPopup, so one piece of news waits for the other.
        GroupID = FightPopups.NewsGroup;
    }

    public void SetData(long prevLevel, long afterLevel, RewardResultPacket msg)
    {
        _beforeLevelText.Text = prevLevel.ToString(CultureInfo.InvariantCulture);
        _afterLevelText.Text = afterLevel.ToString(CultureInfo.InvariantCulture);
        // The reward data lives as long as the popup. Without clearing it, the rewards of an
        // earlier level would be listed again beside the new ones.
        _rewardData.Clear();
        _rewardData.Add(msg);
        var lines = _rewardData.ToSeperateList(RewardData.COMMON_SEPERATE_COUNT);
        _items.Show(lines);
        // Set in both directions: a level without rewards hides the grid, and the next one with
        // rewards brings it back.
        _items.SetActive(lines.Count > 0);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Done here and not in CreateLayout, so that it runs again each time the popup is enabled.
        _afterLevelText.Jump();
        StartRoutine(this.CloseLater());
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Content =
        [
            new Row
            {
                Gap = 30f, Gather = 0.5f, ChildAnchor = Anchor.Middle,
                Children =
                [
                    _beforeLevelText,
                    new Image("next") { Width = 70f },
                    _afterLevelText,
                    new FigureView("lumo") { Mood = "happy", FigureScale = 1.3f, Clip = "Win" },
                ],
            },
            Text("UI_LevelUp_Desc", TextKind.Body, TextAlign.Center),
            _items,
        ],
    });
}
