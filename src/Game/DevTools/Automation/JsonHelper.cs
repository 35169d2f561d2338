/*
 * Turns object graphs into JSON text by walking them recursively. Both public methods start a
 * Writer on a fresh StringBuilder; its Write chooses a form by the value's runtime type, and
 * WriteGroup calls back into Write for the contents of lists, dictionaries and other objects.
 * Copies of the Writer struct share the one StringBuilder, so the pieces land in the order in
 * which they are visited. The isSpaced flag changes more than blanks: it also decides how
 * fractions look and whether depth is limited.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Honeymoor.Game.DevTools.Automation;

/// <summary>
/// Writes answers as the agent reads them: members begin small and stand in the order in which they were declared, and
/// everything that isn't plain ASCII is escaped.
/// </summary>
public static class JsonHelper
{
    /// <summary>
    /// Groups within groups, counted from 1 for the outermost; plain values don't count.
    /// </summary>
    private const int Deepest = 100;

    /// <summary>Without any blanks; numbers with a fraction always show it.</summary>
    public static string ToJson(object? value) => Write(value, isSpaced: false);

    /// <summary>The form for the answers of receivers, with a blank after each comma and colon.</summary>
    public static string Json(object? value) => Write(value, isSpaced: true);

    private static string Write(object? value, bool isSpaced)
    {
        var text = new StringBuilder();
        new Writer(text, isSpaced).Write(value, 0);
        return text.ToString();
    }

    private readonly struct Writer(StringBuilder text, bool isSpaced)
    {
        public void Write(object? value, int depth)
        {
            // The order of the cases matters: a string is also an IEnumerable, a bool is also a
            // ValueType and would come out as "True", and a dictionary would otherwise be written
            // as a list.
            switch (value)
            {
                case null:
                    text.Append("null");
                    break;
                case string letters:
                    WriteText(letters);
                    break;
                case bool flag:
                    text.Append(flag ? "true" : "false");
                    break;
                // Keeps a whole number recognisable as a fraction: 3 becomes "3.0", while 2.5 and
                // 1E+20 stay as they are. In the spaced form the next case takes it, and 3 stays
                // "3".
                case double or float when !isSpaced:
                    var number = ((IFormattable)value).ToString("R", CultureInfo.InvariantCulture);
                    text.Append(number).Append(number.AsSpan().ContainsAny('.', 'E') ? "" : ".0");
                    break;
                case ValueType:
                    text.Append(CultureInfo.InvariantCulture, $"{value}");
                    break;
                // Keys must be strings, or the cast throws; they are written unchanged, unlike
                // property names, which get a small first letter.
                case IDictionary members:
                    WriteGroup('{', '}', members.Keys.Cast<string>().Select(key => new DictionaryEntry(key, members[key])), depth, WriteEntry);
                    break;
                case IEnumerable items:
                    WriteGroup('[', ']', items.Cast<object?>(), depth, static (writer, item, depth) => writer.Write(item, depth));
                    break;
                default:
                    // Only public instance properties count, not fields. Reflection promises no
                    // order, so they are sorted by metadata token, which follows the declaration
                    // within a type.
                    var properties = value.GetType().GetProperties(BindingFlags.Instance | BindingFlags.Public).Where(static property => property.CanRead);
                    WriteGroup('{', '}', properties.OrderBy(static property => property.MetadataToken), depth, (writer, property, depth) =>
                        WriteEntry(writer, new DictionaryEntry(char.ToLowerInvariant(property.Name[0]) + property.Name[1..], property.GetValue(value)), depth));
                    break;
            }
        }

        private static void WriteEntry(Writer writer, DictionaryEntry entry, int depth)
        {
            writer.WriteText((string)entry.Key);
            writer.WriteSign(':');
            writer.Write(entry.Value, depth);
        }

        private void WriteGroup<T>(char open, char close, IEnumerable<T> items, int depth, Action<Writer, T, int> write)
        {
            // The parameter is this call's own copy, so groups side by side don't add up. The
            // 100th level is still written and the 101st throws, which also stops an object that
            // contains itself.
            if (++depth > Deepest && !isSpaced) throw new InvalidOperationException($"The answer is more than {Deepest} levels deep.");
            text.Append(open);
            var isFirst = true;
            foreach (var item in items)
            {
                if (!isFirst) WriteSign(',');
                isFirst = false;
                write(this, item, depth);
            }
            text.Append(close);
        }

        private void WriteSign(char sign)
        {
            text.Append(sign);
            if (isSpaced) text.Append(' ');
        }

        private void WriteText(string letters)
        {
            text.Append('"');
            foreach (var letter in letters)
            {
                switch (letter)
                {
                    case '"' or '\\':
                        text.Append('\\').Append(letter);
                        break;
                    case '\b':
                        text.Append("\\b");
                        break;
                    case '\f':
                        text.Append("\\f");
                        break;
                    case '\n':
                        text.Append("\\n");
                        break;
                    case '\r':
                        text.Append("\\r");
                        break;
                    case '\t':
                        text.Append("\\t");
                        break;
                    case < ' ' or > '~':
                        text.Append(CultureInfo.InvariantCulture, $"\\u{(int)letter:X4}");
                        break;
                    default:
                        text.Append(letter);
                        break;
                }
            }
            text.Append('"');
        }
    }
}
