namespace Korvath.Service.Internal;

/// <summary>What the player agrees to. Each kind of question has its own file.</summary>
public sealed partial class TermsOfService : ITermsOfService, ITermsOfServiceExtension, IInitialize, IReset
{
    private const string TypeName = "Korvath.Service.TermsOfService.Internal.TermsOfService";
    private const int ServiceNotInitialized = 30049905;

    private readonly IService _service;
    private readonly TermsOfServiceServer _server;
    private readonly TermsOfServiceLocalStorage _localStorage = new();
    private readonly TermsOfServiceLog _log;

    public TermsOfService(IService service, IPlatformLog platformLog)
    {
        _service = service;
        _server = new TermsOfServiceServer(service);
        _log = new TermsOfServiceLog(service, platformLog);
    }

    private string? GameCode => _service.GetConfiguration().GetGameCode();

    /// <summary>Where the player joined, or for somebody new where they are.</summary>
    private string? Country => _service.GetPlayer() is var player && player.IsSignedIn() ? player.GetJoinedCountryCode() : player.GetCountryCode();

    private string? Locale => _service.GetLocalization().GetLanguageCode();

    public ITermsOfServiceExtension GetExtension() => this;

    public ITermsOfServiceServer GetServer() => _server;

    public ITermsOfServiceLocalStorage GetLocalStorage() => _localStorage;

    public void Initialize() => _localStorage.Initialize();

    public void Reset() => _localStorage.Reset();

    private IResult? FindRefusal(bool isRunning) =>
        !_service.IsInitialized() ? ResultFactory.CreateResult(ServiceNotInitialized, "Service is Not initialized.")
        : isRunning ? ResultFactory.CreateResult(ErrorType.IN_PROGRESS, "Already in progress")
        : null;

    private static ResultAndResponseDelegateToYieldInstruction<IResult, T> Ask<T>(Action<ResultDelegate<IResult, T>> operation) => new(operation);

    /// <summary>For callers with a listener for each end.</summary>
    private static ResultDelegate<IResult, T, UIViewState> Join<T>(ResultDelegate<IResult>? onOpenListener, ResultDelegate<IResult, T>? onCloseListener) =>
        (result, response, state) =>
        {
            if (state == UIViewState.CLOSED) onCloseListener?.Invoke(result, response);
            else onOpenListener?.Invoke(result);
        };

    /// <returns>None for a success.</returns>
    private static IResult? FindFailure(AnswerCodes codes, IResult result) => result.IsSuccess ? null : codes.Judge(result);

    /// <returns>Whether there is a dialog.</returns>
    private static IResult ShowDialog<TDialog>(Action<ResultDelegate<IResult, TDialog?>> create, Action<TDialog> show) where TDialog : class
    {
        var creation = ResultFactory.CreateResult(0);
        create((result, dialog) =>
        {
            creation = result;
            if (dialog is not null) show(dialog);
        });
        return creation;
    }

    /// <summary>One question to the player. Whatever happens, its caller hears of one end, and the next one may begin then.</summary>
    private sealed class Question<T>(string methodName, ResultDelegate<IResult, T, UIViewState>? listener, Action ended) where T : struct
    {
        private readonly Trace _trace = new(TypeName, methodName);
        private bool _isOver;

        public void Run(IEnumerator<Wait> steps)
        {
            _trace.Log("Param");
            StaticRoutine.StartRoutine(Steps.Guard(steps, error => Fail(ResultFactory.CreateResult(ErrorType.EXCEPTION, error.Message))));
        }

        /// <summary>Waits for the answer of a dialog. Without a dialog there is none, and the question has failed.</summary>
        /// <param name="show">Tells whether there is a dialog, which calls the listeners when it opens and closes.</param>
        public IEnumerator<Wait> Show<TAnswer>(Func<ResultDelegate, ResultDelegate<TAnswer>, IResult> show, CallbackToYieldInstruction<TAnswer> answer)
        {
            var opened = new CallbackToYieldInstruction();
            if (show(opened.Callback, answer.Callback) is { IsSuccess: false } noDialog)
            {
                Fail(noDialog);
                yield break;
            }
            yield return opened;
            Tell(ResultFactory.CreateResult(0), default, UIViewState.OPENED);
            yield return answer;
        }

        /// <summary>Closes with the player's answer.</summary>
        /// <param name="post">Hands it to the server first; none while nobody is signed in.</param>
        /// <param name="notification">Told first, when all went well.</param>
        public IEnumerator<Wait> Finish(Action<ResultDelegate<IResult>>? post, T response, NotificationDelegate<IResult, T>? notification)
        {
            if (post is not null)
            {
                var posted = new ResultDelegateToYieldInstruction<IResult>(post);
                yield return posted;
                if (!posted.Result.IsSuccess)
                {
                    Close(posted.Result);
                    yield break;
                }
            }
            Close(ResultFactory.CreateResult(0), response, notification);
        }

        public void Fail(IResult result) => End(result, default, UIViewState.FAILED);

        /// <param name="notification">Told first.</param>
        public void Close(IResult result, T response = default, NotificationDelegate<IResult, T>? notification = null)
        {
            if (notification is not null) Steps.Call(() => notification(result, response));
            End(result, response, UIViewState.CLOSED);
        }

        private void End(IResult result, T response, UIViewState state)
        {
            if (_isOver) return;
            _isOver = true;
            ended();
            Tell(result, response, state);
        }

        private void Tell(IResult result, T response, UIViewState state)
        {
            _trace.Return(result);
            _trace.Log("Return.Response", response);
            _trace.Log("Return.UiViewState", state);
            Steps.Call(() => listener?.Invoke(result, response, state));
        }
    }
}
