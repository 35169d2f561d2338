using System.Text;

namespace Korvath.Service.Core.Network.Internal;

/// <inheritdoc cref="INetworkManager"/>
public sealed class NetworkManager(IService service) : INetworkManager, INetworkManagerLog
{
    private static readonly CallKind Get = new("GET", 40029008, 20019010, 30059011, "CreateGet(url, headers, listener)");
    private static readonly CallKind Post = new("POST", 40029012, 20019014, 30059015, "CreatePost(url, headers, payload, listener)");
    private static readonly CallKind Log = new("LOG", 40029002, 20019005, 30059006, "CreateLog(url, request, timeout, listener)");

    private const int EmptyLog = 40029003;
    private const int UnexpectedLogAnswer = 30059007;

    private readonly HttpSender _sender = new(ServiceHost.Current.Settings.Handler, ServiceHost.Current.Ended);
    private readonly Lock _lockRequest = new();
    private readonly Queue<IEnumerator<Wait>> _requests = new();
    private readonly List<IEnumerator<Wait>> _executingRequests = [];
    private bool _isNetworkExecuting;

    public void CreateGet(string? url, IReadOnlyDictionary<string, string?>? headers, ResultDelegate<IResult, string>? listener) =>
        CreateGet(url, headers, AsBytes(listener));

    public void CreateGet(string? url, IReadOnlyDictionary<string, string?>? headers, ResultDelegate<IResult, byte[]?>? listener)
    {
        if (Get.Trace.IsOn)
        {
            Get.Trace.Log("Method", Get.Name);
            Get.Trace.Log("Headers", HttpUtility.ToHeaderString(headers));
        }
        if (HasAddress(Get, url, listener)) Send(Get, new HttpRequestGet(url!, headers) { TimeoutSeconds = Timeout, UseLog = UseLog }, listener);
    }

    public bool IsGetNetworkError(int totalCode) => Get.IsNetworkError(totalCode);

    public void CreatePost(string? url, IReadOnlyDictionary<string, string?>? headers, string? payload, ResultDelegate<IResult, string>? listener) =>
        CreatePost(url, headers, payload, AsBytes(listener));

    public void CreatePost(string? url, IReadOnlyDictionary<string, string?>? headers, string? payload, ResultDelegate<IResult, byte[]?>? listener)
    {
        TracePost(headers, payload);
        if (HasAddress(Post, url, listener))
            Send(Post, new HttpRequestPostBodyJson(url!, headers, payload) { TimeoutSeconds = Timeout, UseLog = UseLog }, listener);
    }

    public void CreatePost(
        string? url, IReadOnlyDictionary<string, string?>? headers, IReadOnlyDictionary<string, string?> parameters,
        ResultDelegate<IResult, string>? listener) =>
        CreatePost(url, headers, parameters, AsBytes(listener));

    public void CreatePost(
        string? url, IReadOnlyDictionary<string, string?>? headers, IReadOnlyDictionary<string, string?> parameters,
        ResultDelegate<IResult, byte[]?>? listener)
    {
        TracePost(headers, HttpUtility.ToHeaderString(parameters));
        if (HasAddress(Post, url, listener))
            Send(Post, new HttpRequestPostBodyParameters(url!, headers, parameters) { TimeoutSeconds = Timeout, UseLog = UseLog }, listener);
    }

    public void CreatePost(string? url, IReadOnlyDictionary<string, string?>? headers, IServerRequest? request, ResultDelegate<IResult, string>? listener) =>
        CreatePost(url, headers, request?.GetPayload(), listener);

    public bool IsPostNetworkError(int totalCode) => Post.IsNetworkError(totalCode);

    public bool IsNetworkError(int totalCode) => IsGetNetworkError(totalCode) || IsPostNetworkError(totalCode);

    public bool IsHttpError(int totalCode) => totalCode == Get.HttpError || totalCode == Post.HttpError;

    public void CreateLog(string? url, LogRequest logRequest, int timeout, ResultDelegate<IResult>? listener)
    {
        Log.Trace.Log("Param.Timeout", timeout);
        // Nobody wants to know what only a diagram has gone through.
        if (SequenceDiagram.IsDrawing)
        {
            listener?.Invoke(ResultFactory.CreateResult(0));
            return;
        }
        if (!HasAddress(Log, url, (result, _) => listener?.Invoke(result))) return;
        var json = JsonComplex.ToJson(logRequest.ToDictionary());
        if (string.IsNullOrEmpty(json))
        {
            Log.Trace.Warn("IsLogRequestValid", false);
            listener?.Invoke(Log.Trace.Return(ResultFactory.CreateResult(EmptyLog, "[LOG] Request body is empty")));
            return;
        }
        var headers = new Dictionary<string, string?> { ["Content-Encoding"] = "gzip" };
        Request(new HttpRequestPostBodyZip(url!, headers, "body=" + json) { TimeoutSeconds = timeout, UseLog = UseLog }, answer =>
        {
            var isTaken = answer.Text.Trim('"').Equals("OK", StringComparison.OrdinalIgnoreCase) && answer.Text.Length is 2 or 4;
            var result = answer is { IsConnectionError: false, IsStatusValid: true } && !isTaken
                ? ResultFactory.CreateResult(UnexpectedLogAnswer, "[LOG] Response error", answer.Status, answer.Text)
                : Log.Judge(answer);
            listener?.Invoke(Log.Trace.Return(result));
        });
    }

