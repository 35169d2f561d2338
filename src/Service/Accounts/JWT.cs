using System.Buffers.Text;
using System.Text;

namespace Korvath.Service;

/// <summary>What an access token says of itself. Its signature is the server's to check.</summary>
public record struct JWT
{
    public HeaderStruct Header { get; set; }

    public PayloadStruct Payload { get; set; }

    public string? VerifySignature { get; set; }

    public string? AccessToken { get; set; }

    public static bool TryGetJWT(string? accessToken, out JWT jwt)
    {
        jwt = default;
        if (accessToken?.Split('.') is not [var header, var payload, var signature]
            || !Json.TryGetFromJson(ConvertFromBase64String(header), out HeaderStruct readHeader)
            || !Json.TryGetFromJson(ConvertFromBase64String(payload), out PayloadStruct readPayload)) return false;
        jwt = new JWT { Header = readHeader, Payload = readPayload, VerifySignature = signature, AccessToken = accessToken };
        return true;
    }

    /// <summary>The text of one part; none when it isn't one.</summary>
    public static string? ConvertFromBase64String(string? base64String)
    {
        try
        {
            return base64String is null ? null : Encoding.UTF8.GetString(Base64Url.DecodeFromChars(base64String));
        }
        catch (FormatException)
        {
            return null;
        }
    }

    public readonly string ToJsonString() => Json.ToJson(this);

    public record struct HeaderStruct
    {
        public string? Alg { get; set; }
    }

    public record struct PayloadStruct
    {
        public string? Sub { get; set; }

        /// <summary>When it was made, in seconds of universal time.</summary>
        public long Iat { get; set; }

        /// <summary>When it ends, in seconds of universal time.</summary>
        public long Exp { get; set; }
    }
}
