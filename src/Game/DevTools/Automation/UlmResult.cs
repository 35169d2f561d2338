namespace Honeymoor.Game.DevTools.Automation;

/// <summary>What a receiver answers.</summary>
public sealed record UlmResult(bool Result, string Message, Dictionary<string, string> Dict, List<object?> List)
{
    public static readonly UlmResult SUCCESS = new(true, "", [], []);
    public static readonly UlmResult FAIL = new(false, "", [], []);
}

/// <summary>Puts an answer together step by step. What is added later also shows in answers that were built already.</summary>
public sealed class UlmResultBuilder(bool result = true, string message = "")
{
    private readonly Dictionary<string, string> _dict = [];
    private readonly List<object?> _list = [];

    public UlmResultBuilder(string message) : this(true, message) { }

    public static UlmResultBuilder Builder(bool result = true, string message = "") => new(result, message);

    public static UlmResultBuilder Builder(string message) => new(message);

    public static UlmResult SetTrueResult() => Builder().Build();

    public static UlmResult SetFalseResult() => Builder(false).Build();

    /// <exception cref="ArgumentException">The key is there already.</exception>
    public UlmResultBuilder Put(string key, string value)
    {
        _dict.Add(key, value);
        return this;
    }

    public UlmResultBuilder Add(string value)
    {
        _list.Add(value);
        return this;
    }

    public UlmResult Build() => new(result, message, _dict, _list);
}

/// <summary>The answer of a receiver with the one who gave it.</summary>
public sealed record UlmInvocationResult(string ClassName, string MethodName, UlmResult? Result);

/// <summary>Whether an action has begun.</summary>
public sealed record UlmAsyncCustomActionResult(int ExecutionResultCode, string ExecutionResultMessage);

/// <summary>How an action is getting on.</summary>
public sealed record UlmAsyncResult(bool IsFinish, long Key, string ExecutionResult);
