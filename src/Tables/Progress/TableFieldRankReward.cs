namespace Shared.StaticData.Infos;

/// <summary>One reward step of the field ranking.</summary>
public sealed class TableFieldRankReward : StaticInfoBase
{
    /// <summary>The step's position; the group sorts by it.</summary>
    public int Order { get; set; }
    public long RequireFieldRank { get; set; }

    /// <summary>The last field rank of the step, worked out after the load.</summary>
    public long MaxFieldRank { get; set; }

    /// <summary>A format text with two placeholders, filled with RequireFieldRank and MaxFieldRank.</summary>
    [TextId] public string TitleTID { get; set; } = "";

    /// <summary>Its first slot is shown as the step's reward.</summary>
    [RowRef(typeof(TablePackage))] public long Reward { get; set; }
}
