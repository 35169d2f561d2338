namespace Shared.StaticData;

public sealed class LabyrinthSpawnDataGroup : StaticDataGroup<TableLabyrinthSpawn>
{
    /// <summary>Whether a floor may use the spawn layout of that name.</summary>
    public bool IsValidate(long floorIndex, string templateName) => Rows.FirstWhere(
        (floorIndex, templateName),
        static (row, wanted) => FloorBand.Holds(row.FloorMin, row.FloorMax, wanted.floorIndex)
            && row.SpawnPointGroupTemplate == wanted.templateName) is not null;
}
