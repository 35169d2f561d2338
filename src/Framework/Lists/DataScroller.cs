namespace Honeymoor.Framework;

/// <summary>A cell that shows one entry of a list.</summary>
public interface IDataCell<in TData>
{
    void SetData(TData data);
}

/// <summary>
/// What lists of equal cells have in common: they read their entries at each reload and hand each cell its own. A list says
/// which entries there are in <see cref="Load"/>; only one whose cells need more than their entry also says how they are filled.
/// </summary>
/// <param name="makeCell">Makes a cell: a control, or a <see cref="ListCell"/> that lies on one.</param>
public abstract class DataScroller<TData, TCell>(Func<TCell> makeCell) : Scroller where TCell : class
{
    private readonly List<TData> _dataList = [];

    /// <summary>The entries of the last reload.</summary>
    public IReadOnlyList<TData> DataList => _dataList;

    public override void ReloadData(bool keepPosition)
    {
        Read();
        base.ReloadData(keepPosition);
    }

    protected override void OnStart()
    {
        // Lists that show the same at all times are never asked to reload.
        if (ListView.Source is null) Read();
        base.OnStart();
    }

    protected TCell MakeCell() => makeCell();

    /// <summary>The entries to show, in their order.</summary>
    protected abstract IEnumerable<TData> Load();

    protected virtual void Show(TCell cell, TData data) => ((IDataCell<TData>)cell).SetData(data);

    protected void Read()
    {
        _dataList.Clear();
        _dataList.AddRange(Load());
    }
}
