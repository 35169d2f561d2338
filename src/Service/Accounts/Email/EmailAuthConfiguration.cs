namespace Korvath.Service.Internal;

/// <inheritdoc cref="IEmailAuthConfiguration"/>
public sealed class EmailAuthConfiguration : IEmailAuthConfiguration, IInitialize, IReset
{
    private readonly IService _service;
    private EmailAuthConfigurationDataObject _data = new();
    private bool _isEditable;

    public EmailAuthConfiguration(IService service)
    {
        _service = service;
        Reset();
    }

    public string? GetClientId() => _service.GetDeviceInfo().GetOsCode() switch
    {
        OsCode.iOS => GetClientIdIos(),
        OsCode.Android => GetClientIdAndroid(),
        _ => GetClientIdWindows(),
    };

    public string? GetClientIdWindows() => _data.ClientIdWindows;

    public bool SetClientIdWindows(string? clientId)
    {
        if (_isEditable) _data.ClientIdWindows = clientId;
        return _isEditable;
    }

    public string? GetClientIdAndroid() => _data.ClientIdAndroid;

    public bool SetClientIdAndroid(string? clientId)
    {
        if (_isEditable) _data.ClientIdAndroid = clientId;
        return _isEditable;
    }

    public string? GetClientIdIos() => _data.ClientIdIos;

    public bool SetClientIdIos(string? clientId)
    {
        if (_isEditable) _data.ClientIdIos = clientId;
        return _isEditable;
    }

    /// <summary>From now on nothing changes any more.</summary>
    public void Initialize() => _isEditable = false;

    public void Reset()
    {
        _data = EmailAuthConfigurationDataObject.Load();
        _isEditable = true;
    }
}
