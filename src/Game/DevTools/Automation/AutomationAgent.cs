using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text.Json;
using Korvath.Service;

namespace Honeymoor.Game.DevTools.Automation;

/// <summary>
/// Stands in on a desktop for the agent that phones have: another program on this machine may ask what is on the screen.
/// Port and secret lie in a file beside the game's own that only its owner can read; both are new at each start. Whoever
/// connects says the secret first, then one question a line, and gets one line for each answer:
/// <code>
/// {"messageId":1,"messageType":0,"message":"GetGameObjectListByText","strArg":"Shop","position":[0,0,1,1]}
/// {"messageId":1,"reply":"[{\"clazz\":[…"}
/// </code>
/// How an action of several frames gets on comes unasked, as <c>{"async":"…"}</c>.
/// </summary>
public sealed class AutomationAgent : IAndroid, IDisposable
{
    private const string FileName = "automation.json";
    private const int SecretBytes = 32;

    private readonly string _path;
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource _end = new();
    private readonly byte[] _secret = RandomNumberGenerator.GetBytes(SecretBytes);
    private readonly Lock _lock = new();
    private readonly List<AutomationClient> _clients = [];
    private readonly Dictionary<int, (AutomationClient Client, int MessageId)> _asked = [];
    private AndroidListener? _game;
    private int _lastAsked;

    private AutomationAgent(string folder)
    {
        _path = Path.Combine(folder, FileName);
        _listener.Start();
        Port = ((IPEndPoint)_listener.LocalEndpoint).Port;
        SafeFile.Write(_path, JsonSerializer.SerializeToUtf8Bytes(new { port = Port, secret = Secret }), ownerOnly: true);
    }

    public int Port { get; }

    /// <summary>What a client has to say first.</summary>
    internal string Secret => Convert.ToHexString(_secret);

    internal CancellationToken Ended => _end.Token;

    IAndroidObject? IAndroid.CurrentActivity => new Part();

    /// <summary>Waits for clients of a game; to be called before its title.</summary>
    public static void Begin(Runtime runtime)
    {
        try
        {
            runtime.Services.Add(new AutomationAgent(runtime.Services.Get<Device>().DataFolder));
        }
        catch (Exception error) when (error is SocketException or IOException or UnauthorizedAccessException)
        {
            runtime.Log.Warning($"Nobody can test the game from outside: {error.Message}");
        }
    }

    IAndroidObject? IAndroid.FindClass(string name) => new Part { Agent = this };

    IAndroidObject? IAndroid.Create(string className, params object?[] arguments) => null;

    public void Dispose()
    {
        if (_end.IsCancellationRequested) return;
        _end.Cancel();
        _listener.Dispose();
        File.Delete(_path);
    }

    /// <summary>Hands a question on to the game, which may be of any client.</summary>
    internal void Ask(AutomationClient client, AutomationQuestion question)
    {
        int id;
        lock (_lock)
        {
            id = ++_lastAsked;
            _asked[id] = (client, question.MessageId);
        }
        _game?.Called([question.MessageType, question.Message ?? "", new Part { Question = question with { MessageId = id } }]);
    }

    internal void Leave(AutomationClient client)
    {
        lock (_lock)
        {
            _clients.Remove(client);
            foreach (var (id, asked) in _asked)
            {
                if (asked.Client == client) _asked.Remove(id);
            }
        }
    }

    private bool Initialize(AndroidListener game)
    {
        _game = game;
        _ = Task.Run(Accept);
        return true;
    }

    private async Task Accept()
    {
        try
        {
            while (true)
            {
                var client = new AutomationClient(await _listener.AcceptTcpClientAsync(Ended), this);
                lock (_lock) _clients.Add(client);
                _ = client.Serve();
            }
        }
        catch (Exception error) when (error is OperationCanceledException or SocketException or ObjectDisposedException)
        {
            // The game is over.
        }
    }

    private void Answer(int id, string reply)
    {
        (AutomationClient Client, int MessageId) asked;
        lock (_lock)
        {
            if (!_asked.Remove(id, out asked)) return;
        }
        asked.Client.Send(new { messageId = asked.MessageId, reply });
    }

    private void Tell(string news)
    {
        lock (_lock) _clients.ForEach(client => client.Send(new { async = news }));
    }

    /// <summary>Every object that the game gets to see: the agent's class, and the arguments of a question.</summary>
    private sealed class Part : IAndroidObject
    {
        public AutomationAgent? Agent { get; init; }

        public AutomationQuestion? Question { get; init; }

        public T Call<T>(string method, params object?[] arguments) => (T)(method switch
        {
            "initialize" => Agent!.Initialize((AndroidListener)arguments[1]!),
            "getComponentInfoListSize" => Question!.ComponentInfo?.Length ?? 0,
            "getComponentInfo" => Question!.ComponentInfo![(int)arguments[0]!],
            // The window is all that there is, and it changes its size.
            _ => (object?)null,
        })!;

        public void Call(string method, params object?[] arguments)
        {
            if (method == "sendMessage") Agent!.Answer((int)arguments[0]!, (string)arguments[1]!);
            else if (method == "sendAsyncMessage") Agent!.Tell((string)arguments[0]!);
        }

        public T Get<T>(string field) => (T)(field switch
        {
            "messageId" => Question!.MessageId,
            "strArg" => Question!.StrArg,
            "position" => Question!.Position,
            "key" => Question!.Key,
            _ => (object?)null,
        })!;

        public void Dispose() { }
    }
}

/// <summary>One line of a client.</summary>
internal sealed record AutomationQuestion
{
    public int MessageId { get; init; }

    public int MessageType { get; init; }

    public string? Message { get; init; }

    public string? StrArg { get; init; }

    public float[]? Position { get; init; }

    public long Key { get; init; }

    public string?[]?[]? ComponentInfo { get; init; }
}
