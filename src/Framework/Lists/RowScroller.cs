namespace Honeymoor.Framework;

/// <summary>A list with a cell for each entry, one after the other:
/// <code>
/// public sealed class LetterScroller() : RowScroller&lt;MailData, LetterCell>(static () => new LetterCell())
/// {
///     protected override IEnumerable&lt;MailData> Load() => DataManager.Instance.Mails;
/// }
/// </code>
/// </summary>
public abstract class RowScroller<TData, TCell> : DataScroller<TData, TCell> where TCell : class
{
    private readonly CellTemplate _template;

    protected RowScroller(Func<TCell> makeCell) : base(makeCell)
    {
        _template = new CellTemplate(() => MakeCell() is var cell && cell is ListCell row ? row.Control : (Control)(object)cell);
    }

    public override int GetNumberOfCells() => DataList.Count;

    public sealed override ListCell GetCellView(int index)
    {
        var row = ListView.TakeCell(_template);
        Show(CellOf(row), DataList[index]);
        return row;
    }

    public override void RefreshActiveCellViews()
    {
        foreach (var row in ListView.Cells)
        {
            // A plain control can't show itself anew.
            if (row is TCell) row.Refresh();
            else if (row.Index < DataList.Count) Show(CellOf(row), DataList[row.Index]);
        }
    }

    /// <summary>Shows entries that are the same in number and size, but tell something new.</summary>
    protected void ShowChanges()
    {
        Read();
        foreach (var row in ListView.Cells) Show(CellOf(row), DataList[row.Index]);
    }

    protected static TCell CellOf(ListCell row) => row as TCell ?? (TCell)(object)row.Control;
}
