namespace Honeymoor.Framework;

/// <summary>A row of entries of which the one in the middle is the chosen one. A tap, a drag or a caller brings another one there.</summary>
public abstract class CenterScroller : Scroller
{
    private readonly int _shownCells;
    private bool _isJumping;

    /// <param name="shownCells">How many fit into view: an odd number, so that one stands in the middle.</param>
    protected CenterScroller(int shownCells, float height)
    {
        _shownCells = shownCells;
        ListView.IsHorizontal = true;
        ListView.ShowsBar = false;
        ListView.Snaps = true;
        ListView.Gap = 8f;
        ListView.Height = height;
        ListView.Scrolled += FollowScrolling;
    }

    /// <summary>Index of the entry in the middle; -1 before the first choice.</summary>
    public int Chosen { get; private set; } = -1;

    public abstract int EntryCount { get; }

    private float Step => GetCellViewSize(0) + ListView.Gap;

    public void Choose(int entry, bool jumpToTarget = true)
    {
        entry = Math.Clamp(entry, 0, Math.Max(0, EntryCount - 1));
        if (entry != Chosen)
        {
            Chosen = entry;
            OnChosen();
        }
        if (jumpToTarget)
        {
            _isJumping = true;
            ListView.ScrollPosition = entry * (double)Step;
            _isJumping = false;
        }
        RefreshActiveCellViews();
    }

    /// <summary>Blank cells at both ends let the first and the last entry stand in the middle too.</summary>
    public sealed override int GetNumberOfCells() => EntryCount + _shownCells - 1;

    public sealed override float GetCellViewSize(int index) => MathF.Max(1f, (ListView.ViewLength - ListView.Gap * (_shownCells - 1)) / _shownCells);

    /// <summary>The cell of an entry; one outside the entries is blank.</summary>
    protected abstract ListCell GetEntryCell(int entry);

    public sealed override ListCell GetCellView(int index) => GetEntryCell(index - _shownCells / 2);

    /// <summary>Shows other entries, one of them in the middle.</summary>
    protected void ReloadAt(int entry)
    {
        ListView.LayOutNow();
        base.ReloadData(keepPosition: false);
        Chosen = -1;
        Choose(entry);
    }

    /// <summary>Another entry has come to the middle.</summary>
    protected virtual void OnChosen() { }

    protected override void OnStart()
    {
        base.OnStart();
        // The first choice was made before the list could show anything.
        ReloadData();
    }

    private void FollowScrolling()
    {
        if (_isJumping || EntryCount == 0) return;
        var middle = (int)(ListView.ScrollPosition / Step + 0.5);
        if (middle != Chosen) Choose(middle, jumpToTarget: false);
    }
}
