namespace Korvath.Service.Internal;

/// <summary>The offers for a place in the game, one page after the other. The server chooses them by what the player has seen.</summary>
public sealed class Promotion(IService service, int location)
    : WebViewContents(service, "Promotion", "Korvath.Service.WebView.Promotion.Internal.Promotion"), IPromotion
{
    public const int LOCATION_MIN = 1;
    public const int LOCATION_MAX = 1000;

    /// <summary>Comes up by itself, so it waits until the player knows the game.</summary>
    public const int LOCATION_MAIN = 1;

    /// <summary>Places that need nobody to be signed in.</summary>
    public const int LOCATION_MONITORING_MIN = 801;
    public const int LOCATION_MONITORING_MAX = 900;

    private static readonly AnswerCodes Codes = new(30044603, "popupInfoUrl is null or empty", 20014605, 40044606, 30054607);

    private readonly PromotionServer _server = new();
    private PromotionWebViewResultData[] _filteredWebViewData = [];

    /// <summary>Ties the logs of all pages together that are shown at once.</summary>
    public string TrackingID { get; } = GenerateRandomUtility.GenerateGuid();

    /// <summary>The place of the page on view among those chosen.</summary>
    public int IndexOfContentsInfo { get; set; }

    /// <summary>The server's last answer that had pages to show.</summary>
    public PromotionResultData? WebViewListData { get; private set; }

    /// <summary>The pages chosen from it, in their order.</summary>
    public IReadOnlyList<PromotionWebViewResultData> FilteredWebViewData => _filteredWebViewData;

    public override WebViewDialogController CreateWebViewDialogControllerInternal(IWebViewDialog dialog, WebViewRequest request) =>
        new PromotionWebViewDialogController(this, dialog, request);

    protected override WebViewConfiguration GetContentsConfigurationInternal() =>
        WebViewConfiguration.Create(strokeColor: WebViewConfiguration.BLUE_STROKE_COLOR, name: Name);

    protected override WebViewConfiguration OverrideVexa2ConfigurationInternal(WebViewConfiguration configuration)
    {
        var changed = WebViewConfiguration.Create(configuration);
        WebViewContentsOverrideVexa2.OverrideStrokeColor(ref changed);
        WebViewContentsOverrideVexa2.OverrideUseDim(ref changed);
        WebViewContentsOverrideVexa2.OverrideUseFloatingBackButton("promotionFloatingBackButton", ref changed);
        return changed;
    }

    protected override void CheckPossibleToOpen(ResultDelegate<IResult, WebViewRequest[]?> listener)
    {
        var trace = CheckTrace;
        if (location is < LOCATION_MIN or > LOCATION_MAX)
        {
            Refuse(listener, trace, "IsLocationValid", 40024609, "Location is invalid");
            return;
        }
        if (location is < LOCATION_MONITORING_MIN or > LOCATION_MONITORING_MAX && !IsSignedIn())
        {
            Refuse(listener, trace, "IsSignedIn", 30064601, "gameToken is null or empty");
            return;
        }
        if (location == LOCATION_MAIN && !IsFromDeepLink())
        {
            var isPast = IsCurrentSkipCountGreaterThanSkipCount(out var current, out var limit);
            trace.Log("SkipCount", $"{current}/{limit}");
            if (!isPast)
            {
                Refuse(listener, trace, "IsCurrentSkipCountGreaterThanSkipCount", 30044602, "SkipCount is lower than MaxSkipCount");
                return;
            }
        }
        var (configuration, player) = (Service.GetConfiguration(), Service.GetPlayer());
        var playerId = player.GetPlayerId();
        var exposures = PromotionHistoryData.Load().GetExposureData(location, playerId, player.GetCharacterId() ?? "");
        _server.RequestPromotion(
            configuration.GetGameCode(), Service.GetDeviceInfo().GetTimeZone(), configuration.GetBuildCode().ToString(), CreateParameters(exposures),
            (result, response) => Answer(listener, trace, result, response, playerId));
    }

    private Dictionary<string, object?> CreateParameters(IPromotionExposureData[] exposures)
    {
        var player = Service.GetPlayer();
        var parameters = new Dictionary<string, object?>
        {
            ["playerId"] = player.GetPlayerId() is { Length: > 0 } playerId ? playerId : null,
            ["location"] = location,
            ["market"] = Service.GetConfiguration().GetMarket(),
            ["world"] = player.GetWorldId(),
            ["countryCode"] = player.GetCountryCode(),
            ["joinedCountryCode"] = player.GetJoinedCountryCode(),
            ["region"] = player.GetRegion(),
            ["language"] = Service.GetLocalization().GetLanguageCode(),
            ["exposureData"] = Array.ConvertAll<IPromotionExposureData, object>(exposures, static exposure => exposure),
        };
        if (player.GetCharacterId() is { Length: > 0 } characterId) parameters["characterId"] = characterId;
        return parameters;
    }

    private void Answer(ResultDelegate<IResult, WebViewRequest[]?> listener, Trace trace, IResult result, PromotionResponse response, string playerId)
    {
        if (!result.IsSuccess) RefuseAnswer(listener, trace, result, Codes);
        // The offers, and the history that they would be noted in, belong to somebody else.
        else if (playerId != Service.GetPlayer().GetPlayerId()) Refuse(listener, trace, "IsSamePlayer", Codes.Refused, "Response error");
        else Choose(listener, trace, response.Data);
    }

    private void Choose(ResultDelegate<IResult, WebViewRequest[]?> listener, Trace trace, PromotionResultData data)
    {
        var chosen = GetFiltered(data);
        if (chosen.Length == 0)
        {
            Refuse(listener, trace, "HasList", 30054608, "Fail to get promotion data");
            return;
        }
        (WebViewListData, _filteredWebViewData) = (data, chosen);
        // Read anew: another page may have written it while the server was asked.
        var history = PromotionHistoryData.Load();
        history.RemoveExpiredHistory(chosen, data.ExposedDate);
        history.AddHistory(chosen, data.ExposedDate);
        var hasCookiePage = TryGetRedirectCookieUrl(out var redirectCookieUrl);
        var cookies = GetCookies();
        Accept(listener, trace, Array.ConvertAll(chosen, page => hasCookiePage && IsUrlMatchPraxRegexPattern(page.Url)
            ? new WebViewRequest(CreateUrl(redirectCookieUrl, page.Url!, cookies), page.Url)
            : new WebViewRequest(page.Url)));
    }

    /// <summary>The pages of this place that the player hasn't put away for today, the first one first.</summary>
    private PromotionWebViewResultData[] GetFiltered(PromotionResultData data)
    {
        var userData = IsFromDeepLink() ? null : GetUserData();
        return
        [
            .. (data.WebViews ?? [])
                .Where(page => page.Location == location && !(page.NotShowToday && (userData?.IsNotShowToday(page.Url) ?? false)))
                .OrderBy(static page => page.Priority),
        ];
    }
}

