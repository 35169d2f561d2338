namespace Shared.StaticData;

public sealed class ChaosRuinsRankRewardDataGroup : StaticDataGroup<TableChaosRuinsRankReward>
{
    /// <summary>The reward of a position among <paramref name="totalRank"/> ranked players.</summary>
    public TableChaosRuinsRankReward? FindData(long rank, long totalRank) => Rows.FirstWhere(
        (Rank: (int)rank, Total: (int)totalRank), static (row, wanted) => row.IsInRank(wanted.Rank, wanted.Total));
}
