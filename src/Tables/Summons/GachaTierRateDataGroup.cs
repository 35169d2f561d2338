namespace Shared.StaticData;

public sealed class GachaTierRateDataGroup : StaticDataGroup<TableGachaTierRate>
{
    private GroupedIndex<(short, int), TableGachaTierRate> _byLevel = GroupedIndex<(short, int), TableGachaTierRate>.Empty;

    public override void PostProcess(StaticDataContext context) =>
        _byLevel = Rows.GroupRows(row => (row.TierRateKey, row.GachaLevel), row => (long)row.DefineTier);

    /// <summary>The chances of a set at a summon level, ascending by tier.</summary>
    public List<TableGachaTierRate>? FindListByGachaLevelID(short tierRateKey, int level) => _byLevel.Find((tierRateKey, level));
}
