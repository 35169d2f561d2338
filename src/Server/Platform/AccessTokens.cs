using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Honeymoor.Server.Platform;

/// <summary>Proofs of who somebody is, which hold for an hour. Only whoever has the key can make them.</summary>
internal sealed class AccessTokens(byte[] key, TimeProvider clock)
{
    public const int KeyLength = 32;

    public const int Seconds = 3600;

    private static readonly string Header = Base64Url.EncodeToString("""{"alg":"HS256","typ":"JWT"}"""u8);

    /// <param name="playerID">Whose the token is to be: a player's, or an account's.</param>
    public string Sign(string playerID)
    {
        var now = clock.GetUtcNow().ToUnixTimeSeconds();
        var claims = JsonSerializer.SerializeToUtf8Bytes(new Claims(playerID, now, now + Seconds));
        var content = $"{Header}.{Base64Url.EncodeToString(claims)}";
        return $"{content}.{SignatureOf(content)}";
    }

    /// <summary>Whether the token is one of ours, still holds, and was made for this player.</summary>
    public bool Proves(string token, string playerID) => FindOwner(token) == playerID;

    /// <summary>Whose the token is; null when it isn't one of ours, or holds no more.</summary>
    public string? FindOwner(string token)
    {
        if (token.LastIndexOf('.') is not (> 0 and var end) || token.IndexOf('.') is var start && start == end) return null;
        var (content, signature) = (token[..end], token[(end + 1)..]);
        if (!CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(SignatureOf(content)), Encoding.UTF8.GetBytes(signature))) return null;
        var claims = JsonSerializer.Deserialize<Claims>(Base64Url.DecodeFromChars(content.AsSpan(start + 1)))!;
        return claims.exp > clock.GetUtcNow().ToUnixTimeSeconds() ? claims.sub : null;
    }

    private string SignatureOf(string content) => Base64Url.EncodeToString(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(content)));

    /// <param name="sub">Whose it is.</param>
    /// <param name="iat">When it was made, in seconds of universal time.</param>
    /// <param name="exp">When it ends.</param>
    private sealed record Claims(string sub, long iat, long exp);
}
