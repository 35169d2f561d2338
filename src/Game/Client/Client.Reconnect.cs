namespace Network;

/// <summary>
/// The way back after a drop: the world stands still, the client connects, logs in and selects the player who was in
/// play, and the world goes on. Where that fails the game ends with a message.
/// </summary>
public sealed partial class Client
{
    private Routine? _reconnect;
    private Routine? _goingBack;

    /// <summary>Connections that ended since a player was last selected.</summary>
    private int _dropsInRow;

    private bool _hasGoneBack;

    /// <summary>A battle ended while the server couldn't hear of it, so its map isn't returned to.</summary>
    private bool _returnToField;

    public bool IsReconnectFlow { get; private set; }

    /// <summary>The server has selected a player on this connection.</summary>
    public bool IsInPlay { get; private set; }

    /// <summary>At the title, and before anybody was in play, whoever signs the player in also logs in again.</summary>
    private bool IsLoggedInByOthers => KID == 0 || Global.GetLastScene()?.Name == GlobalManager.TitleScene;

    private void StartReconnect()
    {
        _reconnect?.Stop();
        _goingBack?.Stop();
        IsReconnectFlow = true;
        _hasGoneBack = false;
        _dropsInRow++;
        KeepCalledMonster();
        World?.SetForcedPause(true);
        _reconnect = Global.StartRoutine(Reconnect());
    }

    private void StopReconnect()
    {
        if (!IsReconnectFlow) return;
        _reconnect?.Stop();
        _goingBack?.Stop();
        IsReconnectFlow = false;
        World?.SetForcedPause(false);
    }

    private IEnumerator<Wait> Reconnect()
    {
        _goingBack = Global.StartRoutine(GoBackIntoPlay());
        // Also after an error in the steps, which only ends that routine.
        yield return Wait.For(_goingBack);
        IsReconnectFlow = false;
        if (!_hasGoneBack)
        {
            if (!Global.Quitted) ShowNetworkError();
            yield break;
        }
        World?.SetForcedPause(false);
        if (IsInPlay) ReportOpenFalls();
        // A called monster that was paid for comes before the boss.
        SettleLost();
        ShowUnseenFight();
        if (!IsInPlay || World?.MapTable is not { MapType: eDefineMapType.Field }) yield break;
        Raise(EventType.CheckAutoBossMonsterSpawn);
        ReqAfkPrevReward();
    }

    private IEnumerator<Wait> GoBackIntoPlay()
    {
        yield return Wait.NextFrame;
        // A server that accepts every connection and drops it again gets time to recover.
        if (_dropsInRow > 1) yield return PauseBefore(_dropsInRow);
        if (_dropsInRow >= MostAttempts && !IsLoggedInByOthers) yield break;
        // Done before connecting: neither side says anything until the login, and a silent connection is given up.
        if (!IsLoggedInByOthers && Runtime.Services.Find<IPlayerAccount>() is { } account)
        {
            var isUnproved = false;
            yield return Wait.For(account.Renew(() => isUnproved = true));
            if (isUnproved) yield break;
        }
        // At the title somebody else may have connected meanwhile.
        if (!IsConnect)
        {
            yield return Wait.For(ConnectClient(Host, Port, showNetworkPopup: false));
            // One that stood and has just dropped begins the way back anew, as soon as its end is told.
            if (_isOutOfReach) yield break;
        }
        if (IsLoggedInByOthers)
        {
            _hasGoneBack = true;
            yield break;
        }
        ErrorCode = eErrorCode.Succeed;
        ReqLogin();
        yield return Wait.Until(() => AID != 0 || IsRefused);
        yield return Wait.Until(() => IsRefused || ReqBrevansList());
        if (IsRefused) yield break;
        yield return Wait.Until(() => LastSendedPacketType != typeof(ReqBrevansList));
        if (IsRefused || Player.BrevansDataList is not [var first, ..] players) yield break;
        // Before a map is played the list alone may have selected the player already.
        ReqSelectBrevans(players.Exists(player => player.KID == KID) ? KID : first.KID);
        yield return Wait.Until(() => IsInPlay || IsRefused);
        _hasGoneBack = IsInPlay;
    }
}
