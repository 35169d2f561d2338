using System.Text;

namespace Korvath.Service;

/// <summary>What the program tells the SDK before it begins; it lies in <see cref="Runtime.Services"/>.</summary>
public sealed class ServiceSettings : IDisposable
{
    /// <summary>The API host of each zone.</summary>
    public required IReadOnlyDictionary<string, string> Hosts { get; init; }

    /// <summary>Carries all requests; it ends with the settings.</summary>
    public required HttpMessageHandler Handler { get; init; }

    /// <summary>Shows web pages within the game; none when there is no browser to do it. It ends with the settings.</summary>
    public IWebEngine? WebEngine { get; init; }

    /// <summary>Turns an address that only the game can reach into one for the system's browser.</summary>
    public Func<string, string>? ToOutside { get; init; }

    /// <summary>The web site of the store for phones, such as "https://play.example.com"; empty when links to it lead nowhere.</summary>
    public string StoreSite { get; init; } = "";

    /// <summary>
    /// The PlantUML server that draws diagrams of recorded calls, such as "http://localhost:8080/plantuml/". It gets to read them;
    /// empty keeps them on this machine.
    /// </summary>
    public string DiagramServer { get; init; } = "";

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

    public void Dispose()
    {
        WebEngine?.Dispose();
        Handler.Dispose();
    }
}
