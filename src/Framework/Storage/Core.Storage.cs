using System.Security.Cryptography;
using System.Text;

namespace Honeymoor.Framework;

/// <summary>Small services of the whole game, by topic.</summary>
public static partial class Core
{
    /// <summary>Stores one text in a file, under AES as an envelope with a fresh key. False on any failure; the old file then stays as it was.</summary>
    public static bool SaveEncryptionData(string value, string path, EncryptionType type, string password)
    {
        if (string.IsNullOrWhiteSpace(path)) return false;
        try
        {
            WriteText(value, path, type, password);
            return true;
        }
        catch (Exception error) when (IsStorageError(error))
        {
            return false;
        }
    }

    /// <summary>The stored text; none when there is no such file or it can't be read.</summary>
    public static string? LoadEncryptionData(string path, EncryptionType type, string password)
    {
        try
        {
            return string.IsNullOrWhiteSpace(path) || !HasFile(path) ? null : ReadText(path, type, password);
        }
        catch (Exception error) when (IsStorageError(error))
        {
            return null;
        }
    }

    internal static void WriteText(string value, string path, EncryptionType type, string password) =>
        SafeFile.Write(path, type == EncryptionType.AES ? SaveEnvelope.Seal(value, password) : Encoding.UTF8.GetBytes(value));

    internal static string? ReadText(string path, EncryptionType type, string password)
    {
        var bytes = File.ReadAllBytes(path);
        return type == EncryptionType.AES ? SaveEnvelope.Open(bytes, password) : Encoding.UTF8.GetString(bytes);
    }

    /// <summary>Brings back the last good file if an earlier version of the game stopped between its two renames.</summary>
    internal static bool HasFile(string path)
    {
        if (File.Exists(path)) return true;
        var backup = path + ".tmp.bak";
        if (!File.Exists(backup)) return false;
        File.Move(backup, path);
        return true;
    }

    internal static bool IsStorageError(Exception error) =>
        error is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException or InvalidDataException or CryptographicException;
}

public enum EncryptionType
{
    None = 0,
    AES = 1,
}
