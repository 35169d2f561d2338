namespace Honeymoor.Game.Field.Popups;

/// <summary>The party's way to another rank that it has reached, and so to another map.</summary>
internal static class Travel
{
    public static void To(Runtime runtime, long mapID, long rank)
    {
        WorldManager.Instance.ChangeAutoBossSummon(false, raiseEvent: false);
        if (!runtime.ReportLostBoss(FightEnd.Left)) runtime.ReportLostSummon(FightEnd.Left);
        FrameworkEvents.MapRankChange.Raise(mapID, rank);
    }
}
