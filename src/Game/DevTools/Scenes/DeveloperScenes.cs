using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Pools;

namespace Honeymoor.Game.DevTools.Scenes;

/// <summary>The scenes of the workshop, which no part of the game leads to.</summary>
public static class DeveloperScenes
{
    /// <summary>Those that need no player.</summary>
    public static readonly string[] Standalone = [MapEditorScene.SceneName, AdMakerScene.SceneName];

    public static void Register(Runtime runtime)
    {
        MapEditorScene.Register(runtime);
        AdMakerScene.Register(runtime);
        BaseScene.Register<SimulationTestScene>(runtime, SimulationTestScene.SceneName);
    }

    /// <summary>Nothing of the fight before comes along.</summary>
    internal static void LeaveGame()
    {
        WorldManager.Instance.Playing = false;
        WorldManager.Instance.ResetData();
        CharacterManager.Instance.NeedUpdateBehaviorManager = false;
        CharacterManager.Instance.ClearAllCharacter();
        SimulationManager.Instance.Context.Clear();
        CameraManager.Instance.StopSequence();
        CameraManager.Instance.ResetFollowTarget();
        CameraManager.Instance.SetCameraData(null);
        ResourceManager.Instance.CreateResourcePool();
        WorldManager.ClearPools();
    }
}
