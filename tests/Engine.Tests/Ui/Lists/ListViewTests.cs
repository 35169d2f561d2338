/*
 * Drives a ListView of 100,000 rows through a UiStage and reads back its scroll position, its
 * cells and their bounds. Numbers is the source: it supplies count and heights, and counts the
 * controls its template had to build. With rows of 90 and a gap of 10, a row starts at each
 * multiple of 100, which the expected numbers build on. A test that changes the source calls
 * Reload and runs a frame before it looks at the cells.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Lists;

namespace Honeymoor.Engine.Tests.Ui.Lists;

public sealed class ListViewTests : IDisposable
{
    private readonly Numbers _numbers = new() { Count = 100_000 };
    private readonly ListView _list = new() { Width = 600f, Height = 1000f, Anchor = Anchor.TopLeft, Gap = 10f, Padding = 0f };
    private readonly UiStage _stage;

    public ListViewTests()
    {
        // The source must be set before the stage is built, since building it already runs the
        // frame whose cells the first test reads.
        _list.Source = _numbers;
        _stage = new UiStage(_list);
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void It_keeps_cells_only_for_rows_in_view_and_uses_them_again()
    {
        Assert.Equal((0, 9), (_list.FirstVisible, _list.LastVisible));
        for (var position = 0; position < 50_000; position += 777)
        {
            _list.ScrollPosition = position;
            _stage.Host.Run(1);
        }
        // Ten rows fill the view and an eleventh shows when it stands between rows. The 65
        // positions visited would take hundreds of controls if cells were not used again.
        Assert.InRange(_numbers.Built, 10, 14);

        // The content is 100,000 * 100 - 10 = 9,999,990 long. At that size a float has steps of 1,
        // too coarse for the tolerance of 0.01 asked for below.
        _list.NormalisedPosition = 1f;
        _stage.Host.Run(1);
        Assert.Equal(99_999, _list.LastVisible);
        var last = _list.CellAt(99_999)!.Control;
        // Exact to the pixel also at the far end.
        Assert.Equal(1000f, last.CanvasBounds.Bottom, 0.01f);
        Assert.Equal("99999", ((Label)last.Children[0]).Text);
    }

    [Fact]
    public void Rows_of_different_height_lie_one_below_the_other()
    {
        _numbers.Count = 30;
        _numbers.Height = index => 50f + index * 10f;
        _list.Reload();
        _stage.Host.Run(1);
        var cells = _list.Cells.OrderBy(c => c.Index).Select(c => c.Control.CanvasBounds).ToList();
        for (var i = 1; i < cells.Count; i++) Assert.Equal(cells[i - 1].Bottom + 10f, cells[i].Top, 0.01f);
        Assert.Equal(50f, cells[0].Height);
        Assert.Equal(60f, cells[1].Height);
    }

    [Fact]
    public void A_reload_keeps_or_resets_the_position_and_an_empty_list_is_empty()
    {
        _list.NormalisedPosition = 0.5f;
        _list.Reload(_list.NormalisedPosition);
        Assert.Equal(0.5f, _list.NormalisedPosition, 1e-6f);
        _list.Reload();
        Assert.Equal(0d, _list.ScrollPosition);

        _numbers.Count = 0;
        _list.Reload(1f);
        _stage.Host.Run(1);
        Assert.Empty(_list.Cells);
        Assert.Equal(-1, _list.FirstVisible);
    }

    [Fact]
    public void A_jump_glides_and_a_touch_ends_it()
    {
        var arrived = false;
        // The middle of row 500 is at 500 * 100 + 45 = 50,045 and is to lie at 500 in the view, so
        // the glide ends at 49,545.
        _list.JumpTo(500, partOfRow: 0.5f, partOfView: 0.5f, seconds: 0.3f, arrived: () => arrived = true);
        _stage.Host.RunSeconds(0.4f);
        Assert.True(arrived);
        Assert.Equal(500f, _list.CanvasBounds.MidY, 0.01f);
        Assert.Equal(500f, _list.CellAt(500)!.Control.CanvasBounds.MidY, 0.5f);

        _list.JumpTo(0, seconds: 1f);
        _stage.Host.RunSeconds(0.3f);
        _stage.Send(PointerAction.Down, 300f, 300f);
        var stopped = _list.ScrollPosition;
        _stage.Host.RunSeconds(0.3f);
        Assert.Equal(stopped, _list.ScrollPosition);
        // Above zero means that the touch caught the glide to row 0 still under way.
        Assert.True(stopped > 0d);
    }

    [Fact]
    public void A_fling_runs_on_and_comes_back_from_the_end()
    {
        _stage.Drag(300f, 900f, 300f, 300f);
        var released = _list.ScrollPosition;
        Assert.InRange(released, 500d, 700d);
        Assert.True(_list.Velocity > 0f);
        _stage.Host.RunSeconds(4f);
        Assert.True(_list.ScrollPosition > released + 200d);
        Assert.Equal(0f, _list.Velocity);

        _list.ScrollPosition = 0d;
        _stage.Send(PointerAction.Down, 300f, 300f);
        _stage.Send(PointerAction.Move, 300f, 700f);
        // The list gives way past its start, by at most the 400 the pointer moved; letting go
        // brings it back to exactly 0.
        Assert.InRange(_list.ScrollPosition, -400d, -100d);
        _stage.Send(PointerAction.Up, 300f, 700f);
        _stage.Host.RunSeconds(1f);
        Assert.Equal(0d, _list.ScrollPosition);

        _stage.Send(PointerAction.Wheel, 300f, 300f, wheel: -3f);
        _stage.Host.RunSeconds(1f);
        Assert.Equal(390d, _list.ScrollPosition);
    }

    [Fact]
    public void Snapping_rests_on_a_row()
    {
        _list.Snaps = true;
        var snapped = new List<int>();
        _list.Snapped += snapped.Add;
        _stage.Drag(300f, 900f, 300f, 640f);
        _stage.Host.RunSeconds(5f);
        // Which row it rests on is left open. The one reported, and reported only once, must have
        // its middle on the view's middle, 500.
        var row = Assert.Single(snapped);
        Assert.Equal(500f, _list.CellAt(row)!.Control.CanvasBounds.MidY, 0.5f);
    }

    [Fact]
    public void Few_rows_may_gather_at_the_end()
    {
        _numbers.Count = 2;
        _list.Gather = 1f;
        _list.Reload();
        _stage.Host.Run(1);
        // Two rows take 2 * 90 + 10 = 190 of the 1000, and Gather puts the free 810 above them.
        Assert.Equal(1000f, _list.CellAt(1)!.Control.CanvasBounds.Bottom);
    }

    private sealed class Numbers : IListSource
    {
        private readonly CellTemplate _template;

        public Numbers()
        {
            _template = new CellTemplate(() =>
            {
                Built++;
                return new Control { Children = [new Label()] };
            });
        }

        public int Count { get; set; }

        public int Built { get; private set; }

        public Func<int, float> Height { get; set; } = static _ => 90f;

        public int CountCells(ListView list) => Count;

        public float SizeOfCell(ListView list, int index) => Height(index);

        public ListCell CellFor(ListView list, int index)
        {
            // TakeCell may hand back a cell that showed another row, so the text is set on each
            // call.
            var cell = list.TakeCell(_template);
            ((Label)cell.Control.Children[0]).Text = index.ToString();
            return cell;
        }
    }
}
