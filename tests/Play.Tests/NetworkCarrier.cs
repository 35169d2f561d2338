/*
 * Sends each request to a listener opened for the given server, whatever host the request named,
 * so that client and server talk over real connections.
 */
using Honeymoor.Server.Platform;
using Korvath.Service;

namespace Honeymoor.Play.Tests;

/// <summary>Brings what a game asks of the publisher's platform there over real connections.</summary>
internal sealed class NetworkCarrier(PlatformServer server) : DelegatingHandler(ServiceSettings.CreateNetworkHandler())
{
    private readonly PlatformListener _listener = new(server);

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        // Only path and query are kept, so the request needs an absolute address.
        request.RequestUri = new Uri(new Uri(_listener.Address), request.RequestUri!.PathAndQuery);
        return base.SendAsync(request, cancellationToken);
    }

    protected override void Dispose(bool disposing)
    {
        // The sending side closes before the listener it talks to.
        base.Dispose(disposing);
        _listener.Dispose();
    }
}
