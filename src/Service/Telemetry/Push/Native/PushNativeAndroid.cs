using System.Globalization;
using System.Text.Json;

namespace Korvath.Service.Internal;

/// <summary>Asks the publisher's Android library for messages, which answers some questions later and from threads of its own.</summary>
public sealed class PushNativeAndroid : PushNativeDefault
{
    private const string Library = "com.korvath.pushnotification.PushNotification";
    private const string TokenListener = Library + "$RemotePushTokenListener";
    private const string PermissionListener = Library + "$NotificationPermissionResultListener";
    private const int NoCode = -999;

    private readonly IAndroidObject? _context;
    private readonly IAndroidObject? _library;
    private readonly Waiting<NativeRequestRemotePushTokenResponse> _waitForToken = new();
    private readonly Waiting<int> _waitForPermission = new();

    public PushNativeAndroid(IAndroid android) : base("Korvath.Service.Push.Internal.PushNativeAndroid")
    {
        using var activity = android.CurrentActivity;
        _context = activity?.Call<IAndroidObject>("getApplicationContext");
        _library = android.FindClass(Library);
    }

    protected override void RequestRemotePushTokenInternal(ResultDelegate<NativeRequestRemotePushTokenResponse> listener)
    {
        if (_library is null)
        {
            base.RequestRemotePushTokenInternal(listener);
            return;
        }
        _library.Call("requestRemotePushToken", _context, _waitForToken.Add(listener, TokenListener, "onNewToken", static answer => ReadToken((string?)answer)));
    }

    protected override int SetLocalNotificationInternal(string json)
    {
        if (_library is null) return base.SetLocalNotificationInternal(json);
        var request = JsonComplex.FromJson<Dictionary<string, JsonElement>>(json) ?? [];
        return _library.Call<int>(
            "setLocalNotification", Text("message"), Text("title"), Number("groupId"), Number("delaySec"), Text("executeUrl"), Text("attachmentUrl"),
            request.TryGetValue("extra", out var extra) ? extra.GetRawText() : "{}", Text("largeIconUrl"), Text("bigContentText"), Text("bigContentTitle"), _context);

        string? Text(string name) => request.TryGetValue(name, out var value) && value.ValueKind != JsonValueKind.Null ? value.ToString() : null;

        int Number(string name) => int.TryParse(Text(name), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    protected override bool CancelLocalNotificationInternal(int notificationId) =>
        _library?.Call<bool>("cancelLocalNotification", _context, notificationId) ?? base.CancelLocalNotificationInternal(notificationId);

    protected override void CancelAllLocalNotificationsInternal() => _library?.Call("cancelAllLocalNotifications", _context);

    protected override void GetNotificationSettingInternal(ResultDelegate<int> listener)
    {
        if (_library is null) base.GetNotificationSettingInternal(listener);
        else listener(_library.Call<int>("getNotificationSetting", _context));
    }

    protected override int GetNotificationPermissionInternal() =>
        _library?.Call<int>("getCurrentNotificationPermissionCode", _context) ?? base.GetNotificationPermissionInternal();

    protected override void RequestNotificationPermissionInternal(ResultDelegate<int> listener)
    {
        if (_library is null)
        {
            base.RequestNotificationPermissionInternal(listener);
            return;
        }
        _library.Call(
            "requestNotificationPermission", _context,
            _waitForPermission.Add(listener, PermissionListener, "onRequestPermissionResult", static answer => (int)answer!));
    }

    protected override void OpenAppNotificationSettingsInternal() => _library?.Call("openAppNotificationSettings", _context);

    private static NativeRequestRemotePushTokenResponse ReadToken(string? json)
    {
        var answer = JsonComplex.FromJson<TokenAnswer>(json) ?? new TokenAnswer();
        return new()
        {
            ResultCode = answer.Code,
            Message = answer.Code == NoCode ? "Response parsing error : code is empty" : answer.Message,
            Granted = answer.Granted,
            Token = answer.Token,
        };
    }

    private sealed class TokenAnswer
    {
        [JsonKey("code")] public int Code { get; set; } = NoCode;
        [JsonKey("message")] public string Message { get; set; } = "";
        [JsonKey("granted")] public int Granted { get; set; }
        [JsonKey("token")] public string Token { get; set; } = "";
    }

    /// <summary>Those who wait for the same thing. The first answer serves them all, and each of them hears it once.</summary>
    private sealed class Waiting<T>
    {
        private readonly Queue<ResultDelegate<T>> _listeners = new();

        /// <returns>What the library calls.</returns>
        public AndroidListener Add(ResultDelegate<T> listener, string androidInterface, string method, Func<object?, T> read)
        {
            _listeners.Enqueue(listener);
            return new AndroidListener(androidInterface, method, answer => EngineMainThreadDispatcher.Enqueue(() =>
            {
                var value = read(answer[0]);
                // Whoever asks again from here waits for the next answer.
                for (var left = _listeners.Count; left > 0; left--) _listeners.Dequeue()(value);
            }));
        }
    }
}
