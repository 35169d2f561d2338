using System.Text.Json;
using System.Text.Json.Nodes;

namespace Korvath.Service.Core.Utility;

/// <summary>Plain records as JSON, each member under its own name. <see cref="JsonComplex"/> goes by declarations instead.</summary>
public static class Json
{
    /// <exception cref="JsonException">The text is no such record.</exception>
    public static T? FromJson<T>(string json) => JsonSerializer.Deserialize<T>(json, JsonContracts.Plain);

    /// <summary>False, with an empty record, when the text can't be read.</summary>
    public static bool TryGetFromJson<T>(string? json, out T value)
    {
        value = default!;
        if (string.IsNullOrEmpty(json)) return false;
        try
        {
            value = FromJson<T>(json)!;
            return value is not null;
        }
        catch (Exception error) when (error is JsonException or NotSupportedException)
        {
            return false;
        }
    }

    /// <summary>Overwrites those members of an object that the text names.</summary>
    /// <exception cref="JsonException">The text is no such object.</exception>
    public static void FromJsonOverwrite(string json, object target)
    {
        var type = JsonContracts.Plain.GetTypeInfo(target.GetType());
        foreach (var (name, value) in JsonNode.Parse(json)?.AsObject() ?? [])
        {
            var member = type.Properties.FirstOrDefault(member => member.Name == name);
            member?.Set?.Invoke(target, value.Deserialize(member.PropertyType, JsonContracts.Plain));
        }
    }

    public static string ToJson(object? value) => JsonSerializer.Serialize(value, JsonContracts.Plain);

    public static string ToJson(object? value, bool prettyPrint) =>
        prettyPrint ? JsonSerializer.Serialize(value, JsonContracts.Plain.Indented()) : ToJson(value);
}