/// <summary>Shows one of the offers as the server wants it, and tells the publisher what the player does with it.</summary>
public sealed class PromotionWebViewDialogController : WebViewDialogController
{
    private readonly Promotion _contents;
    private long _openedPromotionTime;

    public PromotionWebViewDialogController(Promotion contents, IWebViewDialog dialog, WebViewRequest urlInfo) : base(contents, dialog, urlInfo)
    {
        _contents = contents;
        var configuration = dialog.GetConfiguration();
        if (!configuration.IsValid) return;
        if (contents.WebViewListData is { } data)
        {
            if (data.TryGetStrokeColor(out var strokeColor)) configuration.SetStrokeColor(strokeColor);
            if (data.TryGetUseDim(out var useDim)) configuration.SetUseDim(useDim);
        }
        if (TryGetWebViewData(out var page)) configuration.SetUseNotShowToday(page.NotShowToday);
        dialog.SetConfiguration(configuration);
    }

    public override void Show()
    {
        if (Dialog is WebViewDialog inGame) inGame.Ui.NetworkError.OnRefreshEvent += () => LogClick(WebViewLog.CLICK_TYPE_ERROR_VIEW);
        base.Show();
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        _openedPromotionTime = DateTimeUtility.ToTimestampMilliseconds(DateTimeUtility.UtcNow);
        if (TryGetWebViewData(out var page)) WebViewLog.SendOpenedPromotion(page, _contents.IndexOfContentsInfo, _contents.TrackingID);
    }

    protected override void OnDeepLink(IWebViewDeepLink deepLink)
    {
        // What the link does may close this page, and the next one's place would be logged.
        var clickType = deepLink switch
        {
            KVWebViewShowDeepLink => WebViewLog.CLICK_TYPE_SHOW,
            KVWebViewRunDeepLink => WebViewLog.CLICK_TYPE_RUN_GAME,
            AppEventManagerDeepLink => WebViewLog.CLICK_TYPE_DEEP_LINK,
            GooglePlayDeepLink or AppStoreDeepLink or WebViewContentsDeepLink => WebViewLog.CLICK_TYPE_DEFAULT,
            _ => 0,
        };
        if (clickType != 0) LogClick(clickType);
        base.OnDeepLink(deepLink);
    }

    protected override void OnUrlUpdated(string url) => LogClick(WebViewLog.CLICK_TYPE_DEFAULT);

    protected override bool OnWillClose(bool notShowToday, WebViewCloseType closeType)
    {
        if (TryGetWebViewData(out var page))
            WebViewLog.SendClosedPromotion(page, _contents.IndexOfContentsInfo, closeType, _contents.TrackingID, _openedPromotionTime);
        return base.OnWillClose(notShowToday, closeType);
    }

    // A page also ends with its scene, and nobody asks before that.
    protected override void OnClose(string? data)
    {
        _contents.IndexOfContentsInfo++;
        base.OnClose(data);
    }

    private bool TryGetWebViewData(out PromotionWebViewResultData page)
    {
        var index = _contents.IndexOfContentsInfo;
        var isKnown = index >= 0 && index < _contents.FilteredWebViewData.Count;
        page = isKnown ? _contents.FilteredWebViewData[index] : default;
        return isKnown;
    }

    private void LogClick(int clickType)
    {
        if (TryGetWebViewData(out var page)) WebViewLog.SendClickedPromotion(page, _contents.IndexOfContentsInfo, clickType, _contents.TrackingID, "");
    }
}
