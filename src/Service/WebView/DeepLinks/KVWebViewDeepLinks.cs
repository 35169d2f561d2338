using System.Text.RegularExpressions;

namespace Korvath.Service.Internal;

/// <summary>What pages ask of the SDK itself.</summary>
public abstract class KVWebViewDeepLink(string action) : WebViewDeepLink(action)
{
    public const string HOST_NAME = "kvwebview";
}

/// <summary>Opens a page in the system's browser.</summary>
public sealed class KVWebViewShowDeepLink(string url) : KVWebViewDeepLink(ACTION_NAME)
{
    public const string ACTION_NAME = "show";

    public override void Execute()
    {
        Note(nameof(KVWebViewShowDeepLink), "url", url);
        GameEngine.OpenUrl(url);
    }
}

/// <summary>Closes the uppermost page as its own button would, so that what the player has ticked counts.</summary>
/// <param name="outside">The page that asks, when it stands in the system's browser; then those in the game stay.</param>
public sealed class KVWebViewCloseDeepLink(IWebViewDialog? outside) : KVWebViewDeepLink(ACTION_NAME)
{
    public const string ACTION_NAME = "close";

    public override void Execute()
    {
        (outside ?? FindUppermost())?.AskClose(WebViewCloseType.DeepLink, null);
    }

    private static IWebViewDialog? FindUppermost() =>
        ServiceFactory.GetService().GetWebView() is IWebViewExtension web && web.GetDialogControllerManager().TryGet(out var last) ? last.Dialog : null;
}

/// <summary>Starts another of the publisher's games.</summary>
public sealed class KVWebViewRunDeepLink(IWebViewDialog webViewDialog, string gameCode) : KVWebViewDeepLink(ACTION_NAME)
{
    public const string ACTION_NAME = "run";

    public override void Execute()
    {
        Note(nameof(KVWebViewRunDeepLink), "gameCode", gameCode);
        GameEngine.OpenGame(gameCode);
        webViewDialog.AskClose(WebViewCloseType.RunGame, null);
    }
}

/// <summary>Tells the game that the player has earned something.</summary>
/// <param name="callback">A function of the page, called first.</param>
public sealed class KVWebViewRewardDeepLink(IWebViewExecuteJavaScript? executeJavaScript, IWebViewExecuteOnReward onReward, string? callback)
    : KVWebViewDeepLink(ACTION_NAME)
{
    public const string ACTION_NAME = "reward";

    public override void Execute()
    {
        Note(nameof(KVWebViewRewardDeepLink), "callback", callback);
        if (PageFunction.TryParse(callback, out var function)) executeJavaScript?.ExecuteJavaScript($"{function}();");
        onReward.OnReward("");
    }
}

public sealed class KVWebViewCopyTextDeepLink(string text) : KVWebViewDeepLink(ACTION_NAME)
{
    public const string ACTION_NAME = "copy";

    public override void Execute()
    {
        Note(nameof(KVWebViewCopyTextDeepLink), "text", text);
        if (ServiceHost.Current.Runtime.Services.Find<IClipboard>() is { } clipboard) clipboard.Text = text;
    }
}

/// <summary>Gives a function of the page what is on the clipboard.</summary>
public sealed class KVWebViewPasteTextDeepLink(IWebViewExecuteJavaScript executeJavaScript, string function) : KVWebViewDeepLink(ACTION_NAME)
{
    public const string ACTION_NAME = "paste";

    public override void Execute()
    {
        Note(nameof(KVWebViewPasteTextDeepLink), "callback", function);
        var text = ServiceHost.Current.Runtime.Services.Find<IClipboard>()?.Text ?? "";
        executeJavaScript.ExecuteJavaScript($"{function}('{PageFunction.Escape(text)}');");
    }
}

public sealed class KVWebViewSendLogDeepLink(int logId, int logDetailId, Dictionary<string, object?> logData) : KVWebViewDeepLink(ACTION_NAME)
{
    public const string ACTION_NAME = "sendlog";

    public override void Execute()
    {
        Note(nameof(KVWebViewSendLogDeepLink), "logId", logId);
        Note(nameof(KVWebViewSendLogDeepLink), "logDetailId", logDetailId);
        ServiceFactory.GetService().GetLog().SendPlatformLog(logId, logDetailId, logData);
    }
}

