/*
 * Finds the outcomes of a random box by its group id. PostProcess builds the index that
 * GetGroupDatas looks in, so that lookup needs it to have run, while ContainsGroup scans the rows.
 */
namespace Shared.StaticData;

public sealed class RandomBoxDataGroup : StaticDataGroup<TableRandomBox>
{
    private GroupedIndex<long, TableRandomBox> _byBox = GroupedIndex<long, TableRandomBox>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byBox = Rows.GroupRows(row => row.RandomBoxGroup);
    }

    public List<TableRandomBox>? GetGroupDatas(long groupID) => _byBox.Find(groupID);

    /// <summary>Answers from the rows, so also before the index exists.</summary>
    public bool ContainsGroup(long group) =>
        Rows.FirstWhere(group, static (row, wanted) => row.RandomBoxGroup == wanted) is not null;
}
