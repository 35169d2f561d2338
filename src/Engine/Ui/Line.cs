namespace Honeymoor.Engine.Ui;

/// <summary>
/// Children one after the other. Each gets a cell as long as it prefers and as thick as the line. Children that grow take
/// up what room is left over and give way first when it is short; then all without a size of their own give way alike.
/// </summary>
public abstract class Line : Control
{
    private readonly List<Cell> _cells = [];
    private readonly bool _isRow;

    private protected Line(bool isRow, string name) : base(name)
    {
        _isRow = isRow;
    }

    private record struct Cell(Control Child, float Length, bool IsFixed);

    /// <summary>Room between two children.</summary>
    public float Gap { get; set => Relayout(ref field, value); }

    /// <summary>Where the children stand when none of them grows: 0 at the beginning, 0.5 in the middle, 1 at the end.</summary>
    public float Gather { get; set => Relayout(ref field, value); }

    /// <summary>All children without a size of their own become equally long, whatever they hold.</summary>
    public bool Even { get; set => Relayout(ref field, value); }

    private float Gaps => Gap * Math.Max(0, _cells.Count - 1);

    protected sealed override SKSize MeasureContent(float widthLimit)
    {
        Collect(widthLimit);
        if (Even) Equalise(LongestYielding());
        if (_isRow) Fit(widthLimit, stretch: false);
        var (length, thickness) = (Gaps, 0f);
        foreach (var cell in _cells)
        {
            var size = cell.Child.OuterSize(_isRow ? cell.Length : widthLimit);
            length += cell.Length;
            thickness = MathF.Max(thickness, _isRow ? size.Height : size.Width);
        }
        return _isRow ? new SKSize(length, thickness) : new SKSize(thickness, length);
    }

    protected sealed override void ArrangeChildren()
    {
        var inner = InnerBox;
        var room = _isRow ? inner.Width : inner.Height;
        Collect(inner.Width);
        Fit(room, stretch: true);
        var at = (_isRow ? inner.Left : inner.Top) + (room - Gaps - Sum()) * Gather;
        foreach (var (child, length, _) in _cells)
        {
            child.Place(_isRow ? new SKRect(at, inner.Top, at + length, inner.Bottom) : new SKRect(inner.Left, at, inner.Right, at + length));
            at += length + Gap;
        }
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is Control { ActiveSelf: true, Floats: true } child) child.Place(inner);
        }
    }

    private void Collect(float width)
    {
        _cells.Clear();
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is not Control { ActiveSelf: true, Floats: false } child) continue;
            var length = _isRow ? child.OuterSize(float.PositiveInfinity).Width : child.OuterSize(width).Height;
            _cells.Add(new Cell(child, length, (_isRow ? child.Width : child.Height) is not null));
        }
    }

    private void Fit(float room, bool stretch)
    {
        var left = room - Gaps - Sum();
        if (!float.IsFinite(left) || left == 0f || (left > 0f && !stretch)) return;
        var (yielding, count, weights) = (0f, 0, 0f);
        foreach (var (child, length, isFixed) in _cells)
        {
            weights += child.Grow;
            if (isFixed) continue;
            yielding += length;
            count++;
        }
        if (Even && count > 0)
        {
            Equalise(MathF.Max(0f, left + yielding) / count);
        }
        else if (weights > 0f)
        {
            for (var i = 0; i < _cells.Count; i++) Lengthen(i, left * _cells[i].Child.Grow / weights);
        }
        else if (left < 0f && yielding > 0f)
        {
            for (var i = 0; i < _cells.Count; i++)
            {
                if (!_cells[i].IsFixed) Lengthen(i, left * _cells[i].Length / yielding);
            }
        }
    }

    private void Lengthen(int index, float by)
    {
        var cell = _cells[index];
        var least = _isRow ? cell.Child.LeastWidth : cell.Child.LeastHeight;
        _cells[index] = cell with { Length = MathF.Max(least, cell.Length + by) };
    }

    private void Equalise(float length)
    {
        for (var i = 0; i < _cells.Count; i++)
        {
            if (!_cells[i].IsFixed) _cells[i] = _cells[i] with { Length = length };
        }
    }

    private float LongestYielding()
    {
        var longest = 0f;
        foreach (var cell in _cells)
        {
            if (!cell.IsFixed) longest = MathF.Max(longest, cell.Length);
        }
        return longest;
    }

    private float Sum()
    {
        var sum = 0f;
        foreach (var cell in _cells) sum += cell.Length;
        return sum;
    }
}

/// <summary>Children side by side.</summary>
public sealed class Row(string name = "") : Line(isRow: true, name);

/// <summary>Children one below the other.</summary>
public sealed class Column(string name = "") : Line(isRow: false, name);
