namespace Korvath.Service;

/// <summary>
/// The arithmetic of the SDK's screens: how large they are drawn on a device, which room notches and paddings leave, and
/// where a panel stands in it. Whole numbers come from the nearest one, halves from the even one.
/// </summary>
public static class UIUtility
{
    private const float DesktopSide = 1440f;
    private const float LargestDesktopScale = 1.5f;

    private static readonly EdgeOffsets None = new(0, 0, 0, 0);

    /// <param name="realScreenSize">The screen that shows a simulated one; none when there is nothing to simulate.</param>
    public static UiScale GetScaleFactors(
        OsCode osCode, Int2 screenSize, FloatRect safeArea, Int2 viewportSize, float scaleFactor, Int2? realScreenSize = null)
    {
        var (canvas, ui) = osCode switch
        {
            OsCode.iOS or OsCode.Android => (GetCanvasScaleFactor(screenSize, viewportSize), 1f),
            OsCode.Windows when GetUiScaleFactorWindows(scaleFactor, screenSize) is var desktop => (desktop, desktop),
            _ => (1f, 1f),
        };
        var scale = new UiScale(
            canvas, ui, new Int2(Round(screenSize.X / canvas), Round(screenSize.Y / canvas)),
            new FloatRect(Round(safeArea.X / canvas), Round(safeArea.Y / canvas), Round(safeArea.Width / canvas), Round(safeArea.Height / canvas)));
        if (realScreenSize is not { } real || real == screenSize) return scale;
        var fitting = MathF.Min(MathF.Max(canvas, 1f), MathF.Min(real.X / (float)viewportSize.X, real.Y / (float)viewportSize.Y));
        return scale with
        {
            Canvas = fitting,
            LetterBox = new Int2(Round((real.X / fitting - viewportSize.X) * 0.5f), Round(real.Y / fitting - viewportSize.Y) / 2),
        };
    }

    public static float GetCanvasScaleFactor(Int2 screenSize, Int2 viewportSize) => MathF.Min(
        Math.Min(screenSize.X, screenSize.Y) / (float)Math.Min(viewportSize.X, viewportSize.Y),
        Math.Max(screenSize.X, screenSize.Y) / (float)Math.Max(viewportSize.X, viewportSize.Y));

    public static float GetUiScaleFactorWindows(float scaleFactor, Int2 screenSize) =>
        Math.Clamp(Math.Min(screenSize.X, screenSize.Y) / DesktopSide, 1f, LargestDesktopScale) * scaleFactor;

    /// <param name="center">Keeps left and right alike, so that what stands in the middle stays there.</param>
    public static UiRoom GetCanvasScaledSafeAreaAndPaddingOffsets(Int2 screenSize, FloatRect safeArea, EdgeOffsets? padding, bool center)
    {
        var screen = new UiArea(new(-screenSize.X / 2f, -screenSize.Y / 2f), new(screenSize.X / 2f, screenSize.Y / 2f));
        var padded = GetCanvasScaledPaddingOffsets(screen, padding, center);
        var edges = new EdgeOffsets(
            (int)safeArea.X, screenSize.X - (int)safeArea.Width - (int)safeArea.X, screenSize.Y - (int)safeArea.Height - (int)safeArea.Y, (int)safeArea.Y);
        var safe = screen.Inset(edges);
        var (left, right) = (safe.Min.X, safe.Max.X);
        if (center) (left, right) = MathF.Min(MathF.Abs(left), MathF.Abs(right)) is var side ? (-side, side) : default;
        var both = new UiArea(
            new(MathF.Max(left, padded.Min.X), MathF.Max(safe.Min.Y, padded.Min.Y)), new(MathF.Min(right, padded.Max.X), MathF.Min(safe.Max.Y, padded.Max.Y)));
        return new UiRoom(screen, padded, safe, edges, both, GetScreenOffset(edges, padding, center));
    }

    public static UiArea GetCanvasScaledPaddingOffsets(UiArea screen, EdgeOffsets? padding, bool center) =>
        screen.Inset(padding is null ? None : center ? Centered(padding) : padding);

    /// <summary>The larger of two edges on each side.</summary>
    public static EdgeOffsets GetScreenOffset(EdgeOffsets? cutout, EdgeOffsets? padding, bool center)
    {
        var (a, b) = (cutout ?? None, padding ?? None);
        var larger = new EdgeOffsets(Math.Max(a.Left, b.Left), Math.Max(a.Right, b.Right), Math.Max(a.Top, b.Top), Math.Max(a.Bottom, b.Bottom));
        return center ? Centered(larger) : larger;
    }

    /// <summary>A length that fits into the room; one that has a least length may take some of the padding, but none of the unsafe edge.</summary>
    public static int GetUiSize(int size, int minSize, int safeAreaOrPadding, int safeArea) =>
        size < safeAreaOrPadding ? size : minSize >= safeAreaOrPadding ? Math.Min(minSize, safeArea) : safeAreaOrPadding;

