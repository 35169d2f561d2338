namespace Shared.StaticData;

public sealed class ArenaTierDataGroup : StaticDataGroup<TableArenaTier>
{
    /// <summary>The tiers that carry a reward, ascending.</summary>
    public List<TableArenaTier> ListByReward { get; private set; } = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        ListByReward = [.. Rows.Where(row => row.PackageID > 0).OrderBy(row => row.ID)];
    }

    /// <summary>The tier of a ranking position and score; of several that fit the last one in the table.</summary>
    public TableArenaTier? GetTable(int rank, double score)
    {
        for (var i = Rows.Count - 1; i >= 0; i--)
        {
            if (Rows[i].Holds(rank, score)) return Rows[i];
        }
        return null;
    }

    public TableArenaTier? GetTable(eDefineArenaTier tier) => Get((long)tier);
}
