using Honeymoor.Engine.Ui.Lists;

namespace Honeymoor.Engine.Ui;

/// <summary>
/// Finds what a player would call broken on a canvas: things without size or beyond the screen, texts that are cut off,
/// and taps that could mean two things.
/// </summary>
public static class LayoutInspector
{
    private const float Tolerance = 1.5f;

    /// <summary>Neighbours may touch; only a true overlap makes taps uncertain.</summary>
    private const float HarmlessOverlap = 8f;

    private static readonly (float X, float Y)[] ProbedParts = [(0.5f, 0.5f), (0.1f, 0.1f), (0.9f, 0.1f), (0.1f, 0.9f), (0.9f, 0.9f)];

    /// <summary>One line for each fault, with the path of the control. Empty when all is well.</summary>
    public static IReadOnlyList<string> FindFaults(Canvas canvas)
    {
        canvas.Layout();
        var faults = new List<string>();
        var tapAreas = new List<Control>();
        Walk(canvas.Root, canvas, isClipped: false, faults, tapAreas);
        for (var i = 0; i < tapAreas.Count; i++)
        {
            for (var k = i + 1; k < tapAreas.Count; k++) CheckOverlap(tapAreas[i], tapAreas[k], faults);
        }
        return faults;
    }

    private static void Walk(Control control, Canvas canvas, bool isClipped, List<string> faults, List<Control> tapAreas)
    {
        if (!control.ActiveSelf || control.Opacity <= 0f) return;
        var bounds = control.CanvasBounds;
        var shows = control is ITextHolder { Text.Length: > 0 } or Image or Pressable;
        if (shows && (bounds.Width <= 0f || bounds.Height <= 0f)) faults.Add($"{Describe(control)} has no size");
        else if (shows && !isClipped && !Holds(canvas.Root.CanvasBounds, bounds)) faults.Add($"{Describe(control)} leaves the screen: {bounds}");
        else if (control is ITextHolder { Text.Length: > 0, IsCut: true }) faults.Add($"{Describe(control)} is cut off");
        else if (control is Label { Text.Length: > 0 } label && label.Block.Height > label.Bounds.Height + Tolerance)
        {
            faults.Add($"{Describe(control)} is lower than its text");
        }
        if (control is not ScrollArea && control.Answers<IClickTarget>() && IsReachable(control, canvas)) tapAreas.Add(control);
        isClipped |= control.ClipsChildren;
        foreach (var child in control.Children)
        {
            if (child is Control below) Walk(below, canvas, isClipped, faults, tapAreas);
        }
    }

    private static void CheckOverlap(Control a, Control b, List<string> faults)
    {
        var (first, second) = (VisibleBounds(a), VisibleBounds(b));
        // One that lies wholly on another, as a close button on its card or a sheet on the dim, is meant so.
        if (IsWithin(a, b) || IsWithin(b, a) || Holds(first, second) || Holds(second, first)) return;
        var common = SKRect.Intersect(first, second);
        if (common.Width > HarmlessOverlap && common.Height > HarmlessOverlap && !IsCovered(a, b, common) && !IsCovered(b, a, common)) faults.Add($"{Describe(a)} and {Describe(b)} overlap");
    }

    /// <summary>A plate under the one, such as an open card, hides the other where they meet, so the tap is clear.</summary>
    private static bool IsCovered(Control hidden, Control shown, SKRect common)
    {
        for (var at = shown.ParentControl; at is not null && !IsWithin(hidden, at); at = at.ParentControl)
        {
            foreach (var child in at.Children)
            {
                if (child is Plate { ActiveSelf: true, BlocksPointer: true } plate && Holds(plate.CanvasBounds, common)) return true;
            }
        }
        return false;
    }

    /// <summary>What lists and other clips leave of a control.</summary>
    private static SKRect VisibleBounds(Control control)
    {
        var bounds = control.CanvasBounds;
        for (var at = control.ParentControl; at is not null; at = at.ParentControl)
        {
            if (at.ClipsChildren) bounds = SKRect.Intersect(bounds, at.CanvasBounds);
        }
        return bounds;
    }

    /// <summary>Whether the player can tap any part of it: what lies under a dialog is no matter.</summary>
    private static bool IsReachable(Control control, Canvas canvas)
    {
        foreach (var (x, y) in ProbedParts)
        {
            var point = control.ToCanvas(new SKPoint(control.Bounds.Width * x, control.Bounds.Height * y));
            if (canvas.Root.HitTest(point) is { } hit && IsWithin(hit, control)) return true;
        }
        return false;
    }

    private static bool IsWithin(Control control, Control above)
    {
        for (var at = control; at is not null; at = at.ParentControl)
        {
            if (at == above) return true;
        }
        return false;
    }

    private static bool Holds(SKRect outer, SKRect inner) =>
        inner.Left >= outer.Left - Tolerance && inner.Top >= outer.Top - Tolerance
        && inner.Right <= outer.Right + Tolerance && inner.Bottom <= outer.Bottom + Tolerance;

    private static string Describe(Control control) =>
        $"{control.Path} ({control.GetType().Name}{(control is ITextHolder { Text.Length: > 0 } holder ? $" \"{holder.Text}\"" : "")})";
}
