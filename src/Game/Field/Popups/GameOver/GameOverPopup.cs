using Shared.StaticData;

namespace Honeymoor.Game.Field.Popups;

/// <summary>
/// The party has lost. The world stands still until the player chooses what to do about it, or the countdown leads back by
/// itself. Closing it, whatever closes it, leads back too.
/// </summary>
public sealed partial class GameOverPopup : BasePopup
{
    private bool _timeoverEnabled;
    private bool _useAutoCloseTimer;
    private bool _tryReturnHomeWhenClosePopup = true;
    private float _currentTick;
    private int _shownSecond;
    private PlayingSound? _sound;

    private static WorldManager World => WorldManager.Instance;

    private static DataManager Player => DataManager.Instance;

    private static float RestartTime => TableManager.Instance.TableConstant?.GameOverRestartTime ?? 0f;

    private static bool IsOnField => World.MapTable is { MapType: eDefineMapType.Field };

    /// <summary>The clock beat the party, or was still running against it: it may try the same rank again.</summary>
    private bool IsTimeOver => _timeoverEnabled || World.BossRemainTimerEnabled;

    /// <param name="timeover">The time for the boss ran out; else the party was beaten.</param>
    public override void OpenPopup(bool timeover)
    {
        _timeoverEnabled = timeover;
        OpenPopup();
    }

    public override void OpenPopup()
    {
        if (IsActive) return;
        base.OpenPopup();
        _sound = UISoundPlay.Play(UISoundPlay.Defeat);
        (_currentTick, _shownSecond) = (0f, -1);
        _useAutoCloseTimer = RestartTime > 0f;
        _tryReturnHomeWhenClosePopup = true;
        _autoCloseTimerText.SetActive(_useAutoCloseTimer);
        _rankDownTile.SetActive(IsOnField);
        _camp.Gather();
        SetText();
    }

    public override bool ClosePopup(string aniName = "")
    {
        if (!IsActive || Closing) return false;
        if (_tryReturnHomeWhenClosePopup) ReturnToHome(reserveLobby: true, tryClosePopup: false);
        _sound?.Stop();
        return base.ClosePopup(aniName);
    }

    public override void OnClickClose() => ReturnToHome(reserveLobby: true, tryClosePopup: true);

    public void OnClickRankDown()
    {
        if (Player.MapRank < 2)
        {
            ToastMessage.Show("UI_Common_Warning_Message_8");
            return;
        }
        LeaveFor(Player.MapRank - 1);
    }

    /// <summary>Leads back to the field, or out of a mode.</summary>
    /// <param name="reserveLobby">The mode shows its lobby again.</param>
    public void ReturnToHome(bool reserveLobby, bool tryClosePopup)
    {
        _tryReturnHomeWhenClosePopup = false;
        switch (World.MapTable?.MapType)
        {
            case eDefineMapType.Dungeon or eDefineMapType.Special:
                Player.DungeonLobbyPopupReserved = reserveLobby;
                Player.EndDungeon();
                break;
            case eDefineMapType.Tower:
                Player.ExitTower(mapLoadReserved: true);
                Player.TowerLobbyPopupReserved = reserveLobby;
                break;
            case eDefineMapType.BossRush:
                Player.ExitBossRush(mapLoadReserved: true);
                Player.BossRushData.BossRushLobbyPopupReserved = reserveLobby;
                break;
            // Its scene hears of the closing and has the run paid first.
            case eDefineMapType.Labyrinth:
                break;
            default:
                MoveToField(Player.MapRank);
                break;
        }
        if (tryClosePopup) ClosePopup();
    }

    /// <summary>Gets the party up again and brings it to a rank. One that no map has changes nothing.</summary>
    public static void MoveToField(long mapRank)
    {
        if (TableManager.Instance.Context.Group<MapDataGroup>()?.GetTableByRegionRank(mapRank) is not { } map) return;
        EventManager.Instance.DispatchEvent(EventType.HeroRevive);
        FrameworkEvents.MapRankChange.Raise(map.ID, mapRank);
    }

    public override void SetText()
    {
        (nameTID, descTID) = !_timeoverEnabled ? ("UI_GameOver_Title", "UI_GameOver_Desc")
            : ("UI_TimeOut_Title", World.MapTable is { MapType: eDefineMapType.Tower or eDefineMapType.Special or eDefineMapType.Labyrinth } ? "UI_TimeOut_Crowd" : "UI_TimeOut_Desc");
        base.SetText();
        RefreshAutoCloseTimer();
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.MapRankChange:
                // The party is on its way already.
                _tryReturnHomeWhenClosePopup = false;
                ClosePopup();
                break;
            case EventType.FormationUpdate:
                ClosePopup();
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        World.SetPause(true);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        WorldManager.InstanceOrNone?.SetPause(false);
    }

    protected override void OnFrame()
    {
        if (!_useAutoCloseTimer) return;
        _currentTick += Clock.Delta;
        if (_currentTick < RestartTime)
        {
            RefreshAutoCloseTimer();
            return;
        }
        (_useAutoCloseTimer, _currentTick) = (false, RestartTime);
        if (IsOnField) LeaveFor(IsTimeOver ? Player.MapRank : Math.Max(1, Player.MapRank - 1));
        else ReturnToHome(reserveLobby: true, tryClosePopup: true);
    }

    private void LeaveFor(long mapRank)
    {
        _tryReturnHomeWhenClosePopup = false;
        MoveToField(mapRank);
        ClosePopup();
    }

    /// <summary>Leads back, where the field opens the screen that was asked for.</summary>
    private void Visit(Action<WorldManager> reserve, bool reserveLobby = false)
    {
        reserve(World);
        ReturnToHome(reserveLobby, tryClosePopup: true);
    }

    private void RefreshAutoCloseTimer()
    {
        var second = (int)MathF.Round(RestartTime - _currentTick);
        if (second == _shownSecond) return;
        _shownSecond = second;
        _autoCloseTimerText.Text = Texts.Format(World.MapTable?.MapType switch
        {
            eDefineMapType.Field => IsTimeOver ? "UI_TimeOut_AutoClose" : "UI_GameOver_Desc_9",
            eDefineMapType.Labyrinth => "UI_GameOver_LeaveMaze",
            _ => "UI_GameOver_Leave",
        }, second);
    }
}
