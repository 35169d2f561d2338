using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Lists;

namespace Honeymoor.Framework;

/// <summary>A list whose rows hold a fixed number of equal cells, one for each entry of its data.</summary>
public abstract class GridScroller<TData, TCell> : Scroller where TData : class where TCell : Control
{
    private readonly CellTemplate _template;

    protected GridScroller()
    {
        _template = new CellTemplate(() =>
        {
            var grid = new Grid { Columns = Columns, ColumnGap = ColumnGap };
            grid.AddComponent(new CellRow(this));
            return grid;
        });
    }

    protected int Columns { get; init; } = 5;

    protected float ColumnGap { get; init; } = 14f;

    /// <summary>What the cells show, from the upper left on.</summary>
    protected abstract IReadOnlyList<TData> DataList { get; }

    public sealed override int GetNumberOfCells() => (DataList.Count + Columns - 1) / Columns;

    public sealed override ListCell GetCellView(int index)
    {
        var row = (CellRow)ListView.TakeCell(_template);
        row.Show(index);
        return row;
    }

    protected abstract TCell MakeCell();

    protected abstract void ShowCell(TCell cell, TData data);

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
                var data = list.DataList.ElementAtOrDefault(_row * _cells.Length + i);
                _cells[i].SetActive(data is not null);
                if (data is not null) list.ShowCell(_cells[i], data);
            }
        }

        protected override void OnCreated()
        {
            foreach (var cell in _cells) Control.Add(cell);
        }
    }
}
