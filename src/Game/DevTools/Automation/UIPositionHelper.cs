namespace Honeymoor.Game.DevTools.Automation;

/// <summary>
/// Where controls stand in the window: from its upper left corner, as parts of its width and height. Bars beside the game
/// belong to the window, as they do to a picture of it.
/// </summary>
public static class UIPositionHelper
{
    /// <returns>Left, top, width and height; zeros for a control that is on no canvas.</returns>
    /// <param name="width">Of the window, in pixels.</param>
    public static double[] GetUIScreenRect(Control control, float width, float height)
    {
        if (control.Canvas is null)
        {
            control.Runtime.Log.Info($"{control.Path} has no place on the screen, for it stands on no canvas.");
            return new double[4];
        }
        var (screen, bounds) = (control.Runtime.Screen, control.CanvasBounds);
        var (left, top) = screen.ToPixels(bounds.Left, bounds.Top);
        var (right, bottom) = screen.ToPixels(bounds.Right, bounds.Bottom);
        return [left / width, top / height, (right - left) / width, (bottom - top) / height];
    }

    /// <summary>The middle of an area.</summary>
    public static double[] GetUIScreenPosition(double[] rect) => [rect[0] + rect[2] * 0.5, rect[1] + rect[3] * 0.5];

    /// <summary>Whether the middle of one area lies in another one, or on its edge.</summary>
    public static bool IsInRect(double[]? rect, double[]? area) => rect is { Length: 4 } && Holds(area, GetUIScreenPosition(rect));

    public static bool Holds(double[]? area, double[] position) =>
        area is [var x, var y, var width, var height] && position[0] >= x && position[0] <= x + width && position[1] >= y && position[1] <= y + height;
}
