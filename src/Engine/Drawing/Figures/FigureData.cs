using System.Text.Json;
using System.Text.Json.Serialization;
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Parts;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>A joint: where it hangs on its parent, how it is turned at rest, and how far its parts are stretched.</summary>
internal sealed record BoneData(string? Parent = null, float[]? At = null, float? Turn = null, float[]? Grow = null)
{
    /// <summary>Takes over what the other one says and keeps the rest.</summary>
    public BoneData With(BoneData? other) => other is null ? this
        : new(other.Parent ?? Parent, other.At ?? At, other.Turn ?? Turn, other.Grow ?? Grow);
}

/// <summary>Parts that belong together, with the colours they bring along and the places that they move.</summary>
/// <param name="Grip">Where a weapon is held.</param>
internal sealed record PartSet(Part[] Parts, ColorSlots? Slots = null, Dictionary<string, BoneData>? Bones = null, float[]? Grip = null);

internal sealed record BodyData(Dictionary<string, BoneData>? Bones = null, bool Lashes = false);

/// <param name="Points">Places that others ask for by name: a bone and a point of it.</param>
/// <param name="Unknown">The shape of a figure that the player doesn't know yet.</param>
internal sealed record SkeletonData(
    string[] Layers, Dictionary<string, string> LayerOfBone, Dictionary<string, BoneData> Bones, Dictionary<string, BodyData> Bodies,
    Dictionary<string, PointData> Points, ColorExpression Unknown);

internal sealed record PointData(string Bone, float[] At);

/// <summary>A weapon in a hand and its angle to it, written as ["sword", 44].</summary>
[JsonConverter(typeof(HeldConverter))]
internal sealed record HeldData(string Weapon, float Angle);

internal sealed class HeldConverter : JsonConverter<HeldData>
{
    public override HeldData Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        using var document = JsonDocument.ParseValue(ref reader);
        var list = document.RootElement;
        return list.ValueKind == JsonValueKind.Array && list.GetArrayLength() == 2
            && list[0].ValueKind == JsonValueKind.String && list[1].ValueKind == JsonValueKind.Number
            ? new(list[0].GetString()!, list[1].GetSingle())
            : throw new JsonException("a held thing needs a name and an angle");
    }

    public override void Write(Utf8JsonWriter writer, HeldData value, JsonSerializerOptions options) => throw new NotSupportedException();
}

/// <summary>What a figure wears. A skin says only what differs.</summary>
internal record ClothesData
{
    public string? Cape { get; init; }
    public string? Torso { get; init; }
    public string? Arms { get; init; }
    public string? Head { get; init; }
    public string? Hair { get; init; }
    public string? Beard { get; init; }
    public string? Hat { get; init; }
    public HeldData? Near { get; init; }
    public HeldData? Far { get; init; }
    public ColorSlots? Palette { get; init; }

    /// <summary>The usual face.</summary>
    public string? Eyes { get; init; }

    /// <summary>How much larger a figure is in these clothes.</summary>
    public float Size { get; init; } = 1;

    /// <summary>What only this figure or skin has.</summary>
    public Part[]? Parts { get; init; }
}

/// <summary>A hero, monster, boss or pet as it stands in figures.json.</summary>
internal sealed record FigureRecord : ClothesData
{
    public string Id { get; init; } = "";
    public string Name { get; init; } = "";
    public string Kind { get; init; } = "hero";
    public string? Role { get; init; }
    public int Tier { get; init; } = 1;
    public float Scale { get; init; } = 1;

    /// <summary>Half width of the shadow on the ground.</summary>
    public float? Shadow { get; init; }

    public string? Body { get; init; }

    /// <summary>The near weapon rests behind the back until a pose swings it.</summary>
    public bool NearBehind { get; init; }

    public Dictionary<string, BoneData>? Bones { get; init; }
}

internal sealed record FiguresData(Dictionary<string, FigureRecord> Kinds, FigureRecord[] Figures);
