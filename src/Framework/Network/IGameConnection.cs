namespace Honeymoor.Framework;

/// <summary>The game server as the framework needs it. The client puts itself under this type into the services of the running game.</summary>
public interface IGameConnection
{
    bool IsConnect { get; }

    /// <summary>Account id; 0 before login.</summary>
    long AID { get; }

    /// <summary>Who logged in: the staff account if it is one, else the player.</summary>
    string WatermarkText { get; }

    bool IsReconnectFlow { get; }

    /// <summary>A request has waited for more than a second.</summary>
    bool ShowNetworkConnectionPopup { get; }

    /// <summary>Begins to connect with the chosen server; reports failures itself.</summary>
    void ConnectClient();

    void DisconnectClient(bool reconnectEnabled);

    void ReqKeepAlive();

    void ReqClearMap();

    /// <summary>Handles the messages received since the last frame.</summary>
    void UpdateFrame();

    /// <summary>Runs what handlers left for the end of the frame.</summary>
    void UpdateLate();
}
