using System.Globalization;

namespace Honeymoor.Importer.Design;

/// <summary>A row of a <see cref="Sheet"/>; its cells are read by column name.</summary>
public sealed class SheetRow(Sheet sheet, int line, IReadOnlyDictionary<string, object> cells)
{
    public string this[string column] => Read<string>(column);

    public bool Has(string column) => cells.ContainsKey(column);

    public long ID => Long("ID");

    public int Int(string column) => Parse<int>(column);

    public long Long(string column) => Parse<long>(column);

    public float Float(string column) => Parse<float>(column);

    public double Double(string column) => Parse<double>(column);

    /// <summary>The member of an enumeration that the cell names, spelt as the enumeration spells it, or by number.</summary>
    public T Enum<T>(string column) where T : struct, Enum =>
        System.Enum.TryParse<T>(this[column], out var value) && System.Enum.IsDefined(value) ? value : throw Unreadable<T>(column);

    /// <summary>The entries of a cell that lists several, parted by "|".</summary>
    public long[] Longs(string column) =>
        [.. this[column].Split('|', StringSplitOptions.RemoveEmptyEntries).Select(part => long.Parse(part, CultureInfo.InvariantCulture))];

    /// <summary>A list of a document.</summary>
    public Sheet Rows(string member) => Read<Sheet>(member);

    /// <summary>A row of its own within a document.</summary>
    public SheetRow Row(string member) => Rows(member)[0];

    internal IEnumerable<Sheet> Parts(IReadOnlySet<string> members) => cells.Where(cell => members.Contains(cell.Key)).Select(cell => cell.Value).OfType<Sheet>();

    private T Parse<T>(string column) where T : struct, IParsable<T> =>
        T.TryParse(this[column], CultureInfo.InvariantCulture, out var value) ? value : throw Unreadable<T>(column);

    private T Read<T>(string column) where T : class
    {
        sheet.MarkRead(column, line);
        return cells.GetValueOrDefault(column) as T ?? throw new InvalidDataException($"There is no {column}");
    }

    private InvalidDataException Unreadable<T>(string column) => new($"{column} is \"{this[column]}\", not a value of {typeof(T).Name}");
}
