using System.Net;

namespace Honeymoor.Service.Tests;

/// <summary>The system's browser: opens a page, and leads back from it when the test says so.</summary>
internal sealed class BrowserDouble
{
    public BrowserDouble(TestService game) => game.Host.Runtime.Services.Add(new Device(game.Folder, address =>
    {
        Address = address.AbsoluteUri;
        return !IsBroken;
    }));

    /// <summary>Opens nothing.</summary>
    public bool IsBroken { get; init; }

    /// <summary>What was opened last.</summary>
    public string Address { get; private set; } = "";

    /// <summary>Where the page was told to send the player.</summary>
    public string WayBack => HttpUtility.ParseQueryString(new Uri(Address).Query)["resultUrl"]!;

    /// <returns>None when nobody listens there.</returns>
    public HttpStatusCode? Return(string url)
    {
        using var client = new HttpClient();
        try
        {
            return Task.Run(() => client.GetAsync(url)).GetAwaiter().GetResult().StatusCode;
        }
        catch (HttpRequestException)
        {
            return null;
        }
    }
}
