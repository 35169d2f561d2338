namespace Honeymoor.Server.Platform;

/// <summary>Brings requests to the platform server in the same program, without a port that others could ask.</summary>
public sealed class PlatformHandler(Func<PlatformServer> findServer) : HttpMessageHandler
{
    public PlatformHandler(PlatformServer server) : this(() => server) { }

    /// <summary>Marks requests of the machine on which the server itself runs: whoever plays there needs no other key.</summary>
    internal static readonly HttpRequestOptionsKey<bool> IsOwnMachine = new(nameof(IsOwnMachine));

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        request.Options.Set(IsOwnMachine, true);
        return findServer().Answer(request, cancellationToken);
    }
}
