/*
 * Lays out children in rows of equally wide cells, each row as high as its highest cell. Measuring
 * and arranging both walk the children through RowHeight, which finds where a row ends, so the two
 * passes break rows alike. Inactive and floating children take up no cell.
 */
namespace Honeymoor.Engine.Ui;

/// <summary>Children in rows of equal cells, filled from the left.</summary>
public sealed class Grid(string name = "") : Control(name)
{
    /// <summary>
    /// At least 1: CellWidth divides by it, and with 0 RowHeight would stop at its first cell, so
    /// the loops over the rows would never advance.
    /// </summary>
    public int Columns { get; set => Relayout(ref field, Math.Max(1, value)); } = 1;

    public float ColumnGap { get; set => Relayout(ref field, value); }

    public float RowGap { get; set => Relayout(ref field, value); }

    /// <summary>A last row that isn't full stands in the middle.</summary>
    public bool GathersRest { get; set => Relayout(ref field, value); }

    protected override SKSize MeasureContent(float widthLimit)
    {
        // Without a finite limit the widest child sets the width of all cells.
        var width = float.IsFinite(widthLimit) ? CellWidth(widthLimit) : WidestChild();
        var height = 0f;
        var rows = 0;
        for (var first = 0; first < Children.Count; rows++) height += RowHeight(first, width, out first);
        return new SKSize(width * Columns + ColumnGap * (Columns - 1), height + RowGap * Math.Max(0, rows - 1));
    }

    protected override void ArrangeChildren()
    {
        var inner = InnerBox;
        var width = CellWidth(inner.Width);
        var top = inner.Top;
        for (var first = 0; first < Children.Count;)
        {
            var height = RowHeight(first, width, out var next);
            // With 3 columns and 2 cells the row starts at column 0.5, half a cell and half a gap
            // further right; a full row gives 0.
            var column = GathersRest ? (Columns - CountCells(first, next)) / 2f : 0f;
            for (; first < next; first++)
            {
                if (Children[first] is not Control { ActiveSelf: true } child) continue;
                if (child.Floats)
                {
                    child.Place(inner);
                    continue;
                }
                var left = inner.Left + column++ * (width + ColumnGap);
                child.Place(new SKRect(left, top, left + width, top + height));
            }
            top += height + RowGap;
        }
    }

    /// <summary>
    /// Room of 320 with 3 columns and gaps of 10 gives cells of 100.
    /// </summary>
    private float CellWidth(float room) => MathF.Max(0f, (room - ColumnGap * (Columns - 1)) / Columns);

    private int CountCells(int first, int next)
    {
        var count = 0;
        for (; first < next; first++)
        {
            if (Children[first] is Control { ActiveSelf: true, Floats: false }) count++;
        }
        return count;
    }

    private float WidestChild()
    {
        var widest = 0f;
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is Control { ActiveSelf: true, Floats: false } child) widest = MathF.Max(widest, child.OuterSize(float.PositiveInfinity).Width);
        }
        return widest;
    }

    /// <summary>The height of the row that begins with a child, and the child with which the next row begins.</summary>
    private float RowHeight(int first, float width, out int next)
    {
        var (height, count) = (0f, 0);
        for (next = first; next < Children.Count; next++)
        {
            if (Children[next] is not Control { ActiveSelf: true, Floats: false } child) continue;
            // One cell too many ends the row before its height counts, and next stays on it;
            // children skipped before it belong to this row.
            if (count++ == Columns) break;
            height = MathF.Max(height, child.OuterSize(width).Height);
        }
        return height;
    }
}
