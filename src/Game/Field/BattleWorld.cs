using Honeymoor.Game.View.Hud;
using Honeymoor.Game.View.Maps;
using Honeymoor.Game.View.Pools;

namespace Honeymoor.Game.Field;

/// <summary>What every scene needs in which figures are seen: a camera, the bend of its ground and a place for each pool.</summary>
internal static class BattleWorld
{
    /// <summary>Drawn before all canvases.</summary>
    private const int WorldOrder = -10;

    public static (SceneObject World, WorldBendController Bend) AddTo(Scene scene)
    {
        var world = scene.AddNew("World");
        var camera = new SceneObject("Main Camera");
        world.Add(camera);
        CameraManager.Instance.MainCamera = camera.AddComponent(new WorldCamera { DrawOrder = WorldOrder });
        camera.AddComponent(new CrowdHud());
        var bend = camera.AddComponent(new WorldBendController());
        ResourceManager.Instance.SetPoolViews(world);
        return (world, bend);
    }
}
