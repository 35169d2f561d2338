/*
 * Keeps the theme in use and answers lookups from it. Load fetches a ThemeAsset by name, indexes
 * its data and stores it in the shared Current, from which the static TryGet methods read. Before
 * the first successful Load that data has no index, so no key is found.
 */
using Honeymoor.Engine.Ui;

namespace Korvath.Service;

/// <summary>A theme as it came with the game.</summary>
public sealed class ThemeAsset
{
    /// <summary>
    /// Put before the name: "Light" is looked for as "Theme/Light".
    /// </summary>
    private const string Folder = "Theme/";

    public ThemeData Data { get; set; }

    internal static ThemeAsset? Load(string name) => ServiceResources.Load<ThemeAsset>(Folder + name);
}

/// <summary>The theme of the SDK's own screens.</summary>
public static class ThemeSetting
{
    private const string UsualTheme = "Light";

    public static bool Initialized => State.Initialized;

    private static Current State => SingletonLazy<Current>.Instance;

    public static void Initialize()
    {
        Load(UsualTheme);
        // Set whatever Load returned: it tells that this method has run, not that the theme was
        // found.
        State.Initialized = true;
    }

    /// <summary>Changes to a theme, unless there is none of this name.</summary>
    public static bool Load(string name)
    {
        if (ThemeAsset.Load(name) is not { } theme) return false;
        // The asset's property gives a copy, so the indexed one that Deserialize returns is what
        // must be stored. It replaces the old theme as a whole; no key of that one shows through.
        State.Data = theme.Data.Deserialize();
        return true;
    }

    public static bool TryGetColor(string key, out SKColor color) => State.Data.TryGetColor(key, out color);

    public static bool TryGetColorBlock(
        string normalKey, string highlightedKey, string selectedKey, string pressedKey, string disabledKey, out ColorBlock colors) =>
        State.Data.TryGetColorBlock(normalKey, highlightedKey, selectedKey, pressedKey, disabledKey, out colors);

    public static bool TryGetFloat(string key, out float value) => State.Data.TryGetFloat(key, out value);

    public static bool TryGetInt(string key, out int value) => State.Data.TryGetInt(key, out value);

    public static bool TryGetRect(string xKey, string yKey, string widthKey, string heightKey, out FloatRect rect) =>
        State.Data.TryGetRect(xKey, yKey, widthKey, heightKey, out rect);

    public static bool TryGetRectOffset(string leftKey, string rightKey, string topKey, string bottomKey, out EdgeOffsets? offsets) =>
        State.Data.TryGetRectOffset(leftKey, rightKey, topKey, bottomKey, out offsets);

    public static bool TryGetSprite(string key, out ISprite? sprite) => State.Data.TryGetSprite(key, out sprite);

    private sealed class Current
    {
        /// <summary>
        /// A struct behind a property: it can only be replaced, not changed in place.
        /// </summary>
        public ThemeData Data { get; set; }

        public bool Initialized { get; set; }
    }
}
