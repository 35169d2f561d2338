using System.Numerics;
using Honeymoor.Engine;
using Honeymoor.Game.View.Maps;
using SkiaSharp;

namespace Honeymoor.Game.Tests.View.Maps;

public sealed class GroundViewTests
{
    private const int Wide = 540, High = 960;

    /// <summary>
    /// Stretched images are less sharp, and without a graphics card they take ten times as long. A camera that shows something
    /// for a moment is no reason to paint others.
    /// </summary>
    [Fact]
    public void In_each_view_the_land_is_as_it_was_painted()
    {
        using var field = new FieldGame(pixelWidth: Wide, pixelHeight: High);
        using var surface = SKSurface.Create(new SKImageInfo(Wide, High));
        surface.Canvas.Scale(field.Game.Runtime.Screen.Scale);
        DataManager.Instance.LoadData();
        var camera = CameraManager.Instance.MainCamera!;
        var start = 0f;
        for (var view = MapCameras.Presets.Count - 1; view >= 0; view--)
        {
            FieldGame.Scene.Widget!.OnClickCamera(view);
            field.Run(1f);
            Assert.True(field.RunUntil(() => IsUnstretched(surface, camera)), $"view {view}");
            // Never twice through the same zooms, for which there might be images by then.
            Assert.Equal(0, Allocations.Of(() => Glide(surface.Canvas, camera, start += 0.003f)));
            field.Run(0.1f);
            Assert.True(IsUnstretched(surface, camera));
        }
    }

    /// <summary>Images that lie on the pixels move by whole ones, wherever the camera stands.</summary>
    private static bool IsUnstretched(SKSurface surface, WorldCamera camera)
    {
        const float pixels = 3.4f;
        var place = camera.Place;
        var before = DrawFloor(surface, camera, place);
        var after = DrawFloor(surface, camera, place + Vector3.UnitX * (pixels / (camera.FloorScale * Wide / Screen.Width)));
        camera.Place = place;
        return IsMoved((int)pixels) || IsMoved((int)pixels + 1);

        bool IsMoved(int by)
        {
            for (var row = 0; row < before.Length; row += Wide)
            {
                if (!before.AsSpan(row + by, Wide - by).SequenceEqual(after.AsSpan(row, Wide - by))) return false;
            }
            return true;
        }
    }

    /// <summary>What lies farther away moves less.</summary>
    private static SKColor[] DrawFloor(SKSurface surface, WorldCamera camera, Vector3 place)
    {
        camera.Place = place;
        camera.Aim();
        camera.Backdrop!(surface.Canvas, camera);
        using var floor = surface.Snapshot(new SKRectI(0, High / 2, Wide, High));
        using var pixels = SKBitmap.FromImage(floor);
        return pixels.Pixels;
    }

    /// <summary>Goes to where bosses are shown from.</summary>
    private static void Glide(SKCanvas canvas, WorldCamera camera, float start)
    {
        var (place, end) = (camera.Place, MapCameras.Boss.Position with { X = camera.Place.X });
        for (var part = start; part < 1f; part += 0.2f)
        {
            camera.Place = Vector3.Lerp(place, end, part);
            camera.Aim();
            camera.Backdrop!(canvas, camera);
        }
        camera.Place = place;
    }
}
