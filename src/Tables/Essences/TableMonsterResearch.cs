namespace Shared.StaticData.Infos;

public sealed class TableMonsterResearch : StaticInfoBase
{
    [RowRef(typeof(TableMap), nameof(TableMap.GroupID))] public long MapGroupID { get; set; }
    [TextId] public string NameTID { get; set; } = "";
    [TextId] public string DescriptionTID { get; set; } = "";

    /// <summary>The status-delta row raised by the research.</summary>
    [RowRef(typeof(StatusDelta))] public long LinkedID { get; set; }
    public float PerLevelValue { get; set; }
    [RowRef(typeof(TableMonsterEssence))] public long EssenceID { get; set; }

    /// <summary>Granted once at the maximum level.</summary>
    [RowRef(typeof(TablePackage))] public long MaxLevelRewardID { get; set; }
    public short MaxLevel { get; set; }

    /// <summary>Essence cost of the first level-up.</summary>
    public long DefaultCost { get; set; }
    public long PerLevelCost { get; set; }
    [AssetKey] public string Image { get; set; } = "";

    /// <summary>The map rank to which the research screen's move-to-rank shortcut takes the player.</summary>
    public long MoveFieldRank { get; set; }

    /// <summary>The essences that the step from this level to the next costs.</summary>
    public long GetRequireCost(int level) => DefaultCost + (PerLevelCost * level);

    public override bool Verify(StaticDataContext context) => context.Has<StatusDelta>(LinkedID);
}
