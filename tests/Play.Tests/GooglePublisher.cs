/*
 * Passes requests on to the network and answers only those that carry the Google proof. Such a
 * sign-in gets error 1203 until a sign-up has been seen, and from then on a token signed by the
 * test server.
 */
using Korvath.Service;

namespace Honeymoor.Play.Tests;

/// <summary>The network, but for what only a publisher could answer who has an agreement with Google.</summary>
internal sealed class GooglePublisher(Site site) : DelegatingHandler(ServiceSettings.CreateNetworkHandler())
{
    public const string Proof = "google-proof";
    public const string Player = "google-player";

    /// <summary>
    /// Once set it stays set for the life of this handler, so later sign-ins succeed.
    /// </summary>
    private bool _isSignedUp;

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var body = request.Content is null ? "" : await request.Content.ReadAsStringAsync(cancellationToken);
        // Compares plain text, so the body must be written without a space after the colon.
        // Reading it buffers the content, which can therefore still be sent on.
        if (!body.Contains($"\"googleIdToken\":\"{Proof}\"", StringComparison.Ordinal)) return await base.SendAsync(request, cancellationToken);
        _isSignedUp |= request.RequestUri!.AbsolutePath.EndsWith("sign-up", StringComparison.Ordinal);
        var answer = _isSignedUp
            ? $$"""
                {"errorCode":0,"resultData":{"accessToken":"{{await site.Server.Server.SignToken(Player)}}",
                "playerInfo":{"player":{"playerId":"{{Player}}"},"idpInfo":[{"idp":"googleIdKey","key":"g"}]} } }
                """
            : """{"errorCode":1203}""";
        // Refusals go out with status 200 too; only errorCode in the body tells them apart.
        return new HttpResponseMessage { Content = new StringContent(answer) };
    }
}
