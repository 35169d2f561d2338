/*
 * Turns events of the SDK into records with fixed pairs of ids and passes them to the log, whose
 * result it returns unchanged. Some events are not logged: their methods send nothing and return
 * null.
 */
using System.Globalization;

namespace Korvath.Service.Internal;

/// <inheritdoc cref="IPlatformLog"/>
public sealed class PlatformLog(ILog log, IConfiguration configuration) : IPlatformLog
{
    /// <summary>
    /// These are the first id of a pair; the second is given with each call, so the start of the
    /// application is 4 and 6.
    /// </summary>
    private const int Account = 1;
    private const int Session = 3;
    private const int Application = 4;
    private const int Package = 6;

    public string? SendPlatformLog(int logID, int detailID, IReadOnlyDictionary<string, object?>? logData) => log.SendPlatformLog(logID, detailID, logData);

    /// <summary>
    /// The channel code is sent as text, the two counts as numbers.
    /// </summary>
    public string? SendCreateSession(int gameLogCount, int platformLogCount) => SendPlatformLog(Session, 1, new LogDescription
    {
        ["GameCode"] = configuration.GetGameCode(),
        ["ChannelCode"] = ServiceConstants.GuestChannelCode.ToString(CultureInfo.InvariantCulture),
        ["gameLogCount"] = gameLogCount,
        ["platformLogCount"] = platformLogCount,
    });

    public string? SendNewOrUpdatedPackage(string kitName, string version) =>
        SendPlatformLog(Package, 1, new LogDescription { ["kitName"] = kitName, ["version"] = version, ["GameCode"] = configuration.GetGameCode() });

    public string? SendSetWorld(string worldId) => SendWorld(20, worldId);

    public string? SendRemoveWorld(string worldId) => SendWorld(21, worldId);

    /// <summary>
    /// Null without a call to the log, so a caller gets no string for this event.
    /// </summary>
    public string? SendAutoSignIn(int channelCode) => null;

    public string? SendClosed(float openedRealtime) => null;

    public string? SendDeepLink() => null;

    public string? SendStartApplication() => SendPlatformLog(Application, 6, new LogDescription
    {
        ["zone"] = configuration.GetZone(), ["SDKType"] = configuration.GetSdkType(), ["GameCode"] = configuration.GetGameCode(),
    });

    public string? SendRunGame(string runGameCode) => null;

    /// <summary>
    /// Shared by both world events, which differ only in the second id: 20 for setting, 21 for
    /// removing.
    /// </summary>
    private string? SendWorld(int detailID, string worldId) =>
        SendPlatformLog(Account, detailID, new LogDescription { ["GameCode"] = configuration.GetGameCode(), ["WorldId"] = worldId });
}
