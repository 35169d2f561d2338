/*
 * Builds one tappable line from a row that holds an icon, a text, a note and a check. The row is
 * put together once in the constructor; after that the properties pass their values to those
 * controls and switch the optional ones on or off. Drawing picks the ground by selection and its
 * tint by whether the line is pressed.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>A line on paper that can be tapped: an icon, a text and at the right a small note. The chosen one is honey and has a check.</summary>
public sealed class RowButton : Pressable, ITextHolder
{
    private readonly Image _icon = new() { Width = 52f, Height = 52f };
    private readonly Label _text = new() { Grow = 1f, Fit = TextFit.Shrink };
    private readonly Label _note = new() { Kind = TextKind.Small };
    private readonly Image _check = new("check") { Width = 40f, Height = 40f };

    public RowButton() : base("Line")
    {
        Ground = TextGround.Paper;
        Padding = new Edges(24f, 6f);
        _note.SetActive(false);
        _check.SetActive(false);
        Add(new Row { Gap = 20f, ChildAnchor = Anchor.Middle, Children = [_icon, _text, _note, _check] });
    }

    public string Text
    {
        get => _text.Text;
        set => _text.Text = value;
    }

    public string Icon
    {
        get => _icon.Icon;
        set
        {
            _icon.Icon = value;
            _icon.SetActive(value.Length > 0);
        }
    }

    public string Note
    {
        get => _note.Text;
        set
        {
            _note.Text = value;
            _note.SetActive(value.Length > 0);
        }
    }

    public bool IsSelected
    {
        get;
        set
        {
            field = value;
            _check.SetActive(value);
        }
    }

    /// <summary>
    /// Only the main text counts here; a note that is cut goes unreported.
    /// </summary>
    bool ITextHolder.IsCut => ((ITextHolder)_text).IsCut;

    /// <summary>
    /// The width comes from the content, but the height is 72 whatever the icon or text measures.
    /// </summary>
    protected override SKSize MeasureContent(float widthLimit) => base.MeasureContent(widthLimit) with { Height = 72f };

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var tint = State == SurfaceState.Pressed ? new SKColor(0xE4, 0xD8, 0xC4) : SKColors.White;
        // Opacity from 0 to 1 becomes an alpha byte with the fraction dropped, so 0.5 gives 127.
        Look.Surfaces[IsSelected ? "well.now" : "well.row"].Draw(canvas, Box, tint: tint.WithAlpha((byte)(opacity * 255f)));
    }
}
