namespace Korvath.Service;

// Takes pictures of a screen on every device.
public sealed partial class Developer
{
    private const int Orientations = 4;
    private const float SettleSeconds = 0.5f;
    private const float PictureSeconds = 0.25f;

    /// <summary>What each picture adds to the one before.</summary>
    private static readonly (string Name, bool HasMarks, bool HasTexts)[] Pictures = [("", false, false), ("_partial", true, false), ("_description", true, true)];

    /// <summary>Where the pictures lie, below the game's own files.</summary>
    public static string PictureFolder => Path.Combine(ServiceHost.Current.Runtime.Services.Get<Honeymoor.Engine.Device>().DataFolder, "Devices");

    /// <summary>Shows the screen on all devices, one after the other and held in every way, and stores what is to be seen.</summary>
    public void Capture(Action? completed) => StaticRoutine.StartRoutine(CaptureAll(completed));

    /// <summary>Lets every screen of the SDK find its place anew.</summary>
    public static IEnumerator<Wait> RefreshUI()
    {
        foreach (var sizes in FindAll<SetSafeAreaLayoutSizes>()) sizes.Refresh();
        for (var i = 0; i < 3; i++) yield return Wait.EndOfFrame;
        foreach (var panel in FindAll<SafeAreaPanel>()) panel.OnScrollContentsChange();
        for (var i = 0; i < 3; i++) yield return Wait.EndOfFrame;
    }

    private static List<T> FindAll<T>() where T : Component
    {
        List<T> found = [];
        foreach (var scene in ServiceHost.Current.Runtime.Scenes.Loaded)
        {
            foreach (var root in scene.Roots) root.CollectComponents(found);
        }
        found.RemoveAll(static component => !component.IsActiveAndEnabled);
        return found;
    }

    private IEnumerator<Wait> CaptureAll(Action? completed)
    {
        var device = ServiceFactory.GetService().GetDeviceInfo();
        var extension = device.GetExtension();
        try
        {
            foreach (var simulated in DeviceDisplayData.Defined)
            {
                extension.SetCustomDevice(simulated);
                for (var i = 0; i < Orientations; i++)
                {
                    var orientation = device.GetDeviceDisplayOrientation();
                    // Desktops are looked at in two ways alone.
                    if (i < 2 || simulated.Os != OsCode.Windows)
                    {
                        yield return Wait.For(RefreshUI());
                        yield return Wait.RealSeconds(SettleSeconds);
                        foreach (var (name, hasMarks, hasTexts) in Pictures)
                        {
                            // The screen was closed meanwhile.
                            if (IsDestroyed) yield break;
                            parts.Buttons.SetActive(false);
                            parts.Marks.SetActive(hasMarks);
                            parts.Texts.SetActive(hasTexts);
                            Runtime.SavePicture(Path.Combine(PictureFolder, NamePicture(simulated.Name, orientation, name)));
                            yield return Wait.RealSeconds(PictureSeconds);
                        }
                    }
                    Rotate(orientation);
                    yield return Wait.EndOfFrame;
                }
            }
        }
        finally
        {
            extension.SetCustomDevice(default);
        }
        yield return Wait.For(RefreshUI());
        completed?.Invoke();
    }

    private string NamePicture(string? device, DeviceDisplayOrientation orientation, string name)
    {
        var (prefix, postfix) = _setting;
        if (prefix.Length > 0) prefix += "_";
        if (postfix.Length > 0) postfix = $"_{postfix}";
        return FileNames.Clean($"{device}_{prefix}{orientation}{name}{postfix}.png");
    }
}
