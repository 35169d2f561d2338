namespace Honeymoor.Engine.Drawing.Data;

/// <summary>A content file can't be used. The message names the file, the place in it and the reason.</summary>
public sealed class ContentException(string file, string place, string reason, Exception? inner = null)
    : Exception(place.Length == 0 ? $"{file}: {reason}" : $"{file}, {place}: {reason}", inner)
{
    /// <summary>The file, from the folder of the look.</summary>
    public string File { get; } = file;

    /// <summary>A line or the path of a member.</summary>
    public string Place { get; } = place;

    public string Reason { get; } = reason;
}
