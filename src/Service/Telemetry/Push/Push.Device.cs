using System.Diagnostics.CodeAnalysis;

namespace Korvath.Service.Internal;

// What the device does by itself. It works before the service has started, and without a network.
public sealed partial class Push
{
    private const string NoticeInForeground = "AllowForegroundNoticePush";
    private const string GameInForeground = "AllowForegroundGamePush";
    private const string LocalInForeground = "AllowForegroundLocalPush";

    public bool GetForegroundPush(PushType pushType) =>
        TryGetForegroundPushKey(pushType, out var key) && GetNative().GetForegroundPush(key).Equals(bool.TrueString, StringComparison.OrdinalIgnoreCase);

    public void SetForegroundPush(PushType pushType, bool enabled) => SetForegroundPush(pushType, enabled, null);

    public void SetForegroundPush(PushType pushType, bool enabled, ResultDelegate? listener)
    {
        if (TryGetForegroundPushKey(pushType, out var key)) GetNative().SetForegroundPush(key, enabled, listener);
        else listener?.Invoke();
    }

    public int SetLocalPush(int delaySec, int groupId, PushPayload payload) =>
        GetNative().SetLocalNotification(GetLocalNotificationJson(delaySec, groupId, payload));

    public void SetLocalPush(int delaySec, int groupId, PushPayload payload, ResultDelegate<int>? listener) =>
        GetNative().SetLocalNotification(GetLocalNotificationJson(delaySec, groupId, payload), listener);

    public bool CancelLocalPush(int notificationId) => GetNative().CancelLocalNotification(notificationId);

    public void CancelLocalPush(int notificationId, ResultDelegate<bool>? listener) => GetNative().CancelLocalNotification(notificationId, listener);

    public void CancelAllLocalPush() => CancelAllLocalPush(null);

    public void CancelAllLocalPush(ResultDelegate? listener) => GetNative().CancelAllLocalNotifications(listener);

    public void GetNotificationSetting(ResultDelegate<int>? listener) =>
        GetNotificationSetting((NotificationSetting setting) => listener?.Invoke((int)setting));

    public void GetNotificationSetting(ResultDelegate<NotificationSetting>? listener) => GetNative().GetNotificationSetting(code => listener?.Invoke(code switch
    {
        PushNativeConstants.NOTIFICATION_SETTING_DENIED => NotificationSetting.Denied,
        PushNativeConstants.NOTIFICATION_SETTING_GRANTED => NotificationSetting.Granted,
        _ => NotificationSetting.None,
    }));

    public void GetNotificationPermission(ResultDelegate<NotificationPermission>? listener) =>
        GetNative().GetNotificationPermission(code => listener?.Invoke(ToPermission(code)));

    public void RequestNotificationPermission(ResultDelegate<NotificationPermission>? listener) =>
        GetNative().RequestNotificationPermission(code => listener?.Invoke(ToPermission(code)));

    public void OpenAppNotificationSettings(ResultDelegate? listener) => GetNative().OpenAppNotificationSettings(listener);

    private static NotificationPermission ToPermission(int code) => code switch
    {
        PushNativeConstants.NOTIFICATION_PERMISSION_GRANTED => NotificationPermission.Granted,
        PushNativeConstants.NOTIFICATION_PERMISSION_DENIED => NotificationPermission.Denied,
        _ => NotificationPermission.None,
    };

    private static bool TryGetForegroundPushKey(PushType pushType, [NotNullWhen(true)] out string? key)
    {
        key = pushType switch
        {
            PushType.Notice => NoticeInForeground, PushType.Game => GameInForeground, PushType.Local => LocalInForeground, _ => null,
        };
        return new Trace(TypeName, "TryGetForegroundPushKey(pushType)").Test("IsForegroundPushKeyValid", key is not null, pushType);
    }

    private static string GetLocalNotificationJson(int delaySec, int groupId, PushPayload payload)
    {
        var request = new Dictionary<string, object?>
        {
            ["delaySec"] = delaySec,
            ["groupId"] = groupId,
            ["title"] = payload.Title,
            ["message"] = payload.Message,
            ["executeUrl"] = payload.ExecuteUrl,
            ["attachmentUrl"] = payload.FileUrl,
            ["largeIconUrl"] = payload.IconUrl,
            ["bigContentText"] = payload.BigMessage,
            ["bigContentTitle"] = payload.BigTitle,
        };
        if (payload.Extras is { } extras) request["extra"] = extras;
        return JsonComplex.ToJson(request);
    }

    /// <summary>The platform's own code sends logs, too, and finds there what they have to say.</summary>
    private void OnCommonLogUpdate(ICommonLogManager manager)
    {
        if (!_service.GetDeviceInfo().IsMobile()) return;
        var log = manager.CommonLog;
        var facts = new Dictionary<string, string>
        {
            ["GameCode"] = log.GameCode ?? "",
            ["PlayerID"] = log.Pid ?? "",
            ["PCSeq"] = "0",
            ["CountryCode"] = log.CountryCD ?? "",
            ["LanguageCode"] = log.LanguageCD ?? "",
            ["SDKVersion"] = log.SdkVersion ?? "",
            ["ChannelType"] = log.ChannelType ?? "",
            ["ConnectIP"] = log.ConnectIP ?? "",
            ["TID"] = log.Tid ?? "",
            ["GameVersion"] = log.GameVersion ?? "",
            ["IP"] = log.ConnectIP ?? "",
            ["Region"] = log.Region ?? "",
            ["JoinedCountryCode"] = log.JoinedCountryCode ?? "",
            ["WorldID"] = log.World ?? "",
            ["City"] = log.City ?? "",
            ["Market"] = log.Market ?? "",
            ["SessionID"] = log.SessionID ?? "",
            ["MobileIP"] = log.MobileIP ?? "",
            ["ChannelCode"] = log.ChannelCode ?? "",
            ["ChannelUserID"] = log.ChannelUserID ?? "",
            ["UDID"] = log.Udid ?? "",
            ["UseLog"] = $"{_service.GetConfiguration().GetUseLog()}",
            ["RAM"] = log.Ram ?? "",
        };
        if (_service.GetVexa2().TryGetConstants("secureLogUrl", out string? secureLogUrl)) facts["SecureLogURL"] = secureLogUrl!;
        if (_service.GetVexa2().TryGetConstants("logUrl", out string? logUrl)) facts["LogURL"] = logUrl!;
        GetNative().SaveMobileLocalData(facts, null);
    }
}
