using System.Globalization;
using System.Runtime.CompilerServices;
using Korvath.CrashReporter.Integrated;
using Korvath.Service;
using Korvath.Service.Core.Utility;

namespace Honeymoor.Game.Service;

// What the publisher hears of the game, and the steps that a report of a crash tells.
public sealed partial class ZED5Manager
{
    private const string GameSequence = "0";

    /// <summary>What the publisher wants to know of the device, for the login at the game server.</summary>
    public string GetCommonLog() => Service?.GetLog().GetCommonLogManager().ToJsonString(false) ?? "";

    /// <summary>Collects crashes from now on.</summary>
    public void InitCrashReport() =>
        KVCrashReportSDK.Init(GameCode, new KVCrashReportSDKConfig { UseLogReporting = true, UsePlayerLogReporting = true });

    /// <summary>Names the player in reports of crashes.</summary>
    public void SetUserKey() => KVCrashReportSDK.SetUserKey(PID);

    /// <summary>Notes a step, so that a report of a crash tells what came before.</summary>
    public void LeaveBreadcrumb(string breadcrumb) => KVCrashReportSDK.LeaveBreadcrumb(breadcrumb);

    public void ReportCustomLog(string name, string text) => KVCrashReportSDK.ReportCustomLog(name, text);

    public void LogResult(string tag) => LeaveBreadcrumb(tag);

    public void LogResult(string tag, string log) => LeaveBreadcrumb($"{tag}: {log}");

    public void LogResult(string tag, IResult? result)
    {
        if (result is null) LogResult(tag);
        else LogResult(tag, GetResultString(result));
    }

    /// <summary>Notes something under the name of the operation that it belongs to.</summary>
    private void Note(string text, [CallerMemberName] string operation = "") => LogResult(Source + operation, text);

    /// <inheritdoc cref="Note(string, string)"/>
    private void Note(IResult result, string extra = "", [CallerMemberName] string operation = "") => Note(GetResultString(result) + extra, operation);

    /// <summary>Notes an outcome when it comes.</summary>
    private ResultDelegate<IResult> Answer(string extra = "", [CallerMemberName] string operation = "") => result => Note(result, extra, operation);

    /// <summary>Codes and message of an outcome. What the server itself said may hold a token.</summary>
    public static string GetResultString(IResult? result) => result is null
        ? ""
        : $"Result {JsonComplex.ToJson(new { totalCode = result.TotalCode, message = result.Message, detailCode = result.DetailCode })}";

    /// <summary>Sends an event with its data, which begin with the group of servers.</summary>
    /// <param name="logs">Pairs of different keys and their values: whole numbers and texts.</param>
    public void SendGameLog(int logID, int detailID, params ReadOnlySpan<(string Key, object? Value)> logs)
    {
        if (Service is not { } service) return;
        var data = new LogDescription { ["ServerGroup"] = ServerGroup };
        foreach (var (key, value) in logs) data.Add(key, value);
        LogResult("ZED5Manager::SendGameLog", string.Create(
            CultureInfo.InvariantCulture, $"LogID {logID}, DetailID {detailID}, Logs {data.ToJsonString(false)}, PcSeq {GameSequence}"));
        service.GetLog().SendGameLog(logID, detailID, data, GameSequence);
    }

    /// <param name="accountType">0 for guests, 2 for Google, 3 for Apple, 4 for e-mail.</param>
    public void SendAccountConnectionLog(int accountType) => SendGameLog(1, 3, ("ConnectPlatform", accountType));

    /// <summary>The hour is told on the 12-hour clock.</summary>
    public void SendFunnelGameLog(int type, int subtype) => SendGameLog(
        1, 10, ("FunnelType", type), ("FunnelSubType", subtype),
        ("FunnelTime", DataManager.Instance.CurrentServerTime.ToString("yyyy-MM-dd hh:mm:ss.fff", CultureInfo.InvariantCulture)));

    public void SendAdvEventGameLog(string eventName, string errorCode, string errorDescription, string placementName) => SendGameLog(
        12, 1, ("BrevansLv", PlayerLevel), ("BrevansID", PlayerID), ("AdEventName", eventName), ("AdErrorCode", errorCode),
        ("AdErrorDescription", errorDescription), ("AdPlacementName", placementName));

    internal static int PlayerLevel => (int)DataManager.Instance.BrevansData.Level;

    internal static string PlayerID => DataManager.Instance.BrevansData.KID.ToString(CultureInfo.InvariantCulture);
}
