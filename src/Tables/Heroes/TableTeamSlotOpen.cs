namespace Shared.StaticData.Infos;

/// <summary>One step of team size.</summary>
public sealed class TableTeamSlotOpen : StaticInfoBase
{
    /// <summary>The map rank from which the step applies.</summary>
    public long UnLockFieldRank { get; set; }

    /// <summary>Heroes per team from that rank.</summary>
    public int TeamCapacity { get; set; }
}
