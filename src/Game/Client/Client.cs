using System.Collections.Concurrent;
using Honeymoor.Game.View.Characters;

namespace Network;

/// <summary>
/// The game's side of the game server's protocol. Each request is a method that tells whether it went out; each message
/// of the server has a handler of its own name, which brings the player's state up to date and tells the screens.
/// </summary>
/// <remarks>
/// Belongs to the game's thread. One request at a time may wait for its answer; others that would have to wait as well
/// don't go out. Refusals come as <see cref="Common.AnsNak"/>.
/// </remarks>
public sealed partial class Client : IGameConnection, IGameRequests, IFieldRequests, IDisposable
{
    /// <summary>Waiting longer than this, in seconds, is shown to the player.</summary>
    private const float PatienceSeconds = 1f;

    private static readonly HashSet<Type> SentWhileReconnecting =
    [
        typeof(ReqLogin), typeof(ReqLoginWithKorvath), typeof(ReqBrevansList), typeof(ReqSelectBrevans),
    ];

    /// <summary>Callers that wait for an answer, by its type. Each is called at most once.</summary>
    private readonly Dictionary<Type, Action> _packetAnsAction = [];

    private readonly ConcurrentQueue<(ServerConnection From, IMessage Message)> _packets = [];

    /// <summary>What other threads want done on the game's own, at the end of its frame.</summary>
    private readonly ConcurrentQueue<Action> _postProcessQueue = [];

    private IPacketKeyGenerator? _packetKeyGen;
    private float _packetReceiveWaittingTime;

    internal Client(Runtime runtime)
    {
        Runtime = runtime;
        RegisterPacketProcess();
        RegistPacketReceiveTarget();
    }

    /// <summary>Account id; 0 while logged out.</summary>
    public long AID { get; private set; }

    /// <summary>The player in play, or the last one.</summary>
    public long KID { get; private set; }

    /// <summary>The account that the last login was for.</summary>
    public string PID { get; private set; } = "";

    /// <summary>Why the server refused a request last. Whoever waits for a refusal clears it first.</summary>
    public eErrorCode ErrorCode { get; set; }

    /// <summary>Makes every request late by this many seconds, for developers.</summary>
    public float NetworkDelay { get; set; }

    /// <summary>The request whose answer is being waited for.</summary>
    public Type? LastSendedPacketType
    {
        get;
        private set => (field, _awaited) = (value, null);
    }

    /// <summary>A request that wants an answer would go out now.</summary>
    public bool IsIdle => IsConnect && !IsReconnectFlow && LastSendedPacketType is null;

    public bool ShowNetworkConnectionPopup => LastSendedPacketType is not null && _packetReceiveWaittingTime > PatienceSeconds;

    /// <summary>An item is being used; the next one has to wait.</summary>
    public bool IsWaittingUseItemPacket { get; private set; }

    internal Runtime Runtime { get; }

    private static GlobalManager Global => GlobalManager.Instance;

    private static DataManager Player => DataManager.Instance;

    private static QuestManager Quests => QuestManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    private static CharacterManager Characters => CharacterManager.Instance;

    private IGameWorld? World => Runtime.Services.Find<IGameWorld>();

    private IMarketing? Marketing => Runtime.Services.Find<IMarketing>();

    /// <summary>Sends a request if it may go out now. One that may not is gone; it isn't kept for later.</summary>
    public bool Send(IMessage message)
    {
        if (_connection is not { IsConnected: true } connection || Global.Quitted) return false;
        var type = message.GetType();
        if (IsReconnectFlow && !SentWhileReconnecting.Contains(type)) return false;
        var isAwaited = PacketReceiveTarget.ContainsKey(type);
        if (isAwaited && LastSendedPacketType is not null) return false;
        if (message is SecurePacket && _packetKeyGen is null) return false;
        if (NetworkDelay > 0f) Global.StartRoutine(DelaySend(connection, message, NetworkDelay));
        else if (!Write(connection, message)) return false;
        if (isAwaited) LastSendedPacketType = type;
        return true;
    }

    public void UpdateFrame()
    {
        if (!IsConnect) return;
        Dispatch();
        _packetReceiveWaittingTime = LastSendedPacketType is null ? 0f : _packetReceiveWaittingTime + Runtime.Clock.Delta;
        ListenForSilence();
        SendOwed();
        SettleLost();
        ShowUnseenFight();
    }

    public void UpdateLate()
    {
        while (_postProcessQueue.TryDequeue(out var action)) action();
    }

    /// <summary>Forgets the messages that weren't handled yet.</summary>
    public void Reset() => _packets.Clear();

    /// <summary>The game has ended.</summary>
    public void Dispose() => SayGoodbye();

    private static void Raise(EventType type) => EventManager.Instance.DispatchEvent(type);

    private bool Write(ServerConnection connection, IMessage message)
    {
        // The server expects the keys in the order in which the messages go out, and one that is held back may be overtaken.
        if (message is SecurePacket secure && _packetKeyGen is { } keys) secure.Key = keys.Next();
        try
        {
            connection.Send(message);
            return true;
        }
        catch (InvalidDataException error)
        {
            Runtime.Log.Error($"{message.GetType().Name} can't be sent", error);
            return false;
        }
    }

    private IEnumerator<Wait> DelaySend(ServerConnection connection, IMessage message, float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        if (connection.IsConnected) Write(connection, message);
    }

    /// <summary>Handles what has arrived, in order. After a handler that fails the rest waits for the next frame.</summary>
    private void Dispatch()
    {
        while (_packets.TryDequeue(out var packet))
        {
            // What an earlier connection had to say was handled when it ended.
            if (packet.From != _connection) continue;
            _silentSeconds = 0f;
            var type = packet.Message.GetType();
            if (!PacketProcess.TryGetValue(type, out var handler)) continue;
            if (LastSendedPacketType is { } request && PacketReceiveTarget[request] == type) LastSendedPacketType = null;
            _unanswered.Remove(type);
            try
            {
                handler(packet.Message);
            }
            catch (Exception error)
            {
                Runtime.Log.Error($"{type.Name} of the game server", error);
                return;
            }
        }
    }

    /// <summary>Sends a request whose caller wants to hear of the answer. Only the latest caller of a kind does.</summary>
    private bool SendFor<TAnswer>(IMessage message, Action? action)
    {
        if (!Send(message)) return false;
        if (action is null) _packetAnsAction.Remove(typeof(TAnswer));
        else _packetAnsAction[typeof(TAnswer)] = action;
        return true;
    }

    /// <summary>Lets the caller of a request go on, now that its answer is there, unless that says no.</summary>
    private void RunAnswerAction<TAnswer>(bool isGranted = true)
    {
        if (_packetAnsAction.Remove(typeof(TAnswer), out var action) && isGranted) action();
    }

    /// <summary>A new connection knows nothing of the last one's login and requests.</summary>
    private void ResetLastSendPacket()
    {
        AID = 0;
        IsInPlay = false;
        _returnToField |= LastSendedPacketType == typeof(ReqDungeonClear);
        _awaited?.IsLost = true;
        LastSendedPacketType = null;
        _packetReceiveWaittingTime = 0f;
        _silentSeconds = 0f;
        _packetKeyGen = null;
        _shownProof = "";
        _packetAnsAction.Clear();
        FreeAllLocks();
    }
}
