/*
 * Ties a reward package and its title to a range of stages, given by a minimum and a maximum
 * value.
 */
namespace Shared.StaticData.Infos;

/// <summary>A daily reward by stage range.</summary>
public sealed class TableStageDailyReward : StaticInfoBase
{
    public long MinStageValue { get; set; }
    public long MaxStageValue { get; set; }
    [TextId] public string TitleTID { get; set; } = "";
    [RowRef(typeof(TablePackage))] public long Reward { get; set; }
}
