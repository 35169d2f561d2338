using System.Numerics;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Engine.Ui.Lists;

/// <summary>
/// A list of any length that keeps cells only for the rows in view, and takes those that left for the next ones. Its
/// <see cref="Source"/> says how many rows there are, how large each is and what shows it.
/// </summary>
public sealed class ListView(string name = "") : ScrollArea(name)
{
    private readonly List<ListCell> _shown = [];
    private readonly Dictionary<CellTemplate, Stack<ListCell>> _waiting = [];
    private double[] _ends = [];
    private bool _needsReload;
    private float _reloadAt;
    private bool _isFilling;
    private double _scrollLengthBefore;

    /// <summary>A cell came into view or left it.</summary>
    public event Action<ListCell, bool>? CellShown;

    /// <summary>The list came to rest on a row by itself; only when it <see cref="Snaps"/>.</summary>
    public event Action<int>? Snapped;

    public IListSource? Source
    {
        get;
        set
        {
            field = value;
            Reload();
        }
    }

    public int Count { get; private set; }

    /// <summary>Room between two rows.</summary>
    public float Gap { get; set => Relayout(ref field, value); }

    /// <summary>Rows this far outside the view have their cells already, so that nothing appears late.</summary>
    public float LookAhead { get; set => Relayout(ref field, value); } = 100f;

    /// <summary>Where few rows gather: 0 at the start of the list, 1 at its end, as in a chat.</summary>
    public float Gather { get; set => Relayout(ref field, value); }

    /// <summary>Comes to rest with the middle of a row on the middle of the view.</summary>
    public bool Snaps { get; set; }

    /// <summary>The first row in view; -1 in an empty list.</summary>
    public int FirstVisible => Count == 0 ? -1 : IndexAt(ScrollPosition);

    public int LastVisible
    {
        get
        {
            if (Count == 0) return -1;
            var end = ScrollPosition + ViewLength;
            var last = IndexAt(end);
            return last > 0 && StartOf(last) >= end ? last - 1 : last;
        }
    }

    /// <summary>Cells that exist now, in no fixed order.</summary>
    public IReadOnlyList<ListCell> Cells => _shown;

    protected override double ContentLength => Count == 0 ? 0d : _ends[Count - 1];

    /// <summary>Asks for everything anew. Takes effect at once, or with the first layout of the list.</summary>
    public void Reload(float normalisedPosition = 0f)
    {
        _needsReload = true;
        _reloadAt = normalisedPosition;
        if (Bounds.Height > 0f && IsAttached) ReloadNow();
        else InvalidateLayout();
    }

    /// <summary>Shows the visible rows anew; count and sizes stay as they are.</summary>
    public void RefreshVisible()
    {
        for (var i = 0; i < _shown.Count; i++) _shown[i].Refresh();
    }

    /// <summary>A cell for the source to fill: one that left the view, or a new one.</summary>
    public ListCell TakeCell(CellTemplate template)
    {
        if (_waiting.TryGetValue(template, out var waiting) && waiting.TryPop(out var cell)) return cell;
        return template.Build();
    }

    /// <summary>The cell that shows a row, if the row is in view.</summary>
    public ListCell? CellAt(int index)
    {
        for (var i = 0; i < _shown.Count; i++)
        {
            if (_shown[i].Index == index) return _shown[i];
        }
        return null;
    }

    /// <summary>Moves the list so that a point of a row lies on a point of the view, both as fractions from their starts.</summary>
    public void JumpTo(int index, float partOfRow = 0f, float partOfView = 0f, float seconds = 0f, Ease ease = Ease.InOut, Action? arrived = null)
    {
        if (_needsReload) LayOutNow();
        if (Count == 0) return;
        index = Math.Clamp(index, 0, Count - 1);
        GlideTo(StartOf(index) + SizeOf(index) * partOfRow - ViewLength * partOfView, seconds, ease, arrived);
    }

    /// <summary>The row at a position of the content; in a gap, the one after it.</summary>
    public int IndexAt(double position)
    {
        var place = Array.BinarySearch(_ends, 0, Count, position);
        return Math.Clamp(place < 0 ? ~place : place + 1, 0, Math.Max(0, Count - 1));
    }

    protected override SKSize MeasureContent(float widthLimit)
    {
        if (_needsReload) TakeSizes();
        return IsHorizontal ? new SKSize((float)ContentLength, 0f) : new SKSize(0f, (float)ContentLength);
    }

