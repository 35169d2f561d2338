namespace Shared.StaticData.Rules;

/// <summary>The id beside a state type names a row of that kind's table. An immunity may name all states of a kind with 0.</summary>
public sealed class StateRefRule : ColumnRule<StateRefAttribute>
{
    private static readonly Dictionary<eDefineStateType, Type> Tables = TableRegistry.GameTables
        .Where(table => table.RowType.IsAssignableTo(typeof(IStateTable)))
        .ToDictionary(table => Enum.Parse<eDefineStateType>(table.Name), table => table.RowType);

    protected override string? Judge(Cell cell, StateRefAttribute attribute, ContentScope content)
    {
        var type = (eDefineStateType)cell.Beside(attribute.TypeColumn)!;
        var table = type == eDefineStateType.AddBuff ? typeof(TableBuff) : Tables.GetValueOrDefault(type);
        var meansWholeKind = cell.Number == 0 && cell.Owner is Immune.ImmuneStateInfo;
        return table is null || meansWholeKind || content.HasKey(table, nameof(StaticInfoBase.ID), cell.Number)
            ? null
            : $"{table.Name} has no row {cell.Number}";
    }
}
