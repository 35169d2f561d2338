/*
 * Turns table rows and single records into JSON text. Both public methods serialize by the runtime
 * type of the object, with options whose resolver runs LeaveOutDefaults on each type's contract.
 * That hook compares every member with the same member of a freshly built instance and drops it
 * when IsSame finds no difference. Rows go on one line each, a single record is indented.
 */
using System.Collections;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Honeymoor.Importer.Output;

/// <summary>
/// Writes rows as the tables' loader reads them: one row a line, so that a change shows as the rows it touches, and
/// without the members that hold what a new row holds anyway.
/// </summary>
public static class RowWriter
{
    private static readonly JsonSerializerOptions Options = new()
    {
        IgnoreReadOnlyProperties = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new JsonStringEnumConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LeaveOutDefaults } },
    };

    /// <summary>
    /// The copy keeps the converters and the hook; the fixed newline makes the output the same on
    /// every platform.
    /// </summary>
    private static readonly JsonSerializerOptions LineOptions = new(Options) { WriteIndented = true, NewLine = "\n" };

    public static string Write(string table, IEnumerable<object> rows)
    {
        var text = new StringBuilder().Append("{\"").Append(table).Append("\": [\n");
        var first = true;
        foreach (var row in rows)
        {
            if (!first) text.Append(",\n");
            first = false;
            text.Append(Write(row));
        }
        return text.Append("\n]}\n").ToString();
    }

    /// <summary>A single record, each member on a line of its own.</summary>
    public static string WriteRecord(string name, object record) =>
        $"{{\"{name}\": {JsonSerializer.Serialize(record, record.GetType(), LineOptions)}}}\n";

    private static string Write(object row) => JsonSerializer.Serialize(row, row.GetType(), Options);

    private static void LeaveOutDefaults(JsonTypeInfo type)
    {
        // Without a public parameterless constructor there is no fresh instance to compare with,
        // so such types keep their members.
        if (type.Kind != JsonTypeInfoKind.Object || type.Type.GetConstructor(Type.EmptyTypes) is null) return;
        var untouched = Activator.CreateInstance(type.Type)!;
        foreach (var member in type.Properties)
        {
            if (member.Get is not { } read) continue;
            var usual = read(untouched);
            // If a new row holds -1 in a member, -1 is left out and 0 is written.
            member.ShouldSerialize = (_, value) => member.Set is not null && !IsSame(value, usual);
            // Other members have order 0, so -1 puts the ID first in the line.
            if (member.Name == nameof(StaticInfoBase.ID) && untouched is StaticInfoBase) member.Order = -1;
        }
    }

    private static bool IsSame(object? value, object? usual)
    {
        // This works one way only: an empty list counts as null, but a null where a new row holds
        // an empty list is still written.
        if (IsEmptyList(value) && (usual is null || IsEmptyList(usual))) return true;
        if (value is null || usual is null) return ReferenceEquals(value, usual);
        // Lists and most classes are equal only by reference, so their JSON is compared instead;
        // for strings and value types Equals has the last word.
        return value.Equals(usual) || (value is not (string or ValueType) && Write(value) == Write(usual));
    }

    private static bool IsEmptyList(object? value) => value is ICollection { Count: 0 };
}
