namespace Honeymoor.Game.Features.Chat;

/// <summary>
/// Stickers, the line to type in, and the button that sends it: the foot of every chat. Whoever taps a button goes on typing.
/// </summary>
internal static class ChatInputRow
{
    public const float High = 92f;

    public static Row Make(InputField input, Action openStickers, Action send) => new("Input")
    {
        Gap = 16f, Height = High, ChildAnchor = Anchor.Middle,
        Children =
        [
            new RoundButton("emote") { Name = "Stickers", Width = 88f, OnClick = input.Focus + openStickers },
            new Control { Grow = 1f, Ground = TextGround.Paper, Children = [input] },
            new Button(kind: ButtonKind.Primary) { Name = "Send", Icon = "send", Width = 120f, Height = 84f, OnClick = input.Focus + send },
        ],
    };
}
