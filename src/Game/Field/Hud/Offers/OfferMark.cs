/*
 * Draws one word on a small plate that floats at the top of an offer's button, and hides itself
 * when the word is empty.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Field.Hud;

/// <summary>A word on the edge of an offer's button.</summary>
internal sealed class OfferMark : Control
{
    private readonly Label _text = new() { Size = 20f, Align = TextAlign.Center, Fit = TextFit.Shrink };

    /// <summary>
    /// These values are set before an owner's object initializer runs, so OfferButtons can still
    /// give one mark another Width and Offset.
    /// </summary>
    public OfferMark() : base("Mark")
    {
        (Floats, Anchor, Pivot, Offset) = (true, Anchor.TopCenter, new(0.5f, 0.5f), new(0f, -4f));
        (Width, Height, TakesInput) = (108f, 32f, false);
        Add(new Plate("plate.success") { Corner = 12f, Padding = new Edges(6f, 0f), Children = [_text] });
        SetActive(false);
    }

    /// <param name="text">Empty for no mark.</param>
    public void Show(string text)
    {
        _text.Text = text;
        SetActive(text.Length > 0);
    }
}
