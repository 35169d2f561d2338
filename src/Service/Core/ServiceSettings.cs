using System.Text;

namespace Korvath.Service;

/// <summary>What the program tells the SDK before it begins; it lies in <see cref="Runtime.Services"/>.</summary>
public sealed class ServiceSettings : IDisposable
{
    /// <summary>The API host of each zone.</summary>
    public required IReadOnlyDictionary<string, string> Hosts { get; init; }

    /// <summary>Carries all requests; it ends with the settings.</summary>
    public required HttpMessageHandler Handler { get; init; }

    /// <summary>Allows what is meant for developers alone.</summary>
    public bool IsDeveloper { get; init; }

    /// <summary>A handler for servers that are reached over the network.</summary>
    public static HttpMessageHandler CreateNetworkHandler() => new SocketsHttpHandler
    {
        UseCookies = false,
        AllowAutoRedirect = false,
        RequestHeaderEncodingSelector = static (_, _) => Encoding.UTF8,
        // Addresses of servers change while a game runs for weeks.
        PooledConnectionLifetime = TimeSpan.FromMinutes(10),
    };

    public void Dispose() => Handler.Dispose();
}
