namespace Shared.StaticData.Infos;

/// <summary>One step of a pass.</summary>
public sealed class TablePassOrder : StaticInfoBase
{
    [RowRef(typeof(TablePass))] public long PassID { get; set; }

    /// <summary>Step number; the steps of a pass are ordered by it.</summary>
    public int Order { get; set; }
    public long ConditionCount { get; set; }

    /// <summary>Value of the pass's measure from which the step is reached (shown on the step).</summary>
    public long ConditionValue { get; set; }
    [AssetKey] public string FreeRewardIcon { get; set; } = "";

    /// <summary>Kind of the free reward: PackageReward or StatusDelta.</summary>
    public eDefinePassRewardType FreeRewardType { get; set; }

    /// <summary>The free reward; for a StatusDelta reward the package only serves as its icon and no count is shown.</summary>
    [RowRef(typeof(TablePackage))] public long FreeReward { get; set; }
    [TextId] public string FreeRewardTitleTID { get; set; } = "";
    [TextId] public string FreeRewardDescTID { get; set; } = "";
    [RowRef(typeof(StatusDelta))] public long FreeRewardLinkedID { get; set; }

    /// <summary>For StatusDelta: amount of the bonus.</summary>
    public float FreeRewardValue { get; set; }
    [AssetKey] public string PassRewardIcon { get; set; } = "";
    public eDefinePassRewardType PassRewardType { get; set; }

    /// <summary>The paid reward, as FreeReward.</summary>
    [RowRef(typeof(TablePackage))] public long PassReward { get; set; }
    [TextId] public string PassRewardTitleTID { get; set; } = "";
    [TextId] public string PassRewardDescTID { get; set; } = "";
    [RowRef(typeof(StatusDelta))] public long PassRewardLinkedID { get; set; }

    /// <summary>For StatusDelta: amount of the bonus.</summary>
    public float PassRewardValue { get; set; }
    [RowRef(typeof(TableMail))] public long MailID { get; set; }

    /// <summary>The stat changes of the free track up to and including this step.</summary>
    public List<(long StatusDeltaID, float Total)> AccrueFreeStatValues { get; internal set; } = [];

    /// <summary>The stat changes of the paid track up to and including this step.</summary>
    public List<(long StatusDeltaID, float Total)> AccruePassStatValues { get; internal set; } = [];
}
