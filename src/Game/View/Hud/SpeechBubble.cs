using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.View.Hud;

/// <summary>A plate over a head with what somebody says, or a sign that they have something to give.</summary>
internal sealed class SpeechBubble
{
    private const string Plate = "plate.plum", Sign = "gift";
    private const float LongestLine = 420f, PadX = 26f, PadY = 14f, Gap = 22f, SignSize = 54f, SignJump = 6f;

    /// <summary>Where the field's panels and the row of buffs beneath them end, below what the screen itself covers.</summary>
    private const float PanelsEnd = 278f;

    private TextBlock? _block;

    public string Text
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _block = null;
        }
    } = "";

    /// <param name="top">The upper end of the head.</param>
    /// <param name="covered">So much of the screen lies behind a notch or a bar of the system.</param>
    public void Draw(SKCanvas canvas, Look look, float x, float top, float covered, bool hasSign, double seconds)
    {
        // Nobody is there to say it.
        if (x is < 0f or > Screen.Width) return;
        // The tall ones have it in front of their heads.
        var highest = covered + PanelsEnd + Gap / 2f;
        if (Text.Length == 0)
        {
            var middle = MathF.Max(top - SignSize / 2f - Gap / 2f, highest + SignSize / 2f + SignJump);
            if (hasSign) look.Icons[Sign].Draw(canvas, x, middle + SignJump * MathF.Sin((float)(seconds % Math.Tau) * 4f), SignSize);
            return;
        }
        var block = _block ??= look.Type.Layout(Text, new TextStyle(look.Type.Size("small"), SKColors.White) { Fit = TextFit.Wrap }, LongestLine);
        var (wide, high) = (block.TextWidth + PadX * 2f, block.Height + PadY * 2f);
        // A bubble near the edge of the screen stays on it.
        var left = Math.Clamp(x - wide / 2f, Gap, Math.Max(Gap, Screen.Width - Gap - wide));
        var area = SKRect.Create(left, MathF.Max(top - Gap - high, highest), wide, high);
        look.Surfaces[Plate].Draw(canvas, area);
        block.Draw(canvas, area.Left + PadX, area.Top + PadY);
    }
}
