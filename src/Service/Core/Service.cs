using Korvath.Service.Core.Configuration.Internal;
using Korvath.Service.Core.Device.Internal;
using Korvath.Service.Core.Localization;
using Korvath.Service.Core.Network.Internal;
using Korvath.Service.Core.Player.Internal;
using Korvath.Service.Core.Vexa2.Internal;

namespace Korvath.Service.Internal;

/// <inheritdoc cref="IService"/>
public sealed partial class Service : IService
{
    private const string TypeName = "Korvath.Service.Internal.Service";

    private readonly Registry<IPackage> _packages = new();
    private readonly Registry<IIDProvider> _idProviders = new();
    private readonly NetworkManager _networkManager;
    private readonly Configuration _configuration;
    private readonly Event _event;
    private readonly DeviceInfo _deviceInfo;
    private readonly Localization _localization;
    private readonly Vexa2 _vexa2;
    private readonly Player _player;
    private readonly Log _log;
    private readonly Auth _auth;
    private readonly ChannelManager _channelManager;
    private readonly CommonUi _commonUi;
    private readonly Push _push;
    private readonly TermsOfService _termsOfService;
    private readonly WebView _webView;
    private readonly Vexa2ToPlayer _vexa2ToPlayer;
    private readonly AuthToTermsOfService _authToTermsOfService;
    private readonly AuthAndPlayerToWebView _authAndPlayerToWebView;
    private readonly EventToDeviceInfo _eventToDeviceInfo;
    private readonly TermsOfServiceToPush _termsOfServiceToPush;

    /// <summary>Makes every module and starts none.</summary>
    public Service()
    {
        _networkManager = new NetworkManager(this);
        _configuration = new Configuration();
        _event = new Event();
        _deviceInfo = new DeviceInfo(this);
        _localization = new Localization(_deviceInfo);
        _vexa2 = new Vexa2(this, _networkManager);
        _player = new Player(this, _deviceInfo.GetKvDeviceKey);
        _log = new Log(this, _vexa2, _networkManager);
        _auth = new Auth(this, _player, _player, _player, _log.GetPlatformLog(), _networkManager);
        _channelManager = new ChannelManager(this, _auth);
        _commonUi = new CommonUi();
        _push = new Push(this, _localization, _player);
        _termsOfService = new TermsOfService(this, _log.GetPlatformLog());
        _webView = new WebView(this);
        ThemeSetting.Initialize();
        _vexa2ToPlayer = new Vexa2ToPlayer(_vexa2, _vexa2, _player);
        _authToTermsOfService = new AuthToTermsOfService(_auth, _termsOfService);
        _authAndPlayerToWebView = new AuthAndPlayerToWebView(_auth, _player, _player, _webView, _webView.GetUserData());
        _eventToDeviceInfo = new EventToDeviceInfo(_event, _deviceInfo);
        _termsOfServiceToPush = new TermsOfServiceToPush(_vexa2, _termsOfService, _push);
    }

    public ResultDelegate<IService>? OnInitializeEvent { get; set; }

    public string Version => ServiceConstants.Version;

    public string PackageName => ServiceConstants.PackageName;

    public bool UseTermsOfService { get; private set; } = true;

    public bool UseIdentityVerification { get; private set; } = true;

    public IPackage[] GetPackages() => _packages.All;

    public T? GetPackage<T>() where T : class, IPackage => _packages.Get<T>();

    public void SetPackage<T>(T package) where T : class, IPackage
    {
        if (package is IKorvathPackage own && own.Version != Version)
        {
            throw new InvalidOperationException(
                $"The version of package {own.PackageName} does not match the version of package {PackageName}. "
                + $"Please use version {Version}. (expected : {Version}, actual : {own.Version})");
        }
        _packages.Set(package);
    }

    public IIDProvider[] GetIDProviders() =>
        [.. _idProviders.All.OrderBy(static provider => provider.Tier).ThenBy(static provider => provider.ChannelKey, StringComparer.OrdinalIgnoreCase)];

    public T? GetIDProvider<T>() where T : class, IIDProvider => _idProviders.Get<T>();

    public void SetIDProvider<T>(T idProvider) where T : class, IIDProvider => _idProviders.Set(idProvider);

    public IConfiguration GetConfiguration() => _configuration;

    public ILocalization GetLocalization() => _localization;

    public IDeviceInfo GetDeviceInfo() => _deviceInfo;

    public IPlayer GetPlayer() => _player;

    public IVexa2 GetVexa2() => _vexa2;

    public ILog GetLog() => _log;

    public IAuth GetAuth() => _auth;

    public IChannelManager GetChannelManager() => _channelManager;

    public IWebView GetWebView() => _webView;

    public ITermsOfService GetTermsOfService() => _termsOfService;

    public ICommonUi GetCommonUi() => _commonUi;

    public IPush GetPush() => _push;

    public IEvent GetEvent() => _event;

    public INetworkManager GetNetworkManager() => _networkManager;

    public string GetVersion() => Version;

    public bool ContainsUi() => _commonUi.GetUiContainer().Contains();

    public bool CloseLastUi() => _commonUi.GetUiContainer().CloseLast();

    public bool SetUseTermsOfService(bool value)
    {
        UseTermsOfService = value;
        return true;
    }

    public bool SetUseIdentityVerification(bool value)
    {
        UseIdentityVerification = value;
        return true;
    }

    public bool IsResultSuccess(IResult? result) => result?.IsSuccess ?? false;

    /// <summary>What others add to the service, by the interface under which they add it and in that order.</summary>
    private sealed class Registry<TBase> where TBase : class
    {
        private readonly List<(string? Key, TBase Entry)> _entries = [];

        public TBase[] All => [.. _entries.Select(static entry => entry.Entry)];

        public T? Get<T>() where T : class, TBase => _entries.Find(static entry => entry.Key == typeof(T).FullName).Entry as T;

        public void Set<T>(T entry) where T : class, TBase
        {
            var key = typeof(T).FullName;
            var place = _entries.FindIndex(known => known.Key == key);
            if (place < 0) _entries.Add((key, entry));
            else _entries[place] = (key, entry);
        }
    }
}
