using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Korvath.Service.Internal;

namespace Korvath.Service;

/// <summary>
/// Lies over a screen of the SDK while another device is simulated: it shows what the layout reckoned with, turns the device,
/// and takes pictures of the screen on all of them.
/// </summary>
public sealed partial class Developer(DeveloperParts parts) : Component
{
    private Setting _setting;

    /// <returns>None when its template is missing.</returns>
    public static Developer? Create(Setting setting)
    {
        if (UiTemplates.Create<Developer>(DeveloperParts.Path) is not { } overlay) return null;
        overlay._setting = setting;
        return overlay;
    }

    /// <summary>Turns the simulated device a quarter to the left, as long as there is one.</summary>
    public static void Rotate(DeviceDisplayOrientation current) =>
        ServiceFactory.GetService().GetDeviceInfo().GetExtension().SetDeviceDisplayOrientation(current switch
        {
            DeviceDisplayOrientation.Portrait => DeviceDisplayOrientation.LandscapeLeft,
            DeviceDisplayOrientation.LandscapeLeft => DeviceDisplayOrientation.PortraitUpsideDown,
            DeviceDisplayOrientation.PortraitUpsideDown => DeviceDisplayOrientation.LandscapeRight,
            _ => DeviceDisplayOrientation.Portrait,
        });

    public static string GetSizeString(Int2 size) => string.Create(CultureInfo.InvariantCulture, $"{size.X}x{size.Y}");

    public static string GetSizeString(Int2 size, float uiScaleFactor) =>
        GetSizeString(new Int2(UIUtility.Round(size.X * uiScaleFactor), UIUtility.Round(size.Y * uiScaleFactor)));

    public static string GetSizeString(int size, float uiScaleFactor) => UIUtility.Round(size * uiScaleFactor).ToString(CultureInfo.InvariantCulture);

    public static string GetPositionString(Float2 position, float uiScaleFactor) =>
        string.Create(CultureInfo.InvariantCulture, $"({position.X * uiScaleFactor}, {position.Y * uiScaleFactor})");

    public static string GetRectOffsetString(EdgeOffsets? rectOffset, float uiScaleFactor) => rectOffset is not { } edges ? ""
        : $"L={GetSizeString(edges.Left, uiScaleFactor)}, R={GetSizeString(edges.Right, uiScaleFactor)}, "
            + $"T={GetSizeString(edges.Top, uiScaleFactor)}, B={GetSizeString(edges.Bottom, uiScaleFactor)}";

    /// <returns>False also for none.</returns>
    public static bool IsRectOffsetZero(EdgeOffsets? rectOffset) => rectOffset is { Left: 0, Right: 0, Top: 0, Bottom: 0 };

    public void SetUse(bool use) => Object.SetActive(use);

    public void Set(in DeveloperView view)
    {
        view.Scale.Apply(parts.Device);
        parts.Rotate.SetActive(view.UseRotate);
        parts.Letterbox.Set(view.Scale.LetterBox.X, view.Scale.LetterBox.Y);
        parts.Cutout.Set(view.InUnits(view.Cutout));
        parts.Padding.Set(view.InUnits(view.Padding));
        parts.Margin.Set(view.InUnits(view.Margin));
        parts.ExtraMargin.Set(view.InUnits(view.ExtraMargin));
        parts.Screen.Set(view.InUnits(view.Screen));
        view.ScreenArea.Apply(parts.ScreenArea, view.Unit);
        view.ContentsArea.Apply(parts.ContentsArea, view.Unit);
        parts.ContentsArea.IsOutlined = view.UseContentsAreaStroke;
        parts.Text.Text = view.Text;
        parts.DetailText.Text = view.DetailText;
    }

    public void OnClickRotate() => Rotate(ServiceFactory.GetService().GetDeviceInfo().GetDeviceDisplayOrientation());

    public void OnClickCapture() => Capture(null);

    /// <summary>Brings the overlay of a screen along when a device is simulated, and puts it away when none is any more.</summary>
    /// <returns>Whether there is something to tell it.</returns>
    internal static bool Follow([NotNullWhen(true)] ref Developer? overlay, string prefix, string postfix = "")
    {
        var isWanted = ServiceFactory.GetService().GetDeviceInfo().GetExtension().TryGetCustomDevice(out _);
        if (isWanted && !overlay.Exists()) overlay = Create(new Setting(prefix, postfix));
        if (!overlay.Exists()) return false;
        overlay.SetUse(isWanted);
        return isWanted;
    }

    /// <summary>What stands around the orientation in the names of pictures.</summary>
    public readonly record struct Setting(string Prefix, string Postfix = "");
}

/// <summary>The measures of a screen of the SDK. Edges that are none count as 0.</summary>
/// <param name="ScreenArea">In which the contents were placed.</param>
public readonly record struct DeveloperView(UiScale Scale, UiArea ScreenArea, UiArea ContentsArea, string Text, string DetailText)
{
    /// <summary>Units of the canvas for each one of areas and edges.</summary>
    public float Unit { get; init; } = 1f;

    public bool UseContentsAreaStroke { get; init; } = true;

    public bool UseRotate { get; init; } = true;

    public EdgeOffsets? Cutout { get; init; }

    public EdgeOffsets? Padding { get; init; }

    public EdgeOffsets? Margin { get; init; }

    public EdgeOffsets? ExtraMargin { get; init; }

    /// <summary>What cut-outs and padding take together.</summary>
    public EdgeOffsets? Screen { get; init; }

    internal EdgeOffsets? InUnits(EdgeOffsets? edges) => edges is null ? null
        : new EdgeOffsets(UIUtility.Round(edges.Left * Unit), UIUtility.Round(edges.Right * Unit), UIUtility.Round(edges.Top * Unit), UIUtility.Round(edges.Bottom * Unit));
}
