using Honeymoor.Engine.Ui;

namespace Korvath.Service;

/// <summary>
/// The device as the SDK's dialogs see it. They are made of the game's own controls, whose canvas is always equally wide, so
/// a simulated device is brought to that width and then shrunk until all of it can be seen.
/// </summary>
internal static class CanvasMeasures
{
    public static UiScale Of(Runtime runtime)
    {
        var device = ServiceFactory.GetService().GetDeviceInfo();
        var (screen, safe) = (device.GetScreenSize(), device.GetSafeArea());
        var real = new Int2((int)Screen.Width, (int)MathF.Round(runtime.Screen.Height));
        var unit = Screen.Width / Math.Min(screen.X, screen.Y);
        screen = new Int2(UIUtility.Round(screen.X * unit), UIUtility.Round(screen.Y * unit));
        safe = new FloatRect(safe.X * unit, safe.Y * unit, safe.Width * unit, safe.Height * unit);
        return UIUtility.GetScaleFactors(OsCode.Unknown, screen, safe, screen, 1f, device.GetExtension().TryGetCustomDevice(out _) ? real : null);
    }

    /// <summary>Lays a canvas out on the simulated screen, with bars beside it; on the device's own it fills all.</summary>
    public static void Apply(this UiScale scale, Control root)
    {
        var isWhole = scale is { Canvas: 1f, LetterBox: { X: 0, Y: 0 } };
        root.Anchor = isWhole ? Anchor.Fill : Anchor.Center;
        (root.Width, root.Height) = isWhole ? (null, null) : ((float?)scale.ScreenSize.X, (float?)scale.ScreenSize.Y);
        root.LocalScale = new(scale.Canvas, scale.Canvas, 1f);
    }

    /// <summary>Puts a control on an area of the canvas.</summary>
    /// <param name="unit">Canvas units for each unit of the area.</param>
    public static void Apply(this UiArea area, Control control, float unit = 1f)
    {
        area.ApplyWidth(control, unit);
        control.Height = (area.Max.Y - area.Min.Y) * unit;
    }

    /// <summary>The same for a control whose height is its own matter.</summary>
    public static void ApplyWidth(this UiArea area, Control control, float unit = 1f)
    {
        control.Anchor = Anchor.Center;
        // Areas count upwards, controls downwards.
        control.Offset = new(area.Position.X * unit, -area.Position.Y * unit);
        control.Width = (area.Max.X - area.Min.X) * unit;
    }
}
