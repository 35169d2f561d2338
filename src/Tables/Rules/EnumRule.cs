/*
 * Checks the cells that hold an enum, first for a defined value and then, for the types in Tables,
 * for a row with that number as its ID.
 */
namespace Shared.StaticData.Rules;

/// <summary>Enumerations hold values they have, and those that number the rows of a table name a row.</summary>
public sealed class EnumRule : IContentRule
{
    /// <summary>
    /// Types not listed here are only checked for a defined value.
    /// </summary>
    private static readonly Dictionary<Type, Type> Tables = new()
    {
        [typeof(eDefineGoods)] = typeof(TableGoods),
        [typeof(eDefineKeyword)] = typeof(TableKeyword),
        [typeof(eDefineStatType)] = typeof(TableStat),
    };

    public IEnumerable<ContentFault> Check(ContentScope content)
    {
        foreach (var cell in content.Cells())
        {
            if (cell.Value is not Enum value) continue;
            var type = value.GetType();
            // An undefined value gets this fault alone. The row check skips 0 and below, so a
            // defined 0 needs no row.
            if (!Enum.IsDefined(type, value)) yield return cell.Fault($"{type.Name} has no value {value:D}");
            else if (cell.Number > 0 && Tables.TryGetValue(type, out var table) && !content.HasKey(table, nameof(StaticInfoBase.ID), cell.Number))
                yield return cell.Fault($"{table.Name} has no row for {value}");
        }
    }
}
