namespace Korvath.Service.Core.Network.Internal;

/// <summary>One request, before it is sent.</summary>
public abstract class HttpRequest(string url, IReadOnlyDictionary<string, string?>? headers)
{
    private readonly Dictionary<string, string?> _headers = headers is null ? [] : new(headers);

    public string Url => url;

    /// <summary>The copy that was made with the request; later changes of the original don't matter.</summary>
    public IReadOnlyDictionary<string, string?> Headers => _headers;

    /// <summary>Rounded to whole seconds; 0 waits for ever.</summary>
    public float TimeoutSeconds { get; init; }

    public bool UseLog { get; init; }

    public abstract string Method { get; }

    /// <exception cref="FormatException">The address or a header can't be sent.</exception>
    public virtual HttpRequestMessage CreateRequest()
    {
        if (!UrlUtility.IsSafeServerUrl(Url)) throw new FormatException("The address is none of a server, or its way isn't safe.");
        var message = new HttpRequestMessage(new HttpMethod(Method), Url) { Content = CreateContent() };
        foreach (var (name, value) in _headers)
        {
            if (value?.Any(char.IsControl) ?? false) throw new FormatException($"The header {name} can't be sent.");
            // What describes a body belongs to it, and falls away without one.
            if (!message.Headers.TryAddWithoutValidation(name, value ?? "")) message.Content?.Headers.TryAddWithoutValidation(name, value ?? "");
        }
        return message;
    }

    protected virtual HttpContent? CreateContent() => null;
}

public sealed class HttpRequestGet(string url, IReadOnlyDictionary<string, string?>? headers) : HttpRequest(url, headers)
{
    public override string Method => "GET";
}
