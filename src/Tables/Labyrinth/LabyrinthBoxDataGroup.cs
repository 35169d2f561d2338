namespace Shared.StaticData;

public sealed class LabyrinthBoxDataGroup : StaticDataGroup<TableLabyrinthBox>
{
    /// <summary>A new list of the boxes that a floor may have.</summary>
    public List<TableLabyrinthBox> GetBoxList(long floorIndex) =>
        Rows.FindAll(row => FloorBand.Holds(row.FloorMin, row.FloorMax, floorIndex));
}
