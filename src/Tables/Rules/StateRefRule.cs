namespace Shared.StaticData.Rules;

/// <summary>
/// The id beside a state type names a row of that kind's table, and <see cref="StateHelper"/> knows the kind, or the row's own
/// check would fail. An immunity may name all states of a kind with 0.
/// </summary>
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
        if (meansWholeKind) return null;
        if (type == eDefineStateType.None && cell.Number != 0) return $"{cell.Number} has no {attribute.TypeColumn}";
        // The helper lets cool times pass without a look at their table.
        if (table is not null && !content.HasKey(table, nameof(StaticInfoBase.ID), cell.Number)) return $"{table.Name} has no row {cell.Number}";
        return StateHelper.HasState(content.Tables, cell.Number, type) ? null : $"{nameof(StateHelper)} doesn't know {type}";
    }
}
