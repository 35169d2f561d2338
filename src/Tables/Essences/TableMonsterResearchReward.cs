namespace Shared.StaticData.Infos;

/// <summary>The reward steps of one map group.</summary>
public sealed class TableMonsterResearchReward : StaticInfoBase
{
    [RowRef(typeof(TableMonsterResearch), nameof(TableMonsterResearch.MapGroupID))] public long MapGroupID { get; set; }
    public List<Element> TableData { get; set; } = [];

    public sealed class Element
    {
        /// <summary>The total of the map group's research levels at which the step unlocks.</summary>
        public short Level { get; set; }
        [RowRef(typeof(TablePackage))] public long RewardID { get; set; }
    }
}
