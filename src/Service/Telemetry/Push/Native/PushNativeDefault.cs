namespace Korvath.Service.Internal;

/// <summary>A platform on which nobody delivers messages.</summary>
public class PushNativeDefault : IPushNative
{
    private readonly string _typeName;

    public PushNativeDefault() : this("Korvath.Service.Push.Internal.PushNativeDefault") { }

    protected PushNativeDefault(string typeName) => _typeName = typeName;

    public void Initialize(ResultDelegate? listener) => listener?.Invoke();

    public void Reset(ResultDelegate? listener)
    {
        Mobile.Instance.ClearData();
        listener?.Invoke();
    }

    public void SaveMobileLocalData(IReadOnlyDictionary<string, string> data, ResultDelegate? listener)
    {
        Mobile.Instance.SaveData(data);
        listener?.Invoke();
    }

    public void RequestRemotePushToken(ResultDelegate<NativeRequestRemotePushTokenResponse>? listener) =>
        RequestRemotePushTokenInternal(Tell("RequestRemotePushToken(listener)", listener));

    public string GetForegroundPush(string foregroundPushKey) => Mobile.Instance.LoadData(foregroundPushKey, bool.FalseString);

    public void SetForegroundPush(string foregroundPushKey, bool enabled, ResultDelegate? listener)
    {
        Mobile.Instance.SaveData(foregroundPushKey, $"{enabled}");
        listener?.Invoke();
    }

    public int SetLocalNotification(string json)
    {
        var trace = TraceOf("SetLocalNotification(json)");
        trace.Log("Param.Json", json);
        var notificationId = SetLocalNotificationInternal(json);
        trace.Log("Return", notificationId);
        return notificationId;
    }

    public void SetLocalNotification(string json, ResultDelegate<int>? listener) => AnswerWith(SetLocalNotification(json), listener);

    public bool CancelLocalNotification(int notificationId)
    {
        var trace = TraceOf("CancelLocalNotification(notificationId)");
        trace.Log("Param.NotificationId", notificationId);
        var isCancelled = CancelLocalNotificationInternal(notificationId);
        trace.Log("Return", isCancelled);
        return isCancelled;
    }

    public void CancelLocalNotification(int notificationId, ResultDelegate<bool>? listener) => AnswerWith(CancelLocalNotification(notificationId), listener);

    public void CancelAllLocalNotifications() => CancelAllLocalNotificationsInternal();

    public void CancelAllLocalNotifications(ResultDelegate? listener)
    {
        CancelAllLocalNotificationsInternal();
        listener?.Invoke();
    }

    public void GetNotificationSetting(ResultDelegate<int>? listener) => GetNotificationSettingInternal(Tell("GetNotificationSetting(listener)", listener));

    public void GetNotificationPermission(ResultDelegate<int>? listener) =>
        Tell("GetNotificationPermission(listener)", listener)(GetNotificationPermissionInternal());

    public void RequestNotificationPermission(ResultDelegate<int>? listener) =>
        RequestNotificationPermissionInternal(Tell("RequestNotificationPermission(listener)", listener));

    public void OpenAppNotificationSettings(ResultDelegate? listener) => EngineMainThreadDispatcher.Enqueue(() =>
    {
        OpenAppNotificationSettingsInternal();
        listener?.Invoke();
    });

    protected virtual void RequestRemotePushTokenInternal(ResultDelegate<NativeRequestRemotePushTokenResponse> listener)
    {
        WarnNotSupported();
        listener(new() { ResultCode = -1, Message = "Not support api", Granted = PushNativeConstants.NOTIFICATION_SETTING_GRANTED, Token = "" });
    }

    protected virtual int SetLocalNotificationInternal(string json) => NotSupported(-1);

    protected virtual bool CancelLocalNotificationInternal(int notificationId) => false;

    protected virtual void CancelAllLocalNotificationsInternal() => WarnNotSupported();

    protected virtual void GetNotificationSettingInternal(ResultDelegate<int> listener) => listener(NotSupported(-1));

    protected virtual int GetNotificationPermissionInternal() => NotSupported(PushNativeConstants.NOTIFICATION_PERMISSION_NONE);

    protected virtual void RequestNotificationPermissionInternal(ResultDelegate<int> listener) =>
        listener(NotSupported(PushNativeConstants.NOTIFICATION_PERMISSION_NONE));

    protected virtual void OpenAppNotificationSettingsInternal() => WarnNotSupported();

    private static void AnswerWith<T>(T answer, ResultDelegate<T>? listener) => listener?.Invoke(answer);

    private Trace TraceOf(string methodName) => new(_typeName, methodName);

    private ResultDelegate<T> Tell<T>(string methodName, ResultDelegate<T>? listener) => answer =>
    {
        TraceOf(methodName).Log("Return", answer);
        listener?.Invoke(answer);
    };

    private void WarnNotSupported([System.Runtime.CompilerServices.CallerMemberName] string method = "") => TraceOf(method).Warn("Not supported");

    private T NotSupported<T>(T answer, [System.Runtime.CompilerServices.CallerMemberName] string method = "")
    {
        WarnNotSupported(method);
        return answer;
    }
}

/// <summary>There is no library for iOS.</summary>
public sealed class PushNativeIOS() : PushNativeDefault("Korvath.Service.Push.Internal.PushNativeIOS");
