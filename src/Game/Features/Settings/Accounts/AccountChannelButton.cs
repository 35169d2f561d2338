using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Shapes;
using Honeymoor.Game.Service;
using Korvath.Service;

namespace Honeymoor.Game.Features.Settings.Accounts;

/// <summary>The door of a channel: closed on a button as long as it can be chosen, open and flat once the player can come back through it.</summary>
internal sealed class AccountChannelButton : Control
{
    private const float Edge = 14f;
    private const float Corner = 26f;
    private const float CaptionHeight = 82f;
    private const float PictureRatio = 392f / 278f;

    private readonly Button _off = new(kind: ButtonKind.Plain);
    private readonly Plate _on = new("well.now") { Corner = 34f };
    private readonly Label _offText = Caption();
    private readonly Label _onText = Caption();

    /// <param name="picture">Names the painted door.</param>
    /// <param name="height">Of the picture, whose sides are cut off where there is no room for them.</param>
    public AccountChannelButton(string picture, int channelCode, float height, Action clicked) : base(picture)
    {
        ChannelCode = channelCode;
        _onText.Color = "gain";
        _off.Clicked += clicked;
        _off.Padding = _on.Padding = new Edges(Edge, Edge, Edge, Edge);
        _off.LeastHeight = _on.LeastHeight = height + CaptionHeight;
        _off.Add(Front($"door-{picture}", height, _offText));
        _on.Add(Front($"door-{picture}-open", height, _onText));
        _on.Add(new Image("check") { Width = 56f, Height = 56f, Floats = true, Anchor = Anchor.TopRight, Pivot = new(0.5f, 0.5f), Offset = new(-10f, 10f) });
        _on.SetActive(false);
        Add(_off);
        Add(_on);
    }

    public int ChannelCode { get; }

    public ITextHolder OffText => _offText;

    public ITextHolder OnText => _onText;

    /// <summary>Opens and closes the door by what the account says.</summary>
    public bool RefreshActive()
    {
        var service = ZED5Manager.Instance;
        // A guest is whoever has no channel at all.
        var isLinked = ChannelCode == IDProviderConstants.GUEST_CHANNEL_CODE ? service.IsSignedInAsGuest() : service.TryGetLinkedChannel(ChannelCode);
        _off.SetActive(!isLinked);
        _on.SetActive(isLinked);
        return isLinked;
    }

    public void Click() => _off.Click();

    private static Label Caption() => new()
    {
        Size = 32f, Align = TextAlign.Center, Fit = TextFit.TwoLines, Height = CaptionHeight, Color = "ink", Outline = 0f,
    };

    private static Column Front(string picture, float height, Label caption) => new()
    {
        TakesInput = false,
        Children =
        [
            new Frame
            {
                Height = height, ClipsChildren = true, ClipCorner = Corner,
                Children = [new Painting(picture) { Width = height * PictureRatio, Height = height, Anchor = Anchor.Center }],
            },
            caption,
        ],
    };

    /// <summary>The edge of the picture, which a door that is wider than its button ends at.</summary>
    private sealed class Frame : Control
    {
        protected override void OnDrawOver(SKCanvas canvas, float opacity)
        {
            using var edge = Shape.Leaf(new SKRect(0f, 0f, Bounds.Width, Bounds.Height).Inset(2f), Corner - 2f);
            using var line = Brush.Line(Look.Palette["#8A4B12"].Fade(opacity), 4f);
            canvas.DrawRoundRect(edge, line);
        }
    }
}
