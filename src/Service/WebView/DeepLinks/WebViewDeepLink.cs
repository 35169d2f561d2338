namespace Korvath.Service
{
    /// <summary>What a link of a page asks for.</summary>
    public interface IWebViewDeepLink
    {
        void Execute();
    }

    public interface IWebViewDeepLinkExtension
    {
        void Execute(ResultDelegate<IResult, string>? listener);
    }

    /// <summary>A link that the SDK has no meaning for.</summary>
    public interface ICustomDeepLink
    {
        Uri Uri { get; }
        string Host { get; }
        string? Action { get; }
        System.Collections.Specialized.NameValueCollection Query { get; }
    }
}

namespace Korvath.Service.Internal
{
    /// <param name="action">The path of the link without its slashes.</param>
    public abstract class WebViewDeepLink(string? action) : IWebViewDeepLink
    {
        public string? Action => action;

        public abstract void Execute();

        private protected static void Note(string typeName, string tag, object? value) => DebugLog.Log(typeName, "Execute()", tag, value);
    }

    /// <summary>A link that lacks something, or that this page may not follow. Nothing happens.</summary>
    public sealed class InvalidDeepLink : IWebViewDeepLink
    {
        public void Execute() { }
    }

    /// <summary>Opens another page in place of the one that carries the link.</summary>
    public class WebViewContentsDeepLink : WebViewDeepLink
    {
        public WebViewContentsDeepLink(string action, IWebViewContents contents) : base(action)
        {
            Contents = contents;
            (contents as IWebViewContentsFromDeepLink)?.SetFromDeepLink(true);
        }

        public IWebViewContents Contents { get; }

        public override void Execute()
        {
            if ("show".Equals(Action, StringComparison.OrdinalIgnoreCase)) Contents.Show(null);
        }
    }

    /// <summary>Hands a link of the phone's own kind to the system.</summary>
    public sealed class AndroidIntentDeepLink(IAndroid android, string url) : WebViewDeepLink("")
    {
        public const string SCHEME = "intent";

        /// <summary>The text has the form of an intent, not of a plain address.</summary>
        private const int IntentScheme = 1;

        public override void Execute()
        {
            using var activity = android.CurrentActivity;
            using var intents = android.FindClass("android.content.Intent");
            using var intent = intents?.Call<IAndroidObject>("parseUri", url, IntentScheme);
            if (intent is not null) activity?.Call("startActivity", intent);
        }
    }

    /// <summary>Opens the store, or its web site where there is no store.</summary>
    public sealed class GooglePlayDeepLink(Uri uri) : WebViewDeepLink(null)
    {
        public override void Execute()
        {
            var site = ServiceHost.Current.Settings.StoreSite;
            if (ServiceFactory.GetService().GetDeviceInfo().IsMobile()) GameEngine.OpenUrl(uri.OriginalString);
            else if (site.Length > 0) GameEngine.OpenUrl($"{UrlUtility.Combine(site, "store", "apps")}/{uri.Host}{uri.Query}");
        }
    }

    /// <inheritdoc cref="GooglePlayDeepLink"/>
    public sealed class AppStoreDeepLink(Uri uri) : WebViewDeepLink(null)
    {
        public override void Execute() =>
            GameEngine.OpenUrl(ServiceFactory.GetService().GetDeviceInfo().IsMobile() ? uri.OriginalString : $"https://{uri.Host}{uri.PathAndQuery}");
    }

    /// <summary>Closes all pages, and lets the game do what the link says.</summary>
    public sealed class AppEventManagerDeepLink(IWebViewDialog? webViewDialog, IEvent deepLinkEvent, Uri uri) : WebViewDeepLink(null)
    {
        public const string HOST_NAME = "app.event.manager";

        public override void Execute()
        {
            Note("AppEventManagerDeepLink", "uri.AbsoluteUri", uri.AbsoluteUri);
            deepLinkEvent.OnDeepLinkEvent?.Invoke(uri);
            webViewDialog?.AskClose(WebViewCloseType.DeepLink, WebViewContents.AppEventDeepLink);
        }
    }

    /// <inheritdoc cref="ICustomDeepLink"/>
    public sealed class CustomDeepLink(Uri uri, string action, System.Collections.Specialized.NameValueCollection query) : WebViewDeepLink(action), ICustomDeepLink
    {
        public Uri Uri => uri;

        public string Host => uri.Host;

        public System.Collections.Specialized.NameValueCollection Query => query;

        public override void Execute() => GameEngine.OpenUrl(uri.AbsoluteUri);
    }
}
