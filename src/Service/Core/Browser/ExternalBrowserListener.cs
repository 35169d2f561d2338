namespace Korvath.Service;

/// <summary>Shows a page in the system's browser and catches the address with which it sends the player back.</summary>
public interface IExternalBrowserListener
{
    bool Open(string baseUrl);

    /// <param name="listener">Hears at once whether the page could be opened.</param>
    void Open(string baseUrl, ResultDelegate<IResult>? listener);
    void StopWait();
}

/// <inheritdoc cref="IExternalBrowserListener"/>
public abstract class ExternalBrowserListener : IExternalBrowserListener
{
    private string? _responseUrl;

    public bool Open(string baseUrl)
    {
        var isOpen = false;
        Open(baseUrl, result => isOpen = result.IsSuccess);
        return isOpen;
    }

    public abstract void Open(string baseUrl, ResultDelegate<IResult>? listener);

    /// <summary>The address that is opened; derived listeners add the way back to it.</summary>
    public virtual string GetUrl(string baseUrl) => baseUrl;

    /// <summary>The address that came back; none until then.</summary>
    public string? GetResponseUrl() => _responseUrl;

    public virtual void GetResponseUrl(ResultDelegate<IResult, string?>? listener) => listener?.Invoke(ResultFactory.CreateResult(0), _responseUrl);

    public virtual void StopWait() { }

    public void Reset() => StopWait();

    protected void SetResponseUrl(string url) => _responseUrl = url;

    /// <summary>Opens the page and tells how that went.</summary>
    protected bool OpenInternal(string baseUrl, ResultDelegate<IResult>? listener)
    {
        var url = GetUrl(baseUrl);
        var isOpen = SequenceDiagram.IsDrawing || GameEngine.OpenUrl(url);
        listener?.Invoke(ResultFactory.CreateResult(isOpen ? 0 : ErrorType.FAILURE));
        return isOpen;
    }
}

/// <summary>Opens the page and waits for nothing.</summary>
public class ExternalDefaultBrowserListener : ExternalBrowserListener
{
    public override void Open(string baseUrl, ResultDelegate<IResult>? listener) => OpenInternal(baseUrl, listener);
}

/// <summary>For phones: the page returns by a link of the game's own scheme. The last one counts.</summary>
public class ExternalMobileBrowserListener : ExternalBrowserListener
{
    public override void Open(string baseUrl, ResultDelegate<IResult>? listener)
    {
        StopWait();
        GameEngine.OnDeepLinkActivated += SetResponseUrl;
        if (!OpenInternal(baseUrl, listener)) StopWait();
    }

    public override void StopWait() => GameEngine.OnDeepLinkActivated -= SetResponseUrl;
}

/// <summary>For desktops: the page returns to an address of this machine.</summary>
public class ExternalDesktopBrowserListener : ExternalBrowserListener
{
    private Internal.ReturnAddress? _address;

    public override void Open(string baseUrl, ResultDelegate<IResult>? listener)
    {
        StopWait();
        // The page may answer as soon as it opens, so somebody has to listen before that.
        _address = Internal.ReturnAddress.Open(SetHttpResponse, SetResponseUrl);
        if (_address is null) listener?.Invoke(ResultFactory.CreateResult(ErrorType.FAILURE));
        else if (!OpenInternal(baseUrl, listener)) StopWait();
    }

    /// <summary>Where the page must send the player; empty until it is opened.</summary>
    public string GetListenerRedirectUrl() => _address?.Url ?? "";

    public override void StopWait() => _address?.Dispose();

    /// <summary>What the browser shows then.</summary>
    protected virtual string SetHttpResponse(Internal.ReturnPage response) => "";
}
