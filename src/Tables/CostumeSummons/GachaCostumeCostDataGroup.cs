namespace Shared.StaticData;

public sealed class GachaCostumeCostDataGroup : StaticDataGroup<TableGachaCostumeCost>
{
    private GroupedIndex<long, TableGachaCostumeCost> _bySummon = GroupedIndex<long, TableGachaCostumeCost>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _bySummon = Rows.GroupRows(row => row.GachaCostumeID);
    }

    /// <summary>The costs of a costume summon's draws, in draw order.</summary>
    public List<TableGachaCostumeCost>? FindData(long gid) => _bySummon.Find(gid);

    /// <summary>The cost of the draw after <paramref name="count"/> draws; null when there is no further one.</summary>
    public TableGachaCostumeCost? FindData(long gid, int count) => _bySummon.Find(gid).At(count);
}
