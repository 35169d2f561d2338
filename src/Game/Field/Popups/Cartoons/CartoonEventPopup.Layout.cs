/*
 * Builds the page of the strip: a picture and an effect for each entry of Places, over a paper
 * background and a tap area. The three arrays share the index of Places, so SetData can fill the
 * pictures and effects, and Show can bring in the panels in that order.
 */
using System.Numerics;

namespace Honeymoor.Game.Field.Popups;

public sealed partial class CartoonEventPopup
{
    private const float PageWidth = 1080f, PageHeight = 1920f;

    /// <summary>Where each picture lies on the page; each brings its own slanted frame along.</summary>
    private static readonly SKRect[] Places =
    [
        SKRect.Create(28f, 36f, 1024f, 542f), SKRect.Create(28f, 555f, 524f, 575f), SKRect.Create(522f, 522f, 530f, 580f), SKRect.Create(28f, 1082f, 1024f, 802f),
    ];

    private readonly Image[] _cartoonImages = new Image[Places.Length];
    private readonly DisplayUISkeleton[] _cartoonEffectsAnims = new DisplayUISkeleton[Places.Length];
    private readonly Control[] _panels = new Control[Places.Length];

    protected override Control CreateLayout()
    {
        var page = new Control("Page") { Anchor = Anchor.Center, Width = PageWidth, Height = PageHeight, TakesInput = false };
        for (var i = 0; i < Places.Length; i++)
        {
            _cartoonImages[i] = new Image();
            _cartoonEffectsAnims[i] = new DisplayUISkeleton { TakesInput = false };
            // Pivot and offset are both the middle, so a panel grows from its centre when Show
            // scales it up from 0.94. The first lies at 28 + 512 = 540 and 36 + 271 = 307.
            page.Add(_panels[i] = new Control("Panel")
            {
                Anchor = Anchor.TopLeft, Pivot = new Vector2(0.5f, 0.5f), Width = Places[i].Width, Height = Places[i].Height,
                Offset = new(Places[i].MidX, Places[i].MidY), Children = [_cartoonImages[i], _cartoonEffectsAnims[i]],
            });
        }
        return new Control { Children = [new Painting("comic-paper") { Anchor = Anchor.Middle, GoesOn = true }, new TapArea(OnClickClose), page] };
    }
}
