namespace Korvath.Service.Core.Utility;

/// <summary>Starts an operation on a worker thread and gives a task that ends with the first answer its listener gets.</summary>
public static class ResultDelegateToTask<TResult, TResponse>
{
    public static Task<(TResult Result, TResponse Response)> Create(Action<ResultDelegate<TResult, TResponse>> method) => Task.Run(() =>
    {
        var source = new TaskCompletionSource<(TResult, TResponse)>(TaskCreationOptions.RunContinuationsAsynchronously);
        method((result, response) => source.TrySetResult((result, response)));
        return source.Task;
    });
}

/// <inheritdoc cref="ResultDelegateToTask{TResult, TResponse}"/>
public static class ResultDelegateToTask<TRequest, TResult, TResponse>
{
    public static Task<(TResult Result, TResponse Response)> Create(Action<TRequest, ResultDelegate<TResult, TResponse>> method, TRequest request) =>
        ResultDelegateToTask<TResult, TResponse>.Create(listener => method(request, listener));
}
