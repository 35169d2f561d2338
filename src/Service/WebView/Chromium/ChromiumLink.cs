using System.Collections.Concurrent;
using System.Text.Json;

namespace Korvath.Service.Internal;

/// <summary>Hears what happens in a page, or in one that stands in it; the element is only good until the call returns.</summary>
internal delegate void ChromiumListener(string session, string method, JsonElement what);

/// <summary>Questions, answers and events between the game and the browser: JSON, each ended by a zero.</summary>
internal sealed class ChromiumLink : IDisposable
{
    private const int FirstRoom = 1 << 18;

    private readonly ChromiumProcess _browser;
    private readonly ConcurrentDictionary<int, TaskCompletionSource<JsonElement>> _asked = new();
    private readonly ConcurrentDictionary<string, ChromiumListener> _listeners = new();
    private readonly Lock _writing = new();
    private int _lastId;
    private volatile bool _isOver;

    public ChromiumLink(ChromiumProcess browser)
    {
        _browser = browser;
        new Thread(Read) { IsBackground = true, Name = "Web pages" }.Start();
    }

    /// <summary>The browser is gone.</summary>
    public event Action? Ended;

    /// <summary>The process knows it first: what the browser has said last may still be waiting to be read.</summary>
    public bool IsOver => _isOver || _browser.IsGone;

    /// <param name="session">Of a page; empty for the browser as a whole.</param>
    public void Listen(string session, ChromiumListener listener) => _listeners[session] = listener;

    public void Forget(string session) => _listeners.TryRemove(session, out _);

    /// <summary>Asks for something. The answer is an empty element when the browser refuses it, or is gone.</summary>
    public Task<JsonElement> Ask(string session, string method, object? parameters = null)
    {
        var id = Interlocked.Increment(ref _lastId);
        var answer = new TaskCompletionSource<JsonElement>(TaskCreationOptions.RunContinuationsAsynchronously);
        _asked[id] = answer;
        if (!Write(id, session, method, parameters)) Answer(id, default);
        return answer.Task;
    }

    /// <summary>Asks for something that nobody waits for.</summary>
    public void Post(string session, string method, object? parameters = null) => Write(Interlocked.Increment(ref _lastId), session, method, parameters);

    public void Dispose()
    {
        _isOver = true;
        _browser.Dispose();
    }

    private bool Write(int id, string session, string method, object? parameters)
    {
        var message = new Dictionary<string, object?> { ["id"] = id, ["method"] = method, ["params"] = parameters ?? new object() };
        if (session.Length > 0) message["sessionId"] = session;
        byte[] bytes = [.. JsonSerializer.SerializeToUtf8Bytes(message), 0];
        try
        {
            lock (_writing)
            {
                _browser.To.Write(bytes);
                _browser.To.Flush();
            }
            return !_isOver;
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException)
        {
            return false;
        }
    }

    private void Read()
    {
        var buffer = new byte[FirstRoom];
        var length = 0;
        try
        {
            while (_browser.From.Read(buffer, length, buffer.Length - length) is > 0 and var count)
            {
                var searched = length;
                length += count;
                var begin = 0;
                while (buffer.AsSpan(searched, length - searched).IndexOf((byte)0) is >= 0 and var end)
                {
                    Take(buffer.AsMemory(begin, searched + end - begin));
                    begin = searched = searched + end + 1;
                }
                buffer.AsSpan(begin, length - begin).CopyTo(buffer);
                length -= begin;
                if (length == buffer.Length) Array.Resize(ref buffer, buffer.Length * 2);
            }
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException)
        {
            // The browser went away.
        }
        _isOver = true;
        foreach (var id in _asked.Keys) Answer(id, default);
        Ended?.Invoke();
    }

    private void Take(ReadOnlyMemory<byte> json)
    {
        using var message = JsonDocument.Parse(json);
        var root = message.RootElement;
        if (root.TryGetProperty("id", out var id))
        {
            Answer(id.GetInt32(), root.TryGetProperty("result", out var result) ? result.Clone() : default);
            return;
        }
        var session = root.TryGetProperty("sessionId", out var of) ? of.GetString()! : "";
        if (!_listeners.TryGetValue(session, out var listener)) return;
        try
        {
            listener(session, root.GetProperty("method").GetString()!, root.GetProperty("params"));
        }
        catch (Exception error)
        {
            // One event that isn't understood must not silence the rest.
            ServiceHost.CurrentOrNone?.Runtime.Log.Warning($"A web page's event failed: {error}");
        }
    }

    private void Answer(int id, JsonElement result)
    {
        if (_asked.TryRemove(id, out var asked)) asked.TrySetResult(result);
    }
}
