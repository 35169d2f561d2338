/*
 * Tests the landscapes behind a fight: that they fill the picture, scroll as one piece, let the
 * sky go on upwards, and cost no memory once warm. Draw paints a ground in its three layers, and
 * most tests then compare pixels. PixelScale has to suit the scale of the canvas and is kept in
 * the shared Look, so the constructor sets it before each test and tests that need another value
 * change it themselves.
 */
using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Grounds;

namespace Honeymoor.Engine.Tests.Drawing.Grounds;

public sealed class GroundTests
{
    private const float Scale = 0.5f;

    private static readonly Look Look = Gallery.Look();

    public GroundTests() => Look.PixelScale = Scale;

    /// <summary>
    /// Back to front: land, props, air. The infinite range takes all props in one go, since no
    /// fighters stand between them.
    /// </summary>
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
                // The clip comes before the translation because it is given in picture
                // coordinates. Without it, a ground would spill over its neighbours.
                canvas.ClipRect(SKRect.Create(n % 5 * 540, n / 5 * 660, 540, 660));
                // The counter moves on in its last use. Ground 7 lands at column 2, row 1, which
                // is (1080, 660).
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
        // A colour that marks untouched pixels: wherever it survives exactly, nothing was painted.
        var behind = new SKColor(0xFF00FF01);
        // Camera positions at the start, further along and, with -300, before the start. The index
        // also serves as the time, so each strip shows another moment.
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

    /// <summary>
    /// While the camera moves, each picture of the land is the first one, a few whole pixels further: no line opens where two
    /// stretches meet, and nothing trembles on its ground. In wide windows the game itself may begin on half a pixel.
    /// </summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1920, 1040)]
    [InlineData(1920, 1080)]
    [InlineData(1920, 1200)]
    [InlineData(1600, 1200)]
    [InlineData(300, 980)]
    [InlineData(411, 914)]
    public void The_land_moves_in_one_piece(int width, int height)
    {
        // Between these heights there is no sky. So far from the start, what lies on half a pixel lies a little before or behind it.
        const float top = 560, bottom = 960, start = Ground.Width * 31 - 50, step = 0.23f;
        // The camera travels up to 30 pixels, and every fourth row of pixels is compared.
        const int way = 30, rows = 4;
        var behind = new SKColor(0xFF00FF01);
        var screen = new Screen();
        screen.Resize(width, height);
        Look.PixelScale = screen.Scale;
        var (wide, high) = ((int)(Screen.Width * screen.Scale), (int)((bottom - top) * screen.Scale));
        using var surface = SKSurface.Create(new SKImageInfo(width, high));
        var canvas = surface.Canvas;
        foreach (var name in (string[])["moonpond", "hedge-maze", "cinnamon-crater", "piggy-vault"])
        {
            var first = Picture(name, 0);
            Assert.DoesNotContain(behind, first);
            // Steps of 0.23 pixels bring the camera to many different fractions of a pixel, where
            // rounding errors would show.
            for (var pixels = step; pixels < way; pixels += step)
            {
                var now = Picture(name, pixels);
                // The land may round down or up, but as a whole: after 4.6 pixels it must have
                // moved by exactly 4 or exactly 5.
                Assert.True(IsMoved(first, now, (int)pixels) || IsMoved(first, now, (int)pixels + 1), $"{name} after {pixels} pixels");
            }
        }

        SKColor[] Picture(string ground, float pixels)
        {
            canvas.Clear(behind);
            canvas.Save();
            // Brings the height "top" to the upper edge of the surface, cut to whole pixels so
            // that the vertical shift adds no fraction of its own.
            canvas.Translate(screen.Left, (int)(-top * screen.Scale));
            canvas.Scale(screen.Scale);
            // The camera counts in units of the land, so pixels are divided by the scale.
            var camera = start + pixels / screen.Scale;
            Look.Grounds[ground].DrawBehind(canvas, camera, seconds: 0);
            Look.Grounds[ground].DrawProps(canvas, camera, float.NegativeInfinity, float.PositiveInfinity);
            canvas.Restore();
            // Leaves out the first column of pixels, so the picture is wide - 1 across. IsMoved
            // relies on the same width.
            using var image = surface.Snapshot(new SKRectI((int)screen.Left + 1, 0, (int)screen.Left + wide, high));
            using var bitmap = SKBitmap.FromImage(image);
            return bitmap.Pixels;
        }

        bool IsMoved(SKColor[] from, SKColor[] to, int by)
        {
            var length = wide - 1;
            for (var y = 0; y < high; y += rows)
            {
                // Column x of the new picture must equal column x + by of the first. The last
                // columns of the new picture show land that the first did not have, so only length
                // - by are compared.
                if (!from.AsSpan(y * length + by, length - by).SequenceEqual(to.AsSpan(y * length, length - by))) return false;
            }
            return true;
        }
    }

    /// <summary>Slim windows show more sky than there is on the canvas, and lobbies show it larger than it was made for.</summary>
    [Fact]
    public void The_sky_goes_on_without_a_seam()
    {
        // The upper edge of what is painted lies between two pixels.
        const float scale = 0.3f, above = 1002f;
        const int wide = 324, high = 340;
        // Images are made for about 0.263 but drawn at 0.3, which enlarges them by 1.14.
        Look.PixelScale = scale / 1.14f;
        var grounds = Look.Grounds.All;
        using var picture = Gallery.Draw(wide * grounds.Count, high, canvas =>
        {
            var left = 0;
            foreach (var ground in grounds)
            {
                canvas.Save();
                canvas.ClipRect(SKRect.Create(left, 0, wide, high));
                // Puts y = 0 at pixel 300.6, so that the edge falls between two rows.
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
            // Walks down pixel by pixel, since 1 / scale is the height of one, from the top to 10
            // beyond the edge at -Ground.Beyond. Each colour is compared with the topmost, so a
            // slow drift counts as well as a sudden line.
            for (var y = -above; y < -Ground.Beyond + 10; y += 1 / scale) Assert.InRange(Difference(sky, At(n, 10, y)), 0, 6);
            // Compares the colours just above and just below y = 0, near both sides of the strip.
            // The limit is wider here because the two points lie several pixels apart.
            foreach (var x in (float[])[10, 850]) Assert.InRange(Difference(At(n, x, -9), At(n, x, 6)), 0, 30);
        }

        // Turns a place on a ground into a pixel of the picture: ground 2 at (10, 0) is pixel
        // (651, 300).
        SKColor At(int ground, float x, float y) => picture.GetPixel(ground * wide + (int)(x * scale), (int)((y + above) * scale));

        // Adds up the differences of the three colour channels, from 0 for equal colours to 765
        // for black and white. Alpha is left out.
        static int Difference(SKColor one, SKColor other) =>
            Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue);
    }

    [Fact]
    public void Walking_costs_no_allocation_once_warm()
    {
        using var surface = SKSurface.Create(new SKImageInfo(540, 960));
        surface.Canvas.Scale(Scale);
        var ground = Look.Grounds["softcap-grove"];
        // Warms up with cameras from 0 to 3900. The measured walk from 700 to 757 stays inside
        // that stretch, so it meets nothing new.
        for (var i = 0; i < 40; i++) Draw(surface.Canvas, ground, i * 100, i);
        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 20; i++) Draw(surface.Canvas, ground, 700 + i * 3, i);
        }));
    }
}
