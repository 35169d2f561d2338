/*
 * Creates either an in-game dialog or one that stands for the system's browser. Each of the two
 * creation methods first looks for a replacement set through its Override method and, if there is
 * one, leaves both the result and the out value to it. The replacements live in one shared Methods
 * instance, so they hold for every later call.
 */
namespace Korvath.Service.Internal;

public delegate bool CreateDialogMethod(WebViewRequest urlInfo, WebViewConfiguration configuration, out IWebViewDialog? webViewDialog);

public delegate bool CreateExternalBrowserMethod(WebViewRequest urlInfo, out IWebViewDialog? webViewDialog);

/// <summary>Makes the dialogs that show pages. The game may bring its own.</summary>
public static class WebViewDialogFactory
{
    public const string RESOURCE_PATH = "WebView/UI/WebViewDialog";

    public static void OverrideCreateDialogMethod(CreateDialogMethod method) => Own.Dialog = method;

    public static void OverrideCreateExternalBrowserMethod(CreateExternalBrowserMethod method) => Own.Browser = method;

    public static bool IsCreateDialogMethodOverridden() => Own.Dialog is not null;

    public static bool IsCreateExternalBrowserMethodOverridden() => Own.Browser is not null;

    /// <summary>Makes a sleeping dialog; false when its template is missing.</summary>
    public static bool CreateDialog(WebViewRequest urlInfo, WebViewConfiguration configuration, out IWebViewDialog? webViewDialog)
    {
        if (Own.Dialog is { } own) return own(urlInfo, configuration, out webViewDialog);
        using var call = TracedCall.Begin("WebViewDialogFactory", "Create(configuration, out webViewDialog)");
        var dialog = UiTemplates.Create<WebViewDialog>(RESOURCE_PATH);
        // Assigned before the check, so the out value is set on the failing path too, where it is
        // null.
        webViewDialog = dialog;
        if (call.Fails(dialog is not null, "dialogObject is null")) return false;
        // An invalid configuration is replaced by a created one. The request itself isn't used
        // here: the page is loaded later, through the dialog's LoadUrl.
        dialog?.SetConfiguration(configuration.IsValid ? configuration : WebViewConfiguration.Create());
        call.Answer("return webViewDialog");
        return dialog is not null;
    }

    public static bool CreateExternalBrowser(WebViewRequest urlInfo, out IWebViewDialog? webViewDialog)
    {
        if (Own.Browser is { } own) return own(urlInfo, out webViewDialog);
        webViewDialog = new WebViewExternalBrowser(urlInfo);
        return true;
    }

    private static Methods Own => SingletonLazy<Methods>.Instance;

    private sealed class Methods
    {
        public CreateDialogMethod? Dialog { get; set; }

        public CreateExternalBrowserMethod? Browser { get; set; }
    }
}
