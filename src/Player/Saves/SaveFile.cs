using System.Text.Json;

namespace Honeymoor.Game.Player;

/// <summary>
/// One of the files that hold the player's state. However often somebody asks for a write, there is one at the end of the
/// frame, and the wish stands until the file is written.
/// </summary>
internal sealed class SaveFile<T>(TableManager tables, string path, string password, JsonSerializerOptions? format = null) where T : class
{
    /// <summary>Seconds until a write that failed is tried again.</summary>
    private const double RetryTime = 10;

    private int _wished;
    private int _written;
    private double _notBefore;
    private bool _isWriting;

    public bool IsReserved => _wished != _written;

    public void Reserve() => _wished++;

    /// <summary>The stored record; none when there is no file. One that can't be read is reported and set aside.</summary>
    public T? Read() => tables.LoadTable<T>(path, EncryptionType.AES, password, format);

    /// <summary>Writes a record that somebody asked to be stored, before the call returns.</summary>
    /// <param name="now">Reading of the game's clock in seconds.</param>
    /// <returns>Whether there was something to write, and it is stored.</returns>
    public bool Write(T record, double now)
    {
        if (!IsReserved || now < _notBefore) return false;
        _notBefore = now + RetryTime;
        var wish = _wished;
        if (!tables.SaveTable(record, path, EncryptionType.AES, password, format)) return false;
        _written = wish;
        _notBefore = 0;
        return true;
    }

    /// <summary>The same on another thread, for large records; to be called while <see cref="IsReserved"/>.</summary>
    /// <param name="copy">The record as it is now, which nobody will change.</param>
    public async Task WriteInBackground(Func<T> copy, double now)
    {
        if (_isWriting || now < _notBefore) return;
        _notBefore = now + RetryTime;
        var wish = _wished;
        _isWriting = true;
        try
        {
            if (!await tables.SaveTableAsync(copy(), path, EncryptionType.AES, password, format)) return;
            _written = wish;
            _notBefore = 0;
        }
        finally
        {
            _isWriting = false;
        }
    }
}
