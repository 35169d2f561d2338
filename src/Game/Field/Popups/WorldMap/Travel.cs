namespace Honeymoor.Game.Field.Popups;

/// <summary>The party's way to another rank that it has reached, and so to another map.</summary>
internal static class Travel
{
    public static void To(long mapID, long rank)
    {
        WorldManager.Instance.ChangeAutoBossSummon(false, raiseEvent: false);
        if (!FightLogs.ReportLostBoss(FightEnd.Left)) FightLogs.ReportLostSummon(FightEnd.Left);
        FrameworkEvents.MapRankChange.Raise(mapID, rank);
    }
}