    protected override void ArrangeChildren()
    {
        if (_needsReload)
        {
            ReloadNow();
            return;
        }
        // What gathers at the end stays there when the view becomes smaller.
        if (Gather == 1f && ScrollPosition == _scrollLengthBefore && !IsGliding) MoveTo(ScrollLength);
        _scrollLengthBefore = ScrollLength;
        KeepInside();
        Fill();
        for (var i = 0; i < _shown.Count; i++) PlaceCell(_shown[i]);
    }

    private protected override void ShowPosition() => Fill();

    private protected override void OnReleased()
    {
        if (Snaps && MathF.Abs(Velocity) < 200f) Snap();
    }

    private protected override void OnRested()
    {
        if (Snaps) Snap();
    }

    private void Snap()
    {
        if (Count == 0) return;
        var nearest = IndexAt(ScrollPosition + ViewLength / 2d);
        JumpTo(nearest, 0.5f, 0.5f, 0.2f, Ease.Out, () => Snapped?.Invoke(nearest));
    }

    private double StartOf(int index) => index == 0 ? 0d : _ends[index - 1] + Gap;

    private double SizeOf(int index) => _ends[index] - StartOf(index);

    private void ReloadNow()
    {
        for (var i = _shown.Count - 1; i >= 0; i--) Hide(i);
        TakeSizes();
        _needsReload = false;
        _scrollLengthBefore = ScrollLength;
        NormalisedPosition = _reloadAt;
        Fill();
    }

    private void TakeSizes()
    {
        Count = Source?.CountCells(this) ?? 0;
        if (_ends.Length < Count) _ends = new double[Math.Max(Count, _ends.Length * 2)];
        var end = 0d;
        for (var i = 0; i < Count; i++)
        {
            if (i > 0) end += Gap;
            end += Source!.SizeOfCell(this, i);
            _ends[i] = end;
        }
    }

    /// <summary>Lets go of cells that left the view, takes some for rows that came in, and moves all to their places.</summary>
    private void Fill()
    {
        if (_isFilling || _needsReload || !IsAttached) return;
        _isFilling = true;
        try
        {
            var first = Count == 0 ? 0 : IndexAt(ScrollPosition - LookAhead);
            var last = Count == 0 || ViewLength <= 0f ? -1 : IndexAt(ScrollPosition + ViewLength + LookAhead);
            for (var i = _shown.Count - 1; i >= 0; i--)
            {
                if (_shown[i].Index < first || _shown[i].Index > last) Hide(i);
            }
            for (var i = first; i <= last; i++)
            {
                if (CellAt(i) is null) Show(i);
            }
            MoveCells();
        }
        finally
        {
            _isFilling = false;
        }
    }

    private void Show(int index)
    {
        var cell = Source!.CellFor(this, index);
        cell.Index = index;
        _shown.Add(cell);
        if (cell.Control.Parent != this) Add(cell.Control);
        cell.Control.SetActive(true);
        PlaceCell(cell);
        CellShown?.Invoke(cell, true);
    }

    private void Hide(int place)
    {
        var cell = _shown[place];
        _shown.RemoveAt(place);
        CellShown?.Invoke(cell, false);
        cell.Index = -1;
        cell.Control.SetActive(false);
        if (!_waiting.TryGetValue(cell.Template!, out var waiting)) _waiting[cell.Template!] = waiting = new Stack<ListCell>();
        waiting.Push(cell);
    }

    private void PlaceCell(ListCell cell)
    {
        var inner = InnerBox;
        var size = (float)SizeOf(cell.Index);
        cell.Control.Place(IsHorizontal
            ? new SKRect(inner.Left, inner.Top, inner.Left + size, inner.Bottom)
            : new SKRect(inner.Left, inner.Top, inner.Right, inner.Top + size));
    }

    private void MoveCells()
    {
        // Rows are placed relative to the view: far down a long list, absolute places would be too coarse.
        var lead = ContentLength < ViewLength ? (ViewLength - ContentLength) * Gather : 0d;
        for (var i = 0; i < _shown.Count; i++)
        {
            var place = (float)(StartOf(_shown[i].Index) - ScrollPosition + lead);
            _shown[i].Control.LocalPosition = IsHorizontal ? new Vector3(place, 0f, 0f) : new Vector3(0f, place, 0f);
        }
    }
}
