using Honeymoor.Engine.Ui;

namespace Korvath.Service;

/// <summary>Tells when its control got another size, or when the screen changed.</summary>
public sealed class RectTransformEvent : Component
{
    private SKSize _size;
    private (OsCode Os, Int2 Screen, float Scale, DeviceDisplayOrientation Orientation, int Canvas) _screen;

    public bool InvokeOnStart { get; init; } = true;

    public bool CheckWidthOfTransform { get; init; } = true;

    public bool CheckHeightOfTransform { get; init; } = true;

    public bool CheckScreenChange { get; init; } = true;

    public Action? OnChange { get; set; }

    /// <summary>Whether a watched side changed since the last question.</summary>
    public bool IsChanged()
    {
        var size = ((Control)Object).Bounds.Size;
        if (!(CheckWidthOfTransform && !IsAbout(size.Width, _size.Width)) && !(CheckHeightOfTransform && !IsAbout(size.Height, _size.Height))) return false;
        _size = size;
        return true;
    }

    /// <summary>Whether the screen changed since the last question. Its safe area alone doesn't count.</summary>
    public bool IsChangedScreen()
    {
        if (!CheckScreenChange) return false;
        var device = ServiceFactory.GetService().GetDeviceInfo();
        var screen = (device.GetOsCode(), device.GetScreenSize(), device.GetScaleFactor(), device.GetDeviceDisplayOrientation(), Runtime.Screen.Version);
        if (screen == _screen) return false;
        _screen = screen;
        return true;
    }

    public void InvokeOnChange() => OnChange?.Invoke();

    protected override void OnStart()
    {
        IsChanged();
        IsChangedScreen();
        if (InvokeOnStart) InvokeOnChange();
    }

    protected override void OnFrame()
    {
        // Both keep what they saw, so both are asked.
        if (IsChanged() | IsChangedScreen()) InvokeOnChange();
    }

    private static bool IsAbout(float a, float b) => MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8f);
}
