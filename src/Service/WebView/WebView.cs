/*
 * Makes the objects for the game's web pages and holds what outlasts them: default configurations
 * by content name, the user data and the dialog controllers. Initialize migrates the promotion
 * records of a valid player and then prepares the user data; Reset clears this state and resets
 * the promotion records. The Create methods pass through Make, which logs the call and returns the
 * new object.
 */
namespace Korvath.Service.Internal;

/// <inheritdoc cref="IWebView"/>
public sealed class WebView : IWebView, IWebViewExtension, IWebViewSetPlayerId, IInitialize, IReset
{
    private const string TypeName = "Korvath.Service.WebView.Internal.WebView";

    private readonly IService _service;
    private readonly WebViewUserData _userData = new();
    private readonly WebViewDialogControllerManager _dialogControllerManager = new();
    private readonly Dictionary<string, WebViewConfiguration> _defaultConfigurations = [];

    public WebView(IService service)
    {
        _service = service;
        SetPlayerId("");
    }

    /// <summary>
    /// A null name is looked up as an empty one, which SetDefaultConfiguration refuses, so the
    /// answer is false and the configuration is the default value.
    /// </summary>
    public bool TryGetDefaultConfiguration(string? contentName, out WebViewConfiguration configuration) =>
        _defaultConfigurations.TryGetValue(contentName ?? "", out configuration);

    public bool SetDefaultConfiguration(string? contentName, WebViewConfiguration configuration)
    {
        if (string.IsNullOrEmpty(contentName) || !configuration.IsValid) return false;
        // The struct is copied, yet its user data dictionary stays shared with the caller and with
        // whoever reads it back; pass it through WebViewConfiguration.Create before changing
        // entries.
        _defaultConfigurations[contentName] = configuration;
        return true;
    }

    public bool IsWebViewSupported() => ServiceHost.Current.Settings.WebEngine is { IsAvailable: true };

    public IWebViewUserData GetUserData() => _userData;

    public IWebViewDialogControllerManager GetDialogControllerManager() => _dialogControllerManager;

    /// <summary>Takes over what older versions have kept of the player.</summary>
    public void SetPlayerId(string playerId)
    {
        // Nothing here remembers the id. PromotionStore asks for the current player on each load
        // and save, so this call only concerns the old records.
        PromotionHistoryData.Migrate(playerId);
        PromotionEndDateListData.Migrate(playerId);
    }

    public void Initialize()
    {
        var playerId = _service.GetPlayer().GetPlayerId();
        // Only a valid id is migrated; the user data is prepared in either case.
        if (PlayerUtility.IsPlayerIdValid(playerId)) SetPlayerId(playerId);
        _userData.Initialize();
    }

    public void Reset()
    {
        _userData.Reset();
        _dialogControllerManager.Clear();
        _defaultConfigurations.Clear();
        PromotionHistoryData.Reset();
        PromotionEndDateListData.Reset();
    }

    public ICommonWebView CreateCommonWebView(string? url) => Make("CreateCommonWebView(url)", "Param.Url", url, new CommonWebView(_service, url));

    public INotice CreateNotice(int location) => Make("CreateNotice(location)", "Param.Location", location, new Notice(_service, location));

    public ICustomerSupport CreateCustomerSupport() => Make("CreateCustomerSupport()", "Param", null, new CustomerSupport(_service));

    public IGameGuide CreateGameGuide() => Make("CreateGameGuide()", "Param", null, new GameGuide(_service));

    public IGameGuide CreateGameGuide(string? menuId) => Make("CreateGameGuide(menuId)", "Param.MenuId", menuId, new GameGuide(_service, menuId));

    public IForum CreateForumIntro() => Make("CreateForumIntro()", "Param", null, new Intro(_service));

    public IForum CreateForumOfficial() => Make("CreateForumOfficial()", "Param", null, new Official(_service));

    public IForum CreateForumGuild(string? guildId) => Make("CreateForumGuild(guildId)", "Param", null, new Guild(_service, guildId));

    public ICoupon CreateCoupon() => Make("CreateCoupon()", "Param", null, new Coupon(_service));

    public IPromotion CreatePromotion(int location) => Make("CreatePromotion(location)", "Param.Location", location, new Promotion(_service, location));

    /// <summary>
    /// The object is built before Make runs, since C# evaluates arguments first, so a constructor
    /// that throws leaves no log entry from here.
    /// </summary>
    private static T Make<T>(string methodName, string tag, object? param, T made) where T : IWebViewContents
    {
        var trace = new Trace(TypeName, methodName);
        trace.Log(tag, param);
        trace.Log("Return", made.GetType().Name);
        return made;
    }
}
