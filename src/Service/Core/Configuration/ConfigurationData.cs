namespace Korvath.Service;

public enum BuildCode
{
    A,
    B,
    C,
}

/// <summary>The values that every module reads.</summary>
public interface IConfigurationData
{
    /// <summary>The game's code at the publisher.</summary>
    string? GameCode { get; set; }

    BuildCode BuildCode { get; set; }

    /// <summary>Chooses the API host: "alpha", "dev" or "real".</summary>
    string? Zone { get; set; }

    string? Market { get; set; }

    /// <summary>Whether the SDK traces what it does.</summary>
    bool UseLog { get; set; }

    int HttpTimeOutSec { get; set; }

    /// <summary>How many requests may run at a time.</summary>
    int MaxHttpRequestProcessing { get; set; }

    string? SdkType { get; set; }

    bool UseAdvertisingId { get; set; }

    /// <summary>How fast pages of the web view scroll.</summary>
    float ScrollingSensitivityFactor { get; set; }

    void Set(IConfigurationData other);
}

/// <inheritdoc cref="IConfigurationData"/>
public struct ConfigurationData : IConfigurationData
{
    public string? GameCode { get; set; }

    public BuildCode BuildCode { get; set; }

    public string? Zone { get; set; }

    public string? Market { get; set; }

    public bool UseLog { get; set; }

    public int HttpTimeOutSec { get; set; }

    public int MaxHttpRequestProcessing { get; set; }

    public string? SdkType { get; set; }

    public bool UseAdvertisingId { get; set; }

    public float ScrollingSensitivityFactor { get; set; }

    public void Set(IConfigurationData other)
    {
        GameCode = other.GameCode;
        BuildCode = other.BuildCode;
        Zone = other.Zone;
        Market = other.Market;
        UseLog = other.UseLog;
        HttpTimeOutSec = other.HttpTimeOutSec;
        MaxHttpRequestProcessing = other.MaxHttpRequestProcessing;
        SdkType = other.SdkType;
        UseAdvertisingId = other.UseAdvertisingId;
        ScrollingSensitivityFactor = other.ScrollingSensitivityFactor;
    }
}
