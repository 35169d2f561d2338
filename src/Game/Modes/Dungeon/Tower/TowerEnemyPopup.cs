/*
 * Shows the line-up of a tower floor or a special dungeon level as a grid of places that can be
 * tapped, with the number of enemies and their power. Both OpenPopup overloads turn their table
 * row into opponents and hand them to Show, which stores them, opens the popup and reloads it. The
 * places are made once and found by slot, and ReloadData fills them anew for each line-up. A tap
 * opens the details and marks the place; closing the details clears the mark.
 */
using System.Globalization;
using Honeymoor.Game.Features.Heroes.Party;
using Honeymoor.Game.Modes.Dungeon.Common;

namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>Who waits on a floor of the tower, or on a level of the special dungeon, and where each of them stands. A tap tells what one can do.</summary>
public sealed class TowerEnemyPopup : BasePopup
{
    /// <summary>
    /// A slot is row * 3 + place, so slot 7 is place 1 of row 2, and the slots run from 0 to 14.
    /// None lies outside them, so selecting it marks no place.
    /// </summary>
    private const int RowLength = 3, RowCount = 5, LeastRows = 3, None = -1;

    private readonly Image _ground = new() { Anchor = Anchor.BottomCenter, Width = 1280f, Height = 640f, TakesInput = false };
    private readonly EnemyPlace[] _places;
    private readonly Grid _grid = new() { Anchor = Anchor.Bottom, Margin = new Edges(10f, 0f, 10f, 24f) };
    private readonly Label _countText = new() { Size = 42f };
    private readonly BattlePower _power = new();
    private readonly PartyDetailPopup _partyDetailPopup = new();
    private IReadOnlyList<Opponent> _enemyList = [];
    private long _battlePower;
    private int _selectNum = None;

    public TowerEnemyPopup()
    {
        nameTID = "UI_Tower_Enemies";
        // Each lambda holds its own slot, so a place reports the same slot wherever the grid puts
        // it.
        _places = [.. Enumerable.Range(0, RowLength * RowCount).Select(slot => new EnemyPlace(() => OnClickCell(slot)))];
        RegistChildPopup(_partyDetailPopup);
    }

    public void OpenPopup(TableTowerFloor? floor)
    {
        // Without a floor the popup isn't opened, and an earlier line-up stays as it was.
        if (floor is not null) Show(Opponent.Of(floor), TowerFloors.PowerOf(floor), floor.MapID);
    }

    public void OpenPopup(TableDungeonLevel? level)
    {
        if (level is null) return;
        var enemies = Opponent.Of(level);
        Show(enemies, Opponent.PowerOf(enemies), TableManager.Instance.Get<TableDungeon>(level.DungeonID)?.DungeonMap ?? 0);
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        _countText.Text = string.Create(CultureInfo.InvariantCulture, $"x{_enemyList.Count}");
        _power.SetPowerText(_battlePower);
        // A few stand larger.
        _grid.Columns = Math.Clamp(_enemyList.Select(static enemy => enemy.Slot / RowLength + 1).DefaultIfEmpty().Max(), LeastRows, RowCount);
        for (var slot = 0; slot < _places.Length; slot++)
        {
            // There are as many columns as the furthest row needs, from 3 to 5. A highest slot of
            // 10 gives 10 / 3 + 1 = 4 columns, so slots 12 to 14 are switched off. An empty list
            // counts as slot row 0 and gives 3.
            _places[slot].SetActive(slot / RowLength < _grid.Columns);
            _places[slot].Show(FindEnemy(slot)?.Row);
        }
        // The same slot may now hold somebody else, so an old mark must not stay.
        Select(None);
    }

    /// <summary>Tells more of the one who stands there; a second tap, or one beside them all, closes that again.</summary>
    public void OnClickCell(int slot)
    {
        var enemy = FindEnemy(slot);
        if (enemy is null || slot == _selectNum)
        {
            _partyDetailPopup.ClosePopup();
            Select(None);
            return;
        }
        _partyDetailPopup.SetData(enemy.Value.Row, enemy.Value.Level, 0);
        _partyDetailPopup.OpenPopup();
        Select(slot);
    }

    protected override Control CreateLayout()
    {
        // Clears the mark when the details are closed from within too, not just by a tap on a
        // place. Otherwise the next tap there would count as the second and open nothing.
        _partyDetailPopup.OnCloseStarted += () => Select(None);
        // Enemies look to the left, so their front row stands there; lower places lie over those behind them.
        for (var place = 0; place < RowLength; place++)
        {
            // Adds slots 0, 3, 6, 9, 12, then 1, 4, 7 and so on, which turns each row of the
            // line-up into a column of the grid. Adding them in slot order would mix up the rows.
            for (var row = 0; row < RowCount; row++) _grid.Add(_places[row * RowLength + place]);
        }
        return new Control
        {
            Children =
            [
                Wire(new Dialog
                {
                    Content =
                    [
                        new Row { Gap = 18f, Gather = 0.5f, ChildAnchor = Anchor.Middle, Children = [new Image("skull") { Width = 54f, Height = 54f }, _countText, _power.AsControl()] },
                        new Control { Height = 640f, ClipsChildren = true, ClipCorner = 40f, Ground = TextGround.Picture, Children = [_ground, _grid] },
                    ],
                }),
                _partyDetailPopup.AsControl(),
            ],
        };
    }

    /// <summary>
    /// Null means that nobody stands there. If two enemies shared a slot, the first in the list
    /// would be shown.
    /// </summary>
    private Opponent? FindEnemy(int slot)
    {
        foreach (var enemy in _enemyList)
        {
            if (enemy.Slot == slot) return enemy;
        }
        return null;
    }

    private void Show(IReadOnlyList<Opponent> enemies, long power, long mapID)
    {
        (_enemyList, _battlePower) = (enemies, power);
        UIAssetHelper.LoadImageFromPath(_ground, TableManager.Instance.Get<TableMap>(mapID)?.Image);
        OpenPopup();
        // Comes after opening, because ReloadData returns at once while the popup is inactive.
        ReloadData();
    }

    private void Select(int slot)
    {
        _selectNum = slot;
        // Sets and clears in one pass, so at most one place is marked.
        for (var i = 0; i < _places.Length; i++) _places[i].IsSelected = i == slot;
    }

    /// <summary>A place of their line-up.</summary>
    private sealed class EnemyPlace : Control
    {
        private const float FigureHeight = 178f, FigureWidth = 230f;

        private static readonly SKColor SelectedGround = new(0xFF, 0xC8, 0x3C, 0xE0);

        private readonly SKPaint _ring = new() { IsAntialias = true, Color = SelectedGround };
        private readonly FigureView _figure = new() { Anchor = Anchor.BottomCenter, Offset = new(0f, -26f), TakesInput = false };

        public EnemyPlace(Action clicked)
        {
            Height = 184f;
            Add(new TapArea(clicked));
            Add(_figure);
        }

        public bool IsSelected { get; set; }

        public void Show(TableCharacter? row)
        {
            // Only the figure is hidden. The empty place keeps its tap area, so a tap on it can
            // close the details.
            _figure.SetActive(row is not null);
            if (row is not null) _figure.Show(row, FigureHeight, FigureWidth);
        }

        protected override void OnDraw(SKCanvas canvas, float opacity)
        {
            // The oval lies at the feet, over the middle 80 percent of the width; at a height of
            // 184 it reaches from 128 to 182.
            if (IsSelected) canvas.DrawOval(new SKRect(Bounds.Width * 0.1f, Bounds.Height - 56f, Bounds.Width * 0.9f, Bounds.Height - 2f), _ring);
        }
    }
}
