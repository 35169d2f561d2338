/*
 * Lays out the daily cook dialog: the stage with the dishes, a plate that describes the selected
 * one, a line of notice, and the button for the puppet show. The three notices share one place,
 * and _notifyTextObjects picks the one to show. The stage and that switch come from the
 * constructor, while CreateLayout puts all the controls together and hooks up the button.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Cook;

public sealed partial class DailyCookPopup
{
    /// <summary>
    /// RefreshStepList walks these dishes, so table rows after the fifth aren't shown.
    /// </summary>
    private const int MostSteps = 5;

    private readonly DailyCookStep[] _stepList = [.. Enumerable.Range(0, MostSteps).Select(static _ => new DailyCookStep())];
    /// <summary>
    /// Made in the constructor because it takes _stepList, and a field initialiser can't read
    /// another instance field.
    /// </summary>
    private readonly CookStage _stage;
    private readonly RewardCell _rewardItemInfo = new() { FrameSize = 174f };
    private readonly Label _nameText = new() { Size = 42f, Color = "value", Fit = TextFit.Shrink };
    private readonly Label _descriptionText = new() { Kind = TextKind.Body, Size = 29f, Fit = TextFit.Wrap };
    private readonly Label _durationTimeText = new() { Size = 29f };
    private readonly Label _freeText = new() { Kind = TextKind.Body, Align = TextAlign.Center, Fit = TextFit.Wrap };
    private readonly Label _dailyResetTimeText = new() { Kind = TextKind.Body, Align = TextAlign.Center, Fit = TextFit.Wrap };
    private readonly Label _dailyResetRemainTimeText = new() { Size = 36f };
    private readonly Button _rewardButton = new(kind: ButtonKind.Primary) { Icon = "video", Height = 134f };
    /// <summary>
    /// Holds the clock and its label together, so that the notice switch shows or hides both at
    /// once.
    /// </summary>
    private readonly Row _countdown = new() { Gap = 12f, Gather = 0.5f, ChildAnchor = Anchor.Middle };
    private readonly ActivateOneObject _notifyTextObjects;

    protected override Control CreateLayout()
    {
        // This notice has a fixed text, while the one about the reset needs the hours and is
        // written by RefreshResetTime.
        Localized("UI_DailyCook_Free", _freeText);
        _countdown.Add(new Image("clock") { Width = 46f, Height = 46f });
        _countdown.Add(_dailyResetRemainTimeText);
        // Each run of CreateLayout adds the handler again, so running it twice would make one tap
        // call OnClickShowAdv twice.
        _rewardButton.Clicked += OnClickShowAdv;
        return Wire(new Dialog
        {
            SheetWidth = 960f,
            HelpButton = HelpLink.Button(5031),
            Content =
            [
                _stage,
                new Plate("well.now")
                {
                    Corner = 36f, Padding = new Edges(24f, 22f, 28f, 22f), LeastHeight = 236f,
                    Children =
                    [
                        new Row
                        {
                            Gap = 28f,
                            Children =
                            [
                                new Control { Width = 174f, ChildAnchor = Anchor.Center, Children = [_rewardItemInfo] },
                                new Column { Grow = 1f, Gap = 4f, Gather = 0.5f, Children = [_nameText, _descriptionText, _durationTimeText] },
                            ],
                        },
                    ],
                },
                new Control { Height = 60f, Children = [_freeText, _dailyResetTimeText, _countdown] },
            ],
            Buttons = [Localized("UI_DailyCook_Watch", _rewardButton)],
        });
    }
}
