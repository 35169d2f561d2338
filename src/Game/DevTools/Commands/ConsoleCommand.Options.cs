/*
 * Sets or flips options on the data manager, the screen, the device and the client at once, with
 * no request to the server. The commands keep nothing themselves except ToggleFPS, which remembers
 * its switch and its counter object between calls. ShowAllPopupPackage also raises an event after
 * its change, through the helper shared by the whole class. Commands with no work end in TellIdle,
 * which the service commands use as well.
 */
using System.Runtime.CompilerServices;

namespace Honeymoor.Game.DevTools;

// Options, picture and network.
public static partial class ConsoleCommand
{
    private static readonly SKColor Grey = new(128, 128, 128);

    /// <summary>
    /// Each thread has its own copy, starting at false, so the switch only works if the command
    /// runs on the same thread every time.
    /// </summary>
    [ThreadStatic] private static bool _enableFPS;
    /// <summary>
    /// Null while the counter is off. It is per thread like the switch above, and the two must
    /// change together.
    /// </summary>
    [ThreadStatic] private static SceneObject? _fpsObj;

    private static DataManager Player => DataManager.Instance;

    [CommandHandler]
    public static void BGM(float volume) => Player.MusicVolume = volume;

    [CommandHandler]
    public static void SFX(float volume) => Player.EffectVolume = volume;

    [CommandHandler]
    public static void DisableEffect() => Player.EnableEffect = false;

    [CommandHandler]
    public static void EnableEffect() => Player.EnableEffect = true;

    [CommandHandler]
    public static void DisableDamage() => Player.DamageFont = false;

    [CommandHandler]
    public static void EnableDamage() => Player.DamageFont = true;

    [CommandHandler]
    public static void DebugUISound() => UIManager.Instance.IsDebugSound = !UIManager.Instance.IsDebugSound;

    /// <summary>0 draws the world with as many pixels as pay off, 1 with all of them.</summary>
    [CommandHandler]
    public static void ChangeQuality(int index)
    {
        // Any number up to 0 counts as 0 and any above as 1, so -3 turns the changing scale on and
        // 7 turns it off.
        Runtime.Screen.NeedChangeRenderScale = index <= 0;
        // Logs the choice that was made, not the number typed: 7 is logged as 1.
        Runtime.Log.Error($"Change Quality {(Runtime.Screen.NeedChangeRenderScale ? 0 : 1)}");
    }

    [CommandHandler]
    public static void ChangeRenderScale(float scale = 1f) => Runtime.Screen.ChosenRenderScale = scale;

    [CommandHandler]
    public static void ToggleFPS()
    {
        (var wasEnabled, _enableFPS) = (_enableFPS, !_enableFPS);
        // The old counter goes whichever way the switch turns, so this thread never holds two.
        if (_fpsObj.Exists()) _fpsObj.Destroy();
        _fpsObj = null;
        // The old value was read before the flip: the first call finds false and builds a counter,
        // the second finds true and stops here.
        if (wasEnabled) return;
        _fpsObj = new Control("FPS") { TakesInput = false };
        // One below AboveAll, which leaves that highest place to the developer window.
        _fpsObj.AddComponent(new Canvas(DeveloperWindow.AboveAll - 1));
        _fpsObj.AddComponent(new FpsChecker { Color = Grey });
        Runtime.Scenes.Persistent.Add(_fpsObj);
    }

    [CommandHandler]
    public static void SetBackgroundRunning()
    {
        var device = Runtime.Services.Get<Device>();
        device.RunsInBackground = !device.RunsInBackground;
    }

    [CommandHandler]
    public static void NetworkDelay(float seconds) => Client.NetworkDelay = seconds;

    [CommandHandler]
    public static void AddMailLimitDays(float value) => Player.AddMailLimitDays(value);

    /// <summary>Lists every offer of the shop, earned or not.</summary>
    [CommandHandler]
    public static void ShowAllPopupPackage()
    {
        Player.ShowAllPopupPackage = !Player.ShowAllPopupPackage;
        // Comes after the flip, so that whoever handles the event reads the new value.
        Raise(EventType.ShopPopupProductUpdate);
    }

    /// <summary>Puts the goods of all shops on the shelves of the first.</summary>
    [CommandHandler]
    public static void ShowAllShopProduct() => Player.ShowAllShopProduct = !Player.ShowAllShopProduct;

    [CommandHandler]
    public static void TestHxLogin(int time)
    {
        // Without a loaded configuration the command ends silently.
        if (Player.CDNConfig is not { } config) return;
        (config.HxTime, config.EnableHxOtp, config.EnableHxLogin, config.EnableWatermark) = (time, true, true, true);
    }

    /// <summary>
    /// Both numbers must be typed but go nowhere. The compiler passes the caller's name to
    /// TellIdle, so the console reads "MapMove does nothing."
    /// </summary>
    [CommandHandler]
    public static void MapMove(long _id, long _rank) => TellIdle();

    [CommandHandler]
    public static void NetworkReachability() => TellIdle();

    [CommandHandler]
    public static void TestHxWatermarkRemove() => TellIdle();

    [CommandHandler]
    public static void CrewTest() => TellIdle();

    /// <summary>Some commands are known by name, but have nothing to do.</summary>
    internal static void TellIdle([CallerMemberName] string command = "") =>
        Runtime.Services.Find<DeveloperTools>()?.Console.Write($"{command} does nothing.");
}
