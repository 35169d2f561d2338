/*
 * Passes typed values to the service manager to open web pages, show messages and manage push
 * notifications. No command returns anything, so what comes of a call is seen on the screen or in
 * the noted steps. Push types arrive as numbers and are cast to their enums here, while the toast
 * takes its enum directly.
 */
using Korvath.Service;

namespace Honeymoor.Game.DevTools;

// Pages, dialogs and messages of the service.
public static partial class ZED5ConsoleCommand
{
    [CommandHandler]
    public static void ZED5_ShowWebView(string url) => Manager.ShowWebView(url);

    [CommandHandler]
    public static void ZED5_ShowNoticeWebView(int location) => Manager.ShowNoticeWebView(location);

    [CommandHandler]
    public static void ZED5_ShowCustomerSupportWebView() => Manager.ShowCustomerSupportWebView();

    [CommandHandler]
    public static void ZED5_ShowGameGuideWebView() => Manager.ShowGameGuideWebView();

    [CommandHandler]
    public static void ZED5_ShowForumIntroWebView() => Manager.ShowForumIntroWebView();

    [CommandHandler]
    public static void ZED5_ShowForumOfficialWebView() => Manager.ShowForumOfficialWebView();

    [CommandHandler]
    public static void ZED5_ShowForumGuildWebView(string guildID) => Manager.ShowForumGuildWebView(guildID);

    [CommandHandler]
    public static void ZED5_ShowCouponWebView() => Manager.ShowCouponWebView();

    [CommandHandler]
    public static void ZED5_ShowPromotionWebView(int location) => Manager.ShowPromotionWebView(location);

    /// <summary>
    /// The duration is declared as an enum, so turning the typed word into a value is the console's
    /// task, not this method's.
    /// </summary>
    [CommandHandler]
    public static void ZED5_ShowToast(string message, ToastDuration duration) => Manager.ShowToast(message, duration);

    [CommandHandler]
    public static void ZED5_ShowPopup(string title, string message) => Manager.ShowPopup(title, message);

    [CommandHandler]
    public static void ZED5_RegisterPushToken() => Manager.RegisterPushToken();

    [CommandHandler]
    public static void ZED5_GetPushAllow() => Manager.GetPushAllow();

    /// <summary>
    /// The casts check nothing: a number without a name in either enum is passed on as it is.
    /// </summary>
    [CommandHandler]
    public static void ZED5_SetPushAllow(int pushType, int allowType) => Manager.SetPushAllow((PushType)pushType, (AllowType)allowType);

    [CommandHandler]
    public static void ZED5_GetForegroundPush(int pushType) => Manager.GetForegroundPush((PushType)pushType);

    [CommandHandler]
    public static void ZED5_SetForegroundPush(int pushType, bool enabled) => Manager.SetForegroundPush((PushType)pushType, enabled);

    /// <summary>
    /// Here the delay comes before the group; in the table variant below the group comes first.
    /// </summary>
    [CommandHandler]
    public static void ZED5_SetLocalPush(string title, string message, int delaySec, int groupID) => Manager.SetLocalPush(title, message, delaySec, groupID);

    /// <summary>
    /// Two ints select the other overload of SetLocalPush, which gets no title or message from the
    /// caller.
    /// </summary>
    [CommandHandler]
    public static void ZED5_SetLocalPushTable(int groupID, int delaySec) => Manager.SetLocalPush(groupID, delaySec);

    /// <summary>
    /// Expects the id of a single notification, not the group id used when setting one.
    /// </summary>
    [CommandHandler]
    public static void ZED5_CancelLocalPush(int notificationID) => Manager.CancelLocalPush(notificationID);

    [CommandHandler]
    public static void ZED5_CancelAllLocalPush() => Manager.CancelAllLocalPush();

    [CommandHandler]
    public static void ZED5_GetNotificationSetting() => Manager.GetNotificationSetting();
}
