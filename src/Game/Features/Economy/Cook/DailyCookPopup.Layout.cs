using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Cook;

public sealed partial class DailyCookPopup
{
    private const int MostSteps = 5;

    private readonly DailyCookStep[] _stepList = [.. Enumerable.Range(0, MostSteps).Select(static _ => new DailyCookStep())];
    private readonly RewardCell _rewardItemInfo = new() { FrameSize = 190f };
    private readonly Label _durationTimeText = new() { Align = TextAlign.Center };
    private readonly Label _freeText = new() { Kind = TextKind.Body, Align = TextAlign.Center, Fit = TextFit.Wrap };
    private readonly Label _dailyResetTimeText = new() { Kind = TextKind.Body, Align = TextAlign.Center, Fit = TextFit.Wrap };
    private readonly Label _dailyResetRemainTimeText = new();
    private readonly Button _rewardButton = new(kind: ButtonKind.Primary) { Icon = "video", Height = 116f };
    private readonly Row _countdown = new() { Gap = 14f, Gather = 0.5f, ChildAnchor = Anchor.Middle };
    private readonly ActivateOneObject _notifyTextObjects;

    protected override Control CreateLayout()
    {
        Localized("UI_DailyCook_Free", _freeText);
        _countdown.Add(new Image("clock") { Width = 44f, Height = 44f });
        _countdown.Add(_dailyResetRemainTimeText);
        _rewardButton.Clicked += OnClickShowAdv;
        return Wire(new Dialog
        {
            HelpButton = HelpLink.Button(5031),
            Content =
            [
                new Row { Gap = 14f, Even = true, Children = _stepList },
                new Plate("well.row") { Padding = new Edges(40f, 28f), Children = [new Column { Gap = 10f, Children = [_rewardItemInfo, _durationTimeText] }] },
                new Control { Height = 60f, Children = [_freeText, _dailyResetTimeText, _countdown] },
            ],
            Buttons = [Localized("UI_DailyCook_Watch", _rewardButton)],
        });
    }
}
