using Common;
using Honeymoor.Engine;
using Honeymoor.Game.Field;
using Honeymoor.Game.Framework;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Pools;

namespace Honeymoor.Game.Tests.View;

/// <summary>A running field with a sample player and a server that grants a little for everything that falls.</summary>
public sealed class FieldGame : IDisposable
{
    private readonly List<(int Serial, long TID)> _fallen = [];

    public FieldGame(long rank = 1, long level = 30, int heroes = 6, int pixelWidth = 540, int pixelHeight = 960)
    {
        Game = new TestGame(pixelWidth, pixelHeight);
        Game.WithTables();
        Game.Runtime.Services.Add<IFieldRequests>(new Server(this));
        GlobalManager.Instance.Started = true;
        HuntingPlayer.Fill(rank, level, heroes);
        WorldManager.Instance.LoadMap();
        Assert.True(Game.Host.RunUntil(static () => { Thread.Sleep(1); return Characters.MyLeader is not null; }, 30f), string.Join("\n", Game.Host.Errors));
    }

    public TestGame Game { get; }

    public static CharacterManager Characters => CharacterManager.Instance;

    public int Falls { get; private set; }

    /// <summary>Runs the game, and answers each fall in the frame after it.</summary>
    public void Run(float seconds, float secondsPerFrame = 1f / 30f, bool draw = false)
    {
        for (var left = seconds; left > 0f; left -= secondsPerFrame)
        {
            foreach (var (serial, tID) in _fallen)
                ResourceManager.Instance.DropItemPool.StartLooting(serial, tID, new RewardResultPacket { Rewards = [new() { Type = eDefineMetaType.Goods, TID = (long)eDefineGoods.Gold, Amount = 10 }, new() { Type = eDefineMetaType.Goods, TID = (long)eDefineGoods.HeroExp, Amount = 5 }] }, 1);
            _fallen.Clear();
            Game.Host.Run(1, secondsPerFrame, draw);
        }
    }

    public void Dispose() => Game.Dispose();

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
