/*
 * Turns a theme's list of key and text pairs into typed lookups. Deserialize indexes Values in a
 * dictionary, and the TryGet methods fetch a text through Find and then parse it or, for a
 * picture, load it by its path. Until Deserialize has run, Find gives null for whatever key is
 * asked. The getters with several keys are built on the single ones and give a result only when
 * each part is there.
 */
using System.Globalization;
using Honeymoor.Engine.Ui;

namespace Korvath.Service;

/// <summary>One value of a theme, as a text.</summary>
public record struct ThemeValue
{
    public string Key { get; set; }

    public string Value { get; set; }
}

/// <summary>The colours of a control in its states.</summary>
public readonly record struct ColorBlock(SKColor Normal, SKColor Highlighted, SKColor Pressed, SKColor Selected, SKColor Disabled)
{
    /// <summary>
    /// The initial values here and below come only with the constructor. The default that a failed
    /// TryGetColorBlock hands out has 0 for both.
    /// </summary>
    public float ColorMultiplier { get; init; } = 1f;

    /// <summary>Seconds from one colour to the next.</summary>
    public float FadeDuration { get; init; } = 0.1f;
}

/// <summary>Distances from the edges.</summary>
public sealed record EdgeOffsets(int Left, int Right, int Top, int Bottom);

/// <summary>The values of a theme by key. A value that is missing, or of another kind, gives false.</summary>
public struct ThemeData
{
    /// <summary>
    /// Null until Deserialize has run. Copies of the struct made after that share the one
    /// dictionary.
    /// </summary>
    private Dictionary<string, ThemeValue>? _valueDictionary;

    public ThemeValue[]? Values { get; set; }

    /// <summary>Makes the values findable. Of two with one key the later counts.</summary>
    public ThemeData Deserialize()
    {
        // Ordinal, so "Text" and "text" are two keys. A key must not be null, or the dictionary
        // throws.
        _valueDictionary = new Dictionary<string, ThemeValue>(StringComparer.Ordinal);
        foreach (var value in Values ?? []) _valueDictionary[value.Key] = value;
        // The struct is returned by value. Called on what a property gives, this indexes a copy,
        // so the caller has to keep the result.
        return this;
    }

    public readonly bool TryGetColor(string key, out SKColor color) => HtmlColor.TryParse(Find(key), out color);

    public readonly bool TryGetColorBlock(
        string normalKey, string highlightedKey, string selectedKey, string pressedKey, string disabledKey, out ColorBlock colors)
    {
        colors = default;
        if (!TryGetColor(normalKey, out var normal) || !TryGetColor(highlightedKey, out var highlighted) || !TryGetColor(selectedKey, out var selected)
            || !TryGetColor(pressedKey, out var pressed) || !TryGetColor(disabledKey, out var disabled)) return false;
        // The record takes pressed before selected, the parameters above have it the other way
        // round. All are colours, so the compiler would not notice a swap.
        colors = new ColorBlock(normal, highlighted, pressed, selected, disabled);
        return true;
    }

    /// <summary>
    /// A null text parses to false and 0. The invariant culture reads "0.5" alike on every machine.
    /// </summary>
    public readonly bool TryGetFloat(string key, out float value) => float.TryParse(Find(key), NumberStyles.Float, CultureInfo.InvariantCulture, out value);

    /// <summary>
    /// Whole numbers only: "12" and "-3" are taken, "1.5" gives false.
    /// </summary>
    public readonly bool TryGetInt(string key, out int value) => int.TryParse(Find(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    public readonly bool TryGetRect(string xKey, string yKey, string widthKey, string heightKey, out FloatRect rect)
    {
        rect = default;
        if (!TryGetFloat(xKey, out var x) || !TryGetFloat(yKey, out var y) || !TryGetFloat(widthKey, out var width) || !TryGetFloat(heightKey, out var height))
            return false;
        rect = new FloatRect(x, y, width, height);
        return true;
    }

    public readonly bool TryGetRectOffset(string leftKey, string rightKey, string topKey, string bottomKey, out EdgeOffsets? offsets)
    {
        offsets = null;
        if (!TryGetInt(leftKey, out var left) || !TryGetInt(rightKey, out var right)
            || !TryGetInt(topKey, out var top) || !TryGetInt(bottomKey, out var bottom))
            return false;
        offsets = new EdgeOffsets(left, right, top, bottom);
        return true;
    }

    /// <summary>The picture whose path the theme names.</summary>
    public readonly bool TryGetSprite(string key, out ISprite? sprite)
    {
        sprite = null;
        var assets = ServiceHost.Current.Runtime.Services.Get<Assets>();
        // Knows is asked first, so Load is called only for a path that the assets have. Result is
        // read on the spot, so the caller gets the picture itself and no pending load.
        if (Find(key) is { } path && assets.Knows<ISprite>(path)) sprite = assets.Load<ISprite>(path).Result;
        return sprite is not null;
    }

    private readonly string? Find(string? key) =>
        key is not null && _valueDictionary is not null && _valueDictionary.TryGetValue(key, out var value) ? value.Value : null;
}
