using System.Globalization;

namespace Korvath.Service;

/// <summary>Keeps the facts that every record carries, and follows their changes.</summary>
public interface ICommonLogManager
{
    /// <summary>A copy.</summary>
    CommonLog CommonLog { get; }

    NotificationDelegate<ICommonLogManager>? OnCommonLogUpdateEvent { get; set; }

    /// <param name="addAll">Writes also what says nothing on this device.</param>
    bool ToLogDescription(CommonLog commonLog, LogDescription? logDescription, bool addAll);

    /// <summary>The facts alone as JSON, as the game server gets them.</summary>
    string ToJsonString(bool prettyPrint);
}

/// <inheritdoc cref="ICommonLogManager"/>
public sealed class CommonLogManager(IService service, ILogSession session) : ICommonLogManager, IInitialize, IReset
{
    private readonly LogDescription _logDescription = [];
    private readonly IEvent _event = service.GetEvent();
    private readonly IDeviceInfo _device = service.GetDeviceInfo();
    private readonly IConfigurationEvent _configuration = (IConfigurationEvent)service.GetConfiguration();
    private readonly ILocalizationEvent _localization = (ILocalizationEvent)service.GetLocalization();
    private readonly IPlayerEvent _player = (IPlayerEvent)service.GetPlayer();
    private CommonLog? _commonLog;

    public NotificationDelegate<ICommonLogManager>? OnCommonLogUpdateEvent { get; set; }

    /// <summary>Read when it is first needed: asking the device for everything takes a moment.</summary>
    public CommonLog CommonLog => _commonLog ?? UpdateInitial();

    public bool ToLogDescription(CommonLog commonLog, LogDescription? logDescription, bool addAll)
    {
        if (logDescription is null) return false;
        commonLog.WriteTo(logDescription, _device.GetOsCode() == OsCode.iOS, addAll);
        return true;
    }

    public string ToJsonString(bool prettyPrint)
    {
        _ = CommonLog;
        return _logDescription.ToJsonString(prettyPrint);
    }

    public void Initialize()
    {
        Unsubscribe();
        _event.OnResumeEvent += OnResume;
        _device.GetExtension().OnRefreshAdvertisingIdEvent += OnRefreshAdvertisingId;
        _device.GetExtension().OnGetAppSetIdEvent += OnGetAppSetId;
        _device.GetExtension().OnRefreshDeviceInfoEvent += OnRefreshDeviceInfo;
        _configuration.OnChangeEvent += OnChangeConfiguration;
        _localization.OnChangeLanguageEvent += OnChangeLanguage;
        _player.OnUpdatedEvent += OnUpdatedPlayer;
        session.OnSessionUpdateEvent += OnSessionUpdate;
        UpdateInitial();
    }

    public void Reset()
    {
        Unsubscribe();
        UpdateInitial();
    }

    private void Unsubscribe()
    {
        _event.OnResumeEvent -= OnResume;
        _device.GetExtension().OnRefreshAdvertisingIdEvent -= OnRefreshAdvertisingId;
        _device.GetExtension().OnGetAppSetIdEvent -= OnGetAppSetId;
        _device.GetExtension().OnRefreshDeviceInfoEvent -= OnRefreshDeviceInfo;
        _configuration.OnChangeEvent -= OnChangeConfiguration;
        _localization.OnChangeLanguageEvent -= OnChangeLanguage;
        _player.OnUpdatedEvent -= OnUpdatedPlayer;
        session.OnSessionUpdateEvent -= OnSessionUpdate;
    }

    private CommonLog UpdateInitial()
    {
        var log = _commonLog ?? new CommonLog { SdkVersion = ServiceConstants.Version };
        log = WithDevice(WithPlayer(WithConfiguration(log)), _device);
        log = log with { SessionID = session.SessionID, LanguageCD = service.GetLocalization().GetLanguageCode() ?? log.LanguageCD };
        _commonLog = log;
        ToLogDescription(log, _logDescription, addAll: false);
        return log;
    }

    /// <summary>Takes changed facts, and tells of them if they are others.</summary>
    private void Update(CommonLog log)
    {
        if (log == _commonLog) return;
        _commonLog = log;
        ToLogDescription(log, _logDescription, addAll: false);
        OnCommonLogUpdateEvent?.Invoke(this);
    }

