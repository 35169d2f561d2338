namespace Korvath.Service.Internal;

/// <inheritdoc cref="IGoogleIDProviderConfiguration"/>
public sealed class GoogleIDProviderConfiguration : IGoogleIDProviderConfiguration, IInitialize, IReset
{
    private GoogleIDProviderConfigurationDataObject _data = GoogleIDProviderConfigurationDataObject.Load();
    private bool _isEditable = true;

    public string? GetClientIdAndroid() => _data.ClientIdAndroid;

    public string? GetClientIdIos() => _data.ClientIdIos;

    public string? GetClientIdWeb() => _data.ClientIdWeb;

    public bool SetClientIdWeb(string? clientId)
    {
        if (_isEditable) _data.ClientIdWeb = clientId;
        return _isEditable;
    }

    /// <summary>From now on nothing changes any more.</summary>
    public void Initialize() => _isEditable = false;

    public void Reset() => (_data, _isEditable) = (GoogleIDProviderConfigurationDataObject.Load(), true);
}

/// <summary>The names that came with the game.</summary>
public sealed class GoogleIDProviderConfigurationDataObject
{
    public string? ClientIdWeb { get; set; }

    public string? ClientIdAndroid { get; set; }

    public string? ClientIdIos { get; set; }

    /// <summary>Empty when none came with it.</summary>
    public static GoogleIDProviderConfigurationDataObject Load() =>
        DataObjectUtility.Load<GoogleIDProviderConfigurationDataObject>("KorvathGoogleIDProviderConfiguration", "GoogleSettings") ?? new();
}
