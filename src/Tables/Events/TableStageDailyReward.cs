namespace Shared.StaticData.Infos;

/// <summary>A daily reward by stage range.</summary>
public sealed class TableStageDailyReward : StaticInfoBase
{
    /// <summary>Lowest stage of the range.</summary>
    public long MinStageValue { get; set; }

    /// <summary>Highest stage of the range.</summary>
    public long MaxStageValue { get; set; }
    [TextId] public string TitleTID { get; set; } = "";
    [RowRef(typeof(TablePackage))] public long Reward { get; set; }
}
