/*
 * Checks two services of the platform layer against a running TestService: the small text store
 * and sharing behind Mobile and NativeUtility, and the simulated device whose screen replaces the
 * real one.
 */
namespace Honeymoor.Service.Tests;

public sealed class NativeTests
{
    [Fact]
    public void SharedTextsAreKeptApartFromOtherSettings()
    {
        using var game = new TestService();
        // Written past Mobile, straight into the preferences, so that ClearData has something
        // foreign that it must leave alone.
        Korvath.Service.Preferences.SetString("Other", "stays");
        Mobile.Instance.SaveData(new Dictionary<string, string> { ["a"] = "1", ["b"] = "2" });
        Assert.Equal(("1", "none"), (Mobile.Instance.LoadData("a", "none"), Mobile.Instance.LoadData("c", "none")));
        Mobile.Instance.ClearData();
        Assert.Equal(("none", "stays"), (Mobile.Instance.LoadData("a", "none"), Korvath.Service.Preferences.GetString("Other")));
        NativeUtility.Instance.Share("shared", null);
        Assert.Equal("shared", game.Host.Runtime.Services.Get<IClipboard>().Text);
    }

    [Fact]
    public void DevelopersSeeTheScreensOfOtherDevices()
    {
        using var game = new TestService();
        var (device, extension) = (game.Service.GetDeviceInfo(), game.Service.GetDeviceInfo().GetExtension());
        Assert.Equal(("iPhoneSE", "PC(4K)", 25), (DeviceDisplayData.Defined[0].Name, DeviceDisplayData.Defined[^1].Name, DeviceDisplayData.Defined.Count));
        Assert.True(extension.SetCustomDevice(DeviceDisplayData.Defined.First(known => known.Name == "iPhoneX")));
        extension.SetDeviceDisplayOrientation(DeviceDisplayOrientation.LandscapeRight);
        // The phone is turned on its side, so the long edge is the width. The safe area starts 132
        // pixels in and reaches the far edge, 132 + 2304 = 2436, and vertically 63 + 1062 = 1125.
        Assert.Equal((new Int2(2436, 1125), new FloatRect(132f, 63f, 2304f, 1062f), 3f), (device.GetScreenSize(), device.GetSafeArea(), device.GetScaleFactor()));
    }
}
