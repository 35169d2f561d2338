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

    /// <summary>Reports whatever fights end with the party.</summary>
    public static void ReportLostFights(this Runtime runtime, FightEnd end)
    {
        runtime.ReportLostBoss(end);
        runtime.ReportLostSummon(end);
    }

    /// <returns>False when no boss of the field is being fought; dungeons have their own report.</returns>
    public static bool ReportLostBoss(this Runtime runtime, FightEnd end)
    {
        if (WorldManager.Instance is not { BossRemainTimerEnabled: true, MapTable.MapType: not eDefineMapType.Dungeon }) return false;
        runtime.Services.Find<IFightLog>()?.SendFieldBossFailGameLog((int)end);
        return true;
    }

    public static void ReportLostSummon(this Runtime runtime, FightEnd end)
    {
        if (WorldManager.Instance.EventSummonState == WorldManager.EEventSummonState.None) return;
        runtime.Services.Find<IFightLog>()?.SendSuppressionFailGameLog((int)end);
    }
}
