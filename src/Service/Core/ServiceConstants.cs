namespace Korvath.Service;

public static class ServiceConstants
{
    public const string PackageName = "Service";
    public const string Version = "5.0.5";

    /// <summary>The channel of players without an account elsewhere.</summary>
    public const int GuestChannelCode = 100;

    private static readonly string[] Zones = ["alpha", "dev", "real"];

    /// <summary>The API host of a zone, whatever the case of its letters.</summary>
    public static bool TryGetHost(string? zone, out string host)
    {
        host = "";
        var known = Array.Find(Zones, name => name.Equals(zone, StringComparison.OrdinalIgnoreCase));
        if (known is null || !ServiceHost.Current.Settings.Hosts.TryGetValue(known, out var found)) return false;
        host = found;
        return true;
    }
}
