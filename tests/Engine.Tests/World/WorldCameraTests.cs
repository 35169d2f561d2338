/*
 * Checks that projecting a floor point to the screen and back returns the same point, and that a
 * camera draws visuals in the right order. Sign paints nothing and only notes its name, so the
 * list of names is the drawing order.
 */
using System.Numerics;

namespace Honeymoor.Engine.Tests.World;

public sealed class WorldCameraTests : IDisposable
{
    private sealed class Sign(string name, List<string> drawn) : Visual
    {
        public override void Draw(SkiaSharp.SKCanvas canvas, WorldCamera camera, in ScreenPlace place) => drawn.Add(name);
    }

    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(0f, 0f)]
    [InlineData(12f, -7f)]
    [InlineData(-20f, 30f)]
    public void What_is_projected_is_found_again_on_the_floor(float x, float z)
    {
        var camera = _host.Scene.AddNew("camera").AddComponent(new WorldCamera { Yaw = 10f, Shift = new Vector2(3f, -8f) });
        var place = camera.Project(new Vector3(x, 0f, z));
        var floor = camera.PointOnFloor(place.X, place.Y)!.Value;
        Assert.Equal(x, floor.X, 0.01f);
        Assert.Equal(z, floor.Z, 0.01f);
        // So far above the screen the line of sight meets no floor, hence null rather than a
        // point.
        Assert.Null(camera.PointOnFloor(540f, -5000f));
    }

    [Fact]
    public void The_nearer_stands_before_the_farther_unless_an_order_or_a_layer_says_otherwise()
    {
        var drawn = new List<string>();
        _host.Scene.AddNew("camera").AddComponent(new WorldCamera { LayerMask = 0b01 });
        foreach (var (name, z, order, layer) in new[] { ("near", -5f, 0, 0), ("far", 5f, 0, 0), ("over", 50f, 1, 0), ("unseen", 0f, 0, 1) })
        {
            var thing = _host.Scene.AddNew(name);
            (thing.Position, thing.Layer) = (new Vector3(0f, 0f, z), layer);
            thing.AddComponent(new Sign(name, drawn) { SortingOrder = order });
        }
        _host.Run(1, draw: true);
        // The farther is drawn first so that the nearer covers it. The one at z = 50 is the
        // farthest, but its sorting order of 1 puts it last, and layer 1 is missing from the mask
        // 0b01.
        Assert.Equal(["far", "near", "over"], drawn);
    }
}
