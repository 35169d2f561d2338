/*
 * Numbers the open team slots in row order: TeamCapacity values 1, 0, 2 give OpenTeamSlots 1, 1,
 * 2.
 */
namespace Shared.StaticData;

public sealed class BrevansLevelDataGroup : StaticDataGroup<TableBrevansLevel>
{
    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        var slots = 0;
        foreach (var row in Rows)
        {
            if (row.TeamCapacity != 0) slots++;
            row.OpenTeamSlots = slots;
        }
    }
}
