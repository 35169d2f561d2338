namespace Korvath.Service;

/// <summary>The way to the SDK: everything else is reached through the one service.</summary>
public sealed class ServiceFactory : SingletonLazy<ServiceFactory>
{
    private readonly IService _service = new Internal.Service();

    public ServiceFactory() => IDProviders.AddTo(_service);

    /// <summary>The running game's service, made when it is first asked for. No module may ask while it is being made.</summary>
    public static IService GetService() => Instance._service;

    /// <summary>Whether there is a service already; asking makes none.</summary>
    public static bool HasService() => Exists;
}
