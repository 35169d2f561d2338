namespace Korvath.Service.Internal;

// How the service ends.
public sealed partial class Service
{
    private static readonly Trace ResetTrace = new(TypeName, "Reset(listener)");

    private bool _resetting;

    public void Reset(ResultDelegate? listener)
    {
        ResetTrace.Log("Param");
        StaticRoutine.StartRoutine(Steps.Guard(End(listener), _ => FinishReset(listener)));
    }

    private IEnumerator<Wait> End(ResultDelegate? listener)
    {
        yield return Wait.Until(() => !_initializing && !_resetting);
        _resetting = true;
        foreach (var bridge in (IReset[])[_vexa2ToPlayer, _authToTermsOfService, _authAndPlayerToWebView, _eventToDeviceInfo, _termsOfServiceToPush])
        {
            bridge.Reset();
        }
        foreach (var provider in _idProviders.All)
        {
            if (provider is IReset atOnce) atOnce.Reset();
            else if (provider is IResetAsync inTime) yield return new EmptyResultDelegateToYieldInstruction((Action<ResultDelegate>)inTime.Reset);
        }
        foreach (var package in _packages.All)
        {
            if (package is IReset atOnce) atOnce.Reset();
            if (package is IResetAsync inTime) yield return new EmptyResultDelegateToYieldInstruction((Action<ResultDelegate>)inTime.Reset);
        }
        _termsOfService.Reset();
        FollowWorldId(false);
        _player.Reset();
        _vexa2.Reset();
        yield return new EmptyResultDelegateToYieldInstruction((Action<ResultDelegate>)_deviceInfo.Reset);
        _localization.Reset();
        yield return new EmptyResultDelegateToYieldInstruction((Action<ResultDelegate>)_log.Reset);
        yield return new EmptyResultDelegateToYieldInstruction((Action<ResultDelegate>)_push.Reset);
        foreach (var module in (IReset[])[_webView, _auth, _channelManager, _event, _configuration]) module.Reset();
        StringValue.Reset(ProviderPackage.KeyOf(PackageName));
        _sentCreateSessionPlatformLog = false;
        FinishReset(listener);
    }

    private void FinishReset(ResultDelegate? listener)
    {
        _resetting = false;
        _initialized = false;
        ResetTrace.Log("Initialized", false);
        ResetTrace.Log("Return");
        Steps.Call(() => listener?.Invoke());
    }
}
