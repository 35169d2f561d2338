namespace Shared.StaticData;

public sealed class SpecialDungeonPositionDataGroup : StaticDataGroup<TableSpecialDungeonPosition>
{
    private Dictionary<(long, byte, short), TableSpecialDungeonPosition> positions = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        positions = Rows.MapFirstRows(row => (row.PositionGroup, row.Team, row.Slot), row => row);
    }

    public TableSpecialDungeonPosition? FindData(long groupID, byte team, short slot) =>
        positions.GetValueOrDefault((groupID, team, slot));
}
