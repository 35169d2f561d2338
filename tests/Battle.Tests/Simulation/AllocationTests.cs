using Shared.Simulation;

namespace Honeymoor.Battle.Tests.Simulation;

public sealed class AllocationTests
{
    /// <summary>
    /// Twenty heroes who can hardly fall fight on, on the field and in a replay. Pools and lists grow now and then while
    /// a battle finds a new peak, but whatever a tick does again and again takes no memory: there comes a stretch of
    /// twenty seconds, longer than any cool time, without a single byte.
    /// </summary>
    [Theory]
    [InlineData(Context.PlayModeType.Client)]
    [InlineData(Context.PlayModeType.Replay)]
    public void A_warm_tick_allocates_nothing(Context.PlayModeType playMode)
    {
        var context = CreateBattle(playMode);
        var allocated = long.MaxValue;
        for (var stretch = 0; stretch < 30 && allocated > 0; stretch++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Run(context, 800);
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Equal(0, allocated);
        Assert.Equal(TeamType.None, context.GetWinTeam());
    }

    private static Context CreateBattle(Context.PlayModeType playMode)
    {
        var context = new Context(GameData.Tables, seed: 1);
        context.SetMapRect(Battlefield.Area);
        context.PlayMode = playMode == Context.PlayModeType.Replay ? Context.PlayModeType.Server : playMode;
        context.SavedCommands = [];
        var heroes = GameData.Tables.GetGroup<TableCharacter>()!.GetList().FindAll(row => row.IsHero);
        (eDefineStatType, float)[] enduring = [(eDefineStatType.Health, 10000)];
        for (var place = 0; place < 20; place++)
        {
            var team = place < 10 ? TeamType.Team1 : TeamType.Team2;
            var position = new Vector3(place < 10 ? -30 : 30, 0, place % 10 * 8 - 40);
            context.AddCharacter(team, heroes[place].ID, 50, 0, 0, 0, position, statCelibrate: enduring);
        }
        context.Start();
        if (playMode != Context.PlayModeType.Replay)
        {
            Run(context, 1);
            context.ApplyAuraAndPassiveSkills();
            return context;
        }
        context.ApplyAuraAndPassiveSkills();
        Run(context, 30 * 800);
        var replay = Replay.Create(GameData.Tables, Battlefield.Area, context.SavedCommands);
        Replay.Begin(replay);
        return replay;
    }

    private static void Run(Context context, int ticks)
    {
        for (var tick = 0; tick < ticks; tick++) context.Update(Context.UPDATE_INTERVAL);
    }
}
