namespace Korvath.Service;

/// <summary>
/// What a platform does for messages. Answers come on the game's thread; a platform that can't do something says so, and
/// its listeners hear all the same.
/// </summary>
public interface IPushNative : IInitializeAsync, IResetAsync
{
    /// <summary>Keeps texts where the platform's own code finds them.</summary>
    void SaveMobileLocalData(IReadOnlyDictionary<string, string> data, ResultDelegate? listener);

    void RequestRemotePushToken(ResultDelegate<NativeRequestRemotePushTokenResponse>? listener);

    string GetForegroundPush(string foregroundPushKey);

    void SetForegroundPush(string foregroundPushKey, bool enabled, ResultDelegate? listener);

    /// <param name="json">The message, with "delaySec" and "groupId".</param>
    /// <returns>Its number; -1 when nothing was planned.</returns>
    int SetLocalNotification(string json);

    void SetLocalNotification(string json, ResultDelegate<int>? listener);

    bool CancelLocalNotification(int notificationId);

    void CancelLocalNotification(int notificationId, ResultDelegate<bool>? listener);

    void CancelAllLocalNotifications();

    void CancelAllLocalNotifications(ResultDelegate? listener);

    void GetNotificationSetting(ResultDelegate<int>? listener);

    void GetNotificationPermission(ResultDelegate<int>? listener);

    void RequestNotificationPermission(ResultDelegate<int>? listener);

    void OpenAppNotificationSettings(ResultDelegate? listener);
}

/// <summary>The name under which the platform delivers messages to this device.</summary>
public record struct NativeRequestRemotePushTokenResponse
{
    /// <summary>0 when there is a token.</summary>
    public int ResultCode { get; set; }
    public string? Message { get; set; }

    /// <summary>The system's setting for the game's messages.</summary>
    public int Granted { get; set; }
    public string? Token { get; set; }

    internal readonly bool IsAllowed => Granted == PushNativeConstants.NOTIFICATION_SETTING_GRANTED;
}

/// <summary>The numbers in which platforms answer.</summary>
public static class PushNativeConstants
{
    public const int NOTIFICATION_SETTING_NONE = 0;
    public const int NOTIFICATION_SETTING_DENIED = 1;
    public const int NOTIFICATION_SETTING_GRANTED = 2;

    public const int NOTIFICATION_PERMISSION_GRANTED = 0;
    public const int NOTIFICATION_PERMISSION_DENIED = -1;
    public const int NOTIFICATION_PERMISSION_NONE = -99;
}
