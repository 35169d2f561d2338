using System.Security.Cryptography;
using System.Text;

namespace Korvath.Service.Core.Utility;

/// <summary>Random texts and digests. All chance comes from the cryptographic source, since some of them open accounts.</summary>
public static class GenerateRandomUtility
{
    private const int GuidBytes = 16;
    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";

    /// <param name="min">The least number.</param>
    /// <param name="max">Above the greatest.</param>
    public static int RandomNumber(int min, int max) => max > min ? RandomNumberGenerator.GetInt32(min, max) : min;

    public static string RandomString(int size, bool lowerCase)
    {
        var text = RandomNumberGenerator.GetString(Letters, size);
        return lowerCase ? text.ToLowerInvariant() : text;
    }

    public static string RandomPassword() =>
        RandomString(4, lowerCase: true) + RandomNumber(1000, 9999).ToString(Helpers.InvariantCulture) + RandomString(2, lowerCase: false);

    /// <summary>At most so many capital letters and digits.</summary>
    public static string GenerateRandomID(int length) =>
        Base64EncodeNoPadding(RandomNumberGenerator.GetBytes((length * 6 + 7) / 8)).ToUpperInvariant();

    public static string RandomDataBase64url(int length) => Base64urlencodeNoPadding(RandomNumberGenerator.GetBytes(length));

    /// <summary>32 hexadecimal digits that nobody else has.</summary>
    public static string GenerateGuid() => Convert.ToHexString(RandomNumberGenerator.GetBytes(GuidBytes));

    public static string GetMd5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    public static byte[] Sha256(string text) => SHA256.HashData(Encoding.ASCII.GetBytes(text));

    public static string GetStringFromSHA256(byte[] bytes) => Convert.ToHexStringLower(bytes);

    public static string Base64urlencodeNoPadding(byte[] bytes) => Convert.ToBase64String(bytes).TrimEnd('=').Replace('+', '-').Replace('/', '_');

    public static string Base64EncodeNoPadding(byte[] bytes) =>
        Convert.ToBase64String(bytes).TrimEnd('=').Replace("+", "", StringComparison.Ordinal).Replace("/", "", StringComparison.Ordinal);
}
