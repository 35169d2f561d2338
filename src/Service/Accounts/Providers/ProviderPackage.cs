namespace Korvath.Service.Internal;

/// <summary>Tells the publisher's platform which packages of the SDK a game has, once for each installation, zone and version.</summary>
public abstract class ProviderPackage(IService service, string packageName) : IKorvathPackage, IInitialize, IReset
{
    public string PackageName => packageName;

    public string Version => ServiceConstants.Version;

    public void Initialize() => Report(service.GetLog().GetExtension().GetPlatformLog(), packageName, service.GetConfiguration().GetZone());

    public void Reset() => Preferences.Reset(KeyOf(packageName));

    internal static string KeyOf(string packageName) => $"Korvath.Package.{packageName}";

    internal static void Report(IPlatformLog log, string packageName, string? zone)
    {
        var (key, subKeys) = (KeyOf(packageName), (string[])[zone ?? ""]);
        Preferences.MigrateString($"ZerAze_{packageName}", key, subKeys);
        if (Preferences.GetString(key, subKeys) == ServiceConstants.Version) return;
        log.SendNewOrUpdatedPackage(packageName, ServiceConstants.Version);
        Preferences.SetString(key, ServiceConstants.Version, subKeys);
        Preferences.Save();
    }
}