public sealed class KVWebViewInprogressDeepLink() : KVWebViewDeepLink(ACTION_NAME)
{
    public const string ACTION_NAME = "inprogress";

    public override void Execute() { }
}

public sealed class KVWebViewAlertDeepLink(string message) : KVWebViewDeepLink(ACTION_NAME)
{
    public const string ACTION_NAME = "alert";

    public override void Execute()
    {
        Note(nameof(KVWebViewAlertDeepLink), "message", message);
        var localization = ServiceFactory.GetService().GetLocalization();
        ServiceFactory.GetService().GetCommonUi().CreatePopupBuilder()
            .SetUseRtl(localization.GetLocalizationLanguage().Rtl).SetMessage(message)
            .SetButton(PopupButtonClickType.Positive, localization.GetLocalizedString("c_btn_confirm"), null).Show();
    }
}

/// <summary>How a parent's consent stands, as the page about it tells.</summary>
public sealed class CoppaDeepLink(int status) : KVWebViewDeepLink(ACTION_NAME), IWebViewDeepLinkExtension
{
    public const string ACTION_NAME = "coppa";

    public override void Execute() => Note(nameof(CoppaDeepLink), "status", status);

    public void Execute(ResultDelegate<IResult, string>? listener) =>
        listener?.Invoke(ResultFactory.CreateResult(0), status.ToString(Helpers.InvariantCulture));
}

/// <summary>What a page about the player's account hands back. The one who has opened it reads the latest of its kind.</summary>
public abstract class KVWebViewDataDeepLink(string action) : KVWebViewDeepLink(action)
{
    public override void Execute() { }

    private protected static Dictionary<string, string?>? Read<T>() => SingletonLazy<Data>.Instance.Latest.GetValueOrDefault(typeof(T));

    private protected static void Write<T>(Dictionary<string, string?> data) => SingletonLazy<Data>.Instance.Latest[typeof(T)] = data;

    private sealed class Data
    {
        public Dictionary<Type, Dictionary<string, string?>> Latest { get; } = [];
    }
}

public sealed class KVWebViewAuthenticateDeepLink : KVWebViewDataDeepLink
{
    public const string ACTION_NAME = "authenticate";

    public KVWebViewAuthenticateDeepLink(Dictionary<string, string?> data) : base(ACTION_NAME) => Write<KVWebViewAuthenticateDeepLink>(data);

    public static void GetAuthenticateData(out Dictionary<string, string?>? data) => data = Read<KVWebViewAuthenticateDeepLink>();
}

public sealed class KVWebViewDeviceRegistraionDeepLink : KVWebViewDataDeepLink
{
    public const string ACTION_NAME = "device-registration";

    public KVWebViewDeviceRegistraionDeepLink(Dictionary<string, string?> data) : base(ACTION_NAME) => Write<KVWebViewDeviceRegistraionDeepLink>(data);

    public static void GetRegistrationData(out Dictionary<string, string?>? data) => data = Read<KVWebViewDeviceRegistraionDeepLink>();
}

public sealed class KVWebViewRestrictionDeepLink : KVWebViewDataDeepLink
{
    public const string ACTION_NAME = "restriction";

    public KVWebViewRestrictionDeepLink(Dictionary<string, string?> data) : base(ACTION_NAME) => Write<KVWebViewRestrictionDeepLink>(data);

    public static void GetRestrictionData(out Dictionary<string, string?>? data) => data = Read<KVWebViewRestrictionDeepLink>();
}

/// <summary>The name of a function in a page, such as "shop.onPaste". Nothing else of what a link says runs there.</summary>
internal static partial class PageFunction
{
    public static bool TryParse(string? callback, out string function)
    {
        function = callback is not null && Name.Match(callback) is { Success: true } match ? match.Groups[1].Value : "";
        return function.Length > 0;
    }

    /// <summary>For a literal between single quotes.</summary>
    public static string Escape(string text) => System.Text.Encodings.Web.JavaScriptEncoder.Default.Encode(text);

    [GeneratedRegex(@"^([A-Za-z_$][\w$]*(?:\.[A-Za-z_$][\w$]*)*)(?:\(\))?\z", RegexOptions.ECMAScript)]
    private static partial Regex Name { get; }
}
