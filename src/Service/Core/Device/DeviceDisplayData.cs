namespace Korvath.Service;

/// <summary>The display of a device that can take the place of the real one, to see how screens look there.</summary>
public record struct DeviceDisplayData
{
    /// <summary>Stands for the real device.</summary>
    public static readonly DeviceDisplayData Current = new() { UseDeviceInfo = true, Name = "(현재 장비)" };

    /// <summary>The devices on offer: all of them for developers, else the real one.</summary>
    public static IReadOnlyList<DeviceDisplayData> Defined => ServiceHost.Current.Settings.IsDeveloper ? SimulatedDevices.All : [Current];

    /// <summary>Answers questions about the display in place of the real one.</summary>
    public bool Use { get; set; }

    public bool UseDeviceInfo { get; set; }

    public string? Name { get; set; }

    public OsCode Os { get; set; }

    public float Dpi { get; set; }

    /// <summary>Pixels per viewport unit.</summary>
    public float ScaleFactor { get; set; }

    /// <summary>One entry for each way to hold it.</summary>
    public List<DeviceDisplayOrientationData>? OrientationData { get; set; }

    public static bool TryGetFromJsonText(string? json, out DeviceDisplayData value) => Json.TryGetFromJson(json, out value);

    public static string ToJsonString(DeviceDisplayData value) => value.ToJsonString();

    public readonly string ToJsonString(bool prettyPrint = false) => Json.ToJson(this, prettyPrint);

    public readonly bool TryGetOrientationData(DeviceDisplayOrientation orientation, out DeviceDisplayOrientationData orientationData)
    {
        // Asked in every frame, so no closure.
        orientationData = default;
        for (var i = 0; i < OrientationData?.Count; i++)
        {
            if (OrientationData[i].Orientation != orientation) continue;
            orientationData = OrientationData[i];
            return true;
        }
        return false;
    }
}

public record struct DeviceDisplayOrientationData
{
    public DeviceDisplayOrientation Orientation { get; set; }

    /// <summary>In pixels.</summary>
    public Int2 ScreenSize { get; set; }

    public Int2 ViewportSize { get; set; }

    /// <summary>In pixels.</summary>
    public FloatRect SafeArea { get; set; }
}
