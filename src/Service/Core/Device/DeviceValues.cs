namespace Korvath.Service;

public enum OsCode
{
    Unknown = -1,
    iOS = 0,
    Android = 1,
    EngineWeb = 2,

    /// <summary>Any desktop.</summary>
    Windows = 3,
    NintendoSwitch = 11,
    PlayStation = 12,
}

public enum AdvertisingIdPermissionState
{
    NotDetermined,
    Restricted,
    Denied,
    Authorized,
}

public record struct AdvertisingIdAndPermissionState
{
    public AdvertisingIdPermissionState PermissionState { get; set; }

    public string? AdvertisingId { get; set; }

    public static bool TryGetFromJsonText(string? json, out AdvertisingIdAndPermissionState value) => Json.TryGetFromJson(json, out value);

    public readonly string ToJsonString(bool prettyPrint = false) => Json.ToJson(this, prettyPrint);
}

public enum DeviceDisplayOrientation
{
    Portrait = 1,
    PortraitUpsideDown = 2,
    LandscapeLeft = 3,
    LandscapeRight = 4,
}

/// <summary>Two whole numbers: a size, or a place.</summary>
public record struct Int2(int X, int Y);

/// <summary>A rectangle whose y counts from the lower edge.</summary>
public record struct FloatRect(float X, float Y, float Width, float Height);

public static class DeviceInfoUtility
{
    public static bool IsOsSupported(OsCode osCode, IEnumerable<OsCode> supportedOsCodes) => supportedOsCodes.Contains(osCode);
}
