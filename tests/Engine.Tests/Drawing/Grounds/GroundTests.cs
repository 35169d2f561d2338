using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Grounds;

namespace Honeymoor.Engine.Tests.Drawing.Grounds;

public sealed class GroundTests
{
    private const float Scale = 0.5f;

    private static readonly Look Look = Gallery.Look();

    public GroundTests() => Look.PixelScale = Scale;

    private static void Draw(SKCanvas canvas, Ground ground, float camera, float seconds)
    {
        ground.DrawBehind(canvas, camera, seconds);
        ground.DrawProps(canvas, camera, float.NegativeInfinity, float.PositiveInfinity);
        ground.DrawAir(canvas, camera, seconds);
    }

    [Fact]
    public void All_grounds()
    {
        using var picture = Gallery.Draw(540 * 5, 660 * 3, canvas =>
        {
            var n = 0;
            foreach (var ground in Look.Grounds.All)
            {
                canvas.Save();
                canvas.ClipRect(SKRect.Create(n % 5 * 540, n / 5 * 660, 540, 660));
                canvas.Translate(n % 5 * 540, n++ / 5 * 660);
                canvas.Scale(Scale);
                Draw(canvas, ground, 0, 3);
                canvas.Restore();
            }
        });
        Assert.Equal(26, Look.Grounds.All.Count);
    }

    [Fact]
    public void Scrolling()
    {
        var behind = new SKColor(0xFF00FF01);
        float[] ways = [0, 400, 1080, 1700, -300];
        using var picture = Gallery.Draw(540 * ways.Length, 660, canvas =>
        {
            for (var i = 0; i < ways.Length; i++)
            {
                canvas.Save();
                canvas.ClipRect(SKRect.Create(i * 540, 0, 540, 660));
                canvas.Translate(i * 540, 0);
                canvas.Scale(Scale);
                Draw(canvas, Look.Grounds["moonpond"], ways[i], i);
                canvas.Restore();
            }
        }, behind);
        Assert.DoesNotContain(behind, picture.Pixels);     // no gap shows anywhere
    }

    [Fact]
    public void Stretches_meet_where_the_camera_stands_on_half_a_pixel()
    {
        const int wide = 300;
        var behind = new SKColor(0xFF00FF01);
        Look.PixelScale = wide / Ground.Width;
        using var picture = Gallery.Draw(wide, 500, canvas =>
        {
            canvas.Scale(Look.PixelScale);
            Look.Grounds["moonpond"].DrawBehind(canvas, camera: -45, seconds: 0);
        }, behind);
        Assert.DoesNotContain(behind, picture.Pixels);
    }

    /// <summary>Slim windows show more sky than there is on the canvas, and lobbies show it larger than it was made for.</summary>
    [Fact]
    public void The_sky_goes_on_without_a_seam()
    {
        // The upper edge of what is painted lies between two pixels.
        const float scale = 0.3f, above = 1002f;
        const int wide = 324, high = 340;
        Look.PixelScale = scale / 1.14f;
        var grounds = Look.Grounds.All;
        using var picture = Gallery.Draw(wide * grounds.Count, high, canvas =>
        {
            var left = 0;
            foreach (var ground in grounds)
            {
                canvas.Save();
                canvas.ClipRect(SKRect.Create(left, 0, wide, high));
                canvas.Translate(left, above * scale);
                canvas.Scale(scale);
                ground.DrawBehind(canvas, camera: 0, seconds: 0);
                canvas.Restore();
                left += wide;
            }
        });
        for (var n = 0; n < grounds.Count; n++)
        {
            var sky = At(n, 10, -above);
            for (var y = -above; y < -Ground.Beyond + 10; y += 1 / scale) Assert.InRange(Difference(sky, At(n, 10, y)), 0, 6);
            foreach (var x in (float[])[10, 850]) Assert.InRange(Difference(At(n, x, -9), At(n, x, 6)), 0, 30);
        }

        SKColor At(int ground, float x, float y) => picture.GetPixel(ground * wide + (int)(x * scale), (int)((y + above) * scale));

        static int Difference(SKColor one, SKColor other) =>
            Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue);
    }

    [Fact]
    public void Walking_costs_no_allocation_once_warm()
    {
        using var surface = SKSurface.Create(new SKImageInfo(540, 960));
        surface.Canvas.Scale(Scale);
        var ground = Look.Grounds["softcap-grove"];
        for (var i = 0; i < 40; i++) Draw(surface.Canvas, ground, i * 100, i);
        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 20; i++) Draw(surface.Canvas, ground, 700 + i * 3, i);
        }));
    }
}
