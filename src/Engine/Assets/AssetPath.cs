namespace Honeymoor.Engine;

/// <summary>Keys and file names of assets come from tables and catalogues, so they are checked before they touch a disk.</summary>
public static class AssetPath
{
    /// <summary>Whether a key stays inside the folder that it is meant for: no root, no drive, no step up, no odd letters.</summary>
    public static bool IsSafe(string key)
    {
        if (key.Length is 0 or > 400 || key[0] == '/') return false;
        foreach (var letter in key)
        {
            if (letter is '\\' or ':' || char.IsControl(letter)) return false;
        }
        foreach (var step in key.AsSpan().Split('/'))
        {
            if (key.AsSpan(step) is "" or "." or "..") return false;
        }
        return true;
    }

    /// <summary>The file of a key below a folder.</summary>
    /// <exception cref="ArgumentException">The key would leave the folder.</exception>
    public static string Resolve(string folder, string key) =>
        IsSafe(key) ? Path.Combine(folder, key) : throw new ArgumentException($"\"{key}\" is no name of an asset.", nameof(key));
}
