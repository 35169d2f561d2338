using System.Globalization;

namespace Korvath.Service.Internal;

/// <summary>A page about the player's own account, which is told who they are. It speaks while it is open, and closes itself when it is done.</summary>
internal abstract class PlayerPageContents(IService service, string typeName) : WebViewContents(service, "Auth", typeName)
{
    /// <summary>Under which the page tells what was done.</summary>
    public const string ExecutionType = "ExecutionType";

    public override WebViewDialogController CreateWebViewDialogControllerInternal(IWebViewDialog dialog, WebViewRequest request) =>
        new Controller(this, dialog, request);

    protected override WebViewConfiguration GetContentsConfigurationInternal() => WebViewConfiguration.Create(useTitleBarClose: false, name: Name);

    /// <summary>Nobody else frames these pages.</summary>
    protected override WebViewConfiguration ApplyConfiguration() => GetContentsConfigurationInternal();

    protected override WebViewConfiguration OverrideVexa2ConfigurationInternal(WebViewConfiguration configuration) => configuration;

    protected override void CheckPossibleToOpen(ResultDelegate<IResult, WebViewRequest[]?> listener)
    {
        var trace = CheckTrace;
        if (!Service.GetWebView().IsWebViewSupported()) Refuse(listener, trace, "IsWebViewSupported", ErrorType.UNKNOWN, "install webview plugin");
        else if (!Service.GetPlayer().IsSignedIn()) Refuse(listener, trace, "IsSignedIn", NotSignedIn, "accessToken is null or empty");
        else if (FindPage(out var url) is { } obstacle) Refuse(listener, trace, "IsPageKnown", obstacle);
        else if (UrlUtility.IsSafeServerUrl(url)) Accept(listener, trace, new WebViewRequest(url, cookies: GetCookies()));
        else Refuse(listener, trace, "IsUrlValid", ErrorType.UNKNOWN, "url is invalid");
    }

    protected abstract int NotSignedIn { get; }

    /// <summary>Gives the page's whole address, or the reason why there is none.</summary>
    protected abstract IResult? FindPage(out string url);

    /// <summary>What the page said, when the link is meant for this one.</summary>
    protected abstract Dictionary<string, string?>? Read(IWebViewDeepLink deepLink);

    /// <summary>Whether the page has nothing left to do.</summary>
    protected abstract bool IsDone(Dictionary<string, string?> said);

    protected IResult? FindPage(string constant, int notKnown, string[] names, out string url)
    {
        var isKnown = Service.GetVexa2().TryGetUrlConstants(constant, out var site);
        url = isKnown ? UrlUtility.CombineQuery(site!, names.ToDictionary(static name => name, FindValue)) : "";
        return isKnown ? null : ResultFactory.CreateResult(notKnown, $"{constant} is null or empty");
    }

    private string? FindValue(string name)
    {
        var (player, device) = (Service.GetPlayer(), Service.GetDeviceInfo());
        return name switch
        {
            "playerId" => player.GetPlayerId(),
            "accessToken" => player.GetAccessToken(),
            "deviceKey" => device.GetDeviceKey(),
            "countryCode" => player.GetCountryCode(),
            "language" => Service.GetLocalization().GetLanguageCode(),
            "gameCode" => Service.GetConfiguration().GetGameCode(),
            "deviceName" => device.GetDeviceModel(),
            "osType" => ((int)device.GetOsCode()).ToString(CultureInfo.InvariantCulture),
            "kvDeviceKey" => device.GetKvDeviceKey()?.Replace("-", "", StringComparison.Ordinal),
            "deviceIp" => player.GetClientIp(),
            "buildCode" => Service.GetConfiguration().GetBuildCode().ToString(),
            "joinedCountryCode" => player.GetJoinedCountryCode(),
            _ => throw new ArgumentOutOfRangeException(nameof(name), name, "No page is told that."),
        };
    }

    private sealed class Controller(PlayerPageContents contents, IWebViewDialog dialog, WebViewRequest request) : WebViewDialogController(contents, dialog, request)
    {
        protected override void OnDeepLink(IWebViewDeepLink deepLink)
        {
            base.OnDeepLink(deepLink);
            if (contents.Read(deepLink) is not { } said) return;
            OnReward(JsonComplex.ToJson(said));
            if (contents.IsDone(said) && contents.Service.GetWebView() is IWebViewExtension web && web.GetDialogControllerManager().TryGet(out var last)) last.Dialog.Close();
        }
    }
}

/// <summary>The devices on which the player may play.</summary>
internal sealed class DeviceRegistrationWebViewContents(IService service)
    : PlayerPageContents(service, "Korvath.Service.Auth.Internal.DeviceRegistrationWebViewContents")
{
    private static readonly string[] Names =
    [
        "playerId", "accessToken", "deviceKey", "countryCode", "language", "gameCode", "deviceName", "osType", "kvDeviceKey", "deviceIp", "buildCode",
        "joinedCountryCode",
    ];

    protected override int NotSignedIn => 30067809;

    /// <summary>Whether the player has taken the device away on which they play.</summary>
    public static bool IsThisDeviceDeleted(Dictionary<string, string?>? said) =>
        said?.GetValueOrDefault(ExecutionType) == "delete" && bool.TryParse(said.GetValueOrDefault("IsConnected"), out var isConnected) && isConnected;

    protected override IResult? FindPage(out string url) => FindPage("deviceWebViewUrl", 30047810, Names, out url);

    protected override Dictionary<string, string?>? Read(IWebViewDeepLink deepLink)
    {
        KVWebViewDeviceRegistraionDeepLink.GetRegistrationData(out var said);
        return deepLink is KVWebViewDeviceRegistraionDeepLink ? said : null;
    }

    protected override bool IsDone(Dictionary<string, string?> said) =>
        said.GetValueOrDefault(ExecutionType) is "register" or "deregister" or "error" || IsThisDeviceDeleted(said);
}

/// <summary>The way out of a restriction.</summary>
internal sealed class UnrestrictionWebViewContents(IService service, string restrictionType)
    : PlayerPageContents(service, "Korvath.Service.Auth.Internal.UnrestrictionWebViewContents")
{
    /// <summary>The only kind with a page.</summary>
    private const string Workplace = "WORKPLACE";

    private static readonly string[] Names =
    [
        "playerId", "accessToken", "countryCode", "language", "gameCode", "osType", "kvDeviceKey", "deviceIp", "deviceName", "buildCode", "joinedCountryCode",
    ];

    protected override int NotSignedIn => 30067910;

    protected override IResult? FindPage(out string url)
    {
        url = "";
        return restrictionType == Workplace ? FindPage("unrestrictionWebViewUrl", 30047911, Names, out url) : null;
    }

    protected override Dictionary<string, string?>? Read(IWebViewDeepLink deepLink)
    {
        KVWebViewRestrictionDeepLink.GetRestrictionData(out var said);
        return deepLink is KVWebViewRestrictionDeepLink ? said : null;
    }

    protected override bool IsDone(Dictionary<string, string?> said) => said.GetValueOrDefault(ExecutionType) == "error";
}
