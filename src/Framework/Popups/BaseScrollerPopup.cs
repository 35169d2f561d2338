namespace Honeymoor.Framework;

/// <summary>A popup around one list, whose rows it supplies itself.</summary>
public abstract class BaseScrollerPopup : BasePopup, IListSource
{
    /// <summary>Stands in the popup's layout.</summary>
    public ListView Scroller { get; } = new("List") { Gap = 12f };

    protected float CellSize { get; init; } = 160f;

    public abstract int GetNumberOfCells();

    public virtual float GetCellViewSize(int index) => CellSize;

    public abstract ListCell GetCellView(int index);

    /// <summary>Shows all rows anew, from the start of the list.</summary>
    public override void ReloadData()
    {
        base.ReloadData();
        if (Scroller.Source is null) Scroller.Source = this;
        else Scroller.Reload();
    }

    public virtual void RefreshActiveCellViews() => Scroller.RefreshVisible();

    int IListSource.CountCells(ListView list) => GetNumberOfCells();

    float IListSource.SizeOfCell(ListView list, int index) => GetCellViewSize(index);

    ListCell IListSource.CellFor(ListView list, int index) => GetCellView(index);
}
