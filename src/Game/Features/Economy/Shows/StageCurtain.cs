/*
 * Draws a stage curtain from plain rectangles and circles, sized from the control's bounds at each
 * draw. Move animates a single number, _open, from 0 (shut) to 1 (apart) or back, and OnDraw turns
 * it into the width of both halves. The halves are drawn first and the scalloped top last, so that
 * the top covers their upper ends.
 */
using Honeymoor.Engine.Drawing.Shapes;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Features.Economy.Shows;

/// <summary>Two halves of red cloth that draw apart, below a scalloped top.</summary>
public sealed class StageCurtain : Control
{
    private const int Folds = 7;
    private const int Scallops = 9;
    /// <summary>
    /// Share of the whole width that each half takes. Shut, the two overlap by 1%: at a width of
    /// 1000 each is 505 wide, so no gap shows in the middle.
    /// </summary>
    private const float ClosedPart = 0.505f;
    private const float OpenPart = 0.1f;

    private readonly SKPaint _layer = new();
    private readonly SKPaint _cloth = Brush.Fill(new SKColor(0xFFC73A55));
    private readonly SKPaint _shade = Brush.Fill(new SKColor(0x50601040));
    private readonly SKPaint _light = Brush.Fill(new SKColor(0x38FFE0C0));
    private readonly SKPaint _gold = Brush.Fill(new SKColor(0xFFFFC24A));
    private readonly SKPaint _ink = Brush.Line(new SKColor(0xFF2A1A4A), 6f);
    private float _open;

    public StageCurtain() : base("Curtain")
    {
        TakesInput = false;
    }

    /// <summary>
    /// Runs from the opposite end and not from the present _open, so a call in the middle of a move
    /// starts over from fully shut or fully open.
    /// </summary>
    public void Move(bool isOpen, float seconds) =>
        this.Animate(isOpen ? 0f : 1f, isOpen ? 1f : 0f, seconds, open => _open = open).With(Ease.InOut).InRealTime();

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var (width, height, saved) = (Bounds.Width, Bounds.Height, canvas.SaveCount);
        // The shapes overlap, so they fade together as one layer; faded one by one, they would
        // show through each other.
        if (opacity < 1f)
        {
            _layer.Color = opacity.AsTint();
            canvas.SaveLayer(_layer);
        }
        var half = width * float.Lerp(ClosedPart, OpenPart, _open);
        DrawHalf(canvas, 0f, half, height);
        DrawHalf(canvas, width - half, half, height);
        DrawTop(canvas, width, height * 0.11f);
        canvas.RestoreToCount(saved);
    }

    private void DrawHalf(SKCanvas canvas, float left, float width, float height)
    {
        // Cloth and outline reach 10 beyond the top and bottom, which keeps the outline's level
        // edges out of the bounds.
        canvas.DrawRect(left, -10f, width, height + 20f, _cloth);
        var fold = width / Folds;
        for (var i = 0; i < Folds; i++)
        {
            canvas.DrawRect(left + (i + 0.62f) * fold, 0f, fold * 0.38f, height, _shade);
            canvas.DrawRect(left + (i + 0.16f) * fold, 0f, fold * 0.14f, height, _light);
        }
        canvas.DrawRect(left, height - 22f, width, 10f, _gold);
        canvas.DrawRect(left, -10f, width, height + 20f, _ink);
    }

    private void DrawTop(SKCanvas canvas, float width, float height)
    {
        var radius = width / Scallops / 2f;
        for (var i = 0; i < Scallops; i++)
        {
            // Centres lie at odd multiples of the radius: at a width of 900 the radius is 50 and
            // they fall on 50, 150 and so on to 850, filling the width exactly.
            var x = (i * 2f + 1f) * radius;
            canvas.DrawCircle(x, height, radius, _ink);
            canvas.DrawCircle(x, height, radius, _gold);
            // Raised by 8, the cloth leaves a gold crescent along the lower rim.
            canvas.DrawCircle(x, height - 8f, radius, _cloth);
        }
        canvas.DrawRect(0f, 0f, width, height, _cloth);
        canvas.DrawRect(0f, 0f, width, height * 0.3f, _shade);
    }
}
