namespace Korvath.Service;

/// <summary>
/// Messages that reach the player while the game is closed: those that the publisher sends, for which the device must be
/// registered, and those that the device itself shows in time. All calls and answers belong to the game's thread.
/// </summary>
public interface IPush
{
    /// <summary>The publisher knows this device, or has known it.</summary>
    bool IsRegistered();

    /// <summary>Registers the device, and from now on again with each change that the publisher should know.</summary>
    void RegisterPush(ResultDelegate<IResult>? listener);

    /// <summary>Takes what the player has answered before they ever played.</summary>
    void SetInitialPushAllow(AllowType noticeAllowType, AllowType gameAllowType, AllowType nightAllowType);

    /// <summary>Asks the publisher which messages the player wants; after a failure all count as off.</summary>
    void GetPushAllow(ResultDelegate<IResult, AllowTypes>? listener);

    void SetPushAllow(PushType pushType, AllowType allowType, ResultDelegate<IResult>? listener);

    /// <inheritdoc cref="SetAllPushAllow"/>
    void SetPushAllow(AllowType noticeAllowType, AllowType gameAllowType, AllowType nightAllowType, ResultDelegate<IResult>? listener);

    /// <summary>Tells the publisher which messages the player wants. <see cref="AllowType.None"/> leaves a kind as it is.</summary>
    void SetAllPushAllow(AllowType noticeAllowType, AllowType gameAllowType, AllowType nightAllowType, ResultDelegate<IResult>? listener);

    /// <summary>Whether messages of a kind show while the player plays.</summary>
    bool GetForegroundPush(PushType pushType);

    void SetForegroundPush(PushType pushType, bool enabled);

    void SetForegroundPush(PushType pushType, bool enabled, ResultDelegate? listener);

    /// <summary>Plans a message of the device's own.</summary>
    /// <returns>Its number, by which it can be cancelled; -1 when nothing was planned.</returns>
    int SetLocalPush(int delaySec, int groupId, PushPayload payload);

    /// <inheritdoc cref="SetLocalPush(int, int, PushPayload)"/>
    void SetLocalPush(int delaySec, int groupId, PushPayload payload, ResultDelegate<int>? listener);

    bool CancelLocalPush(int notificationId);

    void CancelLocalPush(int notificationId, ResultDelegate<bool>? listener);

    void CancelAllLocalPush();

    void CancelAllLocalPush(ResultDelegate? listener);

    /// <summary>Whether the system shows the game's messages at all.</summary>
    void GetNotificationSetting(ResultDelegate<int>? listener);

    /// <inheritdoc cref="GetNotificationSetting(ResultDelegate{int}?)"/>
    void GetNotificationSetting(ResultDelegate<NotificationSetting>? listener);

    void GetNotificationPermission(ResultDelegate<NotificationPermission>? listener);

    /// <summary>Lets the system ask the player.</summary>
    void RequestNotificationPermission(ResultDelegate<NotificationPermission>? listener);

    /// <summary>Opens the system's page with the settings for the game's messages.</summary>
    void OpenAppNotificationSettings(ResultDelegate? listener);

    IPushExtension GetExtension();
}

public interface IPushExtension
{
    IPushNative GetNative();

    /// <summary>Puts another one in place of the platform's; for developers alone.</summary>
    bool SetNative(IPushNative? native);

    IPushServer GetServer();

    IPushLog GetLog();
}

public interface IPushLog
{
    /// <returns>The key of the log.</returns>
    string SendRegisterPushLog();
}

public enum PushType
{
    Notice = 0,
    Game = 1,

    /// <summary>Notices that come at night.</summary>
    Night = 2,

    /// <summary>What the device shows by itself.</summary>
    Local = 3,
}

/// <summary>Whether the player wants a kind of messages.</summary>
public enum AllowType
{
    /// <summary>Nobody says so: what holds goes on to hold.</summary>
    None = -1,
    Off = 0,
    On = 1,
}

public static class AllowTypeExtension
{
    public static AllowType ToAllowCode(this AllowType allowType, AllowType def) => allowType == AllowType.None ? def : allowType;
}

public readonly record struct AllowTypes(AllowType Notice, AllowType Game, AllowType Night);

public enum NotificationSetting
{
    /// <summary>This system has no such messages.</summary>
    None = 0,
    Denied = 1,
    Granted = 2,
}

public enum NotificationPermission
{
    None = -99,
    Denied = -1,
    Granted = 1,
}

/// <summary>A message that the device shows by itself.</summary>
public record struct PushPayload : IJsonRecord
{
    public PushPayload(
        string? message, string? title, string? executeUrl = "", string? fileUrl = "", string? iconUrl = "", string? bigTitle = "", string? bigMessage = "",
        IReadOnlyDictionary<string, object?>? extras = null)
    {
        (Message, Title, ExecuteUrl, FileUrl, IconUrl) = (message, title, executeUrl, fileUrl, iconUrl);
        (BigTitle, BigMessage, Extras) = (bigTitle, bigMessage, extras);
    }

    [JsonKey("message")] public string? Message { get; set; }
    [JsonKey("title")] public string? Title { get; set; }

    /// <summary>Opened when the player taps the message.</summary>
    [JsonKey("executeUrl")] public string? ExecuteUrl { get; set; }

    /// <summary>A picture.</summary>
    [JsonKey("fileUrl")] public string? FileUrl { get; set; }
    [JsonKey("iconUrl")] public string? IconUrl { get; set; }

    /// <summary>For the message when it is unfolded.</summary>
    [JsonKey("bigTitle")] public string? BigTitle { get; set; }
    [JsonKey("bigMessage")] public string? BigMessage { get; set; }
    [JsonKey("extras")] public IReadOnlyDictionary<string, object?>? Extras { get; set; }
}
