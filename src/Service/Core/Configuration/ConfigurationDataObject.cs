/*
 * Describes the shipped configuration in its current and its older form, each loaded under its own
 * asset name through DataObjectUtility. The data only flows outwards: Configuration copies it into
 * its own struct, while Save reports false and Set throws.
 */
namespace Korvath.Service;

/// <summary>The configuration that came with the game.</summary>
public sealed class ConfigurationDataObject : IConfigurationData
{
    private const string AssetName = "KorvathConfiguration";

    public string? GameCode { get; set; }

    public BuildCode BuildCode { get; set; }

    public string? Zone { get; set; }

    public string? Market { get; set; }

    public bool UseLog { get; set; }

    public int HttpTimeOutSec { get; set; }

    public int MaxHttpRequestProcessing { get; set; }

    /// <summary>
    /// Holds "Global" unless something else is assigned. ConfigurationData has no such default, so
    /// its SdkType is null when nothing was shipped.
    /// </summary>
    public string? SdkType { get; set; } = "Global";

    public bool UseAdvertisingId { get; set; }

    public float ScrollingSensitivityFactor { get; set; }

    /// <summary>
    /// Null when no such asset is found, which makes Configuration try the older form.
    /// </summary>
    public static ConfigurationDataObject? Load() => DataObjectUtility.Load<ConfigurationDataObject>(AssetName);

    public static bool Unload(ConfigurationDataObject asset) => DataObjectUtility.Unload(asset);

    public bool Save() => DataObjectUtility.Save(this);

    public void Set(IConfigurationData other) => throw new NotSupportedException("What came with the game can't be changed.");
}

/// <summary>The older form of <see cref="ConfigurationDataObject"/>.</summary>
public sealed class ConfigurationDataObjectV1
{
    private const string AssetName = "Configuration/Configuration";

    /// <summary>
    /// Being a struct, it's handed out as a copy; changing that copy leaves this object as it was.
    /// </summary>
    public ConfigurationData Data { get; set; }

    public static ConfigurationDataObjectV1? Load() => DataObjectUtility.Load<ConfigurationDataObjectV1>(AssetName);

    public static bool Unload(ConfigurationDataObjectV1 asset) => DataObjectUtility.Unload(asset);
}

/// <summary>Data that came with the game, read only.</summary>
public static class DataObjectUtility
{
    /// <summary>The first that exists.</summary>
    public static T? Load<T>(params string[] assetNames) where T : class =>
        assetNames.Select(ServiceResources.Load<T>).FirstOrDefault(static asset => asset is not null);

    /// <summary>Nothing stays loaded here, so there is nothing to let go.</summary>
    public static bool Unload<T>(T asset) where T : class => true;

    /// <summary>
    /// Writes nothing and returns false for any asset, which ConfigurationDataObject.Save passes on
    /// to its caller.
    /// </summary>
    public static bool Save<T>(T asset) where T : class => false;
}
