namespace Honeymoor.Framework;

/// <summary>
/// A list with several entries to a row. It can make room at its end, so that the last entries scroll clear of a panel
/// that opens over the lower part of the list.
/// </summary>
public abstract class ScrollerWithPopupData : Scroller
{
    private int _emptyCellCount;

    public bool IsAscendingOrder { get; set; } = true;

    protected int DataCountPerCell { get; init; } = 5;

    protected abstract IPopupData PopupData { get; }

    /// <summary>From the start of a row to that of the next.</summary>
    private float RowStep => CellSize + ListView.Gap;

    public override int GetNumberOfCells() => RowsFor(PopupData.FilteredList.Count + _emptyCellCount);

    /// <summary>The entries of a row; fewer than fit into it at the end.</summary>
    protected IEnumerable<ICellData> EntriesOf(int row) => PopupData.FilteredList.Skip(row * DataCountPerCell).Take(DataCountPerCell);

    /// <summary>Brings the chosen entry clear of the panel, with empty rows below the last ones. None chosen takes them away.</summary>
    /// <returns>Whether anything changed.</returns>
    public bool SetEmptyCellCount(ICellData? chosen, bool reload)
    {
        var entries = PopupData.FilteredList;
        var view = ListView.ViewLength;
        var index = chosen is null ? -1 : entries.ToList().IndexOf(chosen);
        if (index < 0 || view >= LengthOf(RowsFor(entries.Count) + 1)) return Set(0, ScrollPos, reload);
        var inLastRow = entries.Count % DataCountPerCell;
        if (inLastRow == 0) inLastRow = DataCountPerCell;
        if (inLastRow >= entries.Count - index)
        {
            // The last row completed, and one more.
            return Set(DataCountPerCell - inLastRow + DataCountPerCell, 1f, reload);
        }
        var length = (float)ListView.ScrollLength - (_emptyCellCount > 0 ? RowStep : 0f);
        var target = LengthOf(index / DataCountPerCell + 2) - view;
        return Set(0, length > 0f ? Math.Clamp(target / length, 0f, 1f) : 0f, reload);
    }

    private float LengthOf(int rows) => rows * RowStep - ListView.Gap;

    private int RowsFor(int entries) => (entries + DataCountPerCell - 1) / DataCountPerCell;

    private bool Set(int emptyCells, float position, bool reload)
    {
        if (_emptyCellCount == emptyCells && ScrollPos == position) return false;
        (_emptyCellCount, ScrollPos) = (emptyCells, position);
        if (reload) ReloadData(keepPosition: true);
        return true;
    }
}
