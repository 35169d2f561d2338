using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.Suppression;

/// <summary>The slips with which wanted monsters are called.</summary>
internal static class Requests
{
    /// <summary>Whether the present step of the guide wants one to be called.</summary>
    public static bool IsGuided => QuestManager.InstanceOrNone?.OpenGuideStep?.ConditionType is
        eDefineConditionType.ChallengeEventSummon or eDefineConditionType.EventSummonClear;

    /// <summary>The one who is wanted where the party hunts.</summary>
    public static TableEventSummon? OfRegion =>
        DataManager.Instance.RegionMap is { } map ? TableManager.Instance.Group<EventSummonDataGroup>()?.FindTable(map.GroupID) : null;

    public static long Held(TableEventSummon row) =>
        row.MetaType == eDefineMetaType.Goods ? DataManager.Instance.BrevansData.GetGoods((eDefineGoods)row.MetaID) : 0;

    /// <summary>How many of the wanted the player can pay for.</summary>
    public static int Most(TableEventSummon row) => (int)Math.Min(short.MaxValue, Held(row) / Math.Max(1, row.Value));
}
