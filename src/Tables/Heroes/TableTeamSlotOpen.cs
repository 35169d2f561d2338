namespace Shared.StaticData.Infos;

/// <summary>One step of team size.</summary>
public sealed class TableTeamSlotOpen : StaticInfoBase
{
    /// <summary>The map rank from which the step applies.</summary>
    public long UnLockFieldRank { get; set; }
    public int TeamCapacity { get; set; }
}
