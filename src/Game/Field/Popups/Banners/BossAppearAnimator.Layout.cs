/*
 * Lays out the boss banner as a dangerous band with the portrait beside the texts: area and rank
 * on one line, then the name, then the tooltip. The labels stay without text until one of the Set
 * methods fills them.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Field.Popups;

public sealed partial class BossAppearAnimator
{
    private readonly Label _bossName = new() { Kind = TextKind.Title, Outline = 6f };
    private readonly Label _areaText = new() { Color = "butter", Outline = 4f, Grow = 1f };
    private readonly Label _rankText = new() { Color = "butter", Outline = 4f };
    private readonly Label _tooltipText = new() { Kind = TextKind.Body, Fit = TextFit.Wrap, Color = "white", Outline = 3f };
    /// <summary>
    /// The constructor hands this image to the portrait loader; the control around it clips it to
    /// rounded corners.
    /// </summary>
    private readonly Image _portraitImage = new() { Stretches = true };

    protected override Control CreateLayout() => new BannerBand
    {
        Offset = new(0f, BannerBand.BelowFeet), IsDangerous = true,
        Children =
        [
            new Row
            {
                Gap = 24f, ChildAnchor = Anchor.Middle, Margin = new Edges(100f, 0f, 130f, 0f),
                Children =
                [
                    new Control { Width = 230f, Height = 230f, ClipsChildren = true, ClipCorner = 60f, Children = [_portraitImage] },
                    new Column
                    {
                        Grow = 1f, Gap = 6f,
                        Children = [new Row { Gap = 20f, Children = [_areaText, _rankText] }, _bossName, _tooltipText],
                    },
                ],
            },
        ],
    };
}
