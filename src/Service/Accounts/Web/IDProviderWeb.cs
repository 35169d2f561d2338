using System.Collections.Specialized;
using System.Globalization;

namespace Korvath.Service.Internal;

/// <summary>How one provider numbers what can go wrong on its page.</summary>
internal readonly record struct WebSignInCodes(int NoAddress, int NoGameCode, int Refused, int NotSupported);

/// <summary>The page of the platform's server on which a provider signs players in: where it is, and what it hands back.</summary>
internal abstract class IDProviderWeb<TResponse>(IService service, WebSignInCodes codes) where TResponse : struct
{
    private const string Success = "200";

    public IService Service => service;

    public IResult NotSupported => ResultFactory.CreateResult(codes.NotSupported, "platform is not supported");

    /// <summary>The first reason why the page can't open; none when it can, at the address.</summary>
    public IResult? FindObstacle(out string url)
    {
        url = "";
        if (!service.IsInitialized()) return ResultFactory.CreateResult(30049905, "Service is Not initialized.");
        if (!service.GetVexa2().TryGetConstants("apisUrl", out string? apiUrl)) return ResultFactory.CreateResult(codes.NoAddress, "apiUrl is null or empty");
        if (service.GetConfiguration().GetGameCode() is not { Length: > 0 } gameCode)
            return ResultFactory.CreateResult(codes.NoGameCode, "gameCode is null or empty");
        url = GetUrl(apiUrl!, gameCode, service.GetConfiguration().GetBuildCode().ToString());
        return null;
    }

    /// <summary>Takes over what the page said, and keeps the proof if there is one.</summary>
    /// <param name="refused">Names an outcome other than success; the provider's own number for none.</param>
    public IResult Accept(NameValueCollection said, out TResponse response, (int Code, string Message)? refused = null)
    {
        response = default;
        var (code, message) = said["resultCode"] != Success ? refused ?? (codes.Refused, "Response error") : Read(said, out response);
        if (code == 0) return ResultFactory.CreateResult(0, "Success");
        // The page has nothing to say of what the game itself lacks.
        if (Result.GetErrorType(code) == ErrorType.CLIENT_ERROR) return ResultFactory.CreateResult(code, message);
        var detail = int.TryParse(said["resultCode"], NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
        return ResultFactory.CreateResult(code, message, detail, said["resultMessage"]);
    }

    /// <summary>Gives the channel manager the proof.</summary>
    protected void Keep(ICredential credential, params ReadOnlySpan<string?> secrets)
    {
        foreach (var secret in secrets) ServiceHost.Current.Secrets.Know(secret);
        service.GetChannelManager().SetCredential(credential);
    }

    protected abstract string GetUrl(string apiUrl, string gameCode, string buildCode);

    /// <summary>Keeps the proof; tells what is missing when there is none.</summary>
    protected abstract (int Code, string Message) Read(NameValueCollection said, out TResponse response);
}
