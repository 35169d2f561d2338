using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Field;
using Honeymoor.Game.Modes.Dungeon.Common;
using Network;

namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>
/// A floor is won. The party climbs on by itself after some seconds, or at once when the player says so; whatever else closes
/// this leads back to the lobby.
/// </summary>
public sealed class TowerResultPopup : ResultPopup
{
    private const int FloorCount = 5;

    private readonly TowerFloorCell[] _floorCells = [.. Enumerable.Range(0, FloorCount).Select(static _ => new TowerFloorCell())];
    private readonly Button _nextButton = new(kind: ButtonKind.Primary) { Name = "Next", Icon = "up", Height = 150f };

    /// <summary>There is no floor above.</summary>
    private readonly Label _lockButton;

    private OwedRequest? _entry;
    private bool _exitTower;

    /// <summary>The way up has been asked for, and needs no other call by itself.</summary>
    private bool _isAsked;
    private TableTowerFloor? _won;

    public TowerResultPopup()
    {
        nameTID = "UI_Tower_Won";
        // The countdown decides when it closes.
        AutoClose = false;
        _lockButton = Text("UI_Tower_Top", align: TextAlign.Center, color: "gain");
    }

    protected override (string Backdrop, eDefinePresetType Party, TableCharacter? Lord) Occasion =>
        (AreaGround.PathOf(TableManager.Instance.Get<TableMap>(_won?.MapID ?? 0)), eDefinePresetType.PresetTower, _won is null ? null : Opponent.Of(_won).LastOrDefault().Row);

    private static DataManager Player => DataManager.Instance;

    public override void OpenPopup()
    {
        if (IsActive) return;
        (_exitTower, _isAsked, _entry, _won) = (true, false, null, Player.TowerFloorTable);
        base.OpenPopup();
        if (_won is { } won)
        {
            ShowFloors(won);
            // From now on the next one counts.
            Player.TowerFloorTable = TowerFloors.All.ElementAtOrDefault(won.Floor);
        }
        _lockButton.SetActive(Player.TowerFloorTable is null);
        _nextButton.SetActive(Player.TowerFloorTable is not null);
    }

    public override void SetText()
    {
        base.SetText();
        if (_won is { } won) ShowFloors(won);
    }

    public override bool ClosePopup(string aniName = "")
    {
        if (!base.ClosePopup(aniName)) return false;
        _entry?.TakeBack();
        if (_exitTower && WorldManager.Instance.MapTable is { MapType: eDefineMapType.Tower }) Player.ExitTower(mapLoadReserved: true);
        _exitTower = false;
        return true;
    }

    public void OnClickNext()
    {
        if (Player.TowerFloorTable is null || _entry is { IsUnderWay: true }) return;
        _entry = TowerFloors.Ask(() =>
        {
            if (!IsActive) return;
            _exitTower = false;
            ClosePopup();
            Player.EnterTower();
        });
    }

    protected override Control CreateLayout()
    {
        _nextButton.Clicked += OnClickNext;
        return CreateResult(
            [new Plate("well.dark") { Padding = new Edges(16f, 20f, 16f, 16f), Children = [new Row { Gap = 10f, Even = true, Children = [.. _floorCells] }] }],
            Localized("UI_Tower_Next", _nextButton), _lockButton);
    }

    protected override void ShowTimeLeft(int seconds) => _nextButton.Under = Texts.Format("UI_Tower_AutoNext", seconds);

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Player.TowerFloorTable is null) return;
        if (SecondsLeft == 0f && !_isAsked)
        {
            if (_entry is not { IsUnderWay: true }) OnClickNext();
            // One that was taken away with the connection is asked for again.
            _isAsked = _entry is { IsOwed: false, IsUnderWay: true };
        }
        else if (NetworkManager.Instance.Client.IsReconnectFlow) _isAsked = false;
    }

    private void ShowFloors(TableTowerFloor won)
    {
        foreach (var (cell, floor) in _floorCells.Zip(TowerFloors.Window(won.Floor, FloorCount)))
        {
            cell.SetData(floor);
            cell.SetCurrentMark(won.Floor);
        }
    }
}
