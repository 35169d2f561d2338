/*
 * Checks that WorldBendController lowers what lies far to the side of the camera, both in world
 * positions and on the screen. The bend applies only once the controller is registered with
 * WorldManager, and it ends when disabled.
 */
using System.Numerics;
using Honeymoor.Engine;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.Tests.View.Maps;

public sealed class WorldBendControllerTests
{
    [Fact]
    public void The_world_falls_away_to_the_sides_of_the_view()
    {
        using var game = new TestGame().WithTables();
        var (far, near) = (new Vector3(130f, 0f, -60f), new Vector3(110f, 0f, -60f));
        Assert.Equal(far, WorldManager.Instance.GetWorldBendPosition(far));

        var eye = game.Host.Scene.AddNew("Camera");
        var camera = eye.AddComponent(new WorldCamera { Place = new Vector3(100f, 100f, -200f) });
        camera.Aim();
        var flat = camera.Project(far);
        var bend = eye.AddComponent(new WorldBendController { BendSize = 1.2f, BendOffset = 20f });
        WorldManager.Instance.WorldBendController = bend;

        // The camera stands at x = 100. At 10 to the side the point is within BendOffset and
        // stays, while the one at 30 is beyond it and sinks.
        Assert.Equal(near, WorldManager.Instance.GetWorldBendPosition(near));
        Assert.Equal(-0.12f, WorldManager.Instance.GetWorldBendPosition(far).Y, 4);
        // Screen y grows downwards, so a larger value is lower.
        Assert.True(camera.Project(far).Y > flat.Y);
        bend.Enabled = false;
        Assert.Equal(flat, camera.Project(far));
    }
}
