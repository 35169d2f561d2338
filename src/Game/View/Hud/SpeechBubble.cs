using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.View.Hud;

/// <summary>A plate over a head with what somebody says, or a sign that they have something to give.</summary>
internal sealed class SpeechBubble
{
    private const string Plate = "plate.plum", Sign = "gift";
    private const float LongestLine = 420f, PadX = 26f, PadY = 14f, Gap = 22f, SignSize = 54f, SignJump = 6f;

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
    public void Draw(SKCanvas canvas, Look look, float x, float top, bool hasSign, double seconds)
    {
        // Nobody is there to say it.
        if (x is < 0f or > Screen.Width) return;
        if (Text.Length == 0)
        {
            if (hasSign) look.Icons[Sign].Draw(canvas, x, top - SignSize / 2f - Gap / 2f + SignJump * MathF.Sin((float)(seconds % Math.Tau) * 4f), SignSize);
            return;
        }
        var block = _block ??= look.Type.Layout(Text, new TextStyle(look.Type.Size("small"), SKColors.White) { Fit = TextFit.Wrap }, LongestLine);
        var (wide, high) = (block.TextWidth + PadX * 2f, block.Height + PadY * 2f);
        // A bubble near the edge of the screen stays on it.
        var left = Math.Clamp(x - wide / 2f, Gap, Math.Max(Gap, Screen.Width - Gap - wide));
        var area = new SKRect(left, top - Gap - high, left + wide, top - Gap);
        look.Surfaces[Plate].Draw(canvas, area);
        block.Draw(canvas, area.Left + PadX, area.Top + PadY);
    }
}
