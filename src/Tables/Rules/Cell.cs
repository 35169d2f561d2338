/*
 * Flattens a record into cells, one for each stored column or list entry, so that rules can judge
 * values without knowing the table. Of walks the columns by reflection and descends into list
 * entries that are objects, extending the path on the way, as in TableData[0].Value. Every cell
 * keeps the file and row of the outermost record, which Fault copies into its report.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Shared.StaticData.Rules;

/// <summary>One value of a row, with the record that holds it.</summary>
/// <param name="Owner">The row, or the element of one of its lists.</param>
/// <param name="Path">Where the value stands in the row.</param>
public readonly record struct Cell(string File, string Row, string Path, PropertyInfo Column, object Owner, object? Value)
{
    private static readonly ConcurrentDictionary<Type, PropertyInfo[]> Columns = new();

    public long Number => ToNumber(Value);

    public static string FileOf(Type table) => $"tables/{table.Name}.json";

    /// <summary>
    /// Null gives 0 and an enum its underlying number; text that isn't a whole number throws.
    /// </summary>
    public static long ToNumber(object? value) => Convert.ToInt64(value, CultureInfo.InvariantCulture);

    public static IEnumerable<Cell> Of(object record, string row) => Of(record, FileOf(record.GetType()), row, "");

    public ContentFault Fault(string reason) => new(File, Row, Path, reason);

    /// <summary>The number in another column of the same record.</summary>
    public object? Beside(string column) => Owner.GetType().GetProperty(column)!.GetValue(Owner);

    private static IEnumerable<Cell> Of(object owner, string file, string row, string prefix)
    {
        foreach (var column in ColumnsOf(owner.GetType()))
        {
            var value = column.GetValue(owner);
            var path = prefix + column.Name;
            // A null list also ends up here and gives one cell without a value, while an empty
            // list gives no cell.
            if (value is not IList list)
            {
                yield return new(file, row, path, column, owner, value);
                continue;
            }
            for (var i = 0; i < list.Count; i++)
            {
                var entry = list[i];
                if (entry is null or string or ValueType)
                {
                    yield return new(file, row, $"{path}[{i}]", column, owner, entry);
                    continue;
                }
                // The entry becomes the Owner, so Beside reads the columns of the element and not
                // those of the row.
                foreach (var cell in Of(entry, file, row, $"{path}[{i}].")) yield return cell;
            }
        }
    }

    private static PropertyInfo[] ColumnsOf(Type type) => Columns.GetOrAdd(type, static type => [.. StoredColumns.Of(type)]);
}
