using System.Collections;
using System.Text;

namespace Honeymoor.Importer.Design;

/// <summary>One comma-separated file of the design data: a head line with the column names, then one row a line.</summary>
public sealed class Sheet : IReadOnlyList<SheetRow>
{
    private readonly List<SheetRow> _rows = [];

    private Sheet(string name, IReadOnlyList<string> columns)
    {
        Name = name;
        Columns = columns.Select((column, index) => (column, index)).ToDictionary(pair => pair.column, pair => pair.index);
    }

    public string Name { get; }

    public IReadOnlyDictionary<string, int> Columns { get; }

    public int Count => _rows.Count;

    public SheetRow this[int index] => _rows[index];

    public static Sheet Read(string path)
    {
        var name = Path.GetFileName(path);
        var lines = File.ReadAllLines(path);
        var sheet = new Sheet(name, Split(lines[0]));
        for (var line = 1; line < lines.Length; line++)
        {
            if (lines[line].Length == 0) continue;
            var cells = Split(lines[line]);
            if (cells.Count != sheet.Columns.Count)
                throw new InvalidDataException($"{name}, line {line + 1}: {cells.Count} cells under {sheet.Columns.Count} columns");
            sheet._rows.Add(new SheetRow(sheet, line + 1, cells));
        }
        return sheet;
    }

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
