using System.Text.Json;

namespace Honeymoor.Framework;

public sealed partial class TableManager
{
    internal static readonly JsonSerializerOptions PlainFormat = new() { IncludeFields = true };

    private readonly Lock _saveLock = new();
    private readonly Dictionary<string, Save> _waitingSaves = new(StringComparer.Ordinal);

    /// <summary>
    /// Reads a record from a file of this device; none when there is no such file. One that can't be read is reported and
    /// set aside, so that the next save doesn't overwrite it.
    /// </summary>
    /// <param name="format">For records that plain JSON can't hold.</param>
    public T? LoadTable<T>(string path, EncryptionType type, string password, JsonSerializerOptions? format = null) where T : class
    {
        if (string.IsNullOrWhiteSpace(path) || !Core.HasFile(path)) return null;
        try
        {
            if (Core.ReadText(path, type, password) is { } text) return JsonSerializer.Deserialize<T>(text, format ?? PlainFormat);
            return null;
        }
        catch (Exception error) when (Core.IsStorageError(error) || error is JsonException)
        {
            Runtime.Log.Error($"{path} can't be read and is kept as {SetAside(path)}", error);
            return null;
        }
    }

    /// <summary>Writes a record before the call returns. False when that failed; the old file then stays.</summary>
    public bool SaveTable<T>(T value, string path, EncryptionType type, string password, JsonSerializerOptions? format = null)
    {
        Reserve(value, path, type, password, format);
        return WriteReserved(path);
    }

    /// <summary>
    /// Writes a record on another thread, which also reads it: nobody may change it until then. Of several writes to one file the
    /// newest wins.
    /// </summary>
    public Task<bool> SaveTableAsync<T>(T value, string path, EncryptionType type, string password, JsonSerializerOptions? format = null)
    {
        Reserve(value, path, type, password, format);
        return Task.Run(() => WriteReserved(path));
    }

    /// <summary>Completes every write that was asked for, as before the program ends.</summary>
    public void FlushSaves()
    {
        string[] paths;
        lock (_waitingSaves) paths = [.. _waitingSaves.Keys];
        foreach (var path in paths) WriteReserved(path);
        // A write that another thread is in the middle of holds the lock until it is done.
        lock (_saveLock) { }
    }

    private void Reserve<T>(T value, string path, EncryptionType type, string password, JsonSerializerOptions? format)
    {
        var save = new Save(() => JsonSerializer.Serialize(value, format ?? PlainFormat), type, password);
        lock (_waitingSaves) _waitingSaves[path] = save;
    }

    private bool WriteReserved(string path)
    {
        lock (_saveLock)
        {
            Save? save;
            lock (_waitingSaves)
            {
                // Somebody else wrote it meanwhile, or something newer.
                if (!_waitingSaves.Remove(path, out save)) return true;
            }
            try
            {
                Core.WriteText(save.Text(), path, save.Type, save.Password);
                return true;
            }
            catch (Exception error) when (Core.IsStorageError(error))
            {
                Runtime.Log.Error($"{path} can't be written", error);
                return false;
            }
        }
    }

    private string SetAside(string path)
    {
        try
        {
            return SafeFile.SetAside(path);
        }
        catch (Exception error) when (Core.IsStorageError(error))
        {
            return path;
        }
    }

    private sealed record Save(Func<string> Text, EncryptionType Type, string Password);
}
