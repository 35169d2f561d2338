/*
 * Turns a value into indented text for the loggers by serializing it to a JSON tree and walking
 * that. Print hands objects to PrintMembers and lists to PrintItems, which call it back one level
 * deeper, all appending to one StringBuilder. The text is for reading, not for parsing: nothing in
 * it is quoted or escaped.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Korvath.Service;

/// <summary>Prints values for trace lines, each member on a line of its own. Secret members are left out of the text.</summary>
public static class Yaml
{
    public static string ToYaml(object? value)
    {
        if (value is null) return "";
        if (value is string text) return text;
        try
        {
            var printed = new StringBuilder();
            Print(printed, JsonSerializer.SerializeToNode(value, value.GetType(), JsonContracts.Declared), 0);
            return printed.ToString();
        }
        catch (Exception error)
        {
            // The message is a text, which ToYaml gives back before it serializes anything, so
            // this warning can't fail the same way and go round in circles.
            DebugLog.LogWarning("Yaml", "ToYaml", "Exception", error.Message);
            return value.ToString() ?? "";
        }
    }

    private static void Print(StringBuilder to, JsonNode? node, int depth, bool isMarked = false)
    {
        switch (node)
        {
            case JsonObject members:
                PrintMembers(to, members, depth, isMarked);
                break;
            case JsonArray items:
                // A list needs at least one level, because Indent puts the dash into the last one;
                // at depth 0 there would be none.
                PrintItems(to, items, Math.Max(1, depth));
                break;
            case JsonValue value:
                to.Append(value.GetValueKind() == JsonValueKind.String ? value.GetValue<string>() : value.ToJsonString());
                break;
        }
    }

    /// <summary>
    /// When marked, the first member bears the dash of its list item and the others line up below
    /// it: "- a: 1", then "  b: 2".
    /// </summary>
    private static void PrintMembers(StringBuilder to, JsonObject members, int depth, bool isMarked)
    {
        var isFirst = true;
        foreach (var (name, value) in members)
        {
            if (!isFirst) to.Append('\n');
            Indent(to, depth, isMarked && isFirst);
            to.Append(name).Append(": ");
            isFirst = false;
            if (value is JsonValue && Redaction.IsSecret(name)) to.Append(Redaction.Hide(name, value.ToString()));
            else if (value is not null && Redaction.IsSecret(name)) to.Append(Redaction.Hide(name, "all"));
            else
            {
                if (value is JsonObject { Count: > 0 } or JsonArray { Count: > 0 }) to.Append('\n');
                Print(to, value, depth + 1);
            }
        }
    }

    private static void PrintItems(StringBuilder to, JsonArray items, int depth)
    {
        for (var i = 0; i < items.Count; i++)
        {
            if (i > 0) to.Append('\n');
            if (items[i] is JsonObject members)
            {
                PrintMembers(to, members, depth, isMarked: true);
                continue;
            }
            Indent(to, depth, isMarked: true);
            if (items[i] is JsonArray { Count: > 0 }) to.Append('\n');
            Print(to, items[i], depth + 1);
        }
    }

    private static void Indent(StringBuilder to, int depth, bool isMarked)
    {
        for (var i = 0; i < depth; i++) to.Append(isMarked && i == depth - 1 ? "- " : "  ");
    }
}
