namespace Honeymoor.Game.Field;

/// <summary>Why a fight with a boss or a summoned monster ended without a victory.</summary>
public enum FightEnd
{
    PartyFell = 2,
    TimeOut = 3,

    /// <summary>The player went away, from the rank or out of the dungeon.</summary>
    Left = 4,
}

/// <summary>Tells the publisher where players fail. Its bridge puts itself under this type into the services of the running game.</summary>
public interface IFightLog
{
    void SendFieldBossFailGameLog(int failType);

    void SendSuppressionFailGameLog(int failType);

    void SendDungeonFailGameLog(long dungeonID, int level, int failType);
}

public static class FightLogs
{
    /// <summary>Reports the run through a dungeon that ends now.</summary>
    public static void ReportLostDungeon(this Runtime runtime, FightEnd end)
    {
        var dungeon = DataManager.Instance.DungeonData;
        runtime.Services.Find<IFightLog>()?.SendDungeonFailGameLog(dungeon.CurrentDungeonID, dungeon.CurrentDungeonLevel, (int)end);
    }

    /// <summary>Reports whatever fight is lost now; none when there is none.</summary>
    public static void ReportLostFight(this Runtime runtime, FightEnd end)
    {
        if (runtime.Services.Find<IFightLog>() is not { } log) return;
        var world = WorldManager.Instance;
        // Dungeons have their own report.
        if (world is { BossRemainTimerEnabled: true, MapTable.MapType: not eDefineMapType.Dungeon }) log.SendFieldBossFailGameLog((int)end);
        if (world.EventSummonState != WorldManager.EEventSummonState.None) log.SendSuppressionFailGameLog((int)end);
    }
}
