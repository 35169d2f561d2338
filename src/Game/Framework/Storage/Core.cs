using System.Text;

namespace Honeymoor.Game.Framework;

/// <summary>Small services of the whole game, by topic: stored texts here, assets and numbers beside it.</summary>
public static partial class Core
{
    /// <summary>Stores one text in a file, under AES as an envelope with a fresh key. False on any failure; the old file then stays as it was.</summary>
    public static bool SaveEncryptionData(string value, string path, EncryptionType type, string password)
    {
        if (string.IsNullOrWhiteSpace(path)) return false;
        try
        {
            SafeFile.Write(path, type == EncryptionType.AES ? SaveEnvelope.Seal(value, password) : Encoding.UTF8.GetBytes(value));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            return false;
        }
    }

    /// <summary>The stored text; none when there is no such file or it can't be read.</summary>
    public static string? LoadEncryptionData(string path, EncryptionType type, string password)
    {
        try
        {
            if (string.IsNullOrWhiteSpace(path) || !HasFile(path)) return null;
            var bytes = File.ReadAllBytes(path);
            return type == EncryptionType.AES ? SaveEnvelope.Open(bytes, password) : Encoding.UTF8.GetString(bytes);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException
            or InvalidDataException or System.Security.Cryptography.CryptographicException)
        {
            return null;
        }
    }

    /// <summary>Brings back the last good file if an earlier version of the game stopped between its two renames.</summary>
    private static bool HasFile(string path)
    {
        if (File.Exists(path)) return true;
        var backup = path + ".tmp.bak";
        if (!File.Exists(backup)) return false;
        File.Move(backup, path);
        return true;
    }
}

public enum EncryptionType
{
    None = 0,
    AES = 1,
}
