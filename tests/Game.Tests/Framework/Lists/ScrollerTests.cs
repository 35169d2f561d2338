/*
 * Checks how a scrolling list keeps, loses or is given its place as its entries change. Pets is
 * both the list and its own data source: Fill swaps the entries and reloads. The constructor puts
 * one list of 12 on a canvas and runs two frames, so tests start with a finished layout, while
 * Open adds a further list without running a frame. Entries stand five to a row and a row takes
 * 100, which the expected numbers rest on.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Lists;

namespace Honeymoor.Game.Tests.Framework;

public sealed class ScrollerTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Pets _list = new();

    public ScrollerTests()
    {
        var canvas = new Control { Width = 600f, Height = 300f }.With(new Canvas());
        canvas.Add(new Control { Height = 300f, Anchor = Anchor.Top, Children = [_list.AsControl()] });
        _game.Host.Scene.Add(canvas);
        _list.Fill(12);
        _game.Host.Run(2);
    }

    [Fact]
    public void An_empty_list_says_so()
    {
        Assert.False(_list.Empty.IsActive);
        _list.Fill(0);
        Assert.True(_list.Empty.IsActive);
    }

    [Fact]
    public void A_reload_keeps_the_place_only_if_asked_to()
    {
        _list.Fill(60);
        _game.Host.Run(1);
        _list.MoveToLast();
        // The list stands at its end, position 1. A reload that keeps the place must leave it
        // there, and one that does not goes back to 0.
        _list.ReloadData(keepPosition: true);
        Assert.Equal(1f, _list.ListView.NormalisedPosition, 3);
        _list.ReloadData(keepPosition: false);
        Assert.Equal(0f, _list.ListView.NormalisedPosition);
    }

    /// <summary>The first opening is the moment in which a list is filled, told where to stand, and only then started.</summary>
    [Fact]
    public void A_new_list_begins_where_it_was_told_to()
    {
        var list = Open(60);
        // No frame has run for this list yet, so the jump has to hold until the layout is there.
        // Row 7 begins at 7 * 100 = 700, well within the 890 that 12 rows can scroll in a view of
        // 300.
        list.ListView.JumpTo(7);
        _game.Host.Run(2);
        Assert.Equal((7, 700d), (list.ListView.FirstVisible, list.ListView.ScrollPosition));
    }

    [Fact]
    public void Rows_that_gather_at_the_end_stay_in_sight_as_they_become_more_and_their_view_less()
    {
        var list = Open(5, gathersAtEnd: true);
        var view = list.ListView;
        list.MoveToLast();
        _game.Host.Run(2);
        // Goes from one row to 12, back to one, and up to 12 and 13. All counts are multiples of
        // five, so count / 5 - 1 is the index of the last row, which has to be visible each time.
        foreach (var count in (int[])[60, 5, 60, 65])
        {
            list.Fill(count, keepPosition: true);
            _game.Host.Run(1);
            Assert.Equal(count / 5 - 1, view.LastVisible);
        }
        // Halves the holder that Open gave a height of 300. Row 12, the last of 65 entries, must
        // still be at the bottom.
        view.ParentControl!.ParentControl!.Height = 150f;
        _game.Host.Run(1, draw: true);
        Assert.Equal((12, 1f), (view.LastVisible, view.NormalisedPosition));
    }

    /// <summary>12 entries in rows of 5 that are 90 high and 10 apart, in a view of 300: the last row holds 2.</summary>
    [Theory]
    [InlineData(11, true, 4, 1f)]
    [InlineData(0, false, 3, 0f)]
    [InlineData(-1, false, 3, 0f)]
    public void The_chosen_entry_gets_room_below_it(int chosen, bool changes, int rows, float position)
    {
        // Entry 11 is in the last row (11 / 5 = 2), so an empty fourth row is added and the list
        // goes to its end. Entry 0 is in the first row and -1 means no choice: both leave three
        // rows and the position at 0.
        Assert.Equal(changes, _list.SetEmptyCellCount(chosen < 0 ? null : _list.FilteredList[chosen], reload: true));
        Assert.Equal((rows, position), (_list.GetNumberOfCells(), _list.ScrollPos));
        // Without a chosen entry the extra row has to go again, whichever case came before.
        _list.SetEmptyCellCount(null, reload: true);
        Assert.Equal(3, _list.GetNumberOfCells());
    }

    public void Dispose() => _game.Dispose();

    private Pets Open(int count, bool gathersAtEnd = false)
    {
        var list = new Pets();
        if (gathersAtEnd) list.SetContainerPivot(0f);
        // Finds the canvas through _list, which the constructor has already placed on it.
        _list.Control.Canvas!.Root.Add(new Control { Height = 300f, Anchor = Anchor.Top, Children = [list.AsControl()] });
        // The caller runs the first frame, so that it can still tell the list where to stand
        // before it starts.
        list.Fill(count, keepPosition: gathersAtEnd);
        return list;
    }

    private sealed class Pets : ScrollerWithPopupData, IPopupData
    {
        private readonly CellTemplate _row = new(() => new Control());

        public Pets()
        {
            // Together with the gap of 10 this makes the 100 per row; changing either one shifts
            // the expected scroll positions.
            CellSize = 90f;
            EmptyView = new Control();
            ListView.Gap = 10f;
        }

        public Control Empty => EmptyView!;

        public IReadOnlyList<ICellData> AllList => FilteredList;

        public IReadOnlyList<ICellData> FilteredList { get; private set; } = [];

        protected override IPopupData PopupData => this;

        public void Fill(int count, bool keepPosition = false)
        {
            // The new entries must be in place before the reload, because the list gets them
            // through PopupData.
            FilteredList = [.. Enumerable.Range(0, count).Select(_ => new Pet())];
            ReloadData(keepPosition);
        }

        public override ListCell GetCellView(int index) => ListView.TakeCell(_row);

        private sealed class Pet : ICellData;
    }
}
