namespace Honeymoor.Server.Platform;

/// <summary>Brings requests to the platform server in the same program, without a port that others could ask.</summary>
public sealed class PlatformHandler(PlatformServer server) : HttpMessageHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        server.Answer(request, cancellationToken);
}
