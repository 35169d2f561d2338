using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Field;
using Network;

namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>
/// A floor is won. The party climbs on by itself after some seconds, or at once when the player says so; whatever else closes
/// this leads back to the lobby.
/// </summary>
public sealed class TowerResultPopup : CommonRewardPopup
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
    private float _currentTick;
    private int _shownSecond = -1;
    private TableTowerFloor? _won;

    public TowerResultPopup()
    {
        nameTID = "UI_Tower_Won";
        // The countdown decides when it closes.
        AutoClose = false;
        _lockButton = Text("UI_Tower_Top", align: TextAlign.Center, color: "gain");
    }

    private static DataManager Player => DataManager.Instance;

    public override void OpenPopup()
    {
        if (IsActive) return;
        (_exitTower, _isAsked, _entry, _shownSecond) = (true, false, null, -1);
        _currentTick = TableManager.Instance.Constants.RewardPopupAutoCancelTime;
        base.OpenPopup();
        if (Player.TowerFloorTable is { } won)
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
        _shownSecond = -1;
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
        return CreateDialog(
            [new Plate("well.dark") { Padding = new Edges(16f, 20f, 16f, 16f), Children = [new Row { Gap = 10f, Even = true, Children = [.. _floorCells] }] }],
            [Localized("UI_Tower_Next", _nextButton), _lockButton]);
    }

    protected override void OnFrame()
    {
        if (Player.TowerFloorTable is null) return;
        _currentTick = MathF.Max(0f, _currentTick - Clock.Delta);
        if (_currentTick == 0f && !_isAsked)
        {
            if (_entry is not { IsUnderWay: true }) OnClickNext();
            // One that was taken away with the connection is asked for again.
            _isAsked = _entry is { IsOwed: false, IsUnderWay: true };
        }
        else if (NetworkManager.Instance.Client.IsReconnectFlow) _isAsked = false;
        var second = (int)MathF.Ceiling(_currentTick);
        if (second == _shownSecond) return;
        _shownSecond = second;
        _nextButton.Under = Texts.Format("UI_Tower_AutoNext", second);
    }

    private void ShowFloors(TableTowerFloor won)
    {
        _won = won;
        foreach (var (cell, floor) in _floorCells.Zip(TowerFloors.Window(won.Floor, FloorCount)))
        {
            cell.SetData(floor);
            cell.SetCurrentMark(won.Floor);
        }
    }
}
