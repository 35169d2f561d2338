/*
 * Walks the rows of every table group and yields a fault for a negative id or one already seen in
 * that group.
 */
namespace Shared.StaticData.Rules;

/// <summary>Every row has an id of its own.</summary>
public sealed class UniqueIdRule : IContentRule
{
    public IEnumerable<ContentFault> Check(ContentScope content)
    {
        foreach (var group in content.Tables.GetGroups().Values)
        {
            // Begins anew for each group, so rows of different tables may share an id.
            var seen = new HashSet<long>();
            foreach (var row in group.GetList())
            {
                if (row.ID < 0) yield return ContentFault.In(row, nameof(row.ID), "the row has no id");
                else if (!seen.Add(row.ID)) yield return ContentFault.In(row, nameof(row.ID), "another row has this id");
            }
        }
    }
}
