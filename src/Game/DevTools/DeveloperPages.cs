/*
 * Builds pages whose controls are drawn by a callback in each frame instead of being kept as
 * objects. Each helper draws one row and returns the state after this frame's input, which the
 * page compares with or writes to the game's own settings, so the pages hold no state themselves.
 * The switches act on the cheat manager, and the scene buttons load a scene and close the window.
 */
using Honeymoor.Engine.Ui.Immediate;
using Honeymoor.Game.DevTools.Scenes;

namespace Honeymoor.Game.DevTools;

/// <summary>The pages of the developers' window beside the console.</summary>
internal static class DeveloperPages
{
    private const float TitleWidth = 430f;

    /// <summary>
    /// The toolbar's index is cast straight to the enum, which needs values that run from 0 without
    /// gaps, in the order of these names.
    /// </summary>
    private static readonly string[] Actions = Enum.GetNames<CheatManager.SelectActionTypeEnum>();
    private static readonly string[] Numbers = ["1", "2", "3", "4", "5"];

    /// <summary>A page whose controls are named anew in each frame.</summary>
    public static Control Draw(Action<Gui> draw)
    {
        var page = new Control { Grow = 1f };
        page.AddComponent(new Gui(gui =>
        {
            gui.BeginVertical();
            draw(gui);
            gui.EndVertical();
        }));
        return page;
    }

    /// <summary>What battles heed, and the attack that the leader shows again and again.</summary>
    public static void DrawSwitches(Gui gui)
    {
        var cheats = CheatManager.Instance;
        cheats.StopBossRemainTime = Toggle(gui, "Bosses have all the time", cheats.StopBossRemainTime);
        cheats.ShowMonsterDistance = Toggle(gui, "Distance of monsters", cheats.ShowMonsterDistance);
        cheats.EnableProjectileDebugger = Toggle(gui, "Areas of projectiles", cheats.EnableProjectileDebugger);
        var viewer = cheats.Cheat;
        var isViewing = Toggle(gui, "One attack again and again", viewer.IsEffectViewerMode);
        // Renewing the fight restarts the map, so it must happen only in the frame in which the
        // switch turns, and after the new mode is stored.
        if (isViewing != viewer.IsEffectViewerMode)
        {
            viewer.IsEffectViewerMode = isViewing;
            RenewFight();
        }
        var action = (CheatManager.SelectActionTypeEnum)Choose(gui, (int)viewer.SelectActionType, Actions);
        if (action != viewer.SelectActionType) viewer.SelectActionType = action;
        // The index is what is stored, so the button "1" stands for 0 and "5" for 4.
        var number = Choose(gui, viewer.SelectActionNum, Numbers);
        if (number != viewer.SelectActionNum) viewer.SelectActionNum = number;
    }

    public static void DrawScenes(Gui gui)
    {
        if (Press(gui, "The latest arena match on this map")) Load(SimulationTestScene.SceneName);
        if (Press(gui, "All maps")) Load(MapEditorScene.SceneName);
        if (Press(gui, "The stage")) Load(AdMakerScene.SceneName);
        if (Press(gui, "Back to the title")) Load(GlobalManager.TitleScene);
        // The button comes first in the condition, so it is drawn even when there is no canvas; a
        // press then does nothing. A popup that is already on the canvas is used again.
        if (Press(gui, "A list of heroes") && UIManager.Instance.RootCanvas is { } canvas)
        {
            var popup = canvas.GetComponentInChildren<TestPopup>() ?? canvas.Place(new TestPopup());
            popup.OpenPopup();
        }
    }

    private static void Load(string scene)
    {
        GlobalManager.Instance.LoadScene(scene);
        // The window belongs to a persistent object and would otherwise stay open over the new
        // scene.
        GlobalManager.Instance.Runtime.Services.Get<DeveloperTools>().SetOpen(false);
    }

    /// <summary>Figures learn how to behave when they are made, so the map begins with new ones.</summary>
    private static void RenewFight()
    {
        DataManager.Instance.SwitchMap(DataManager.Instance.MapID);
        // Switching to the same map isn't enough: figures waiting in the pools were made under the
        // old mode and could be taken again.
        Field.WorldManager.ClearPools();
    }

    /// <summary>
    /// The result is held until the row is closed, since every begun row must be ended whether or
    /// not the button was pressed.
    /// </summary>
    private static bool Press(Gui gui, string text)
    {
        gui.BeginHorizontal();
        var isPressed = gui.Button(text);
        gui.EndHorizontal();
        return isPressed;
    }

    private static int Choose(Gui gui, int selected, IReadOnlyList<string> texts)
    {
        gui.BeginHorizontal();
        selected = gui.Toolbar(selected, texts);
        gui.EndHorizontal();
        return selected;
    }

    private static bool Toggle(Gui gui, string title, bool value)
    {
        gui.BeginHorizontal();
        gui.Label(title, TitleWidth);
        value = gui.Toggle(value);
        gui.EndHorizontal();
        return value;
    }
}
