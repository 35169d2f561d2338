namespace Honeymoor.Framework;

/// <summary>A list whose rows hold a fixed number of equal cells, one for each entry, from the upper left on.</summary>
public abstract class GridScroller<TData, TCell> : DataScroller<TData, TCell> where TCell : Control
{
    private readonly CellTemplate _template;

    protected GridScroller(Func<TCell> makeCell) : base(makeCell)
    {
        _template = new CellTemplate(() =>
        {
            var grid = new Grid { Columns = Columns, ColumnGap = ColumnGap };
            if (MakeGround is not null) grid.Add(MakeGround());
            grid.AddComponent(new CellRow(this));
            return grid;
        });
    }

    protected int Columns { get; init; } = 5;

    protected float ColumnGap { get; init; } = 14f;

    /// <summary>Makes what lies behind the cells of each row, such as a shelf. It has to float.</summary>
    protected Func<Control>? MakeGround { get; init; }

    public sealed override int GetNumberOfCells() => (DataList.Count + Columns - 1) / Columns;

    public sealed override ListCell GetCellView(int index)
    {
        var row = (CellRow)ListView.TakeCell(_template);
        row.Show(index);
        return row;
    }

    private sealed class CellRow(GridScroller<TData, TCell> list) : ListCell
    {
        private readonly TCell[] _cells = [.. Enumerable.Range(0, list.Columns).Select(_ => list.MakeCell())];
        private int _row;

        public void Show(int row)
        {
            _row = row;
            Refresh();
        }

        public override void Refresh()
        {
            for (var i = 0; i < _cells.Length; i++)
            {
                var index = _row * _cells.Length + i;
                _cells[i].SetActive(index < list.DataList.Count);
                if (index < list.DataList.Count) list.Show(_cells[i], list.DataList[index]);
            }
        }

        protected override void OnCreated()
        {
            foreach (var cell in _cells) Control.Add(cell);
        }
    }
}
