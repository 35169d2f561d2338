namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>From here the party climbs the tower, one floor after the other. Any floor near the present one can be looked at.</summary>
public sealed partial class TowerLobbyPopup : LobbyPopup
{
    private readonly TowerEnemyPopup _enemyPopup = new();
    private readonly TowerRewardListPopup _rewardListPopup = new();
    private TableTowerFloor? _selectedFloorTable;

    public TowerLobbyPopup() : base(eDefinePresetType.PresetTower, new FormationStage.Room(
        FrontX: 700f, RowWay: 160f, PlaceWay: 72f, Stagger: 80f, LastY: 300f, FigureScale: 0.7f))
    {
        nameTID = "UI_Tower_Title";
        _tower = new TowerView(SetFloor, OnClickEnemy);
    }

    /// <summary>All that it shows is known.</summary>
    public override bool CanOpenDirectly => true;

    protected override int PresetNum
    {
        get => Player.TowerFormationNum;
        set => Player.TowerFormationNum = value;
    }

    public override void OpenPopup()
    {
        if (IsActive) return;
        _selectedFloorTable = null;
        base.OpenPopup();
        if (Player.TowerLevelSeen is > 0 and var seen && seen < TowerFloors.Current) _tower.Sink();
        Player.TowerLevelSeen = TowerFloors.Current;
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        base.ReloadData();
        ShowFloors();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.TowerLobbyUpdate) ReloadData();
    }

    /// <summary>Looks at a floor.</summary>
    public void SetFloor(TableTowerFloor floor)
    {
        if (floor == _selectedFloorTable) return;
        _selectedFloorTable = floor;
        ShowFloors();
    }

    public void OnClickEnemy() => _enemyPopup.OpenPopup(_selectedFloorTable);

    public void OnClickReward() => _rewardListPopup.OpenPopup();

    /// <summary>Climbs to the next floor. There is no way onto any other.</summary>
    public override void OnClickConfirm()
    {
        if (_entry is { IsUnderWay: true } || _selectedFloorTable is not { } floor || floor.Floor != TowerFloors.Current) return;
        _entry = TowerFloors.Ask(() =>
        {
            if (!IsActive) return;
            Player.TowerFloorTable = floor;
            Player.EnterTower();
        });
    }

    protected override bool RequestDetails() => true;

    private void ShowFloors()
    {
        // The floor below the present one shows how far the party has come.
        var floors = TowerFloors.Window(TowerFloors.Current - 1, TowerView.FloorCount).ToArray();
        _selectedFloorTable ??= TowerFloors.IsAllCleared ? floors.LastOrDefault() : Array.Find(floors, static floor => floor.Floor == TowerFloors.Current);
        _tower.Show(floors, _selectedFloorTable);
        var isCurrent = _selectedFloorTable?.Floor == TowerFloors.Current;
        _startButton.SetActive(!TowerFloors.IsAllCleared && isCurrent);
        _lockButton.SetActive(!TowerFloors.IsAllCleared && !isCurrent);
        _clearButton.SetActive(TowerFloors.IsAllCleared);
    }
}
