/*
 * Answers look-ups from the constants held in memory and lets them be changed by hand, under the
 * lock that the whole class shares. Each typed look-up gives TryGet its own parser. SetConstants
 * writes into the held dictionary and notes the replaced value in _lastConstantData, from which
 * RevertConstants restores it. Nothing here writes to the preferences.
 */
using System.Globalization;

namespace Korvath.Service.Core.Vexa2.Internal;

// Look-ups, and what developers change.
public sealed partial class Vexa2
{
    /// <summary>
    /// With the invariant culture a comma only groups digits: "1,000.5" reads as 1000.5, and "1,5"
    /// as 15.
    /// </summary>
    private const NumberStyles Real = NumberStyles.Float | NumberStyles.AllowThousands;

    private static readonly CultureInfo Culture = CultureInfo.InvariantCulture;

    /// <summary>
    /// Fails for null alone; a constant with empty text is found.
    /// </summary>
    public bool TryGetConstants(string key, out string? value) =>
        TryGet(key, static (string? text, out string? value) => (value = text) is not null, out value);

    public bool TryGetConstants(string key, out int value) =>
        TryGet(key, static (string? text, out int value) => int.TryParse(text, NumberStyles.Integer, Culture, out value), out value);

    public bool TryGetConstants(string key, out float value) =>
        TryGet(key, static (string? text, out float value) => float.TryParse(text, Real, Culture, out value), out value);

    public bool TryGetConstants(string key, out double value) =>
        TryGet(key, static (string? text, out double value) => double.TryParse(text, Real, Culture, out value), out value);

    public bool TryGetConstants(string key, out bool value) => TryGet<bool>(key, bool.TryParse, out value);

    public bool TryGetUrlConstants(string key, out string? url) =>
        TryGet(key, static (string? text, out string? url) => (url = UrlUtility.IsSafeServerUrl(text) ? text : null) is not null, out url);

    public IVexa2Extension GetExtension() => this;

    public IVexa2Server GetServer() => _server;

    public bool TryGetLocationData(out Vexa2LocationData location)
    {
        lock (_lock)
        {
            location = _locationData ?? default;
            return _locationData is not null;
        }
    }

    public bool TryGetConstantKeys(out string[] keys)
    {
        lock (_lock)
        {
            // Copies the keys, so the caller can walk through them after the lock is released.
            keys = _constantData is { } data ? [.. data.Constants.Keys] : [];
            return _constantData is not null;
        }
    }

    public bool TryGetModifiedConstantKeys(out string[] keys)
    {
        lock (_lock)
        {
            keys = _constantData is null ? [] : [.. _lastConstantData.Keys];
            return _constantData is not null;
        }
    }

    public bool SetConstants(string key, string value)
    {
        lock (_lock)
        {
            // The struct is copied here, but the copy shares its dictionary, so the write below
            // reaches the held constants.
            if (_constantData is not { } data) return false;
            if (data.Constants.TryGetValue(key, out var current))
            {
                if (current == value) return false;
                // One step is remembered: "a" set to "b" and then to "c" leaves "b" to revert to.
                _lastConstantData[key] = current;
            }
            data.Constants[key] = value;
            return true;
        }
    }

    public bool RevertConstants()
    {
        lock (_lock)
        {
            if (_constantData is not { } data) return false;
            foreach (var (key, value) in _lastConstantData) data.Constants[key] = value;
            _lastConstantData.Clear();
            return true;
        }
    }

    private bool TryGet<T>(string key, TryGetFromTextMethod<T> parse, out T value)
    {
        string? text = null;
        // The text stays null without constants or without the key, and each parser refuses null.
        // Parsing needs no lock, since strings can't change.
        lock (_lock) _constantData?.Constants.TryGetValue(key, out text);
        var isFound = parse(text, out value);
        if (!isFound) value = default!;
        Trace.Test(key, isFound, text);
        return isFound;
    }
}
