namespace Korvath.Service;

/// <summary>The SDK's one service: it starts and ends, and hands out every module.</summary>
public interface IService : IKorvathPackage, IServiceExtension
{
    /// <summary>Raised with the service after each successful start.</summary>
    ResultDelegate<IService>? OnInitializeEvent { get; set; }

    bool IsInitializing();

    /// <summary>The last start succeeded and no reset followed.</summary>
    bool IsInitialized();

    /// <summary>The packages in the order of their registration.</summary>
    IPackage[] GetPackages();

    /// <summary>What was registered under an interface.</summary>
    T? GetPackage<T>() where T : class, IPackage;

    /// <exception cref="InvalidOperationException">The package is of the SDK's family, and of another version.</exception>
    void SetPackage<T>(T package) where T : class, IPackage;

    IConfiguration GetConfiguration();

    ILocalization GetLocalization();

    IDeviceInfo GetDeviceInfo();

    IPlayer GetPlayer();

    /// <summary>The constants that come from the publisher's server.</summary>
    IVexa2 GetVexa2();

    ILog GetLog();

    IAuth GetAuth();

    IChannelManager GetChannelManager();

    /// <summary>The ways to sign in, the first choice first.</summary>
    IIDProvider[] GetIDProviders();

    T? GetIDProvider<T>() where T : class, IIDProvider;

    void SetIDProvider<T>(T idProvider) where T : class, IIDProvider;

    IWebView GetWebView();

    ITermsOfService GetTermsOfService();

    ICommonUi GetCommonUi();

    IPush GetPush();

    IEvent GetEvent();

    INetworkManager GetNetworkManager();

    string GetVersion();

    /// <summary>Starts the service; the listener gets one result.</summary>
    void Initialize(ResultDelegate<IResult>? listener);

    /// <summary>Whether a dialog of the SDK is open.</summary>
    bool ContainsUi();

    /// <summary>Closes the latest dialog of the SDK, for the back key.</summary>
    bool CloseLastUi();

    /// <summary>Ends every module and forgets what they stored.</summary>
    void Reset(ResultDelegate? listener);
}

public interface IServiceExtension
{
    bool UseTermsOfService { get; }

    bool UseIdentityVerification { get; }

    bool SetUseTermsOfService(bool value);

    bool SetUseIdentityVerification(bool value);

    bool IsResultSuccess(IResult? result);
}
