/*
 * Calls Verify on the rows of every table group and yields a fault, under that method's name, for
 * each row that returns false.
 */
namespace Shared.StaticData.Rules;

/// <summary>Every row passes its own check.</summary>
public sealed class VerifyRule : IContentRule
{
    public IEnumerable<ContentFault> Check(ContentScope content) =>
        from @group in content.Tables.GetGroups().Values
        from row in @group.GetList()
        where !row.Verify(content.Tables)
        select ContentFault.In(row, nameof(row.Verify), "the row fails its own check");
}
