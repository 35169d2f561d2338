using System.Text.Json;
using System.Text.Json.Serialization;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.DevTools.Scenes;

/// <summary>A staged scene as its file says it: who stands where, and what happens to them one after the other.</summary>
public sealed class AdMakerAsset
{
    private static readonly JsonSerializerOptions Format = new()
    {
        Converters = { new JsonStringEnumConverter() },
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        ReadCommentHandling = JsonCommentHandling.Skip,
    };

    public List<AdMakerProp> Props { get; init; } = [];

    public List<AdMakerEventData> EventDataList { get; init; } = [];

    [JsonIgnore]
    public int EventDataCount => EventDataList.Count;

    /// <exception cref="JsonException">It isn't a staged scene.</exception>
    public static AdMakerAsset Read(string json) => JsonSerializer.Deserialize<AdMakerAsset>(json, Format) ?? throw new JsonException("The scene is empty.");

    public AdMakerEventData? GetEventData(int index) => index >= 0 && index < EventDataList.Count ? EventDataList[index] : null;
}

/// <summary>Something that events can address by its name.</summary>
public sealed record AdMakerProp
{
    public required string Name { get; init; }

    /// <summary>The group that it belongs to and is placed in.</summary>
    public string Group { get; init; } = "";

    /// <summary>The <see cref="TableCharacter"/> of a puppet; 0 for a plain object, such as a group.</summary>
    public long TID { get; init; }

    /// <summary>An icon that lies on the ground and can fly to somebody.</summary>
    public string Drop { get; init; } = "";

    /// <summary>A gauge on the screen in place of an object in the world.</summary>
    public bool IsGauge { get; init; }

    public float X { get; init; }

    public float Z { get; init; }

    public bool FaceRight { get; init; } = true;

    public bool IsHidden { get; init; }
}

/// <summary>One thing that happens. What <see cref="Values"/> mean goes by the kind.</summary>
public sealed record AdMakerEventData
{
    /// <summary>For whoever reads the file or the log.</summary>
    public string Description { get; init; } = "";

    public AdMakerEventType Type { get; init; } = AdMakerEventType.None;

    /// <summary>Names what the event starts, so that a later one can end it.</summary>
    public string EventName { get; init; } = "";

    public AdMakerCamera? Camera { get; init; }

    public float TweenDuration { get; init; } = 0.1f;

    public Ease TweenEase { get; init; } = Ease.Linear;

    public string[] Names { get; init; } = [];

    public string[] Values { get; init; } = [];

    public string GetValue(int index) => Values[index];

    public int GetIntValue(int index) => int.Parse(Values[index], System.Globalization.CultureInfo.InvariantCulture);

    public float GetFloatValue(int index) => float.Parse(Values[index], System.Globalization.CultureInfo.InvariantCulture);

    public bool GetBoolValue(int index) => bool.Parse(Values[index]);
}

/// <param name="Zoom">1 shows figures in the size in which they are drawn.</param>
/// <param name="X">The place on the ground in the middle of the picture.</param>
/// <param name="Duration">Seconds of the way there from the camera before.</param>
public sealed record AdMakerCamera(float Zoom = 1f, float X = GroundView.StartX, float Duration = 0.5f);
