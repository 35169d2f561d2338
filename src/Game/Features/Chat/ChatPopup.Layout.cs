/*
 * Builds the inside of a world chat popup: tabs and buttons on top, the list in the middle, the
 * typing row at the foot. Nothing is decided here: taps and typed text leave as events, which
 * ChatPanel answers by changing ChatData or switching views. The small and the tall popup differ
 * here only in the icon of the expand button; their heights come from ChatPanel.
 */
namespace Honeymoor.Game.Features.Chat;

public sealed partial class ChatPopup
{
    private readonly bool _isTall;
    private readonly TabBar _tabGroup = new() { Grow = 1f };
    private readonly InputField _input;
    private readonly Control _blank = new("Nothing") { TakesInput = false };

    /// <param name="isTall">The one that leaves little of the field.</param>
    public ChatPopup(bool isTall)
    {
        _isTall = isTall;
        // Made here and not in CreateLayout, so TakeTextOf can reach the field of either popup
        // from the start. The length limit is read once, so the constants must be loaded before.
        _input = new InputField { Limit = TableManager.Instance.Constants.ChatTextLengthMax, Grow = 1f };
        _input.Submitted += OnClickEnter;
    }

    protected override Control CreateLayout()
    {
        // The order must match the values of ChatTabType, because a tab's index is cast to it
        // below and ReloadData casts it back.
        foreach (var tab in (string[])["UI_Chat_Tab_All", "UI_Chat_Tab_Chat", "UI_Chat_Tab_System"]) _tabGroup.Add(Tab(tab));
        _tabGroup.Changed += tab =>
        {
            OnTabChanged?.Invoke((ChatTabType)tab);
            _input.Focus();
        };
        // Lies over the list but takes no input; ReloadData shows it while the list has no cells.
        _blank.Add(new Column { Anchor = Anchor.Middle, Children = [Text("UI_Chat_Empty", align: Engine.Drawing.Lettering.TextAlign.Center)] });
        var list = _scroller.AsControl();
        return new Plate("plate.menu")
        {
            Corner = 40f,
            Padding = new Edges(20f, 18f),
            Children =
            [
                new Column
                {
                    Gap = 14f,
                    Children =
                    [
                        new Row
                        {
                            // The buttons look their events up at the tap, so handlers added after
                            // the layout was built are called too.
                            Gap = 12f, Height = 76f, ChildAnchor = Anchor.Middle,
                            Children =
                            [
                                _tabGroup,
                                new RoundButton("silence") { Name = "Blocked", Width = 72f, OnClick = () => OnBlockListClicked?.Invoke() },
                                new RoundButton(_isTall ? "down" : "up") { Name = "Expand", Width = 72f, OnClick = () => OnExpandClicked?.Invoke() },
                                new RoundButton("x", ButtonKind.Danger) { Name = "Close", Width = 72f, OnClick = OnClickClose },
                            ],
                        },
                        new Control { Grow = 1f, Padding = new Edges(0f, 0f, 16f, 0f), Children = [list, _blank] },
                        ChatInputRow.Make(Hinted("UI_Chat_Hint", _input), () => OnEmotClicked?.Invoke(), OnClickEnter),
                    ],
                },
            ],
        };
    }
}
