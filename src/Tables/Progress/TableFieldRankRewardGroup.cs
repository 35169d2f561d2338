namespace Shared.StaticData;

/// <summary>The steps of the field ranking in order; each ends where the next begins, the last at the last rank of all.</summary>
public sealed class TableFieldRankRewardGroup : StaticDataGroup<TableFieldRankReward>
{
    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        Rows.SortStably(row => row.Order);
        for (var i = 0; i < Rows.Count; i++) Rows[i].MaxFieldRank = Rows.At(i + 1)?.RequireFieldRank - 1 ?? LastRank(context);
    }

    private static long LastRank(StaticDataContext context) =>
        context.GetGroup<TableMap>()?.GetList().Select(map => map.MaxRank).DefaultIfEmpty().Max() ?? 0;
}
