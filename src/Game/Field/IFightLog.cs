namespace Honeymoor.Game.Field;

/// <summary>Why a fight with a boss or a summoned monster ended without a victory.</summary>
public enum FightEnd
{
    PartyFell = 2,
    TimeOut = 3,
    RankLeft = 4,
}

/// <summary>Tells the publisher where players fail. Its bridge puts itself under this type into the services of the running game.</summary>
public interface IFightLog
{
    void SendFieldBossFailGameLog(int failType);

    void SendSuppressionFailGameLog(int failType);
}

public static class FightLogs
{
    /// <summary>Reports whatever fight is lost now; none when there is none.</summary>
    public static void ReportLostFight(this Runtime runtime, FightEnd end)
    {
        if (runtime.Services.Find<IFightLog>() is not { } log) return;
        var world = WorldManager.Instance;
        if (world.BossRemainTimerEnabled) log.SendFieldBossFailGameLog((int)end);
        if (world.EventSummonState != WorldManager.EEventSummonState.None) log.SendSuppressionFailGameLog((int)end);
    }
}
