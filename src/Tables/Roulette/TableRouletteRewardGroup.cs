namespace Shared.StaticData;

public sealed class TableRouletteRewardGroup : StaticDataGroup<TableRouletteReward>
{
    private GroupedIndex<(eDefineRouletteType, long), TableRouletteReward> _wheels =
        GroupedIndex<(eDefineRouletteType, long), TableRouletteReward>.Empty;

    private List<long> _groups = [];

    public override void PostProcess(StaticDataContext context)
    {
        _wheels = Rows.GroupRows(row => (row.GroupType, row.Group), row => row.ID);
        _groups = [.. Rows.Select(row => row.Group).Distinct()];
        base.PostProcess(context);
    }

    /// <summary>The slots of a wheel, ascending by id.</summary>
    public List<TableRouletteReward>? FindGroupData(eDefineRouletteType groupType, long group) => _wheels.Find((groupType, group));

    /// <summary>The number (not the position) of the group before this one; 0 when there is none.</summary>
    public long PrevGroupIndex(long group) => _groups.IndexOf(group) is var i and > 0 ? _groups[i - 1] : 0;

    /// <summary>The number (not the position) of the group after this one; 0 when there is none.</summary>
    public long NextGroupIndex(long group) =>
        _groups.IndexOf(group) is var i and >= 0 && i + 1 < _groups.Count ? _groups[i + 1] : 0;

    /// <summary>Any group number, each with the same chance; 0 when the table is empty.</summary>
    public long GetRandomGroup(Random random) => _groups.Count == 0 ? 0 : _groups[random.Next(_groups.Count)];
}
