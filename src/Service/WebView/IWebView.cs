namespace Korvath.Service;

/// <summary>Shows the publisher's pages in the game. Each call makes a page anew, to be framed and shown by the caller.</summary>
public interface IWebView
{
    bool TryGetDefaultConfiguration(string? contentName, out WebViewConfiguration configuration);

    /// <summary>Gives all pages of a name another frame than their usual one.</summary>
    /// <returns>False when there is no name or no configuration.</returns>
    bool SetDefaultConfiguration(string? contentName, WebViewConfiguration configuration);

    /// <summary>Whether this machine can show pages within the game.</summary>
    bool IsWebViewSupported();
    ICommonWebView CreateCommonWebView(string? url);
    INotice CreateNotice(int location);
    ICustomerSupport CreateCustomerSupport();
    IGameGuide CreateGameGuide();
    IGameGuide CreateGameGuide(string? menuId);

    /// <summary>What greets the player with the forum.</summary>
    IForum CreateForumIntro();
    IForum CreateForumOfficial();
    IForum CreateForumGuild(string? guildId);
    ICoupon CreateCoupon();
    IPromotion CreatePromotion(int location);
}

public interface IWebViewExtension
{
    IWebViewUserData GetUserData();
    IWebViewDialogControllerManager GetDialogControllerManager();
}

public interface IWebViewSetPlayerId
{
    void SetPlayerId(string playerId);
}

/// <summary>Something to show in a page, with the frame and the rules that belong to it.</summary>
public interface IWebViewContents
{
    /// <summary>On desktops it opens in the system's browser.</summary>
    bool UseExternalWebBrowserForPC { get; }

    /// <summary>Hears how the page stands; another page that takes this one's place takes over its listeners.</summary>
    ResultDelegate<IResult, WebViewResponse, UIViewState>? Listener { get; set; }
    WebViewConfiguration GetDefaultConfiguration();
    void SetConfiguration(WebViewConfiguration localConfiguration);

    /// <summary>Opens the page. Whoever asks hears of one end: closed or failed.</summary>
    void Show(ResultDelegate<IResult, WebViewResponse, UIViewState>? listener);
}

/// <summary>Links open pages that wait for no rule and take the place of the one they stand in.</summary>
public interface IWebViewContentsFromDeepLink
{
    bool IsFromDeepLink();
    void SetFromDeepLink(bool fromDeepLink);
}

public interface ICommonWebView : IWebViewContents;

public interface INotice : IWebViewContents;

public interface ICustomerSupport : IWebViewContents;

public interface IGameGuide : IWebViewContents;

public interface IForum : IWebViewContents;

public interface ICoupon : IWebViewContents;

public interface IPromotion : IWebViewContents;
