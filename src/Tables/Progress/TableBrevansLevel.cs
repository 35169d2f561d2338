namespace Shared.StaticData.Infos;

/// <summary>One level of the player; the row id is the level.</summary>
public sealed class TableBrevansLevel : StaticInfoBase
{
    /// <summary>The total experience at which this level is complete (cumulative from level 1).</summary>
    public long TotalEXP { get; set; }

    /// <summary>Not 0 when this level opens one more team slot.</summary>
    public int TeamCapacity { get; set; }

    /// <summary>The packages granted on reaching the level.</summary>
    public List<Packs> CompleteReward { get; set; } = [];

    /// <summary>The team slots that this level and those before it have opened.</summary>
    public int OpenTeamSlots { get; internal set; }

    public sealed class Packs
    {
        [RowRef(typeof(TablePackage))] public long PackageID { get; set; }
    }
}
