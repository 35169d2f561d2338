namespace Shared.StaticData;

public sealed class TableRouletteRewardGroup : StaticDataGroup<TableRouletteReward>
{
    private GroupedIndex<(eDefineRouletteType, long), TableRouletteReward> wheels =
        GroupedIndex<(eDefineRouletteType, long), TableRouletteReward>.Empty;

    private List<long> groups = [];

    public override void PostProcess(StaticDataContext context)
    {
        wheels = Rows.GroupRows(row => (row.GroupType, row.Group), row => row.ID);
        groups = [.. Rows.Select(row => row.Group).Distinct()];
        base.PostProcess(context);
    }

    /// <summary>The slots of a wheel, ascending by id.</summary>
    public List<TableRouletteReward>? FindGroupData(eDefineRouletteType groupType, long group) => wheels.Find((groupType, group));

    /// <summary>The number (not the position) of the group before this one; 0 when there is none.</summary>
    public long PrevGroupIndex(long group) => groups.IndexOf(group) is var i and > 0 ? groups[i - 1] : 0;

    /// <summary>The number (not the position) of the group after this one; 0 when there is none.</summary>
    public long NextGroupIndex(long group) =>
        groups.IndexOf(group) is var i and >= 0 && i + 1 < groups.Count ? groups[i + 1] : 0;

    /// <summary>Any group number, each with the same chance; 0 when the table is empty.</summary>
    public long GetRandomGroup(Random random) => groups.Count == 0 ? 0 : groups[random.Next(groups.Count)];
}
