namespace Shared.StaticData;

public sealed class PetLevelDataGroup : StaticDataGroup<TablePetLevel>
{
    private GroupedIndex<eDefineTier, TablePetLevel> _byTier = GroupedIndex<eDefineTier, TablePetLevel>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byTier = Rows.GroupRows(row => row.Tier);
    }

    public TablePetLevel? FindTable(eDefineTier tier, long level) =>
        _byTier.Find(tier).FirstWhere(level, static (row, wanted) => row.Level == wanted);

    /// <summary>The level of the tier's last row, which the data lists in ascending order.</summary>
    public int GetMaxLevel(eDefineTier tier) => _byTier.Find(tier)?[^1].Level ?? 0;
}
