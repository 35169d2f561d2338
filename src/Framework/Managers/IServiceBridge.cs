namespace Honeymoor.Framework;

/// <summary>The publisher's service as the framework needs it. Its bridge puts itself under this type into the services of the running game.</summary>
public interface IServiceBridge
{
    /// <summary>A request to the service is on its way.</summary>
    bool IsWaiting { get; }

    /// <summary>Where the player joined, as a code of two letters.</summary>
    string JoinedCountryCode { get; }

    void ShowWebView(string address);

    /// <summary>The account changed: whoever counts installs must know the player by the new id.</summary>
    void ReportPlayerId();

    /// <summary>Tells the service who plays.</summary>
    void SetPlayerInfo(string worldID, string playerID);

    void SetLanguage(int languageID);

    /// <summary>Leaves a line for whoever reads the reports of crashes.</summary>
    void ReportCustomLog(string name, string text);

    /// <summary>Counts how far new players come.</summary>
    void SendFunnelGameLog(int type, int subtype);
}
