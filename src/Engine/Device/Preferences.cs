/*
 * Reads the whole file into a sorted dictionary of texts at construction; from then on the getters
 * look only there, and each real change writes the entire dictionary back through SafeFile.
 * Numbers, fractions and switches are converted to and from text in the invariant culture. Their
 * getters fall back to the caller's value when the key is missing or its text doesn't parse.
 */
using System.Globalization;
using System.Text.Json;

namespace Honeymoor.Engine;

/// <summary>Small settings by key, kept in one file. Each change is stored at once.</summary>
public sealed class Preferences
{
    private static readonly JsonSerializerOptions Format = new() { WriteIndented = true };

    private readonly string _path;
    private readonly Log? _log;
    private readonly SortedDictionary<string, string> _values = new(StringComparer.Ordinal);

    public Preferences(string path, Log? log = null)
    {
        _path = path;
        _log = log;
        if (!File.Exists(path)) return;
        // A file that isn't an object of texts is moved away before a later Save could replace it;
        // one that holds just null counts as empty.
        try
        {
            foreach (var (key, value) in JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(path)) ?? []) _values[key] = value;
        }
        catch (JsonException error)
        {
            var aside = SafeFile.SetAside(path);
            log?.Warning($"The preferences can't be read and start anew; the old file is kept as {aside}: {error.Message}");
        }
    }

    public bool Has(string key) => _values.ContainsKey(key);

    public string GetText(string key, string otherwise = "") => _values.GetValueOrDefault(key, otherwise);

    /// <summary>
    /// A stored "0.5" is no whole number and gives the fallback, while GetFraction reads a stored
    /// "3" as 3.
    /// </summary>
    public long GetNumber(string key, long otherwise = 0) =>
        long.TryParse(_values.GetValueOrDefault(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public float GetFraction(string key, float otherwise = 0f) =>
        float.TryParse(_values.GetValueOrDefault(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    /// <summary>
    /// The fallback passes through as 1 or 0; a stored whole number other than 0 means on.
    /// </summary>
    public bool GetSwitch(string key, bool otherwise = false) => GetNumber(key, otherwise ? 1 : 0) != 0;

    public void Set(string key, string value)
    {
        if (_values.TryGetValue(key, out var old) && old == value) return;
        _values[key] = value;
        Save();
    }

    /// <summary>Makes several changes with one write; a key without a value is removed.</summary>
    public void Set(IReadOnlyDictionary<string, string?> changes)
    {
        var hasChanged = false;
        foreach (var (key, value) in changes)
        {
            // A missing key reads as null here, so removing what isn't there causes no write.
            if (_values.GetValueOrDefault(key) == value) continue;
            hasChanged = true;
            if (value is null) _values.Remove(key);
            else _values[key] = value;
        }
        if (hasChanged) Save();
    }

    public void Set(string key, long value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// "R" keeps enough digits for GetFraction to return the very same float.
    /// </summary>
    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Set(string key, bool value) => Set(key, value ? 1L : 0L);

    public void Remove(string key)
    {
        if (_values.Remove(key)) Save();
    }

    public void Clear()
    {
        _values.Clear();
        Save();
    }

    private void Save()
    {
        try
        {
            SafeFile.Write(_path, JsonSerializer.SerializeToUtf8Bytes(_values, Format));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full or write-protected disk must not end the game; the values hold until it is closed.
            _log?.Error("The preferences can't be stored", error);
        }
    }
}
