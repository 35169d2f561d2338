namespace Korvath.Service.Internal;

/// <summary>A provider that does its work in another way on each kind of device. Developers may put their own way in place.</summary>
/// <typeparam name="TImplement">One of the ways.</typeparam>
/// <typeparam name="TNative">The phone's own library.</typeparam>
public abstract class PlatformIDProvider<TImplement, TNative>(IService service) : IInitializeAsync, IResetAsync
    where TImplement : class, IInitializeAsync, IResetAsync
    where TNative : class
{
    private OsCode? _osCode;
    private TImplement? _implement;
    private TImplement? _customImplement;
    private TNative? _customMobileNative;

    public bool Initialized { get; private set; }

    /// <summary>Names it in the log.</summary>
    public abstract string TypeName { get; }

    protected IService Service => service;

    protected OsCode OsCode => service.GetDeviceInfo().GetOsCode();

    public TImplement GetImplement()
    {
        if (_customImplement is not null) return _customImplement;
        // Developers may make a game believe that it runs on another device.
        if (_implement is null || (_osCode != OsCode && !Initialized)) (_osCode, _implement) = (OsCode, CreateImplement(OsCode));
        return _implement;
    }

    /// <returns>False when the game isn't a developer's; nothing changes then.</returns>
    public bool SetImplement(TImplement? implement)
    {
        if (ServiceHost.Current.Settings.IsDeveloper) _customImplement = implement;
        return ServiceHost.Current.Settings.IsDeveloper;
    }

    /// <summary>What was put in place of the phone's library; none when nothing was.</summary>
    public TNative? GetMobileNative() => _customMobileNative;

    /// <inheritdoc cref="SetImplement"/>
    public bool SetMobileNative(TNative? mobileNative)
    {
        if (ServiceHost.Current.Settings.IsDeveloper) _customMobileNative = mobileNative;
        return ServiceHost.Current.Settings.IsDeveloper;
    }

    public void Initialize(ResultDelegate? listener)
    {
        if (Initialized)
        {
            listener?.Invoke();
            return;
        }
        BeforeInitialize();
        GetImplement().Initialize(() =>
        {
            Initialized = true;
            listener?.Invoke();
        });
    }

    public void Reset(ResultDelegate? listener)
    {
        if (!Initialized)
        {
            listener?.Invoke();
            return;
        }
        GetImplement().Reset(() =>
        {
            (_customImplement, _customMobileNative, Initialized) = (null, null, false);
            AfterReset();
            listener?.Invoke();
        });
    }

    /// <summary>Writes down how an operation begins and ends, but not the proof that it gives.</summary>
    protected ResultDelegate<IResult, TResponse> Traced<TResponse>(string methodName, ResultDelegate<IResult, TResponse>? listener)
    {
        var trace = new Trace(TypeName, methodName);
        trace.Log("Param");
        return (result, response) => listener?.Invoke(trace.Return(result), response);
    }

    protected abstract TImplement CreateImplement(OsCode osCode);

    protected virtual void BeforeInitialize() { }

    protected virtual void AfterReset() { }
}
