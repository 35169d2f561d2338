namespace Shared.StaticData.Rules;

/// <summary>Post-processing had nothing to put right.</summary>
public sealed class WarningRule : IContentRule
{
    public IEnumerable<ContentFault> Check(ContentScope content) =>
        content.Tables.Warnings.Select(warning => new ContentFault("tables", "-", "-", warning));
}
