namespace Shared.StaticData.Infos;

/// <summary>A spawn layout allowed on a band of floors.</summary>
public sealed class TableLabyrinthSpawn : StaticInfoBase
{
    /// <summary>First floor; -1 for none.</summary>
    public int FloorMin { get; set; }

    /// <summary>Last floor; -1 for none.</summary>
    public int FloorMax { get; set; }

    /// <summary>The name of a spawn point group object of the labyrinth map.</summary>
    public string SpawnPointGroupTemplate { get; set; } = "";
}
