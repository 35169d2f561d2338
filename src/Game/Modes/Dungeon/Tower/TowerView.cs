/*
 * Draws a window of floors as a stack of storeys, with a mark at the player's floor and a bubble
 * about the enemies of the chosen one. The constructor builds a fixed set of storeys, and Show
 * gives them new numbers, rows and positions each time. Touches go out through the two callbacks;
 * the lobby then calls Show again with its new choice. Sink only animates the stack, so Show has
 * to have placed the floors first.
 */
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Modes.Dungeon.Common;

namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>The tower above the clouds, with the floors around the player's own. It stands on the lower edge of its place.</summary>
public sealed class TowerView : Control
{
    /// <summary>
    /// The lobby asks TowerFloors.Window for this many rows, so each one finds a storey here.
    /// </summary>
    public const int FloorCount = 6;

    /// <summary>Floors without a number above the others and below the ground.</summary>
    private const int Above = 4, Below = 1;

    /// <summary>
    /// Heights were laid out for a scene of 1920, and SceneHeight - 1920 moves them down by 480.
    /// LowestY is thus 1724, the foot of place 0.
    /// </summary>
    private const float SceneHeight = 2400f, Middle = 402f, LowestY = 1244f + SceneHeight - 1920f, SinkSeconds = 0.5f;

    /// <summary>
    /// Eleven storeys from the bottom up: index 0 is place -1, indexes 1 to 6 hold the floors of
    /// the window, and 7 to 10 stand above it.
    /// </summary>
    private readonly TowerStorey[] _storeys;
    private readonly Control _floors = new("Floors");
    private readonly Image _currentMark = new("crew") { Width = 100f, Height = 100f, Anchor = Anchor.TopLeft, Pivot = new(0.5f, 0.5f), TakesInput = false };
    private readonly Control _bubble = new() { Anchor = Anchor.TopLeft, Width = 262f, Height = 140f };
    private readonly Label _enemyCountText = new() { Size = 36f, Outline = 3f, Grow = 1f };
    private readonly BattlePower _enemyPower = new();

    /// <param name="select">Told when a floor is touched.</param>
    /// <param name="showEnemies">Told when the player wants to know more of who waits.</param>
    public TowerView(Action<TableTowerFloor> select, Action showEnemies) : base("Tower")
    {
        ClipsChildren = true;
        _storeys = [.. Enumerable.Range(0, Below + FloorCount + Above).Select(_ => new TowerStorey(select))];
        // Lower floors lie over the feet of those above them.
        foreach (var storey in _storeys.Reverse()) _floors.Add(storey);
        // Added after the storeys to lie over them, and inside _floors to move along when the
        // tower sinks.
        _floors.Add(_currentMark);
        _bubble.Add(new Painting("tower-bubble") { Anchor = Anchor.MiddleLeft, Width = 44f });
        _bubble.Add(new Plate
        {
            Anchor = Anchor.RightSide, Width = 228f, Corner = 38f, Padding = new Edges(18f, 12f, 14f, 16f),
            Children =
            [
                new Column
                {
                    Children =
                    [
                        new Row
                        {
                            Gap = 10f, Height = 62f, ChildAnchor = Anchor.Middle,
                            Children = [new Image("skull") { Width = 46f, Height = 46f }, _enemyCountText, new RoundButton("info") { Width = 64f, OnClick = showEnemies }],
                        },
                        _enemyPower.AsControl(),
                    ],
                },
            ],
        });
        Add(new Painting("tower-sky") { Anchor = Anchor.Bottom, GoesOn = true });
        Add(new Control
        {
            Anchor = Anchor.BottomCenter, Width = Screen.Width, Height = SceneHeight,
            Children =
            [
                At(new FigureView("snorri") { Mood = "closed", FigureScale = 1.6f, TakesInput = false }, 940f, 750f),
                new Painting("tower-cloud") { Anchor = Anchor.TopLeft, Width = 292f, Offset = new(799f, 720f + SceneHeight - 1920f) },
                _floors,
                new Painting("tower-deck") { Anchor = Anchor.Bottom },
                _bubble,
            ],
        });
        // The head stands before any number of floors.
        Add(new Painting("tower-shade") { Anchor = Anchor.Top });
    }

    /// <summary>Shows the floors around the present one, and who waits on the chosen one.</summary>
    public void Show(IReadOnlyList<TableTowerFloor> floors, TableTowerFloor? selected)
    {
        // An empty list still gets numbers, counted from 1.
        var lowest = floors is [var first, ..] ? first.Floor : 1;
        for (var i = 0; i < _storeys.Length; i++)
        {
            var (storey, place) = (_storeys[i], i - Below);
            // The storeys outside the window get no row and show bare walls.
            var floor = place >= 0 ? floors.ElementAtOrDefault(place) : null;
            var number = lowest + place;
            // Nothing stands above the top. With 100 floors and a window from 95, places 6 to 9
            // would be 101 to 104 and are hidden, while place -1 stays as floor 94.
            storey.SetActive(number <= TowerFloors.All.Count);
            storey.SetData(number, floor, isOpen: floor is not null && floor == selected);
            (storey.Anchor, storey.Offset) = (Anchor.TopLeft, new(Middle + TowerStorey.ShiftOf(number), YOf(place)));
            // The offsets of mark and bubble follow the foot of their storey, but without its
            // sideways shift.
            if (floor?.Floor == TowerFloors.Current) _currentMark.Offset = new(812f, YOf(place) - 216f);
            if (floor is not null && floor == selected) _bubble.Offset = new(794f, YOf(place) - 146f);
        }
        _currentMark.SetActive(!TowerFloors.IsAllCleared);
        _bubble.SetActive(selected is not null);
        // The bubble is hidden by now, so its old texts can stay.
        if (selected is null) return;
        _enemyCountText.Text = $"x{Opponent.Of(selected).Count}";
        // PowerOf keeps a power above zero once it is worked out, so showing the same floor again
        // is cheap.
        _enemyPower.SetPowerText(TowerFloors.PowerOf(selected));
    }

    /// <summary>A floor was won: the tower sinks by it.</summary>
    public void Sink()
    {
        // Puts the stack one storey off its place and eases it back to zero, where Show's offsets
        // hold. Only _floors moves; the bubble and the deck stay still.
        _floors.LocalPosition = new(0f, -TowerStorey.StoreyHeight, 0f);
        _floors.MoveTo(new(0f, 0f, 0f), SinkSeconds).With(Ease.InOut).InRealTime();
    }

    /// <summary>
    /// Heights count downwards, so a higher place has a smaller value: place 0 is at 1724, place 1
    /// at 1542 and place -1 at 1906.
    /// </summary>
    private static float YOf(int place) => LowestY - place * TowerStorey.StoreyHeight;

    /// <summary>
    /// Sets the middle of the control's lower edge on a point given for the 1920 scene; a y of 750
    /// becomes 1230.
    /// </summary>
    private static T At<T>(T control, float x, float y) where T : Control
    {
        (control.Anchor, control.Pivot, control.Offset) = (Anchor.TopLeft, new(0.5f, 1f), new(x, y + SceneHeight - 1920f));
        return control;
    }
}
