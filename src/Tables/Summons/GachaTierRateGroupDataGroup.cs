namespace Shared.StaticData;

public sealed class GachaTierRateGroupDataGroup : StaticDataGroup<TableGachaTierRateGroup>
{
    private GroupedIndex<(long, int, eDefineTier), TableGachaTierRateGroup> _pools =
        GroupedIndex<(long, int, eDefineTier), TableGachaTierRateGroup>.Empty;

    public override void PostProcess(StaticDataContext context) =>
        _pools = Rows.GroupRows(row => (row.GachaID, row.GachaLevel, row.DefineTier));

    /// <summary>What a banner can give in a tier at a summon level.</summary>
    public List<TableGachaTierRateGroup>? FindList(long gachaID, int level, eDefineTier tier) => _pools.Find((gachaID, level, tier));
}
