namespace Honeymoor.Game.Service;

// What the publisher hears of the game.
public sealed partial class ZED5Manager
{
    /// <summary>What the publisher wants to know of the device, for the login at the game server.</summary>
    public string GetCommonLog() => "";

    /// <summary>Notes a step, so that a report of a crash tells what came before.</summary>
    public void LeaveBreadcrumb(string breadcrumb) { }

    public void LogResult(string tag) => LeaveBreadcrumb(tag);

    public void LogResult(string tag, string log) => LeaveBreadcrumb($"{tag}: {log}");

    public void ReportCustomLog(string name, string text) { }

    public void SendFunnelGameLog(int type, int subtype) { }
}
