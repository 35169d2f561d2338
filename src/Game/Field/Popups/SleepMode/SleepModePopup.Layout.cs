/*
 * Lays out the night screen: clock, camp, place, finds, a tip and the area to slide on. The labels
 * are fields because the popup rewrites them while it is open. The night plate, the handle and its
 * area are shared with the sliding code, which moves the handle and fades the plate.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Field.Popups;

public sealed partial class SleepModePopup
{
    // Dark pixels save power on many screens.
    private readonly Plate _night = new("page.night") { Name = "Night" };
    private readonly Label _dateText = new() { Color = "haze" };
    private readonly Label _batteryText = new() { Color = "haze" };
    /// <summary>
    /// Rewritten when the second changes, whereas the date, battery and running time wait for the
    /// next minute of sleep.
    /// </summary>
    private readonly Label _timeText = new() { Size = 132f, Align = TextAlign.Center };
    private readonly Label _runningTimeText = new() { Kind = TextKind.Body, Align = TextAlign.Center, Size = 32f };
    private readonly NightCamp _camp = new(height: 460f, zoom: 1.3f) { Grow = 1f };
    private readonly Label _areaText = new() { Kind = TextKind.Head, Align = TextAlign.Center };
    private readonly Label _rankText = new() { Align = TextAlign.Center, Color = "butter" };
    /// <summary>
    /// Gold and experience have counters of their own, so RefreshRewards takes their lines out of
    /// the item grid.
    /// </summary>
    private readonly Counter _goldText = new("gold");
    private readonly Counter _expText = new("exp");
    // What explains them would open under the night.
    private readonly RewardGrid _items = new(columns: 6, rows: 2, frameSize: 132f) { IsCentred = true, TakesInput = false };
    private readonly Label _loadingTipText = new() { Kind = TextKind.Body, Align = TextAlign.Center, Fit = TextFit.Wrap, Size = 30f };
    /// <summary>
    /// Takes no input itself, so that a press on it reaches the SlideArea around it.
    /// </summary>
    private readonly RoundButton _handle = new("sun", ButtonKind.Primary) { Width = 150f, Anchor = Anchor.Center, TakesInput = false };
    /// <summary>
    /// Set in CreateLayout. OnSlide measures its bounds to turn a drag into a distance for the
    /// handle.
    /// </summary>
    private Control _handleArea = null!;

    protected override Control CreateLayout()
    {
        _handleArea = new SlideArea(this)
        {
            Height = 230f,
            Children =
            [
                new Plate("well.dark")
                {
                    // The hints point left and right, but OnSlide measures the length of the drag,
                    // so any direction wakes the game.
                    Corner = 60f, Height = 110f, Anchor = Anchor.Middle,
                    Children = [SlideHint(Anchor.MiddleLeft, true), SlideHint(Anchor.MiddleRight, false)],
                },
                _handle,
            ],
        };
        // The night lies outside the SafeArea so that the dark covers the whole screen, while the
        // content keeps away from the edges.
        return new Control
        {
            Children =
            [
                _night,
                new SafeArea
                {
                    Children =
                    [
                        new Column
                        {
                            // The tip further down sits in a control of fixed height, so a longer
                            // or shorter text does not push the slide area about.
                            Margin = new Edges(60f, 40f), Gap = 26f,
                            Children =
                            [
                                new Column { Children = [_timeText, new Row { Gap = 30f, Gather = 0.5f, Children = [_dateText, _batteryText] }] },
                                _camp,
                                new Column { Gap = 2f, Children = [_areaText, _rankText, _runningTimeText] },
                                new Row { Gap = 30f, Gather = 0.5f, Children = [_goldText, _expText] },
                                _items,
                                new Control { Height = 110f, Children = [_loadingTipText] },
                                _handleArea,
                                Text("UI_SleepMode_Wake", TextKind.Label, TextAlign.Center, "haze"),
                            ],
                        },
                    ],
                },
            ],
        };
    }

    private static Image SlideHint(Anchor anchor, bool isMirrored) =>
        new("next") { Width = 60f, Anchor = anchor, IsMirrored = isMirrored, Margin = new Edges(60f, 0f), Color = "white@0.5" };

    /// <summary>The camp sleeps sound, or nurses its bruises.</summary>
    private void ShowParty(bool isWell) => _camp.SetMood(isWell ? "closed" : "hurt");
}
