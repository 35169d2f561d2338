using Honeymoor.Engine;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Maps;
using Honeymoor.Game.View.Pools;

namespace Honeymoor.Game.Tests.View;

/// <summary>A running field with a sample player and a server that grants a little for everything that falls.</summary>
public sealed class FieldGame : IDisposable
{
    private const int Seed = 7;

    private readonly List<(int Serial, long TID)> _fallen = [];

    public FieldGame(long rank = 1, long level = 30, int heroes = 6, int pixelWidth = 540, int pixelHeight = 960)
    {
        Game = new TestGame(pixelWidth, pixelHeight);
        Game.WithTables();
        Game.Runtime.Services.Add<IFieldRequests>(new Server(this));
        GlobalManager.Instance.Started = true;
        HuntingPlayer.Fill(rank, level, heroes);
        // Everything that happens by chance in a battle comes from these two.
        SimulationManager.Instance.Context.Seed = Seed;
        Characters.Random = new Random(Seed);
        WorldManager.Instance.LoadMap();
        Assert.True(RunUntil(static () => Characters.MyLeader is not null), string.Join("\n", Game.Host.Errors));
    }

    public TestGame Game { get; }

    public static CharacterManager Characters => CharacterManager.Instance;

    /// <summary>The map of the scene.</summary>
    public static BaseMap Map => Scene.MapObject!;

    public static GameScene Scene =>
        CameraManager.Instance.Runtime.Scenes.Last!.Roots.Select(static root => root.GetComponentInChildren<GameScene>())
            .First(static scene => scene is not null)!;

    public int Falls { get; private set; }

    /// <summary>Bytes that all frames so far have allocated, without what the server's answers bring.</summary>
    public long Garbage { get; private set; }

    /// <summary>Runs the game, and answers each fall in the frame after it.</summary>
    public void Run(float seconds, float secondsPerFrame = 1f / 30f, bool draw = false)
    {
        for (var left = seconds; left > 0f; left -= secondsPerFrame)
        {
            foreach (var (serial, tID) in _fallen)
                ResourceManager.Instance.DropItemPool.StartLooting(serial, tID, new RewardResultPacket
                {
                    Rewards =
                    [
                        new() { Type = eDefineMetaType.Goods, TID = (long)eDefineGoods.Gold, Amount = 10 },
                        new() { Type = eDefineMetaType.Goods, TID = (long)eDefineGoods.HeroExp, Amount = 5 },
                    ],
                }, 1);
            _fallen.Clear();
            var (collections, before) = (GC.CollectionCount(0), GC.GetAllocatedBytesForCurrentThread());
            Game.Host.Run(1, secondsPerFrame, draw);
            var garbage = GC.GetAllocatedBytesForCurrentThread() - before;
            // The counter takes in what a collection leaves of this thread's buffer, and on a busy machine there is always one.
            if (GC.CollectionCount(0) == collections) Garbage += garbage;
        }
    }

    /// <summary>Moves the player to another rank, on whatever map that is.</summary>
    public void Enter(long rank)
    {
        var old = Scene.MapObject;
        HuntingPlayer.Fill(rank);
        WorldManager.Instance.LoadMap();
        Assert.True(RunUntil(() => Scene.MapObject is { } map && map != old && Characters.MonsterList.Count > 6), $"Rank {rank} can't be entered");
    }

    public bool RunUntil(Func<bool> condition) => Game.Comes(condition, 1f / 30f);

    /// <summary>Everybody in the battle, where they stand and how they are. Two runs that went the same way have the same hash.</summary>
    public static int GetStateHash()
    {
        var hash = new HashCode();
        foreach (var fighter in SimulationManager.Instance.Context.Characters)
            hash.Add((fighter.Info.ID, fighter.Transform.Position, fighter.Stat.CurrentHealth));
        return hash.ToHashCode();
    }

    /// <summary>Objects that the pools have made, waiting or in the world.</summary>
    public static int CountPooled() => Views().Sum(static view => view.Children.Count);

    public static int CountActive() => Views().Sum(static view => view.Children.Count(static child => child.IsActive));

    public void Dispose() => Game.Dispose();

    private static SceneObject[] Views()
    {
        var resources = ResourceManager.Instance;
        return [resources.CharacterPool.View!, resources.DropItemPool.View!, resources.EffectPool.View!, resources.MissilePool.View!,
            resources.ProjectileFollowerPool.View!];
    }

    private sealed class Server(FieldGame field) : IFieldRequests
    {
        public bool ReqDrop(IEnumerable<(int Serial, long TID)> dyingCharacters)
        {
            foreach (var fallen in dyingCharacters)
            {
                field._fallen.Add(fallen);
                field.Falls++;
            }
            return true;
        }

        public bool ReqFieldNpcInteraction(int serial, long tID) => true;
    }
}
