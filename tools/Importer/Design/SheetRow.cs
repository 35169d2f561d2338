using System.Globalization;

namespace Honeymoor.Importer.Design;

/// <summary>A row of a <see cref="Sheet"/>; its cells are read by column name.</summary>
public sealed class SheetRow(Sheet sheet, int line, IReadOnlyList<string> cells)
{
    public string this[string column] => sheet.Columns.TryGetValue(column, out var index)
        ? cells[index]
        : throw new InvalidDataException($"{sheet.Name} has no column {column}");

    public bool Has(string column) => sheet.Columns.ContainsKey(column);

    public long ID => Long("ID");

    public int Int(string column) => Parse<int>(column);

    public long Long(string column) => Parse<long>(column);

    public float Float(string column) => Parse<float>(column);

    public double Double(string column) => Parse<double>(column);

    /// <summary>The member of an enumeration that the cell names, spelt as the enumeration spells it, or by number.</summary>
    public T Enum<T>(string column) where T : struct, Enum =>
        System.Enum.TryParse<T>(this[column], out var value) && System.Enum.IsDefined(value)
            ? value
            : throw Unreadable(column, typeof(T).Name);

    /// <summary>The entries of a cell that lists several, parted by "|".</summary>
    public long[] Longs(string column) =>
        [.. this[column].Split('|', StringSplitOptions.RemoveEmptyEntries).Select(part => long.Parse(part, CultureInfo.InvariantCulture))];

    private T Parse<T>(string column) where T : struct, IParsable<T> =>
        T.TryParse(this[column], CultureInfo.InvariantCulture, out var value) ? value : throw Unreadable(column, typeof(T).Name);

    private InvalidDataException Unreadable(string column, string wanted) =>
        new($"{sheet.Name}, line {line}: {column} is \"{this[column]}\", not a value of {wanted}");
}
