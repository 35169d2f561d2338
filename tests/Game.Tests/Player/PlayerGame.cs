using System.Globalization;
using Honeymoor.Game.Boot;
using Shared.StaticData;

namespace Honeymoor.Game.Tests.Player;

/// <summary>A running game with the real tables, a world and a server that does nothing but note what it is asked.</summary>
public sealed class PlayerGame : IDisposable, IEventListener
{
    public PlayerGame()
    {
        Game.Runtime.Services.Add<IGameWorld>(World);
        Game.Runtime.Services.Add<IGameRequests>(new Server(this));
        Start();
    }

    /// <summary>A Wednesday at noon.</summary>
    public static DateTime Now { get; } = new(2026, 6, 17, 12, 0, 0);

    public static DataManager Player => DataManager.Instance;

    public static QuestManager Quests => QuestManager.Instance;

    public TestGame Game { get; } = new();

    public TestWorld World { get; } = new();

    /// <summary>Events as "Type(arguments)" and requests as ">Request arguments", in order. 64-bit numbers end with L, 16-bit ones with s.</summary>
    public List<string> Log { get; } = [];

    /// <summary>False: no request goes out.</summary>
    public bool IsConnected { get; set; } = true;

    /// <summary>What a peer makes of a message: nothing is left but what the wire carries.</summary>
    public static T Wire<T>(T message) where T : IMessage, new()
    {
        var writer = new MessageWriter();
        message.Save(writer);
        var decoded = new T();
        decoded.Load(new MessageReader(writer.Written.ToArray()));
        return decoded;
    }

    /// <summary>Adds a row to a table, for cases that the game's own content doesn't have.</summary>
    public static T Add<T>(T row) where T : StaticInfoBase
    {
        var table = TableManager.Instance.GetGroup<T>()!;
        table.Set(row);
        table.PostProcess(TableManager.Instance.Context);
        return row;
    }

    /// <summary>A quest that never ends and reports everything of one kind, as ">Quests id:count".</summary>
    /// <param name="value">The least value that counts.</param>
    public static void Watch(long id, eDefineConditionType type, long conditionID = 0, long value = 0, long valueType = 0)
    {
        Add(new TableQuest
        {
            ID = id, QuestType = eDefineQuestType.GuideQuest, ConditionType = type, ConditionID = conditionID, ConditionCount = 1000,
            ConditionValue = value, ValueType = valueType,
        });
        Quests.QuestDataList.Add(new QuestData(new QuestDataPacket { TID = id, Current = 1 }));
    }

    /// <summary>An offer for everybody who reaches a value. Without the player having it, each such step asks the server.</summary>
    public static void AddOffer(long id, eDefinePopUpPackageType type, long value, int subject = 0, eDefineShopType shopType = eDefineShopType.PopUpPackage)
    {
        Add(new TableShop { ID = 90_000 + (long)shopType, ShopType = shopType });
        Add(new TableShopProduct { ID = id, ShopID = 90_000 + (long)shopType });
        Add(new TablePopUpPackage
        {
            ID = id, ProductID = id, PopUpPackageType = (int)type, DetailDataID = subject, DetailDataValue = value, PurchasePointMax = long.MaxValue,
        });
    }

    /// <summary>Does something and runs the frame to its end. Exactly this must have happened, in this order.</summary>
    public void Expect(Action act, params string[] happened)
    {
        TakeLog();
        act();
        Assert.Equal(happened, RunFrame());
    }

    /// <summary>What happened since the last call.</summary>
    public string[] TakeLog()
    {
        string[] log = [.. Log];
        Log.Clear();
        return log;
    }

    public string[] RunFrame(int frames = 1, float seconds = 1f / 60f)
    {
        Game.Host.Run(frames, seconds);
        return TakeLog();
    }

    public void UpdateEvent(EventData data) =>
        Log.Add(data.ArgList.Count == 0 ? Name(data.Type) : $"{Name(data.Type)}({string.Join(", ", data.ArgList.Select(Show))})");

    /// <summary>Ends the managers without a word, as a crash does, and starts the game anew on the same files.</summary>
    public void Restart()
    {
        Player.Object.DestroyNow();
        ManagerSet.Create(Game.Runtime);
        Start();
    }

    public void Dispose() => Game.Dispose();

    private void Start()
    {
        Game.WithTables();
        Player.SetServerTime(Now);
        Player.LoadData();
        Game.Until(static () => Player.MailSaveData is not null);
        Game.Host.Run(2);
        EventManager.Instance.AddListener(this, order: int.MaxValue);
        Log.Clear();
    }

    private static string Name(EventType type) => type == EventType.Language ? "Language" : type.ToString();

    private static string Show(object? value) => value switch
    {
        long number => $"{number.ToString(CultureInfo.InvariantCulture)}L",
        short number => $"{number.ToString(CultureInfo.InvariantCulture)}s",
        int or bool or string => $"{value}",
        null => "null",
        _ => value.GetType().Name,
    };

    private sealed class Server(PlayerGame game) : IGameRequests
    {
        public bool ReqSelectBrevans(long kID) => Note($">Select {kID}");

        public bool ReqEnterMap(long tID, long rank) => Note($">EnterMap {tID} {rank}");

        public bool ReqCheckPopUpPackage() => Note(">CheckPackages");

        public bool ReqAccCounts() => Note(">AccCounts");

        public bool ReqUpdateQuest(List<(long TID, long Count)> tIDs) =>
            Note($">Quests {string.Join(" ", tIDs.Select(static quest => $"{quest.TID}:{quest.Count}"))}");

        public bool ReqRewardQuest(List<long> tIDs) => Note($">Rewards {string.Join(" ", tIDs)}");

        private bool Note(string request)
        {
            if (game.IsConnected) game.Log.Add(request);
            return game.IsConnected;
        }
    }
}
