/*
 * Turns a typed line into the arguments of a method for CommandConsole.Run. Split cuts the line
 * into a name and texts; once the console has found the method, Read converts each text to the
 * type of its parameter and fills the rest with defaults. Mistakes in typing become a
 * FormatException, whose message the console shows, mostly with the usage from Describe.
 */
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Honeymoor.Game.DevTools;

/// <summary>Reads a typed command. Numbers are written the same in every language.</summary>
internal static class CommandLine
{
    /// <summary>Blanks divide; between double quotes they belong to the text.</summary>
    public static (string Name, List<string> Arguments) Split(string typed)
    {
        var parts = new List<string>();
        var part = new StringBuilder();
        // isOpen says that a part has begun even if it holds no characters yet. So "" between
        // quotes gives an empty argument, while several blanks in a row give none.
        var (isQuoted, isOpen) = (false, false);
        foreach (var character in typed)
        {
            // A quote only switches the mode and is never part of the text. It doesn't divide
            // either: a"b c"d is the single part ab cd.
            if (character == '"') (isQuoted, isOpen) = (!isQuoted, true);
            else if (isQuoted || !char.IsWhiteSpace(character))
            {
                part.Append(character);
                isOpen = true;
            }
            else Close();
        }
        if (isQuoted) throw new FormatException("A text begins with a double quote and never ends.");
        // The last part has no blank behind it that would close it.
        Close();
        // A line of blanks gives an empty name and no arguments.
        return parts.Count == 0 ? ("", parts) : (parts[0], parts[1..]);

        void Close()
        {
            if (isOpen) parts.Add(part.ToString());
            part.Clear();
            isOpen = false;
        }
    }

    /// <exception cref="FormatException">The arguments aren't what the command takes; the message says what that is.</exception>
    public static object?[] Read(MethodInfo method, IReadOnlyList<string> typed)
    {
        var parameters = method.GetParameters();
        // Checked first, so that no typed argument is silently dropped by the loop below.
        if (typed.Count > parameters.Length) throw new FormatException($"{typed.Count} arguments are too many. {Describe(method)}");
        var values = new object?[parameters.Length];
        for (var i = 0; i < parameters.Length; i++)
        {
            var parameter = parameters[i];
            if (i < typed.Count)
            {
                // Null from Parse means that the text doesn't fit, as a successful reading never
                // gives null.
                values[i] = Parse(typed[i], parameter.ParameterType)
                    ?? throw new FormatException($"\"{typed[i]}\" is no {NameOf(parameter.ParameterType)} for {parameter.Name}. {Describe(method)}");
            }
            else if (parameter.HasDefaultValue) values[i] = parameter.DefaultValue;
            else throw new FormatException($"{parameter.Name} is missing. {Describe(method)}");
        }
        return values;
    }

    /// <summary>
    /// PvpTest, for example, begins "PvpTest preset1: 32-bit number = 1", and its last default is
    /// written "False".
    /// </summary>
    public static string Describe(MethodInfo method)
    {
        var text = new StringBuilder(method.Name);
        foreach (var parameter in method.GetParameters())
        {
            text.Append(CultureInfo.InvariantCulture, $" {parameter.Name}: {NameOf(parameter.ParameterType)}");
            if (parameter.HasDefaultValue) text.Append(CultureInfo.InvariantCulture, $" = {parameter.DefaultValue}");
        }
        return text.ToString();
    }

    /// <summary>
    /// Gives null for a text that doesn't fit and leaves the message to Read, which knows the
    /// parameter.
    /// </summary>
    private static object? Parse(string text, Type type)
    {
        // Only a leading sign is allowed: "-5" is read, but "1,000", "5.0" and a quoted " 5" are
        // not.
        const NumberStyles whole = NumberStyles.AllowLeadingSign;
        var culture = CultureInfo.InvariantCulture;
        if (type == typeof(string)) return text;
        // Besides 1 and 0, true and false are read in any case.
        if (type == typeof(bool)) return text switch { "1" => true, "0" => false, _ => bool.TryParse(text, out var truth) ? truth : null };
        if (type == typeof(long)) return long.TryParse(text, whole, culture, out var number) ? number : null;
        if (type == typeof(int)) return int.TryParse(text, whole, culture, out var number) ? number : null;
        // Numbers out of range are refused, not wrapped: "40000" is no 16-bit number.
        if (type == typeof(short)) return short.TryParse(text, whole, culture, out var number) ? number : null;
        // NaN and infinity parse as floats, so they have to be turned away separately.
        if (type == typeof(float)) return float.TryParse(text, NumberStyles.Float, culture, out var number) && float.IsFinite(number) ? number : null;
        if (type.IsEnum) return Enum.TryParse(type, text, ignoreCase: true, out var value) ? value : null;
        // This is a mistake in the command and not in the typing, hence no FormatException; the
        // console logs it as an error. It comes up only when an argument is typed for such a
        // parameter.
        throw new NotSupportedException($"The console can't read a {type.Name}.");
    }

    private static string NameOf(Type type) => type switch
    {
        _ when type == typeof(string) => "text",
        _ when type == typeof(bool) => "true or false",
        _ when type == typeof(long) => "64-bit number",
        _ when type == typeof(int) => "32-bit number",
        _ when type == typeof(short) => "16-bit number",
        _ when type == typeof(float) => "number",
        _ => type.Name,
    };
}