    /// <summary>As <see cref="GetUiSize"/>, for lengths that are drawn larger than they say.</summary>
    public static int GetUiSizeAndScale(int size, int minSize, int safeAreaOrPadding, float uiScale) =>
        Round(uiScale * size) < safeAreaOrPadding ? size : Round(uiScale * minSize) < safeAreaOrPadding ? safeAreaOrPadding : minSize;

    /// <summary>Cuts the longer side to a ratio of width and height.</summary>
    public static Int2 SetRatio(float ratio, Int2 size) =>
        new(Math.Min(size.X, Round(ratio * size.Y)), Math.Min(size.Y, Round(1f / ratio * size.X)));

    /// <summary>Makes a length even or odd as the screen's is, so that its middle lies on a whole pixel.</summary>
    public static int SetSizeOddOrEven(int screenSize, int size) => screenSize % 2 + size / 2 * 2;

    /// <summary>Finds the place of a panel: in the middle, unless an edge pushes it away.</summary>
    /// <param name="ratio">Of width and height; 0 for any.</param>
    public static UiPanel GetUiOffset(
        Int2 viewSize, Int2 minViewSize, float ratio, EdgeOffsets? margin, EdgeOffsets? extraMargin, Int2 screenSize, UiArea safeArea, UiArea safeAreaOrPadding)
    {
        var (outer, extra) = (margin ?? None, extraMargin ?? None);
        var (marginX, marginY) = (outer.Left + outer.Right, outer.Top + outer.Bottom);
        var (roomX, safeX) = (safeAreaOrPadding.Max.X - safeAreaOrPadding.Min.X - marginX, safeArea.Max.X - safeArea.Min.X - marginX);
        var (roomY, safeY) = (safeAreaOrPadding.Max.Y - safeAreaOrPadding.Min.Y - marginY, safeArea.Max.Y - safeArea.Min.Y - marginY);
        var size = new Int2(GetUiSize(viewSize.X, minViewSize.X, Round(roomX), Round(safeX)), GetUiSize(viewSize.Y, minViewSize.Y, Round(roomY), Round(safeY)));
        if (ratio != 0f)
        {
            size = SetRatio(ratio, size);
            size = new Int2(SetSizeOddOrEven(screenSize.X, size.X), SetSizeOddOrEven(screenSize.Y, size.Y));
        }
        var final = new Int2(
            Shorten(size.X, minViewSize.X, roomX, safeX, extra.Left + extra.Right), Shorten(size.Y, minViewSize.Y, roomY, safeY, extra.Top + extra.Bottom));
        var edges = new EdgeOffsets(outer.Left + extra.Left, outer.Right + extra.Right, outer.Top + extra.Top, outer.Bottom + extra.Bottom);
        var (room, safe) = (safeAreaOrPadding.Inset(edges), safeArea.Inset(edges));
        var (left, right) = Place(size.X, minViewSize.X, (room.Min.X, room.Max.X), (safe.Min.X, safe.Max.X));
        var (bottom, top) = Place(final.Y, minViewSize.Y, (room.Min.Y, room.Max.Y), (safe.Min.Y, safe.Max.Y));
        return new UiPanel(new UiArea(new(left, bottom), new(right, top)), size, final);
    }

    /// <summary>Finds the place of a length around a centre.</summary>
    /// <returns>False when it had to be shortened.</returns>
    public static bool GetUiOffset(int size, float safeMin, float safeMax, float center, out float min, out float max)
    {
        (min, max) = (center - size / 2f, center + size / 2f);
        if (min < safeMin && max > safeMax)
        {
            (min, max) = (safeMin, safeMax);
            return false;
        }
        if (min < safeMin) (min, max) = (safeMin, safeMin + size);
        else if (max > safeMax) (min, max) = (safeMax - size, safeMax);
        return true;
    }

    public static bool IsLandscape(Int2 screenSize) => screenSize.X >= screenSize.Y;

    internal static int Round(float value) => (int)Math.Round((double)value);

    private static EdgeOffsets Centered(EdgeOffsets edges) => Math.Max(edges.Left, edges.Right) is var side ? edges with { Left = side, Right = side } : edges;

    private static int Shorten(int size, int minSize, float room, float safe, int extra) =>
        extra == 0 ? size : GetUiSize(size, minSize, Round(room - extra), Round(safe - extra));

    private static (float Min, float Max) Place(int size, int minSize, (float Min, float Max) room, (float Min, float Max) safe)
    {
        // Only a panel with a least size may reach into the padding.
        if (!GetUiOffset(size, room.Min, room.Max, 0f, out var min, out var max) && minSize != 0) GetUiOffset(size, safe.Min, safe.Max, 0f, out min, out max);
        return (min, max);
    }
}
