namespace Shared.StaticData;

public sealed class TestSimulationDataGroup : StaticDataGroup<TableTestSimulation>
{
    /// <summary>A new list of the combatants of a line-up; empty when there is none.</summary>
    public List<TableTestSimulation> GetGroupData(long groupID) => Rows.FindAll(row => row.GroupID == groupID);
}
