namespace Honeymoor.Framework;

/// <summary>
/// Base of the game's lists: it says what a <see cref="Engine.Ui.Lists.ListView"/> shows, has something to show when there
/// is nothing, and keeps its place when asked to.
/// </summary>
public abstract class Scroller : BaseView, IListSource
{
    protected Scroller()
    {
        // While everything fits, the rows stand where they gather: those of a chat at its end.
        ListView.Scrolled += () => ScrollPos = ListView.ScrollLength > 0d ? ListView.NormalisedPosition : ListView.Gather;
    }

    public ListView ListView { get; } = new("List") { Gap = 12f };

    /// <summary>Last place in the list, from 0 at its start to 1 at its end.</summary>
    public float ScrollPos { get; protected set; }

    /// <summary>Length of a row, unless the list says otherwise for single ones.</summary>
    protected float CellSize { get; init; } = 160f;

    /// <summary>Shown exactly when the list has no rows.</summary>
    protected Control? EmptyView { get; init; }

    /// <summary>Begins at its start each time it comes into view.</summary>
    protected bool ResetPositionWhenEnable { get; init; }

    public abstract int GetNumberOfCells();

    public virtual float GetCellViewSize(int index) => CellSize;

    /// <summary>Takes a cell with <see cref="ListView.TakeCell"/> and fills it.</summary>
    public abstract ListCell GetCellView(int index);

    public virtual void SortData() { }

    public override void SetText()
    {
        base.SetText();
        RefreshActiveCellViews();
    }

    public override void ReloadData() => ReloadData(keepPosition: false);

    /// <summary>Shows the data anew, from the start or from where the list stands.</summary>
    public virtual void ReloadData(bool keepPosition)
    {
        SortData();
        EmptyView?.SetActive(GetNumberOfCells() == 0);
        ListView.Source ??= this;
        ListView.Reload(keepPosition ? ScrollPos : 0f);
        if (!keepPosition) ScrollPos = 0f;
    }

    /// <summary>Shows the visible rows anew; their number stays.</summary>
    public virtual void RefreshActiveCellViews() => ListView.RefreshVisible();

    /// <summary>Where few rows gather: from 0 at the lower end, as in a chat, to 1 at the upper one; in a horizontal list from left to right.</summary>
    public void SetContainerPivot(float pivot) => ListView.Gather = ListView.IsHorizontal ? pivot : 1f - pivot;

    public void Stop() => ListView.Velocity = 0f;

    public void MoveToLast()
    {
        ListView.NormalisedPosition = 1f;
        // A list that isn't laid out yet has no end, but remembers where it is to be.
        ScrollPos = 1f;
    }

    int IListSource.CountCells(ListView list) => GetNumberOfCells();

    float IListSource.SizeOfCell(ListView list, int index) => GetCellViewSize(index);

    ListCell IListSource.CellFor(ListView list, int index) => GetCellView(index);

    /// <summary>Makes an <see cref="EmptyView"/>.</summary>
    /// <param name="adviceTID">What the player can do about it.</param>
    protected EmptyState MakeEmpty(string missingTID, string adviceTID = "")
    {
        var empty = new EmptyState();
        Localized(missingTID, empty.Missing);
        if (adviceTID.Length > 0) Localized(adviceTID, empty.Advice);
        return empty;
    }

    protected override Control CreateLayout()
    {
        var layout = new Control { Children = [ListView] };
        if (EmptyView is null) return layout;
        EmptyView.SetActive(false);
        layout.Add(EmptyView);
        return layout;
    }

    protected override void OnStart()
    {
        // A list that was told what to show already stands where it was asked to.
        ListView.Source ??= this;
        base.OnStart();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!HasStarted || !ResetPositionWhenEnable) return;
        ScrollPos = 0f;
        ListView.NormalisedPosition = 0f;
    }
}
