/*
 * Draws the tool's panel anew on each call and keeps no state of its own. The simulated device is
 * held by the extension of the service's device info: Draw reads it for the heading, and the
 * buttons write it back. A press is handled within the call that draws the button, so the heading
 * shows a new choice from the next call on.
 */
using Honeymoor.Engine.Ui.Immediate;

namespace Korvath.Service;

/// <summary>Lets developers choose the device that the SDK's screens show themselves on, in a window of their tools.</summary>
public static class DeviceTool
{
    private const int Columns = 3;

    /// <summary>Called by the window in every frame.</summary>
    public static void Draw(Gui gui)
    {
        var service = ServiceFactory.GetService();
        var device = service.GetDeviceInfo();
        var extension = device.GetExtension();
        // The device that comes out counts only if the result is true, which is why the heading
        // reads its name in that case alone.
        var isSimulated = extension.TryGetCustomDevice(out var chosen);
        gui.Label(isSimulated ? $"{chosen.Name}, {device.GetDeviceDisplayOrientation()}" : "This device");
        gui.BeginHorizontal();
        // An empty device ends the simulation.
        if (gui.Button("This device")) extension.SetCustomDevice(default);
        if (gui.Button("Rotate")) Developer.Rotate(device.GetDeviceDisplayOrientation());
        if (gui.Button("Show a dialog")) ShowSample(service);
        gui.EndHorizontal();
        var devices = DeviceDisplayData.Defined;
        for (var i = 0; i < devices.Count; i += Columns)
        {
            gui.BeginHorizontal();
            // The upper bound cuts the last row short: with 7 devices the rows start at 0, 3 and
            // 6, and the last one holds a single button.
            for (var k = i; k < Math.Min(i + Columns, devices.Count); k++)
            {
                if (gui.Button(devices[k].Name ?? "")) extension.SetCustomDevice(devices[k]);
            }
            gui.EndHorizontal();
        }
    }

    private static void ShowSample(IService service) => service.GetCommonUi().CreatePopupBuilder()
        .SetTitle("A dialog").SetMessage("It stands where the simulated device has room for it.")
        .SetButton(PopupButtonClickType.Negative, "Cancel", null).SetButton(PopupButtonClickType.Positive, "OK", null).Show();
}
