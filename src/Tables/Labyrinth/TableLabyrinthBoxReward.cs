/*
 * Holds the possible contents of boxes; rows with the same RewardGroup form the set that a box's
 * RewardGroupID entry names.
 */
namespace Shared.StaticData.Infos;

/// <summary>One possible content of a box.</summary>
public sealed class TableLabyrinthBoxReward : StaticInfoBase
{
    public int RewardGroup { get; set; }
    public int RewardPoportion { get; set; }
    public eDefineMetaType RewardType { get; set; }
    /// <summary>
    /// RewardType selects the table this id belongs to, so change both together.
    /// </summary>
    [MetaRef(nameof(RewardType))] public int RewardID { get; set; }
    public int RewardMinValue { get; set; }
    public int RewardMaxValue { get; set; }
    public int DropBundleValue { get; set; }
}
