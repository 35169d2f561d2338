namespace Shared.StaticData.Infos;

/// <summary>One step of a collection.</summary>
public sealed class TableCollectionData : StaticInfoBase
{
    [RowRef(typeof(TableCollection))] public long CollectionID { get; set; }

    /// <summary>The member (character id or pet id, by the collection's kind) the condition concerns.</summary>
    public long TargetID { get; set; }
    public eDefineCollectionCondition DefineCollectionCondition { get; set; }

    /// <summary>The level or grade to reach.</summary>
    public int ConditionValue { get; set; }

    /// <summary>Granted for the step.</summary>
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }

    /// <summary>Kind of the permanent bonus: StatusDelta or Mechanism.</summary>
    public eDefineStateType DefineStateType { get; set; }
    [StateRef(nameof(DefineStateType))] public long LinkedID { get; set; }
    public float Value { get; set; }

    /// <summary>Condition text; a format with the member's name and ConditionValue.</summary>
    [TextId] public string ConditionDesc { get; set; } = "";

    /// <summary>Bonus text; a format with the stat's name and displayed value (and, for a mechanism, first the keyword's name).</summary>
    [TextId] public string AbilityDesc { get; set; } = "";

    public override bool Verify(StaticDataContext context) =>
        context.Has<TablePackage>(PackageID) && StateHelper.HasState(context, LinkedID, DefineStateType);
}
