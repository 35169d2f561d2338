namespace Korvath.Service.Core.Device.Internal;

/// <summary>Every desktop. Sizes are those of the game's canvas, which the SDK's dialogs are laid out on.</summary>
public class NativeDeviceInfoDesktop : NativeDeviceInfoDefault
{
    private const string KvDeviceKey = "Korvath.Device.KvDeviceKey";

    public override OsCode GetOsCode() => OsCode.Windows;

    public override string GetLanguageCode() => Machine.Language;

    public override string GetKvDeviceKey() => FindOrMakeSecret(KvDeviceKey);

    public override int GetScreenWidth() => (int)Honeymoor.Engine.Screen.Width;

    public override int GetScreenHeight() => (int)MathF.Round(Screen.Height);

    public override FloatRect GetSafeArea()
    {
        var safe = Screen.SafeArea;
        return new FloatRect(safe.Left, Screen.Height - safe.Bottom, safe.Width, safe.Height);
    }
}

/// <summary>Can only be put in place by hand.</summary>
public sealed class NativeDeviceInfoPlayStation : NativeDeviceInfoDesktop
{
    public override OsCode GetOsCode() => OsCode.PlayStation;

    public override string GetManufacturer() => "Sony";

    public override string GetDeviceModel() => ModelText;
}
