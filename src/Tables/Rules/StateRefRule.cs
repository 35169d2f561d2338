namespace Shared.StaticData.Rules;

/// <summary>The id beside a state type names a row of that kind's table.</summary>
public sealed class StateRefRule : ColumnRule<StateRefAttribute>
{
    private static readonly Dictionary<eDefineStateType, Type> Tables = TableRegistry.GameTables
        .Where(table => table.RowType.IsAssignableTo(typeof(IStateTable)))
        .ToDictionary(table => Enum.Parse<eDefineStateType>(table.Name), table => table.RowType);

    protected override string? Judge(Cell cell, StateRefAttribute attribute, ContentScope content)
    {
        var type = (eDefineStateType)cell.Beside(attribute.TypeColumn)!;
        var table = type == eDefineStateType.AddBuff ? typeof(TableBuff) : Tables.GetValueOrDefault(type);
        return table is null || content.HasKey(table, nameof(StaticInfoBase.ID), cell.Number)
            ? null
            : $"{table.Name} has no row {cell.Number}";
    }
}
