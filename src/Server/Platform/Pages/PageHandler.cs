namespace Honeymoor.Server.Platform;

/// <summary>
/// Brings requests of web pages to the platform server in the same program. They get pages and nothing else: any page of the
/// web could ask, in the player's name.
/// </summary>
public sealed class PageHandler(PlatformServer server) : HttpMessageHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        server.AnswerPage(request, cancellationToken);
}
