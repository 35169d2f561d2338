namespace Shared.StaticData.Infos;

/// <summary>One band of ranking positions on one map's ranking and its reward.</summary>
public sealed class TableRankReward : StaticInfoBase
{
    [RowRef(typeof(TableMap))] public long MapID { get; set; }
    public int RankMin { get; set; }
    public int RankMax { get; set; }
    [RowRef(typeof(TablePackage))] public long Reward { get; set; }
}
