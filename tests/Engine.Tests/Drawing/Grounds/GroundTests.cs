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
        Assert.Equal(20, Look.Grounds.All.Count);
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
