/*
 * Arranges the help pages by group and then by sub-group, so that callers can list the groups,
 * list the sub-groups of one and fetch its pages. PostProcess builds this arrangement from the
 * rows and has to run first.
 */
namespace Shared.StaticData;

public sealed class HelpDataGroup : StaticDataGroup<TableHelp>
{
    private readonly OrderedDictionary<short, GroupedIndex<short, TableHelp>> _topics = [];

    public override void PostProcess(StaticDataContext context)
    {
        // The dictionary outlives a run, so without this a second run would add the pages again to
        // the old topics.
        _topics.Clear();
        foreach (var page in Rows)
        {
            if (!_topics.TryGetValue(page.Group, out var subTopics)) _topics.Add(page.Group, subTopics = new());
            subTopics.Add(page.SubGroup, page);
        }
        // Sorting waits until all pages are added, so the rows may list them in any order.
        foreach (var subTopics in _topics.Values) subTopics.Sort(page => page.Page);
        base.PostProcess(context);
    }

    /// <summary>The pages of a sub-group in order.</summary>
    public List<TableHelp>? GetHelpData(short group, short subGroup) => _topics.GetValueOrDefault(group)?.Find(subGroup);

    /// <summary>
    /// A new list, with the groups in the order in which the rows first name them, not by number.
    /// </summary>
    public List<short> GetGroupList() => [.. _topics.Keys];

    /// <summary>The sub-groups of a group; null when the group is absent.</summary>
    public List<short>? GetGroupList(short groupID) => _topics.TryGetValue(groupID, out var subTopics) ? [.. subTopics.Keys] : null;
}
