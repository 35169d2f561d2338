namespace Shared.StaticData.Infos;

/// <summary>One spawn spot.</summary>
public sealed class TableChaosRuinsPosition : StaticInfoBase
{
    public int Team { get; set; }

    /// <summary>The spot's number within its side and spawn group.</summary>
    public int Slot { get; set; }
    public long SpawnGroupID { get; set; }
    public float Position_X { get; set; }
    public float Position_Z { get; set; }

    /// <summary>The delay in seconds between spawns at this spot.</summary>
    public float SpawnRepeatTime { get; set; }
}
