namespace Shared.StaticData.Rules;

/// <summary>The id beside a meta type names a row of that kind's table.</summary>
public sealed class MetaRefRule : ColumnRule<MetaRefAttribute>
{
    protected override string? Judge(Cell cell, MetaRefAttribute attribute, ContentScope content)
    {
        var type = (eDefineMetaType)cell.Beside(attribute.TypeColumn)!;
        return !StaticDataContext.MetaTables.TryGetValue(type, out var table)
            || content.Tables.FindMetaRow(type, cell.Number) is not null
                ? null
                : $"{table.Name} has no row {cell.Number}, which a {type} needs";
    }
}