    private bool UseLog => service.GetConfiguration().GetUseLog();

    private float Timeout => service.GetConfiguration().GetHttpTimeOutSec();

    private static ResultDelegate<IResult, byte[]?>? AsBytes(ResultDelegate<IResult, string>? listener) =>
        listener is null ? null : (result, body) => listener(result, body is null ? "" : Encoding.UTF8.GetString(body));

    private static void TracePost(IReadOnlyDictionary<string, string?>? headers, string? body)
    {
        if (!Post.Trace.IsOn) return;
        Post.Trace.Log("Param.Method", Post.Name);
        Post.Trace.Log("Param.Headers", HttpUtility.ToHeaderString(headers));
        Post.Trace.Log("Param.Body", body);
    }

    private static bool HasAddress(CallKind kind, string? url, ResultDelegate<IResult, byte[]?>? listener)
    {
        if (kind.Trace.Test("Url", !string.IsNullOrEmpty(url), url)) return true;
        kind.Trace.Warn("IsUrlValid", false);
        var result = kind.Trace.Return(ResultFactory.CreateResult(kind.EmptyUrl, $"[{kind.Name}] Url is empty"));
        kind.Trace.Warn("Return.Response", "");
        listener?.Invoke(result, null);
        return false;
    }

    private void Send(CallKind kind, HttpRequest request, ResultDelegate<IResult, byte[]?>? listener) => Request(request, answer =>
    {
        kind.Trace.Test("ResponseCode", answer.IsStatusValid, answer.Status);
        if (!answer.IsStatusValid) kind.Trace.Warn("IsHttpStatusCodeValid", false);
        var result = kind.Trace.Return(kind.Judge(answer));
        if (kind.Trace.IsOn) kind.Trace.Test("Return.Response", result.IsSuccess, answer.Text);
        listener?.Invoke(result, answer.Body);
    });

    private void Request(HttpRequest request, Action<HttpAnswer> callback)
    {
        IEnumerator<Wait>? routine = null;
        routine = Ask(request, answer =>
        {
            // Its place is free before anybody hears of it, whatever they do then.
            lock (_lockRequest) _executingRequests.Remove(routine!);
            callback(answer);
        });
        lock (_lockRequest) _requests.Enqueue(routine);
        EngineMainThreadDispatcher.Enqueue(StartExecuteRequest);
    }

    private void StartExecuteRequest()
    {
        if (!_isNetworkExecuting) StaticRoutine.StartRoutine(ExecuteRequest());
    }

    /// <summary>Starts at most one request a step, as long as there are any.</summary>
    private IEnumerator<Wait> ExecuteRequest()
    {
        _isNetworkExecuting = true;
        while (true)
        {
            IEnumerator<Wait>? next = null;
            lock (_lockRequest)
            {
                if (_requests.Count == 0) break;
                if (_executingRequests.Count < Math.Max(1, service.GetConfiguration().GetMaxHttpRequestProcessing()))
                {
                    next = _requests.Dequeue();
                    _executingRequests.Add(next);
                }
            }
            if (next is not null) StaticRoutine.StartRoutine(next);
            yield return Wait.EndOfFrame;
        }
        _isNetworkExecuting = false;
    }

    private IEnumerator<Wait> Ask(HttpRequest request, Action<HttpAnswer> callback)
    {
        var answer = _sender.Send(request);
        yield return Wait.For(answer);
        TraceFailure(request, answer.Outcome());
        callback(answer.Outcome());
    }

    private static void TraceFailure(HttpRequest request, HttpAnswer answer)
    {
        if (!request.UseLog || answer is { IsConnectionError: false, Status: < 400 }) return;
        var text = $"[{request.Method}] {request.Url} ({answer.Status})\n-Error : {answer.Error}\n-Retry : 0/0\n- Response : {answer.Text}";
        DebugLog.LogWarning(CallKind.TypeName, request.Method, "Response", text);
    }

    /// <summary>A way to ask, with the codes of its outcomes.</summary>
    private sealed record CallKind(string Name, int EmptyUrl, int NetworkError, int HttpError, string MethodName)
    {
        public const string TypeName = "Korvath.Service.Core.Network.Internal.NetworkManager";

        public Trace Trace { get; } = new(TypeName, MethodName);

        public bool IsNetworkError(int totalCode) => totalCode == NetworkError || totalCode == EmptyUrl;

        public IResult Judge(HttpAnswer answer)
        {
            if (answer.IsConnectionError) return ResultFactory.CreateResult(NetworkError, $"[{Name}] Network error");
            return answer.IsStatusValid
                ? ResultFactory.CreateResult(0, answer.Status, answer.Text)
                : ResultFactory.CreateResult(HttpError, $"[{Name}] Http error", answer.Status, answer.Text);
        }
    }
}
