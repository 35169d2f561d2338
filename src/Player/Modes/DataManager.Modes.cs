namespace Honeymoor.Game.Player;

/// <summary>The ways from the field into the other modes and back.</summary>
public sealed partial class DataManager
{
    /// <summary>Where arena fights are shown.</summary>
    public const long ArenaMapID = 999;

    /// <summary>A scene replays or simulates a battle by itself, so characters don't act on their own.</summary>
    public bool SimulationPlaying { get; set; }

    /// <summary>The chosen floor; none outside the tower.</summary>
    public TableTowerFloor? TowerFloorTable { get; set; }

    /// <summary>The field opens the lobby of the tower again.</summary>
    public bool TowerLobbyPopupReserved { get; set; }

    /// <summary>The floor that the lobby showed last as the next one; 0 before it was ever open.</summary>
    public int TowerLevelSeen { get; set; }

    public bool DungeonLobbyPopupReserved { get; set; }

    public bool ArenaLobbyPopupReserved { get; set; }

    /// <summary>Several fights are settled by the server and shown as results only.</summary>
    public bool QuickMatchPlaying { get; set; }

    public bool IsCompletedFloor(int floor) => floor < BrevansData.TowerLevel;

    /// <summary>Enters the chosen floor, at once if it lies on the present map.</summary>
    public void EnterTower()
    {
        if (TowerFloorTable is { } floor) SwitchMap(floor.MapID, EventType.TowerNextFloor);
    }

    /// <param name="mapLoadReserved">Back to the field; else the caller loads the next map.</param>
    public void ExitTower(bool mapLoadReserved)
    {
        LeaveMap(mapLoadReserved);
        TowerLobbyPopupReserved = true;
        TowerFloorTable = null;
    }

    /// <summary>Shows the fight in <see cref="ArenaReplayData"/>.</summary>
    public void EnterArena()
    {
        if (!QuickMatchPlaying) SwitchMap(ArenaMapID, EventType.ArenaNextBattle);
    }

    /// <summary>Shows a fight of the records again.</summary>
    /// <param name="scrollPosition">Where the list stands, to find it there afterwards.</param>
    public void ReplayArena(ArenaData fight, float scrollPosition)
    {
        (ArenaReplayData, ArenaReplaying, ArenaReplayScrollPosition) = (fight, true, scrollPosition);
        SwitchMap(ArenaMapID);
    }

    /// <param name="mapLoadReserved">Back to the field; else the caller loads the next map.</param>
    public void ExitArena(bool mapLoadReserved)
    {
        LeaveMap(mapLoadReserved);
        if (ArenaType == eDefineArenaType.Arena) ArenaLobbyPopupReserved = true;
        else if (ArenaType == eDefineArenaType.ArenaOther) CrewData.CrewPopupReserved = true;
    }

    /// <summary>Shows the latest run, unless only its result is wanted.</summary>
    public void EnterBossRush()
    {
        if (!QuickMatchPlaying && BossRushData.BossRushTable is { } row) SwitchMap(row.MapType);
    }

    /// <param name="mapLoadReserved">Back to the field; else the caller loads the next map.</param>
    public void ExitBossRush(bool mapLoadReserved)
    {
        LeaveMap(mapLoadReserved);
        BossRushData.BossRushLobbyPopupReserved = true;
    }

    /// <summary>Back from a dungeon to its lobby. Elsewhere there is nothing to leave.</summary>
    public void LeaveDungeon()
    {
        if (CurrentMapType is not (eDefineMapType.Dungeon or eDefineMapType.Special)) return;
        DungeonLobbyPopupReserved = true;
        EndDungeon();
    }

    /// <summary>Back from the chaos ruins to the field.</summary>
    public void ExitChaosRuins() => LeaveMap(true);

    /// <summary>Back from a dungeon to the field.</summary>
    public void EndDungeon()
    {
        World?.StopBossTimer();
        CameraManager.Instance.StopSequence();
        CameraManager.Instance.ResetFollowTarget();
        TellExit();
        ReserveMapLoad(true);
    }

    /// <summary>Leaves the present map for another one.</summary>
    /// <param name="stayEvent">Sent in place of all that when the other map is the present one.</param>
    public void SwitchMap(long mapID, EventType stayEvent = EventType.None)
    {
        if (stayEvent != EventType.None && World?.MapTable?.ID == mapID)
        {
            CameraManager.Instance.SetCameraData(null);
            Dispatch(stayEvent);
            return;
        }
        TellExit();
        World?.LoadMap(mapID);
    }

    private void LeaveMap(bool mapLoadReserved)
    {
        Clock.Scale = 1f;
        TellExit();
        ReserveMapLoad(mapLoadReserved);
    }

    private static void TellExit()
    {
        CameraManager.Instance.SetCameraData(null);
        FrameworkEvents.Loading.Raise(true);
        Dispatch(EventType.ExitMap);
    }

    private void ReserveMapLoad(bool reserved)
    {
        if (World is { } world) world.MapLoadReserved = reserved;
    }
}
