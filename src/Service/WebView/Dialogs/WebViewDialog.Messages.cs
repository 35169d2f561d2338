namespace Korvath.Service.Internal;

// What pages say to the game.
public sealed partial class WebViewDialog
{
    private const string GetWebTitle = "GET_WEB_TITLE_CODE";
    private const string OnDeepLinkClick = "ON_DEEP_LINK_CLICK";
    private const string SendMessageToSdk = "SEND_MESSAGE_TO_SDK_CODE";

    /// <summary>A message is an object with a link, one with a key and a value, or a text that begins with the key. All others are ignored.</summary>
    private void OnMessage(string message)
    {
        // Pages on desktops put this before whatever they say.
        if (message.StartsWith(SendMessageToSdk, StringComparison.Ordinal)) message = message[SendMessageToSdk.Length..];
        if (Json.TryGetFromJson(message, out JavaScriptMessage said))
        {
            if (!string.IsNullOrEmpty(said.DeepLink)) OnDeepLink(said.DeepLink);
            else if (!string.IsNullOrEmpty(said.Value)) Take(said.Key, said.Value);
        }
        else if (message.StartsWith(GetWebTitle, StringComparison.Ordinal)) Take(GetWebTitle, message[GetWebTitle.Length..]);
        else if (message.StartsWith(OnDeepLinkClick, StringComparison.Ordinal)) Take(OnDeepLinkClick, message[OnDeepLinkClick.Length..]);
    }

    private void Take(string? key, string value)
    {
        if (key == GetWebTitle) ui.SetTitleText(value);
        else if (key == OnDeepLinkClick && value.Length > 0) OnDeepLink(value);
    }

    private void OnDeepLink(string url)
    {
        ui.ShowContentsBackground(false);
        _linked?.Invoke(this, url);
    }

    private sealed class JavaScriptMessage
    {
        public string? DeepLink { get; set; }

        public string? Key { get; set; }

        public string? Value { get; set; }
    }
}

/// <summary>Scripts that run in every page.</summary>
internal static class JSConstant
{
    public const string REMOVE_SCROLL_BAR = """
        var head = document.head;
        var style = document.createElement('style');
        style.type = 'text/css';
        style.innerHTML =
        '::-webkit-scrollbar {' +
        'display: none;' +
        '}';
        head.appendChild(style);
        """;

    /// <summary>Gives pages their way to speak to the game; "%s" becomes what their messages begin with.</summary>
    public const string SEND_MESSAGE_SDK_PC = """
        function sendMessageToSDK(message){
            window.cefQuery({
                request: '%s' + message,
                onSuccess: function(response) { },
                onFailure: function(error_code, error_message) { }
            });
        }
        """;
}
