/*
 * Draws one row of the reward list as two walls with five floor cells each. The constructor hands
 * the cells to the walls once, and SetData refills the same cells from the index of the lowest
 * floor.
 */
namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>Ten floors behind two rows of windows, the lower ones below.</summary>
public sealed class TowerRewardListCell : Control, IDataCell<int>
{
    public const int FloorCount = 10;

    /// <summary>
    /// The scroller takes this as its cell size, so it has to match the two walls that Line stacks.
    /// </summary>
    public const float RowHeight = 2f * WallHeight;

    private const int FloorsPerLine = 5;
    private const float WallHeight = 262f;

    private readonly TowerFloorCell[] _floorCells = [.. Enumerable.Range(0, FloorCount).Select(static _ => new TowerFloorCell())];

    public TowerRewardListCell() : base("Floors")
    {
        // Cells 5 to 9 go to the upper wall and 0 to 4 to the lower, so floors rise with the
        // index.
        Add(Line(FloorsPerLine, "tower-wall-plank", 8f));
        Add(Line(0, "tower-wall-brick", -8f));
    }

    /// <param name="data">The index of the lowest floor.</param>
    public void SetData(int data)
    {
        for (var i = 0; i < _floorCells.Length; i++)
        {
            var floor = TowerFloors.All.ElementAtOrDefault(data + i);
            // The top row may be partly filled: with 23 floors and index 20, cells 0 to 2 show and
            // the other seven are hidden.
            _floorCells[i].SetActive(floor is not null);
            if (floor is null) continue;
            _floorCells[i].SetData(floor);
            _floorCells[i].SetCurrentMark(TowerFloors.Current);
        }
    }

    private Control Line(int first, string walls, float shift)
    {
        var windows = new Grid { Columns = FloorsPerLine, ColumnGap = 34f, Margin = new Edges(96f, 58f, 96f, 0f), Anchor = Anchor.Top };
        for (var i = 0; i < FloorsPerLine; i++) windows.Add(_floorCells[first + i]);
        return new Control
        {
            Anchor = Anchor.Top, Height = WallHeight, Offset = new(shift, first == 0 ? WallHeight : 0f),
            Children = [new Painting(walls) { Anchor = Anchor.Top }, windows],
        };
    }
}
