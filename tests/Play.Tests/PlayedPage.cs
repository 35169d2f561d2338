using Korvath.Service;

namespace Honeymoor.Play.Tests;

/// <summary>A page of a real server, without a browser: fetches it and sends its forms as one would.</summary>
internal sealed class PlayedPage(MemoryWebPage page)
{
    /// <summary>The tokens that the game was told.</summary>
    public List<string> Tokens { get; } = [];

    public string Load() => Ask(static (client, url) => client.GetAsync(url));

    /// <summary>Fills in a form and presses its button. A link to which that leads is followed, into the game.</summary>
    /// <returns>The page that came back; empty when it was a link.</returns>
    public string Submit(string action, params (string Name, string Value)[] fields) => Ask((client, url) =>
        client.PostAsync(url, new FormUrlEncodedContent([.. fields.Select(static field => KeyValuePair.Create(field.Name, field.Value)), new("action", action)])));

    private string Ask(Func<HttpClient, string, Task<HttpResponseMessage>> ask)
    {
        var (link, text) = Play.Do(async () =>
        {
            using var client = new HttpClient(new HttpClientHandler { AllowAutoRedirect = false, UseCookies = false });
            using var answer = await ask(client, page.Url);
            return (answer.Headers.Location?.OriginalString, await answer.Content.ReadAsStringAsync());
        });
        if (link is not null)
        {
            var told = System.Web.HttpUtility.ParseQueryString(new Uri(link).Query);
            Tokens.AddRange([told["accessToken"]!, told["refreshToken"]!]);
            page.Follow(link);
        }
        return text;
    }
}
