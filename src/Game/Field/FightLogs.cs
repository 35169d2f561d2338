using Honeymoor.Game.Service;

namespace Honeymoor.Game.Field;

/// <summary>Why a fight with a boss or a summoned monster ended without a victory.</summary>
public enum FightEnd
{
    PartyFell = 2,
    TimeOut = 3,

    /// <summary>The player went away, from the rank or out of the dungeon.</summary>
    Left = 4,
}

/// <summary>Tells the publisher where players fail.</summary>
public static class FightLogs
{
    /// <summary>Reports the run through a dungeon that ends now.</summary>
    public static void ReportLostDungeon(FightEnd end)
    {
        var dungeon = DataManager.Instance.DungeonData;
        ZED5Manager.Instance.SendDungeonFailGameLog(dungeon.CurrentDungeonID, dungeon.CurrentDungeonLevel, (int)end);
    }

    /// <summary>Reports whatever fights end with the party.</summary>
    public static void ReportLostFights(FightEnd end)
    {
        ReportLostBoss(end);
        ReportLostSummon(end);
    }

    /// <returns>False when no boss of the field is being fought; dungeons have their own report.</returns>
    public static bool ReportLostBoss(FightEnd end)
    {
        if (WorldManager.Instance is not { BossRemainTimerEnabled: true, MapTable.MapType: not eDefineMapType.Dungeon }) return false;
        ZED5Manager.Instance.SendFieldBossFailGameLog((int)end);
        return true;
    }

    public static void ReportLostSummon(FightEnd end)
    {
        if (WorldManager.Instance.EventSummonState == WorldManager.EEventSummonState.None) return;
        ZED5Manager.Instance.SendSuppressionFailGameLog((int)end);
    }
}
