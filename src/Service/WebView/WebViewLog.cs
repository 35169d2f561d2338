/*
 * Builds the records of what players do with coupon, support, notice and promotion pages and sends
 * them to the platform log. Each public method pairs a detail id with a dictionary of values; the
 * promotion methods take theirs from Describe, which adds event-specific pairs to a common set.
 * All of them end in Send and return what the platform log returns. Nothing is remembered between
 * calls, so the caller must keep the opening time and the tracking id of a showing and pass them
 * in again.
 */
namespace Korvath.Service.Internal;

/// <summary>Tells the publisher what players do with the pages.</summary>
public static class WebViewLog
{
    /// <summary>
    /// SendClickedPromotion sends its clickType as given, so changing one of these numbers changes
    /// what the log receives.
    /// </summary>
    public const int CLICK_TYPE_DEFAULT = 1;
    public const int CLICK_TYPE_SHOW = 2;
    public const int CLICK_TYPE_RUN_GAME = 3;
    public const int CLICK_TYPE_DEEP_LINK = 4;
    public const int CLICK_TYPE_ERROR_VIEW = 6;

    private const int LogId = 102;
    private const int CouponOpened = 6;
    private const int NoticeOpened = 13;
    private const int NoticeClicked = 14;
    private const int PromotionClosed = 15;
    private const int PromotionClicked = 16;
    private const int CustomerSupportOpened = 24;
    private const int PromotionOpened = 32;

    /// <summary>Of players, for whom the platform has no groups here.</summary>
    private const int NoSegment = -1;

    private static IService Service => ServiceFactory.GetService();

    /// <summary>
    /// Read anew for each record; a null code is sent as a null entry.
    /// </summary>
    private static string? GameCode => Service.GetConfiguration().GetGameCode();

    public static string SendOpenedCoupon() => Send(CouponOpened, new() { ["GameCode"] = GameCode });

    public static string SendOpenedCustomerSupport() => Send(CustomerSupportOpened, new() { ["GameCode"] = GameCode });

    /// <param name="openedNoticeTime">In milliseconds of universal time, as all such times here.</param>
    public static string SendClosedNotice(long openedNoticeTime) =>
        Send(NoticeOpened, new() { ["GameCode"] = GameCode, ["RemainTime"] = TimeSince(openedNoticeTime) });

    /// <param name="noticeKey">0 when the page names none.</param>
    public static string SendClickedNotice(int noticeKey) => Send(NoticeClicked, new() { ["GameCode"] = GameCode, ["NoticeKey"] = noticeKey });

    /// <param name="index">The page's place among those shown.</param>
    /// <param name="trackingID">Ties together what belongs to one showing.</param>
    public static string SendOpenedPromotion(in PromotionWebViewResultData page, int index, string trackingID) =>
        Send(PromotionOpened, Describe(page, index, trackingID));

    public static string SendClickedPromotion(in PromotionWebViewResultData page, int index, int clickType, string trackingID, string productCode) =>
        Send(PromotionClicked, Describe(page, index, trackingID, ("click_type", clickType), ("productCode", productCode)));

    public static string SendClosedPromotion(
        in PromotionWebViewResultData page, int index, WebViewCloseType closeType, string trackingID, long openedPromotionTime) =>
        Send(PromotionClosed, Describe(page, index, trackingID, ("close_type", (int)closeType), ("RemainTime", TimeSince(openedPromotionTime))));

    /// <summary>
    /// Time elapsed since the given moment, although it is sent as RemainTime: opened at 1,000,000
    /// and closed at 1,004,500 gives 4,500.
    /// </summary>
    private static long TimeSince(long time) => DateTimeUtility.ToTimestampMilliseconds(DateTimeUtility.UtcNow) - time;

    /// <summary>
    /// Extra pairs join the common ones in a map sorted by key without regard to case, so
    /// close_type comes before contents_type. A page without a known type is sent as 0, and an
    /// index of 0 becomes view_order 1.
    /// </summary>
    private static Dictionary<string, object?> Describe(
        in PromotionWebViewResultData page, int index, string trackingID, params ReadOnlySpan<(string Key, object? Value)> more)
    {
        var described = new SortedDictionary<string, object?>(StringComparer.OrdinalIgnoreCase)
        {
            ["contents_type"] = page.TryGetWebViewType(out var type) ? (int)type : 0,
            ["CrossSegmentId"] = NoSegment,
            ["GameCode"] = GameCode,
            ["HistoryId"] = NoSegment,
            ["Location"] = page.Location,
            ["PopupKey"] = page.Sequence,
            ["SegmentId"] = NoSegment,
            ["today_option"] = page.NotShowToday ? 1 : 2,
            ["trackingId"] = trackingID,
            ["view_order"] = index + 1,
        };
        // Assigning through the indexer lets an extra pair replace a common one whose key differs
        // at most in case, where Add would throw.
        foreach (var (key, value) in more) described[key] = value;
        // The copy is filled in sorted order but has the default comparer, so its keys are
        // case-sensitive again.
        return new Dictionary<string, object?>(described);
    }

    private static string Send(int detailId, Dictionary<string, object?> described) => Service.GetLog().SendPlatformLog(LogId, detailId, described);
}
