namespace Shared.StaticData.Infos;

/// <summary>One level of the player; the row id is the level.</summary>
public sealed class TableBrevansLevel : StaticInfoBase
{
    /// <summary>The total experience at which this level is complete (cumulative from level 1).</summary>
    public long TotalEXP { get; set; }
    /// <summary>In the data: non-zero when this level grants one more team slot; after PostProcess: the number of team slots granted up to and including this level.</summary>
    public int TeamCapacity { get; set; }
    /// <summary>The packages granted on reaching the level.</summary>
    public List<Packs> CompleteReward { get; set; } = [];

    public sealed class Packs
    {
        [RowRef(typeof(TablePackage))] public long PackageID { get; set; }
    }
}
