/*
 * Indexes the choices of select boxes by group, sorted by Order within each; FindGroupData looks
 * only in that index, which is empty until PostProcess runs.
 */
namespace Shared.StaticData;

public sealed class SelectBoxDataGroup : StaticDataGroup<TableSelectBox>
{
    private GroupedIndex<long, TableSelectBox> _byBox = GroupedIndex<long, TableSelectBox>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        _byBox = Rows.GroupRows(row => row.GroupID, row => row.Order);
        base.PostProcess(context);
    }

    /// <summary>The choices of a box in their order.</summary>
    public List<TableSelectBox>? FindGroupData(long groupID) => _byBox.Find(groupID);
}
