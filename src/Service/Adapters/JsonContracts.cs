using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Korvath.Service.Core.Utility;

/// <summary>How the SDK's records look as JSON.</summary>
internal static class JsonContracts
{
    /// <summary>By the declarations of each member.</summary>
    public static readonly JsonSerializerOptions Declared = Create(UseDeclarations, ignoresCase: true);

    /// <summary>By the names of the members that can be set.</summary>
    public static readonly JsonSerializerOptions Plain = Create(UseNames, ignoresCase: false);

    public static JsonSerializerOptions Indented(this JsonSerializerOptions options) => options == Plain ? PlainIndented : DeclaredIndented;

    private static readonly JsonSerializerOptions DeclaredIndented = new(Declared) { WriteIndented = true, NewLine = "\n" };
    private static readonly JsonSerializerOptions PlainIndented = new(Plain) { WriteIndented = true, NewLine = "\n" };

    private static JsonSerializerOptions Create(Action<JsonTypeInfo> shape, bool ignoresCase) => new()
    {
        PropertyNameCaseInsensitive = ignoresCase,
        ReadCommentHandling = JsonCommentHandling.Skip,
        // The texts go to files and servers, never into a page.
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new LenientText(), new EnumerationByNumber() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { shape } },
    };

    private static void UseDeclarations(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object || !type.Properties.Any(static member => DeclarationOf(member) is not null)) return;
        for (var i = type.Properties.Count - 1; i >= 0; i--)
        {
            if (DeclarationOf(type.Properties[i]) is { } declared) Declare(type.Properties[i], declared);
            else type.Properties.RemoveAt(i);
        }
    }

    private static JsonKeyAttribute? DeclarationOf(JsonPropertyInfo member) =>
        member.AttributeProvider?.GetCustomAttributes(typeof(JsonKeyAttribute), inherit: true) is [JsonKeyAttribute declared, ..] ? declared : null;

    private static void Declare(JsonPropertyInfo member, JsonKeyAttribute declared)
    {
        member.Name = declared.Name;
        if (declared.OmitsNull)
        {
            member.ShouldSerialize = static (_, value) => value is not null;
            member.CustomConverter = (JsonConverter)Activator.CreateInstance(typeof(SkipNull<>).MakeGenericType(member.PropertyType))!;
        }
        if (!declared.IsRequired) return;
        member.IsRequired = true;
        var (get, set) = (member.Get, member.Set);
        if (get is not null) member.Get = record => get(record) ?? throw Missing();
        if (set is not null) member.Set = (record, value) => set(record, value ?? throw Missing());
        JsonException Missing() => new($"\"{declared.Name}\" is required.");
    }

    private static void UseNames(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object) return;
        for (var i = type.Properties.Count - 1; i >= 0; i--)
        {
            var member = type.Properties[i];
            if (member.Set is null || member.AttributeProvider is not PropertyInfo) type.Properties.RemoveAt(i);
            else member.Name = JsonNamingPolicy.CamelCase.ConvertName(member.Name);
        }
    }

    /// <summary>A text may stand there as a number or as true or false.</summary>
    private sealed class LenientText : JsonConverter<string>
    {
        public override string? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            if (reader.TokenType is JsonTokenType.String) return reader.GetString();
            if (reader.TokenType is not (JsonTokenType.Number or JsonTokenType.True or JsonTokenType.False)) throw new JsonException("This is no text.");
            using var value = JsonDocument.ParseValue(ref reader);
            return value.RootElement.GetRawText();
        }

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);

        public override string ReadAsPropertyName(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => reader.GetString()!;

        public override void WriteAsPropertyName(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WritePropertyName(value);
    }

    /// <summary>Enumerations are written as numbers and read from these or from names.</summary>
    private sealed class EnumerationByNumber : JsonConverterFactory
    {
        public override bool CanConvert(Type typeToConvert) => typeToConvert.IsEnum;

        public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
            (JsonConverter)Activator.CreateInstance(typeof(Of<>).MakeGenericType(typeToConvert))!;

        private sealed class Of<T> : JsonConverter<T> where T : struct, Enum
        {
            public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => reader.TokenType switch
            {
                JsonTokenType.Number => (T)Enum.ToObject(typeof(T), reader.GetInt32()),
                JsonTokenType.String when Enum.TryParse(reader.GetString(), ignoreCase: true, out T named) => named,
                _ => throw new JsonException($"This is no {typeof(T).Name}."),
            };

            public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
                writer.WriteNumberValue(Convert.ToInt32(value, System.Globalization.CultureInfo.InvariantCulture));
        }
    }

    /// <summary>A null leaves the member as it was made.</summary>
    private sealed class SkipNull<T> : JsonConverter<T>
    {
        public override bool HandleNull => true;

        public override T? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Null ? default : JsonSerializer.Deserialize<T>(ref reader, options);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => JsonSerializer.Serialize(writer, value, options);
    }
}
