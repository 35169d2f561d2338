namespace Korvath.Service.Internal;

/// <summary>Signs in on a page in the system's browser, from which the player comes back and says so.</summary>
internal sealed class IDProviderWebBrowser<TResponse>(IDProviderWeb<TResponse> page) : IAccountSignIn<TResponse> where TResponse : struct
{
    private WebIDProviderBrowserListener? _browserListener;

    public void Initialize(ResultDelegate? listener) => listener?.Invoke();

    public void Reset(ResultDelegate? listener)
    {
        StopWait();
        listener?.Invoke();
    }

    public bool IsFinishSignInSupported() => true;

    public void SignIn(ResultDelegate<IResult, TResponse>? listener)
    {
        // Only the latest page may answer.
        StopWait();
        if (page.FindObstacle(out var url) is { } obstacle)
        {
            listener?.Invoke(obstacle, default);
            return;
        }
        _browserListener = new WebIDProviderBrowserListener(page.Service.GetLocalization().GetLocalizedString("idprovider.return") ?? "");
        _browserListener.Open(url, result => listener?.Invoke(
            result.IsSuccess ? ResultFactory.CreateResult(0, "Success") : ResultFactory.CreateResult(40019020, "Available port is not exist"), default));
    }

    public void SignOut(ResultDelegate<IResult>? listener) => listener?.Invoke(page.NotSupported);

    public void FinishSignIn(ResultDelegate<IResult, TResponse>? listener)
    {
        if (!page.Service.IsInitialized())
        {
            listener?.Invoke(ResultFactory.CreateResult(30049905, "Service is Not initialized."), default);
            return;
        }
        var url = _browserListener?.GetResponseUrl();
        StopWait();
        var response = default(TResponse);
        var result = url is null
            ? ResultFactory.CreateResult(30059021, "Response is null")
            : page.Accept(HttpUtility.ParseQueryString(new Uri(url).Query), out response);
        listener?.Invoke(result, response);
    }

    private void StopWait()
    {
        _browserListener?.StopWait();
        _browserListener = null;
    }
}

/// <summary>Tells the page to which address of this machine it must send the player back.</summary>
/// <param name="farewell">What the browser says then.</param>
internal sealed class WebIDProviderBrowserListener(string farewell) : ExternalDesktopBrowserListener
{
    public override string GetUrl(string baseUrl) => HttpUtility.AddOrSetQuery(baseUrl, "resultUrl", GetListenerRedirectUrl());

    protected override string SetHttpResponse(ReturnPage response)
    {
        response.ContentType = "text/plain; charset=utf-8";
        return farewell;
    }
}
