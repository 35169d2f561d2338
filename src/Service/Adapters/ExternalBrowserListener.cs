using Korvath.Service.Internal;

namespace Korvath.Service.Core.Utility;

/// <summary>Shows a page in the system's browser and gives what the player did there as a typed response.</summary>
public interface IExternalBrowserListener<T>
{
    void Open(ResultDelegate<IResult, T?>? listener);
    void Reset();
}

/// <inheritdoc cref="IExternalBrowserListener{T}"/>
public abstract class ExternalBrowserListener<T> : IExternalBrowserListener<T>
{
    private ResultDelegate<IResult, T?>? _listener;

    /// <summary>Whether the listener also hears that the page is open.</summary>
    protected virtual bool InvokeListenerWhenOpen => true;

    public virtual void Open(ResultDelegate<IResult, T?>? listener)
    {
        _listener = listener;
        var url = GetUrl();
        if (string.IsNullOrEmpty(url)) Fail(ErrorType.INVALID_PARAM);
        else if (SequenceDiagram.Return() && !GameEngine.OpenUrl(url)) Fail(ErrorType.FAILURE);
        else if (InvokeListenerWhenOpen) InvokeListener(ResultFactory.CreateResult(0), default);
    }

    public virtual void Reset() { }

    /// <summary>The player gave up.</summary>
    public virtual void OnCancel() => InvokeListener(ResultFactory.CreateResult(ErrorType.UNKNOWN), default);

    /// <summary>The page with its way back.</summary>
    protected abstract string? GetUrl();

    /// <summary>The address that came back; none until then.</summary>
    protected abstract string? GetResponseUrl();

    /// <summary>Reads the address that came back and reports it with <see cref="InvokeListener"/>.</summary>
    protected abstract void ConvertToResponse(string responseUrl);

    /// <summary>Tells the listener on the game's thread, in the order of the calls.</summary>
    protected void InvokeListener(IResult result, T? response) => EngineMainThreadDispatcher.Enqueue(() => _listener?.Invoke(result, response));

    protected static string? GetGameCode() => ServiceFactory.GetService().GetConfiguration().GetGameCode();

    private protected void Listen(ResultDelegate<IResult, T?>? listener) => _listener = listener;

    private void Fail(int code)
    {
        Reset();
        InvokeListener(ResultFactory.CreateResult(code), default);
    }
}

/// <summary>For desktops: the page returns to an address of this machine, and what it says is converted as it arrives.</summary>
public abstract class ExternalDesktopBrowserListener<T> : ExternalBrowserListener<T>
{
    private const int NoPort = 40019020;
    private const int NoResponse = 30059021;

    private ReturnAddress? _address;
    private string? _resultData;

    public override void Open(ResultDelegate<IResult, T?>? listener)
    {
        Reset();
        _resultData = null;
        _address = ReturnAddress.Open(SetHttpResponse, Take);
        if (_address is not null)
        {
            base.Open(listener);
            return;
        }
        Listen(listener);
        InvokeListener(ResultFactory.CreateResult(NoPort, "Available port is not exist"), default);
    }

    public override void Reset()
    {
        _address?.Dispose();
        _address = null;
    }

    /// <summary>Where the page must send the player.</summary>
    public string GetListenerRedirectUrl() => _address?.Url ?? "";

    /// <summary>The port of the return address; -1 without one.</summary>
    public int GetPort() => _address?.Port ?? -1;

    /// <summary>Whether anything came back; what did is reported already.</summary>
    public bool TryConverToResponse(ResultDelegate<IResult, T?>? listener)
    {
        Listen(listener);
        return TryConverToResponse();
    }

    /// <inheritdoc cref="TryConverToResponse(ResultDelegate{IResult, T}?)"/>
    public bool TryConverToResponse()
    {
        if (_resultData is null) InvokeListener(ResultFactory.CreateResult(NoResponse, "Response is null"), default);
        return _resultData is not null;
    }

    protected override string? GetResponseUrl() => _resultData;

    /// <summary>What the browser shows when the player comes back.</summary>
    protected virtual string SetHttpResponse(ReturnPage response) => "";

    private void Take(string url)
    {
        _resultData = url;
        ConvertToResponse(url);
    }
}

/// <summary>For phones: the page returns by links of the game's own scheme, and each is converted.</summary>
public abstract class ExternalMobileBrowserListener<T> : ExternalBrowserListener<T>
{
    private string? _responseUrl;

    public override void Open(ResultDelegate<IResult, T?>? listener)
    {
        Reset();
        GameEngine.OnDeepLinkActivated += Wait;
        base.Open(listener);
    }

    public override void Reset() => GameEngine.OnDeepLinkActivated -= Wait;

    /// <summary>Links are converted as they arrive.</summary>
    public bool TryConverToResponse(ResultDelegate<IResult, T?>? listener) => true;

    protected override string? GetResponseUrl() => _responseUrl;

    private void Wait(string url)
    {
        _responseUrl = url;
        ConvertToResponse(url);
    }
}
