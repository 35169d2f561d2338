/*
 * Turns JSON text into the same sheets and rows that comma-separated files give, and finds the
 * lines on which rows begin. Read goes through the tokens once, with Rows and Row calling each
 * other for nested lists and objects. Lines serves documents that are deserialized into a type,
 * which keeps no line numbers.
 */
using System.Text;
using System.Text.Json;

namespace Honeymoor.Importer.Design;

/// <summary>Reads a nested document: its objects are rows, its lists are sheets, and an object by itself is a sheet with one row.</summary>
internal static class DocumentReader
{
    public static Sheet Read(DesignFolder design, string file, string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        var reader = new Utf8JsonReader(bytes);
        reader.Read();
        return Rows(ref reader);

        // The reader is a struct, so it goes by reference; with a copy, the caller would read the
        // nested part again.
        Sheet Rows(ref Utf8JsonReader reader)
        {
            // A list may hold only objects, because the loop takes the first token that doesn't
            // open one for the list's end.
            var sheet = new Sheet(design, file);
            if (reader.TokenType == JsonTokenType.StartObject) Row(ref reader, sheet);
            else while (reader.Read() && reader.TokenType == JsonTokenType.StartObject) Row(ref reader, sheet);
            return sheet;
        }

        void Row(ref Utf8JsonReader reader, Sheet sheet)
        {
            // Taken before the reader moves on. Nested rows change design.Place, but this row
            // keeps its own line.
            var line = Line(bytes, reader);
            design.Place = new Place(file, line);
            var cells = new Dictionary<string, object>();
            while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
            {
                var name = reader.GetString()!;
                sheet.AddColumn(name, Line(bytes, reader));
                reader.Read();
                // Numbers, true, false and null stay as written: 1.50 becomes the text "1.50".
                cells.Add(name, reader.TokenType switch
                {
                    JsonTokenType.StartObject or JsonTokenType.StartArray => Rows(ref reader),
                    JsonTokenType.String => reader.GetString()!,
                    _ => Encoding.UTF8.GetString(reader.ValueSpan),
                });
            }
            sheet.AddRow(line, cells);
        }
    }

    /// <summary>Where the rows of a document's lists begin.</summary>
    public static Dictionary<(string List, long ID), int> Lines(string text)
    {
        var lines = new Dictionary<(string, long), int>();
        var bytes = Encoding.UTF8.GetBytes(text);
        var reader = new Utf8JsonReader(bytes);
        var (list, line) = ("", 1);
        while (reader.Read())
        {
            // In {"Steps": [{"ID": 4}]}, "Steps" has depth 1, the row's brace 2 and "ID" 3. Deeper
            // objects don't match, so the line stays that of the row's brace wherever its ID
            // stands.
            switch (reader.CurrentDepth, reader.TokenType)
            {
                case (1, JsonTokenType.PropertyName):
                    list = reader.GetString()!;
                    break;
                case (2, JsonTokenType.StartObject):
                    line = Line(bytes, reader);
                    break;
                case (3, JsonTokenType.PropertyName) when reader.ValueTextEquals("ID"):
                    reader.Read();
                    lines.TryAdd((list, reader.GetInt64()), line);
                    break;
            }
        }
        return lines;
    }

    /// <summary>
    /// The reader's index counts bytes, so line breaks are counted in the bytes too; letters
    /// outside ASCII would shift an index into the string.
    /// </summary>
    private static int Line(byte[] bytes, Utf8JsonReader reader) => 1 + bytes.AsSpan(0, (int)reader.TokenStartIndex).Count((byte)'\n');
}
