using System.Globalization;
using System.Net.Sockets;

namespace Network;

/// <summary>How the connection comes about and ends.</summary>
public sealed partial class Client
{
    private const int MAX_RECONNECT_COUNT = 5;
    private const float RECONNECT_WAIT_SECONDS = 2f;

    /// <summary>A server is tried so often before it counts as out of reach.</summary>
    internal const int MostAttempts = MAX_RECONNECT_COUNT + 2;

    /// <summary>Who is silent for this many keep-alive periods is gone, whatever the system says of the connection.</summary>
    private const int SilentPeriods = 3;

    private static readonly TimeSpan ConnectTimeout = TimeSpan.FromSeconds(10);

    private ServerConnection? _connection;
    private Routine? _connecting;
    private bool _showNetworkPopup;

    /// <summary>The last attempts to connect are used up.</summary>
    private bool _isOutOfReach;

    private float _silentSeconds;

    /// <summary>Address and port of the last connection.</summary>
    public string Host { get; private set; } = "";

    public int Port { get; private set; }

    /// <summary>A connection that drops is made anew by itself.</summary>
    public bool ReconnectEnabled { get; private set; } = true;

    public bool IsConnect => _connection is { IsConnected: true };

    /// <summary>None while there is no connection.</summary>
    public Traffic? Traffic => _connection is { IsConnected: true } connection ? connection.Traffic : null;

    void IGameConnection.ConnectClient() => ConnectClient(Player.IP, Player.Port, showNetworkPopup: true);

    /// <summary>
    /// Tries to reach the server, seven times over about a minute. A call while such attempts are under way joins them.
    /// </summary>
    /// <param name="showNetworkPopup">If the server can't be reached, the player is told and the game ends.</param>
    /// <returns>Done when the connection stands or the attempts are used up.</returns>
    public Routine ConnectClient(string host, int port, bool showNetworkPopup)
    {
        if (_connecting is { IsDone: false } running && (Host, Port) == (host, port))
        {
            _showNetworkPopup |= showNetworkPopup;
            return running;
        }
        _connecting?.Stop();
        CloseConnection();
        (Host, Port, _showNetworkPopup, _isOutOfReach) = (host, port, showNetworkPopup, false);
        ReconnectEnabled = true;
        ResetLastSendPacket();
        Global.SetNetworkConnecting(true, true);
        return _connecting = Global.StartRoutine(Connect());
    }

    /// <param name="reconnectEnabled">Comes back at once, as after a drop; else the connection stays closed until somebody connects anew.</param>
    public void DisconnectClient(bool reconnectEnabled)
    {
        // A victory may wait for the end of its story, and nobody will see that.
        if (!reconnectEnabled) UIManager.Instance.EndDialogEvent();
        ReconnectEnabled = reconnectEnabled;
        if (!reconnectEnabled)
        {
            CloseForGood();
            Global.SetNetworkConnecting(false, true);
        }
        else if (Global.Quitted) SayGoodbye();
        else if (_connection is { IsConnected: true } connection)
        {
            connection.Close();
        }
        ResetLastSendPacket();
    }

    /// <summary>The pause before the second retry and each later one: always twice as long, and about a minute in all.</summary>
    internal static Wait PauseBefore(int retry) => Wait.Seconds(RECONNECT_WAIT_SECONDS * (1 << Math.Min(retry - 2, MAX_RECONNECT_COUNT - 1)));

    private IEnumerator<Wait> Connect()
    {
        for (var retry = 0; retry < MostAttempts; retry++)
        {
            if (retry > 1) yield return PauseBefore(retry);
            var connection = _connection = new ServerConnection(PacketHelper.RegisterClientPacket())
            {
                Received = (from, message) => _packets.Enqueue((from, message)),
                Closed = (from, error) => _postProcessQueue.Enqueue(() => OnClosed(from, error)),
            };
            var attempt = connection.ConnectAsync(Host, Port, ConnectTimeout);
            yield return Wait.For(attempt);
            if (connection.IsConnected)
            {
                Global.SetNetworkConnecting(false, false);
                yield break;
            }
            ReportSocketError(attempt.Outcome(), $"client connect to server error {attempt.Outcome()?.Message}!");
        }
        _isOutOfReach = true;
        Global.SetNetworkConnecting(false, true);
        if (_showNetworkPopup) ShowNetworkError();
    }

    private void OnClosed(ServerConnection connection, Exception? error)
    {
        // One that was replaced meanwhile is of no interest, and one that dropped before it was in use counts as a failed attempt.
        if (connection != _connection || _connecting is { IsDone: false }) return;
        if (error is not null) ReportSocketError(error, error.Message);
        HandleLastWords();
        if (connection != _connection) return;
        ResetLastSendPacket();
        ForgetOwed(isForGood: false);
        Global.SetNetworkConnecting(false, true);
        if (!Global.Quitted && ReconnectEnabled) StartReconnect();
    }

    /// <summary>What arrived before the end still counts: rewards that were granted, and the reason for the end.</summary>
    private void HandleLastWords()
    {
        while (Global.Started && !_packets.IsEmpty) Dispatch();
    }

    /// <summary>A server that has died without a word is noticed by its silence.</summary>
    private void ListenForSilence()
    {
        if (AID == 0 && !IsReconnectFlow) return;
        // A long frame says more about this machine than about the server.
        _silentSeconds += Runtime.Clock.SteadyDelta;
        if (_silentSeconds > SilentPeriods * Tables.Context.KeepAliveTime) _connection?.Close(new TimeoutException("The game server is silent."));
    }

    private void CloseForGood()
    {
        StopReconnect();
        _connecting?.Stop();
        SayGoodbye();
        ForgetOwed(isForGood: true);
        Reset();
    }

    /// <summary>Ends the connection once the server has heard what it was told, the last falls among it.</summary>
    private void SayGoodbye()
    {
        if (_connection is { IsConnected: true } connection)
        {
            ReportLastFalls(connection);
            connection.Finish();
            _connection = null;
        }
        CloseConnection();
    }

    private void CloseConnection()
    {
        var connection = _connection;
        _connection = null;
        connection?.Close();
    }

    private void ReportSocketError(Exception? error, string message)
    {
        if ((error as SocketException ?? error?.InnerException) is not SocketException socketError) return;
        if (socketError.SocketErrorCode is SocketError.Success or SocketError.OperationAborted or SocketError.NetworkDown) return;
        Runtime.Services.Find<IServiceBridge>()?.ReportCustomLog("Client Disconnect", string.Create(
            CultureInfo.InvariantCulture,
            $"socket error code : {socketError.SocketErrorCode}, error code : {(int)socketError.SocketErrorCode}, "
                + $"socket message : {socketError.Message}, message : {message}"));
    }

    /// <summary>There is no way back to the server, and nothing to do without it.</summary>
    private void ShowNetworkError() => QuitWithMessage("System_PopupTitle_1", "System_NetworkError_Desc_1");

    /// <summary>Tells the player why the game ends, and ends it when they have read it.</summary>
    private void QuitWithMessage(string titleTID, string descTID)
    {
        Global.Quitted = true;
        var popup = SystemMessagePopup.Show(SystemMessagePopup.ButtonType.OneButton, titleTID, descTID, "System_Popup_11", "System_Popup_12");
        if (popup is null) Runtime.Quit();
        else popup.AddOnClosed(Runtime.Quit);
    }
}
