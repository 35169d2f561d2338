namespace Shared.StaticData;

public sealed class HeroTierDataGroup : StaticDataGroup<TableHeroTier>
{
    private Dictionary<(int Tier, long Level), TableHeroTier> _byLevel = [];

    public override void PostProcess(StaticDataContext context) =>
        _byLevel = Rows.MapFirstRows(row => (row.Tier, (long)row.Level), row => row);

    public TableHeroTier? FindTable(int tier) => Rows.FirstWhere(tier, static (row, wanted) => row.Tier == wanted);

    /// <summary>The row of exactly that level.</summary>
    public TableHeroTier? FindTable(int tier, long level) => _byLevel.GetValueOrDefault((tier, level));

    /// <summary>The experience that it cost to reach a level; all of it comes back when the hero begins again.</summary>
    public long GetSpentExp(int tier, long level) =>
        _byLevel.Values.Where(row => row.Tier == tier && row.Level < level).Sum(static row => row.HeroExpCost);
}
