using System.Collections;
using System.Text;

namespace Honeymoor.Importer.Design;

/// <summary>
/// Rows with values under the same names: a comma-separated file with the names in its head line, or a list of a document.
/// It keeps in mind which of them somebody has asked for.
/// </summary>
public sealed class Sheet(DesignFolder design, string file) : IReadOnlyList<SheetRow>
{
    /// <summary>The one column that is for people alone.</summary>
    private const string Note = "Note";

    private readonly List<SheetRow> _rows = [];
    private readonly Dictionary<string, int> _columns = [];
    private readonly HashSet<string> _read = [Note];

    public int Count => _rows.Count;

    public SheetRow this[int index] => _rows[index];

    public static Sheet Read(DesignFolder design, string file, string text)
    {
        var sheet = new Sheet(design, file);
        var lines = text.ReplaceLineEndings("\n").Split('\n');
        var columns = Split(lines[0]);
        foreach (var column in columns) sheet.AddColumn(column, 1);
        for (var line = 2; line <= lines.Length; line++)
        {
            design.Place = new Place(file, line);
            if (lines[line - 1].Length == 0) continue;
            var cells = Split(lines[line - 1]);
            if (cells.Count != columns.Count) throw new InvalidDataException($"{cells.Count} cells stand under {columns.Count} columns");
            sheet.AddRow(line, columns.Zip(cells).ToDictionary(cell => cell.First, object (cell) => cell.Second));
        }
        return sheet;
    }

    /// <param name="line">Where the column is named first.</param>
    public void AddColumn(string name, int line) => _columns.TryAdd(name, line);

    /// <param name="cells">Texts, and sheets where a document has lists or rows of its own.</param>
    public void AddRow(int line, IReadOnlyDictionary<string, object> cells) => _rows.Add(new SheetRow(this, line, cells));

    /// <summary>The one row with a value in a column.</summary>
    public SheetRow Find(string column, string value)
    {
        var asker = design.Place;
        if (this.SingleOrDefault(row => row[column] == value) is { } found) return found;
        design.Place = asker;
        throw new InvalidDataException($"{file} has no {column} \"{value}\"");
    }

    /// <summary>Says that a column of a row is read now. One that is missing is missing in the head line.</summary>
    internal void MarkRead(string column, int line)
    {
        _read.Add(column);
        design.Place = new Place(file, _columns.ContainsKey(column) ? line : _columns.Values.First());
    }

    /// <summary>What nobody has asked for, each with its place.</summary>
    internal IEnumerable<string> Unread() => _columns
        .Where(column => !_read.Contains(column.Key))
        .Select(column => $"{new Place(file, column.Value)}: nobody reads {column.Key}")
        .Concat(_rows.SelectMany(row => row.Parts(_read)).SelectMany(part => part.Unread()));

    public IEnumerator<SheetRow> GetEnumerator() => _rows.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static List<string> Split(string line)
    {
        var cells = new List<string>();
        var cell = new StringBuilder();
        var quoted = false;
        for (var i = 0; i < line.Length; i++)
        {
            var c = line[i];
            if (quoted && c == '"' && i + 1 < line.Length && line[i + 1] == '"')
            {
                cell.Append('"');
                i++;
            }
            else if (c == '"')
            {
                quoted = !quoted;
            }
            else if (c == ',' && !quoted)
            {
                cells.Add(cell.ToString());
                cell.Clear();
            }
            else
            {
                cell.Append(c);
            }
        }
        cells.Add(cell.ToString());
        return cells;
    }
}
