namespace Shared.StaticData.Rules;

/// <summary>An id names a row, a group key at least one row.</summary>
public sealed class RowRefRule : ColumnRule<RowRefAttribute>
{
    protected override string? Judge(Cell cell, RowRefAttribute attribute, ContentScope content)
    {
        var key = attribute.Key ?? nameof(StaticInfoBase.ID);
        return cell.Number <= 0 || content.HasKey(attribute.Table, key, cell.Number)
            ? null
            : $"{attribute.Table.Name} has no row with {key} {cell.Number}";
    }
}
