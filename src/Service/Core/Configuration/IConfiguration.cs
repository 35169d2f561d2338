namespace Korvath.Service;

/// <summary>The SDK's configuration. The game may change it until the service starts; a setter tells whether it did.</summary>
public interface IConfiguration
{
    string? GetGameCode();
    bool SetGameCode(string? gameCode);
    BuildCode GetBuildCode();
    bool SetBuildCode(BuildCode buildCode);
    string? GetZone();
    bool SetZone(string? zone);
    string? GetMarket();
    bool SetMarket(string? market);
    bool GetUseLog();
    bool SetUseLog(bool useLog);
    int GetHttpTimeOutSec();
    bool SetHttpTimeOutSec(int seconds);
    int GetMaxHttpRequestProcessing();
    bool SetMaxHttpRequestProcessing(int count);
    string? GetSdkType();
    bool SetSdkType(string? sdkType);
    bool GetUseAdvertisingId();
    bool SetUseAdvertisingId(bool useAdvertisingId);
    float GetScrollingSensitivityFactor();

    /// <summary>May change at any time.</summary>
    bool SetScrollingSensitivityFactor(float factor);
}

public interface IConfigurationEvent
{
    /// <summary>Raised after each accepted change.</summary>
    NotificationDelegate<IConfiguration>? OnChangeEvent { get; set; }
}

public static class ConfigurationUtility
{
    public static bool IsGameCodeValid(string? gameCode) => !string.IsNullOrEmpty(gameCode);

    public static bool IsZoneValid(string? zone) => !string.IsNullOrEmpty(zone);
}
