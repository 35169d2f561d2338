/*
 * Draws the field's one line and keeps its caret in view. An edit changes _text, _caret or
 * _composition, calls ForgetPicture to drop the cached layout, and then ShowCaret, which measures
 * the new layout, moves _scrolled and restarts the blink; in the reverse order the caret would be
 * placed by the old text. OnDraw reads that state and draws the hint or the text, shifted left by
 * _scrolled. CharacterAt goes the other way, from a pointer to an index in _text.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Ui.Kit;

public sealed partial class InputField
{
    private TextStyle? _style;
    private TextBlock? _shown;
    private float _scrolled;

    /// <summary>The text as it stands on the screen, with what is being composed in its place.</summary>
    private TextBlock Shown => _shown ??= Look.Type.Layout(_text.Insert(_caret, _composition), Style);

    private bool IsOnPaper => GroundBelow == TextGround.Paper;

    private SKColor Ink => Look.Palette[IsOnPaper ? "value" : "white"];

    /// <summary>
    /// Kept until Ink changes with the ground below, so that drawing doesn't build a new style each
    /// time.
    /// </summary>
    private TextStyle Style =>
        _style is not null && _style.Color == Ink ? _style : _style = new TextStyle(TextSize, Ink) { Body = true, Fit = TextFit.Overflow };

    /// <summary>
    /// Lit in the even half seconds since _caretShownAt: 0.3 s gives 0 and shows it, 0.7 s gives 1
    /// and hides it. ShowCaret resets that time, so the caret stays lit while the player types.
    /// </summary>
    private bool CaretIsLit => _isFocused && (int)((Clock.RealTime - _caretShownAt) / BlinkSeconds) % 2 == 0;

    private Clock Clock => Runtime.Clock;

    protected override SKSize MeasureContent(float widthLimit) => new(MathF.Min(480f, widthLimit), 84f);

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        Look.Surfaces[!IsOnPaper ? "well.dark" : _isFocused ? "well.now" : "well.value"].Draw(canvas, Box, tint: opacity.AsTint());
        var saved = canvas.Save();
        // The 4 units of slack keep the caret whole at either edge, where it reaches 1.5 beyond
        // its place.
        canvas.ClipRect(new SKRect(Side - 4f, 0f, Bounds.Width - Side + 4f, Bounds.Height));
        if (_text.Length == 0 && _composition.Length == 0) DrawHint(canvas, opacity);
        else DrawText(canvas, opacity);
        canvas.RestoreToCount(saved);
    }

    private void DrawHint(SKCanvas canvas, float opacity)
    {
        var hint = Look.Type.Layout(Hint, Style, Bounds.Width - Side * 2f);
        hint.Draw(canvas, Side, (Bounds.Height - hint.Height) / 2f, opacity * 0.5f);
        if (CaretIsLit) DrawCaret(canvas, Side, opacity);
    }

    private void DrawText(SKCanvas canvas, float opacity)
    {
        var shown = Shown;
        var (left, top) = (Side - _scrolled, (Bounds.Height - shown.Height) / 2f);
        var (start, end) = Selection;
        if (start < end && _isFocused)
        {
            var (from, to) = (shown.CursorAt(start).X, shown.CursorAt(end).X);
            // WithAlpha replaces the alpha of the palette's colour, so the highlight has 150 of
            // 255 at full opacity.
            _ink.Color = Look.Palette["honey@0.6"].WithAlpha((byte)(150f * opacity));
            canvas.DrawRect(new SKRect(left + MathF.Min(from, to), top, left + MathF.Max(from, to), top + shown.Height), _ink);
        }
        shown.Draw(canvas, left, top, opacity);
        if (_composition.Length > 0)
        {
            var (from, to) = (shown.CursorAt(_caret).X, shown.CursorAt(_caret + _composition.Length).X);
            _ink.Color = Look.Palette["amber"].WithAlpha((byte)(255f * opacity));
            canvas.DrawRect(new SKRect(left + MathF.Min(from, to), top + shown.Height - 5f, left + MathF.Max(from, to), top + shown.Height - 2f), _ink);
        }
        if (CaretIsLit) DrawCaret(canvas, left + shown.CursorAt(_caret + _composition.Length).X, opacity);
    }

    private void DrawCaret(SKCanvas canvas, float x, float opacity)
    {
        _ink.Color = Ink.WithAlpha((byte)(255f * opacity));
        canvas.DrawRect(new SKRect(x - 1.5f, Bounds.Height / 2f - 22f, x + 1.5f, Bounds.Height / 2f + 22f), _ink);
    }

    /// <summary>Lights the caret, scrolls the text so that it is in view, and tells the input method where it stands.</summary>
    private void ShowCaret()
    {
        _caretShownAt = Clock.RealTime;
        var (x, room) = (Shown.CursorAt(_caret + _composition.Length).X, Bounds.Width - Side * 2f);
        // A field that has just opened isn't in place yet, but takes what is typed.
        if (room > 0f)
        {
            // Moves only as far as needed. With room 432 and the caret at 500, a scroll of 0
            // becomes 68; if the text then shrinks to 450, the next line brings it back to 18, so
            // no gap opens at the right. A negative room would make Math.Clamp throw.
            _scrolled = Math.Clamp(_scrolled, x - room, x);
            _scrolled = Math.Clamp(_scrolled, 0f, MathF.Max(0f, Shown.TextWidth - room));
        }
        if (!_isFocused || TextInput is not { } input) return;
        var place = ToCanvas(new SKPoint(Side - _scrolled + x, 0f));
        input.Start(SKRect.Create(place.X, place.Y, 3f, Bounds.Height));
    }

    /// <summary>
    /// Keeps the composition first, so that Shown holds just _text and its indices fit; this can
    /// raise Changed. _scrolled is read afterwards, as keeping may move it.
    /// </summary>
    private int CharacterAt(Pointer pointer)
    {
        if (_composition.Length > 0)
        {
            KeepComposition();
            // The input method begins anew as soon as the caret shows elsewhere.
            TextInput?.Stop();
        }
        return Math.Clamp(Shown.CharacterAt(pointer.PositionIn(this).X - Side + _scrolled, 0f), 0, _text.Length);
    }

    private void ForgetPicture() => _shown = null;
}
