using System.IO.Compression;
using System.Text;

namespace Korvath.Service.Core.Network.Internal;

public abstract class HttpRequestPost(string url, IReadOnlyDictionary<string, string?>? headers, string contentType) : HttpRequest(url, headers)
{
    public override string Method => "POST";

    public string ContentType => contentType;

    public override HttpRequestMessage CreateRequest()
    {
        var message = base.CreateRequest();
        message.Content!.Headers.Remove("Content-Type");
        message.Content.Headers.TryAddWithoutValidation("Content-Type", contentType);
        return message;
    }
}

/// <summary>A request whose body is a text.</summary>
public abstract class HttpRequestPostBodyString(string url, IReadOnlyDictionary<string, string?>? headers, string contentType, string? body)
    : HttpRequestPost(url, headers, contentType)
{
    public string? Body => body;

    /// <summary>The bytes to send; none without a body.</summary>
    public abstract byte[]? GetBodyRaw();

    protected override HttpContent CreateContent() => new ByteArrayContent(GetBodyRaw() ?? []);
}

public sealed class HttpRequestPostBodyJson(string url, IReadOnlyDictionary<string, string?>? headers, string? body)
    : HttpRequestPostBodyString(url, headers, "application/json", body)
{
    public override byte[]? GetBodyRaw() => Body is null ? null : Encoding.UTF8.GetBytes(Body);
}

public sealed class HttpRequestPostBodyParameters(
    string url, IReadOnlyDictionary<string, string?>? headers, IReadOnlyDictionary<string, string?> parameters)
    : HttpRequestPostBodyString(url, headers, "application/x-www-form-urlencoded", HttpUtility.ToQueryString(parameters))
{
    public override byte[]? GetBodyRaw() => Body is null ? null : Encoding.UTF8.GetBytes(Body);
}

public sealed class HttpRequestPostBodyZip(string url, IReadOnlyDictionary<string, string?>? headers, string? body)
    : HttpRequestPostBodyString(url, headers, "application/octet-stream", body)
{
    public override byte[]? GetBodyRaw()
    {
        if (Body is null) return null;
        var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal)) gzip.Write(Encoding.UTF8.GetBytes(Body));
        return packed.ToArray();
    }
}
