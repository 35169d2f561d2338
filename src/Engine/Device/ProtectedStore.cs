using System.Security.Cryptography;
using System.Text.Json;

namespace Honeymoor.Engine;

/// <summary>
/// Keeps credentials, encrypted with a random key that is made once for each machine and lies in a file of its own; both
/// files can be read by their owner alone. This guards against other users, and against a store that is copied or sent
/// without its key. It does not guard against programs that run in the owner's name: they can read both files.
/// </summary>
public sealed class ProtectedStore
{
    private const int KeySize = 32;
    private const int NonceSize = 12;
    private const int TagSize = 16;

    private readonly string _storePath;
    private readonly string _keyPath;
    private readonly Log? _log;
    private readonly Dictionary<string, string> _secrets = new(StringComparer.Ordinal);

    public ProtectedStore(string folder, Log? log = null)
    {
        _storePath = Path.Combine(folder, "credentials");
        _keyPath = Path.Combine(folder, "machine.key");
        _log = log;
        if (!File.Exists(_storePath)) return;
        // Without a key the credentials are set aside as well.
        if (Directory.Exists(_keyPath)) SafeFile.SetAside(_keyPath);
        try
        {
            foreach (var (name, secret) in Decrypt(File.ReadAllBytes(_storePath))) _secrets[name] = secret;
        }
        catch (Exception error) when (error is CryptographicException or JsonException or FileNotFoundException)
        {
            var aside = SafeFile.SetAside(_storePath);
            log?.Warning($"The stored credentials can't be read; the old file is kept as {aside}: {error.Message}");
        }
    }

    public string? Get(string name) => _secrets.GetValueOrDefault(name);

    public void Set(string name, string secret)
    {
        if (_secrets.TryGetValue(name, out var old) && old == secret) return;
        _secrets[name] = secret;
        Save();
    }

    public void Remove(string name)
    {
        if (_secrets.Remove(name)) Save();
    }

    private void Save()
    {
        try
        {
            SafeFile.Write(_storePath, Encrypt(), ownerOnly: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            _log?.Error("The credentials can't be stored", error);
        }
    }

    // Layout: nonce, tag, cipher text.
    private byte[] Encrypt()
    {
        var plain = JsonSerializer.SerializeToUtf8Bytes(_secrets);
        var file = new byte[NonceSize + TagSize + plain.Length];
        RandomNumberGenerator.Fill(file.AsSpan(0, NonceSize));
        using var aes = new AesGcm(ReadOrMakeKey(), TagSize);
        aes.Encrypt(file.AsSpan(0, NonceSize), plain, file.AsSpan(NonceSize + TagSize), file.AsSpan(NonceSize, TagSize));
        return file;
    }

    private Dictionary<string, string> Decrypt(byte[] file)
    {
        if (file.Length < NonceSize + TagSize) throw new CryptographicException("The file is too short.");
        var plain = new byte[file.Length - NonceSize - TagSize];
        using var aes = new AesGcm(File.ReadAllBytes(_keyPath), TagSize);
        aes.Decrypt(file.AsSpan(0, NonceSize), file.AsSpan(NonceSize + TagSize), file.AsSpan(NonceSize, TagSize), plain);
        return JsonSerializer.Deserialize<Dictionary<string, string>>(plain) ?? [];
    }

    private byte[] ReadOrMakeKey()
    {
        if (File.Exists(_keyPath) && File.ReadAllBytes(_keyPath) is { Length: KeySize } known) return known;
        var key = RandomNumberGenerator.GetBytes(KeySize);
        SafeFile.Write(_keyPath, key, ownerOnly: true);
        return key;
    }
}
