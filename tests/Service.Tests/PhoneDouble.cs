using System.Collections.Concurrent;

namespace Honeymoor.Service.Tests;

/// <summary>
/// An Android phone with the publisher's library for messages: every class, object and answer at once. Its listeners are called
/// late and from other threads.
/// </summary>
internal sealed class PhoneDouble : IAndroid, IAndroidObject
{
    private int _lastID;

    public string RegistrationID { get; init; } = "phone-1";

    /// <summary>The test calls those who wait for a token.</summary>
    public bool AnswersByHand { get; init; }

    public int Permission { get; set; }

    public List<Action<string>> Waiting { get; } = [];

    /// <summary>What the game shares with the phone's own code.</summary>
    public ConcurrentDictionary<string, string> Texts { get; } = new();

    /// <summary>What a report of a crash would tell.</summary>
    public ConcurrentQueue<string> Steps { get; } = new();

    /// <summary>The messages to come, by their numbers.</summary>
    public SortedDictionary<int, string> Planned { get; } = [];

    public IAndroidObject? CurrentActivity => this;

    public IAndroidObject? FindClass(string name) => this;

    public IAndroidObject? Create(string className, params object?[] arguments) => this;

    public T Get<T>(string field) => default!;

    public T Call<T>(string method, params object?[] arguments)
    {
        object? answer = method switch
        {
            "setLocalNotification" => Plan(arguments),
            "cancelLocalNotification" => Planned.Remove((int)arguments[1]!),
            "getNotificationSetting" => 2,
            "getCurrentNotificationPermissionCode" => Permission,
            "getString" => Texts.GetValueOrDefault((string)arguments[0]!, (string)arguments[1]!),
            _ when typeof(T) == typeof(string) => method,
            _ when typeof(T).IsValueType => default(T),
            _ => this,
        };
        return (T)answer!;
    }

    public void Call(string method, params object?[] arguments)
    {
        if (method == "putString") Texts[(string)arguments[0]!] = (string)arguments[1]!;
        else if (method == "leaveBreadcrumb") Steps.Enqueue((string)arguments[0]!);
        else if (method == "clear") Texts.Clear();
        else if (method == "cancelAllLocalNotifications") Planned.Clear();
        foreach (var listener in arguments.OfType<AndroidListener>())
        {
            if (AnswersByHand) Waiting.Add(answer => listener.Called([answer]));
            else Task.Run(() => listener.Called(Answer(listener.Method)));
        }
    }

    public void Dispose() { }

    private object?[] Answer(string method) => method switch
    {
        "onNewToken" => [$$"""{"code":0,"message":"","granted":2,"token":"{{RegistrationID}}"}"""],
        "onRequestPermissionResult" => [Permission],
        "onNewAdId" => [3, "ad"],
        _ => ["set"],
    };

    private int Plan(object?[] arguments)
    {
        Planned[++_lastID] = string.Join('|', arguments[..^1]);
        return _lastID;
    }
}
