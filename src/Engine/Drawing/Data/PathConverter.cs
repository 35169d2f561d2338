/*
 * Turns SVG path text into an SKPath and back.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Honeymoor.Engine.Drawing.Data;

/// <summary>Reads outlines that stand as SVG path data.</summary>
internal sealed class PathConverter : JsonConverter<SKPath>
{
    public override SKPath Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        var text = reader.GetString();
        // Skia answers null for text it can't parse; the JsonException lets DataFolder report it
        // with file and line.
        return SKPath.ParseSvgPathData(text) ?? throw new JsonException($"'{text}' is not a path");
    }

    public override void Write(Utf8JsonWriter writer, SKPath value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.ToSvgPathData());
}
