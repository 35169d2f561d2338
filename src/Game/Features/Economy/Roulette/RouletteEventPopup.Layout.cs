/*
 * Builds what the player sees of the wheel of fortune: a page with the wheel, its counter, the
 * switch for skipping and a row of buttons, and beside the page the popups for prizes and chances.
 * CreateLayout ties the controls to the handlers of this class, and the fields keep hold of those
 * that the spin and the prices change later. Three button rows share one place, and
 * _eventButtonGroup picks the one that is shown.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Roulette;

public sealed partial class RouletteEventPopup
{
    /// <summary>
    /// The rows and the control that holds them have this same height, so changing from one row to
    /// another doesn't move the page.
    /// </summary>
    private const float ButtonHeight = 136f;

    private readonly RouletteWheel _wheel = new();
    private readonly IconGoods _eventGoodsCountText = new();
    private readonly Toggle _eventSkipRouletteResult = new();

    /// <summary>In the order of <see cref="EButtonType"/>, each with its price below.</summary>
    private readonly Button[] _eventButtonStates = [new(kind: ButtonKind.Special), new(kind: ButtonKind.Special), new(kind: ButtonKind.Primary)];
    private readonly Label _eventAutoCountText = new() { Align = TextAlign.Center, Size = 48f, Outline = 5f };
    private readonly Row _summonGroup = new("Summon") { Gap = 18f, Even = true, Anchor = Anchor.Bottom, Height = ButtonHeight };
    private readonly Row _autoGroup = new("Auto") { Gap = 18f, Even = true, Anchor = Anchor.Bottom, Height = ButtonHeight, ChildAnchor = Anchor.Middle };
    private readonly Row _goldGroup = new("Gold") { Anchor = Anchor.Bottom, Height = ButtonHeight, Gather = 0.5f };
    /// <summary>
    /// Built in the constructor, with the rows in the order of SummonGroup, AutoGroup and
    /// GoldGroup; SetActive goes by that place.
    /// </summary>
    private readonly ActivateOneObject _eventButtonGroup;

    private readonly CommonRewardPopup _eventRewardOnePopup = new();
    private readonly CommonRewardPopup _eventRewardAllPopup = new();
    private readonly RouletteEventProbabilityPopup _eventProbabilityPopup = new();

    protected override Control CreateLayout()
    {
        // The value of the toggle isn't used: SkipRouletteResult flips the player's setting and
        // copies it back. A spin that runs keeps the choice it started with.
        _eventSkipRouletteResult.Changed += _ => SkipRouletteResult();
        for (var i = 0; i < _eventButtonStates.Length; i++)
        {
            // A variable of this turn of the loop. Capturing i itself would give each handler its
            // value after the loop, 3.
            var button = (EButtonType)i;
            _eventButtonStates[i].Clicked += () => OnClickRoulette(button);
            _summonGroup.Add(_eventButtonStates[i]);
        }
        _autoGroup.Add(_eventAutoCountText);
        _autoGroup.Add(Button("UI_SummonResult_Stop", OnClickCancel, ButtonKind.Danger));
        _goldGroup.Add(Button("UI_Roulette_Return", () => OnClickReturn(isClick: true), ButtonKind.Go));
        // The wheel is the shell of a snail that races and looks over its edge. The judge sleeps, the mouse overtakes.
        var race = new Painting("wheel-race") { Anchor = Anchor.Middle, GoesOn = true };
        race.Put(_wheel, 560f, 870f, new(0.5f, 0.5f));
        race.Lay("wheel-snail-face");
        race.Put(new FigureView("yawner") { FigureScale = 1.3f, Mood = "closed" }, 326f, 1676f);
        race.Put(new FigureView("tickle") { FigureScale = 1.5f, Mood = "fierce" }, 850f, 1672f);
        var page = Wire(new Page
        {
            Surface = "page.honey",
            Backdrop = race,
            Counters = [_eventGoodsCountText.AsControl()],
            Content =
            [
                new Row
                {
                    Gap = 16f, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        Button("UI_Summon_Chances", OnClickProbabilityInformation, icon: "info"), new Control { Grow = 1f },
                        Localized("UI_Roulette_Skip", new Label { Outline = 4f }), _eventSkipRouletteResult,
                    ],
                },
                new Control { Grow = 1f },
                new Control { Height = ButtonHeight, Children = [_summonGroup, _autoGroup, _goldGroup] },
            ],
        });
        return new Control
        {
            Children = [page, _eventRewardOnePopup.AsControl(), _eventRewardAllPopup.AsControl(), _eventProbabilityPopup.AsControl()],
        };
    }
}
