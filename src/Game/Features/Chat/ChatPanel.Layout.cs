/*
 * Builds the strip of the world's chat over the field: the one-line chat with the bubble beside
 * it, and three popups that stand above it. All views are made while the panel is constructed, so
 * its constructor can wire their events before CreateLayout places them. CreateLayout also
 * replaces ChatButtonState, through which the panel later picks the bubble to show.
 */
namespace Honeymoor.Game.Features.Chat;

public sealed partial class ChatPanel
{
    private const float LineHeight = 62f;
    private const float SmallHeight = 600f;
    private const float TallHeight = 980f;
    private const float EmotHeight = 420f;

    /// <summary>Puts the foot of the popups 1200 above the lower edge of the screen.</summary>
    private const float KeyboardLift = 370f;

    private readonly OneLineChat _oneLineChat;
    private readonly ChatPopup _chatPopup = new(isTall: false);
    private readonly ChatPopup _chatExtendPopup = new(isTall: true);
    private readonly EmotPopup _emotPopup = new();

    /// <summary>On while there is any chat to see.</summary>
    public OnOffObject ChatButtonState { get; private set; } = new();

    protected override Control CreateLayout()
    {
        // Both lie in the same place and react alike; RefreshButtonState shows the first while a
        // chat is current and the second while it is hidden.
        var (shown, hidden) = (Bubble(ButtonKind.Info), Bubble(ButtonKind.Violet));
        ChatButtonState = new OnOffObject { OnObject = shown, OffObject = hidden };
        return new Control
        {
            Height = LineHeight,
            Children =
            [
                new Row { Gap = 14f, Children = [new Control { Grow = 1f, Children = [_oneLineChat] }, new Control { Width = LineHeight, Children = [shown, hidden] }] },
                Above(_chatPopup, SmallHeight),
                Above(_chatExtendPopup, TallHeight),
                Above(_emotPopup, EmotHeight, ChatInputRow.High + 34f),
            ],
        };
    }

    private RoundButton Bubble(ButtonKind kind) => new("chat", kind) { Name = "Bubble", Width = LineHeight, OnClick = ToggleByThreeStep };

    /// <summary>Popups stand on the line and reach up into the field.</summary>
    private static Control Above(BasePopup popup, float height, float lift = 0f)
    {
        // The popup's lower middle is pinned 14 above the strip, negative being upwards. Stickers
        // add 92 + 34 = 126, so they stand 140 above it and clear the typing row.
        var control = popup.AsControl();
        (control.Height, control.Floats) = (height, true);
        (control.Anchor, control.Pivot, control.Offset) = (Anchor.Top, new(0.5f, 1f), new(0f, -14f - lift));
        return control;
    }
}
