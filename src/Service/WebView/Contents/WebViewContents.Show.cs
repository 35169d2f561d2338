namespace Korvath.Service.Internal;

// How a page opens and ends.
public abstract partial class WebViewContents
{
    /// <summary>The close data of a page that the game closes with all others, to do what a link asks for.</summary>
    internal const string AppEventDeepLink = "AppEventDeepLink";

    /// <summary>A link in this page has opened another one in its place, which tells the listeners from now on.</summary>
    private bool _isReplaced;

    private bool ReplaceListener(IWebViewDialogController? from)
    {
        if (from is null) return false;
        Listener = from.Contents.Listener;
        from.Contents.Listener = null;
        if (from.Contents is WebViewContents replaced) replaced._isReplaced = true;
        return true;
    }

    /// <summary>One call of <see cref="Show"/>. Whatever happens, its caller hears of one end, unless another page has taken over.</summary>
    private sealed class Showing(WebViewContents contents, ResultDelegate<IResult, WebViewResponse, UIViewState>? listener)
    {
        private readonly Trace _trace = new(contents.TypeName, ShowMethod);
        private TracedCall _call;
        private bool _isBegun;
        private bool _isOver;

        private IWebViewDialogControllerManager? Stack => (contents.Service.GetWebView() as IWebViewExtension)?.GetDialogControllerManager();

        public IEnumerator<Wait> Run()
        {
            using var call = _call = TracedCall.Begin(contents.TypeName, ShowMethod);
            _trace.Log("Param");
            if (FindRefusal() is { } refusal)
            {
                Fail(refusal);
                yield break;
            }
            var isExternal = contents.UseExternalBrowser();
            var check = new ResultAndResponseDelegateToYieldInstruction<IResult, WebViewRequest[]?>(contents.CheckPossibleToOpen);
            yield return check;
            if (call.Fails(check.Result.IsSuccess, "CheckPossibleToOpen fails", "return result"))
            {
                Fail(check.Result);
                yield break;
            }
            // Another page may have opened while the server was asked.
            if (FindOpenPage(isExternal) is { } reason)
            {
                Fail(reason);
                yield break;
            }
            (contents.Listener, contents._isReplaced, _isBegun) = (listener, false, true);
            var configuration = contents.OverrideVexa2ConfigurationInternal(contents.ApplyConfiguration());
            if (_trace.IsOn) _trace.Log("WebViewConfiguration", configuration);
            var requests = check.Response ?? [];
            List<string?> closeData = [];
            for (var i = 0; i < requests.Length; i++)
            {
                using var page = call.Group($"page {i + 1}");
                if (TryCreateController(requests[i], configuration, isExternal) is not { } controller)
                {
                    Fail(ResultFactory.CreateResult(ErrorType.FAILURE, "The page can't be made."));
                    yield break;
                }
                var close = new CallbackToYieldInstruction<WebViewDialogController, string?>(controller);
                yield return Wait.For(ShowPage(controller, close, isExternal ? null : Stack, isFirst: i == 0));
                if (contents._isReplaced) yield break;
                if (controller.Dialog is IWebViewFailure { HasFailed: true })
                {
                    Fail(ResultFactory.CreateResult(ErrorType.FAILURE, "The page can't be shown."));
                    yield break;
                }
                if (close.Response == AppEventDeepLink)
                {
                    if (!isExternal) Stack?.Clear();
                    break;
                }
                if (!string.IsNullOrEmpty(close.Response)) closeData.Add(close.Response);
            }
            Tell(ResultFactory.CreateResult(0), new WebViewResponse([.. closeData]), UIViewState.CLOSED);
        }

        public void Fail(IResult result) => Tell(result, default, UIViewState.FAILED);

        private IEnumerator<Wait> ShowPage(
            WebViewDialogController controller, CallbackToYieldInstruction<WebViewDialogController, string?> close, IWebViewDialogControllerManager? stack,
            bool isFirst)
        {
            var open = new CallbackToYieldInstruction<WebViewDialogController>(controller);
            controller.AddOnOpenEvent(open.Callback);
            controller.AddOnRewardEvent((_, value) => Tell(ResultFactory.CreateResult(0), new WebViewResponse(value), UIViewState.REWARDED));
            controller.AddOnCloseEvent(close.Callback);
            var replaces = false;
            if (stack is not null)
            {
                if (stack.TryGet(out var last))
                {
                    replaces = contents.ReplaceListener(last);
                    last!.Dialog.AskClose(WebViewCloseType.DeepLink, null);
                }
                stack.Add(controller);
            }
            try
            {
                controller.Show();
                yield return Wait.Until(() => open.Done || close.Done);
                if (open.Done && isFirst && !replaces) Tell(ResultFactory.CreateResult(0), default, UIViewState.OPENED);
                // A page in the system's browser is over at once, and its caller still hears one thing after the other.
                if (open.Done && close.Done) yield return Wait.NextFrame;
                yield return Wait.Until(() => close.Done);
            }
            finally
            {
                stack?.Remove(controller);
            }
        }

        private WebViewDialogController? TryCreateController(WebViewRequest request, WebViewConfiguration configuration, bool isExternal)
        {
            if (string.IsNullOrEmpty(request.Url)) return null;
            var isMade = isExternal ? contents.CreateExternalBrowser(request, out var dialog) : contents.CreateDialog(request, configuration, out dialog);
            return isMade && dialog is not null ? contents.CreateWebViewDialogControllerInternal(dialog, request) : null;
        }

        private IResult? FindRefusal()
        {
            if ((Test(contents.Service.IsInitialized(), "IsServiceInitialized", 30049905, "Service is Not initialized.")
                ?? Test(contents.IsPlatformSupported(), "IsPlatformSupported", ErrorType.NOT_SUPPORTED, "Not Supported Platform")) is { } refusal) return refusal;
            var isExternal = contents.UseExternalBrowser();
            _trace.Log("UseExternalWebBrowser", isExternal);
            return Test(isExternal || contents.IsWebViewSupported(), "IsWebViewSupported", ErrorType.UNKNOWN, "install webview plugin") ?? FindOpenPage(isExternal);
        }

        /// <summary>The game opens a page only where none is; a link in a page may replace it.</summary>
        private IResult? FindOpenPage(bool isExternal) => Test(
            isExternal || contents.IsFromDeepLink() || Stack is { } stack && !stack.TryGet(out _),
            "IsPossibleToAddController", ErrorType.UNKNOWN, "Failed to add webview controller");

        /// <returns>None when all is well.</returns>
        private IResult? Test(bool isGood, string test, int totalCode, string message)
        {
            if (!SequenceDiagram.IsFalse(isGood)) return null;
            if (!_call.Fails(isGood, $"{test} is false", SequenceDiagram.GetReturnMessageWithResult(totalCode))) return null;
            _trace.Warn(test, false);
            return ResultFactory.CreateResult(totalCode, message);
        }

        private void Tell(IResult result, WebViewResponse response, UIViewState state)
        {
            if (_isOver) return;
            _isOver = state is UIViewState.CLOSED or UIViewState.FAILED;
            _trace.Return(result);
            _trace.Log("Return.UiViewState", state);
            _call.Answer($"{SequenceDiagram.GetResultAndResponse()}, {state}", _isOver, result.IsSuccess);
            var hearing = _isBegun ? contents.Listener : listener;
            Steps.Call(() => hearing?.Invoke(result, response, state));
        }
    }
}
