/*
 * Finds one spot by position group, team and slot together, using a dictionary that PostProcess
 * fills. The result is null when no row has that exact combination, or before PostProcess has run.
 */
namespace Shared.StaticData;

public sealed class SpecialDungeonPositionDataGroup : StaticDataGroup<TableSpecialDungeonPosition>
{
    private Dictionary<(long, byte, short), TableSpecialDungeonPosition> _positions = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _positions = Rows.MapFirstRows(row => (row.PositionGroup, row.Team, row.Slot), row => row);
    }

    public TableSpecialDungeonPosition? FindData(long groupID, byte team, short slot) =>
        _positions.GetValueOrDefault((groupID, team, slot));
}
