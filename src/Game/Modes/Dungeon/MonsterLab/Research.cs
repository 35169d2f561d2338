using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.MonsterLab;

/// <summary>How far the monsters of a region were studied, and what the player's essences can pay for.</summary>
public static class Research
{
    private static DataManager Player => DataManager.Instance;

    /// <summary>Whether the present step of the guide wants something to be studied.</summary>
    public static bool IsGuided => QuestManager.InstanceOrNone?.OpenGuideStep?.ConditionType == eDefineConditionType.LevelUpEssence;

    public static IReadOnlyList<TableMonsterResearch> Of(long region) => TableManager.Instance.Group<MonsterResearchDataGroup>()?.FindTable(region) ?? [];

    public static int LevelOf(TableMonsterResearch row) => Math.Min(Player.GetMonsterResearchData(row.ID)?.Level ?? 0, row.MaxLevel);

    public static bool IsComplete(TableMonsterResearch row) => LevelOf(row) >= row.MaxLevel;

    public static bool IsRewarded(TableMonsterResearch row) => Player.GetMonsterResearchData(row.ID) is { IsRewarded: true };

    public static bool IsAffordable(TableMonsterResearch row) =>
        !IsComplete(row) && Player.MonsterEssences.GetEssence(row.EssenceID) >= row.GetRequireCost(LevelOf(row));

    /// <summary>What can be claimed first, then what can be studied, then the rest, and last what is done. The farthest come first.</summary>
    public static IEnumerable<TableMonsterResearch> InOrder(long region) =>
        Of(region).OrderBy(PlaceOf).ThenByDescending(LevelOf).ThenBy(static row => row.ID);

    /// <summary>The levels that all studies of a region reach together with what the player has. Earlier ones take their essences first.</summary>
    public static List<(long TID, int Level)> PlanAll(long region)
    {
        var left = new Dictionary<long, long>();
        var plan = new List<(long, int)>();
        foreach (var row in Of(region))
        {
            var stock = left.GetValueOrDefault(row.EssenceID, Player.MonsterEssences.GetEssence(row.EssenceID));
            var (from, level) = (LevelOf(row), LevelOf(row));
            for (; level < row.MaxLevel && row.GetRequireCost(level) <= stock; level++) stock -= row.GetRequireCost(level);
            left[row.EssenceID] = stock;
            if (level > from) plan.Add((row.ID, level));
        }
        return plan;
    }

    private static int PlaceOf(TableMonsterResearch row) => IsComplete(row) ? IsRewarded(row) ? 3 : 0 : IsAffordable(row) ? 1 : 2;
}
