namespace Shared.StaticData.Infos;

/// <summary>A monster that may stand at a labyrinth spawn point on a band of floors.</summary>
public sealed class TableLabyrinthFloor : StaticInfoBase
{
    /// <summary>The floor group; a labyrinth spawn point names its group.</summary>
    public long GroupID { get; set; }

    /// <summary>First floor of the band; -1 for none.</summary>
    public int FloorMin { get; set; }

    /// <summary>Last floor of the band; -1 for none.</summary>
    public int FloorMax { get; set; }
    public int SpawnRate { get; set; }
    [RowRef(typeof(TableCharacter))] public long MobID { get; set; }
}