    private void OnResume() =>
        Update(CommonLog with { TimeZone = _device.GetTimeZoneForDaylightSavingTime(), PlatformADID = _device.GetAdvertisingId() });

    private void OnRefreshAdvertisingId(AdvertisingIdAndPermissionState state) => Update(CommonLog with { PlatformADID = _device.GetAdvertisingId() });

    private void OnGetAppSetId() => Update(CommonLog with { AppSetId = _device.GetAppSetId() });

    private void OnRefreshDeviceInfo(IDeviceInfo device) => Update(WithDevice(CommonLog, device));

    private void OnChangeConfiguration(IConfiguration configuration) => Update(WithConfiguration(CommonLog));

    private void OnChangeLanguage(ILocalization localization) => Update(CommonLog with { LanguageCD = localization.GetLanguageCode() ?? CommonLog.LanguageCD });

    private void OnUpdatedPlayer(IPlayer player) => Update(WithPlayer(CommonLog));

    private void OnSessionUpdate(ILogSession sender, string sessionID) => Update(CommonLog with { SessionID = sessionID });

    private static CommonLog WithDevice(CommonLog log, IDeviceInfo device) => log with
    {
        PlatformADID = device.GetAdvertisingId(),
        AppSetId = device.GetAppSetId(),
        Os = device.GetOsCodeAsString(),
        DeviceOSVersion = device.GetOsVersion(),
        DeviceModel = device.GetDeviceModel(),
        Manufacturer = device.GetManufacturer(),
        Model = device.GetModel(),
        Udid = device.GetUdid(),
        Idfv = device.GetIdentifierforVendor(),
        GameVersion = device.GetApplicationVersion(),
        Tid = device.GetTrackingId(),
        TimeZone = device.GetTimeZoneForDaylightSavingTime(),
        Cpu = device.GetCpu(),
        Ram = device.GetRam(),
        Vga = device.GetVga(),
        Resolution = device.GetResolution(),
        KvDeviceKey = device.GetKvDeviceKey(),
    };

    private CommonLog WithConfiguration(CommonLog log)
    {
        var configuration = service.GetConfiguration();
        return log with
        {
            GameCode = configuration.GetGameCode() ?? log.GameCode,
            BuildCode = $"{configuration.GetBuildCode()}",
            Market = configuration.GetMarket() ?? log.Market,
        };
    }

    /// <summary>What the player record doesn't know stays as it was.</summary>
    private CommonLog WithPlayer(CommonLog log)
    {
        var player = service.GetPlayer();
        var (channelCode, channelUserID) = FindSignInChannel(player);
        return log with
        {
            Pid = player.GetPlayerId(),
            ChannelType = FindConnectedChannels(player),
            Region = player.GetRegion() ?? log.Region,
            JoinedCountryCode = player.GetJoinedCountryCode() ?? log.JoinedCountryCode,
            World = player.GetWorldId() ?? log.World,
            CharacterID = player.GetCharacterId() ?? log.CharacterID,
            ConnectIP = player.GetClientIp() ?? log.ConnectIP,
            MobileIP = player.GetClientIp() ?? log.MobileIP,
            CountryCD = player.GetCountryCode() ?? log.CountryCD,
            City = player.GetIsoCity() ?? log.City,
            ChannelCode = channelCode,
            ChannelUserID = channelUserID,
        };
    }

    private static string FindConnectedChannels(IPlayer player)
    {
        if (string.IsNullOrEmpty(player.GetAccessToken())) return "";
        var channels = ModelUtility.CreateArray(player.GetLinkedChannels());
        return channels.Length == 0 ? Text(ServiceConstants.GuestChannelCode) : string.Join(',', channels.Select(static channel => Text(channel.ChannelCode)));
    }

    private (string Code, string UserID) FindSignInChannel(IPlayer player)
    {
        if (!player.IsSignedIn()) return ("", "");
        var channels = ModelUtility.CreateArray(player.GetLinkedChannels());
        return _device.IsMobile() || channels.Length == 0
            ? (Text(ServiceConstants.GuestChannelCode), "")
            : (Text(channels[0].ChannelCode), channels[0].ChannelId ?? "");
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
