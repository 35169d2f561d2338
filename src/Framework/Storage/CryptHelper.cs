using System.Security.Cryptography;
using System.Text;

namespace Honeymoor.Framework;

/// <summary>Texts as Base64 of AES in CBC mode, with a key and a vector that the caller brings along as Base64.</summary>
public static class CryptHelper
{
    public static string Encrypt(string text, string key, string vector)
    {
        using var aes = CreateAes(key);
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(text), Convert.FromBase64String(vector)));
    }

    /// <summary>Throws when the text isn't Base64 or doesn't fit the key.</summary>
    public static string Decrypt(string cipher, string key, string vector)
    {
        using var aes = CreateAes(key);
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(cipher), Convert.FromBase64String(vector)));
    }

    private static Aes CreateAes(string key)
    {
        var aes = Aes.Create();
        aes.Key = Convert.FromBase64String(key);
        return aes;
    }
}
