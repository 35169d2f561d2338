using System.Text.Json;
using System.Text.Json.Serialization;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>Something that a clip says at a moment. Number and text are for whoever listens.</summary>
[JsonConverter(typeof(ClipEventConverter))]
public sealed record ClipEvent(string Name, int Number = 0, string Text = "")
{
    /// <summary>Seconds from the start of the clip.</summary>
    public float Time { get; init; }
}

/// <summary>An event is a name, or an object when it says more.</summary>
internal sealed class ClipEventConverter : JsonConverter<ClipEvent>
{
    private sealed record Full(string Name, int Number = 0, string Text = "");

    public override ClipEvent Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.String) return new(reader.GetString()!);
        var full = JsonSerializer.Deserialize<Full>(ref reader, options) ?? throw new JsonException("an event needs a name");
        return new(full.Name, full.Number, full.Text);
    }

    public override void Write(Utf8JsonWriter writer, ClipEvent value, JsonSerializerOptions options) => throw new NotSupportedException();
}

/// <summary>A moment of a clip. Lift is the height over the ground, flash how white the figure shines.</summary>
internal sealed record KeyData(
    float At, string Pose, ClipEvent? Event = null, string? Ease = null, float Opacity = 1, float Size = 1, float Lift = 0, float Flash = 0);

/// <summary>An event that comes beside the keys.</summary>
internal sealed record MomentData(float At, string Name, int Number = 0, string Text = "");

/// <param name="Like">Another clip, whose moves and time this one has.</param>
/// <param name="Events">More than the keys say.</param>
internal sealed record ClipData(
    float Time = 0, KeyData[]? Keys = null, bool Loop = false, string? Eyes = null, string? Like = null, MomentData[]? Events = null);

/// <param name="Follow">Bones that come late, in seconds.</param>
/// <param name="Aliases">Other names of clips.</param>
/// <param name="Roles">Clips that a role plays in place of others.</param>
internal sealed record MotionData(
    Dictionary<string, float> Follow, Dictionary<string, Dictionary<string, float[]>> Poses, Dictionary<string, ClipData> Clips,
    Dictionary<string, string> Aliases, Dictionary<string, Dictionary<string, string>> Roles);
