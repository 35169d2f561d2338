/*
 * Keeps the current settings in one struct, filled from the shipped data at construction. Setters
 * pass through Change, which stores the value and raises OnChangeEvent, or refuses once Initialize
 * has locked the settings. Reset loads the shipped data again and unlocks them. The scrolling
 * factor goes around Change and ignores the lock.
 */
namespace Korvath.Service.Core.Configuration.Internal;

/// <inheritdoc cref="IConfiguration"/>
public sealed class Configuration : IConfiguration, IConfigurationEvent, IInitialize, IReset
{
    private static readonly Trace Trace = new("Korvath.Service.Core.Configuration.Internal.Configuration", "Initialize(listener)");

    private ConfigurationData _data = LoadDefaults();
    private bool _isEditable = true;

    public NotificationDelegate<IConfiguration>? OnChangeEvent { get; set; }

    public string? GetGameCode() => _data.GameCode;

    /// <summary>
    /// Null or empty is refused before Change runs: the old code stays and no event is raised.
    /// Zone, market and SDK type follow the same rule.
    /// </summary>
    public bool SetGameCode(string? gameCode) => !string.IsNullOrEmpty(gameCode) && Change((ref data) => data.GameCode = gameCode);

    public BuildCode GetBuildCode() => _data.BuildCode;

    public bool SetBuildCode(BuildCode buildCode) => Change((ref data) => data.BuildCode = buildCode);

    public string? GetZone() => _data.Zone;

    public bool SetZone(string? zone) => !string.IsNullOrEmpty(zone) && Change((ref data) => data.Zone = zone);

    public string? GetMarket() => _data.Market;

    public bool SetMarket(string? market) => !string.IsNullOrEmpty(market) && Change((ref data) => data.Market = market);

    public bool GetUseLog() => _data.UseLog;

    public bool SetUseLog(bool useLog) => Change((ref data) => data.UseLog = useLog);

    public int GetHttpTimeOutSec() => _data.HttpTimeOutSec;

    public bool SetHttpTimeOutSec(int seconds) => Change((ref data) => data.HttpTimeOutSec = seconds);

    public int GetMaxHttpRequestProcessing() => _data.MaxHttpRequestProcessing;

    public bool SetMaxHttpRequestProcessing(int count) => Change((ref data) => data.MaxHttpRequestProcessing = count);

    public string? GetSdkType() => _data.SdkType;

    public bool SetSdkType(string? sdkType) => !string.IsNullOrEmpty(sdkType) && Change((ref data) => data.SdkType = sdkType);

    public bool GetUseAdvertisingId() => _data.UseAdvertisingId;

    public bool SetUseAdvertisingId(bool useAdvertisingId) => Change((ref data) => data.UseAdvertisingId = useAdvertisingId);

    public float GetScrollingSensitivityFactor() => _data.ScrollingSensitivityFactor;

    /// <summary>
    /// Writes the field directly, so it succeeds after Initialize too, and listeners of
    /// OnChangeEvent aren't called.
    /// </summary>
    public bool SetScrollingSensitivityFactor(float factor)
    {
        _data.ScrollingSensitivityFactor = factor;
        return true;
    }

    /// <summary>Locks the configuration.</summary>
    public void Initialize()
    {
        Trace.Log("Param");
        _isEditable = false;
        Trace.Log("IsEditable", false);
        Trace.Log("Return");
    }

    /// <summary>Goes back to what came with the game, which may then be changed again.</summary>
    public void Reset()
    {
        Trace.Log("Param");
        // Drops every value set by the game, the scrolling factor included, without raising
        // OnChangeEvent.
        _data = LoadDefaults();
        _isEditable = true;
        Trace.Log("Return");
    }

    /// <summary>
    /// The data is a struct, so it's passed by reference; a setter given it by value would change
    /// only a copy.
    /// </summary>
    private delegate void Setter(ref ConfigurationData data);

    private bool Change(Setter set)
    {
        if (!_isEditable) return false;
        set(ref _data);
        // Raised after the value is stored, so a listener reads the new one from the sender.
        // Setting an equal value raises it as well.
        OnChangeEvent?.Invoke(this);
        return true;
    }

    /// <summary>
    /// The current form wins over the older one. With neither, the struct's defaults remain: null
    /// texts, BuildCode.A, false and zero.
    /// </summary>
    private static ConfigurationData LoadDefaults()
    {
        var data = new ConfigurationData();
        if (ConfigurationDataObject.Load() is { } shipped) data.Set(shipped);
        else if (ConfigurationDataObjectV1.Load() is { } older) data.Set(older.Data);
        return data;
    }
}
