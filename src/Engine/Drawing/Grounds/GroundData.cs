using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Parts;

namespace Honeymoor.Engine.Drawing.Grounds;

/// <param name="Clearing">The outline of the pale place where fights happen; the same in every area.</param>
internal sealed record SceneryData(SKPath Clearing, Dictionary<string, PropData> Props);

/// <param name="Shadow">Half width of the shadow on the ground.</param>
internal sealed record PropData(float Shadow, Part[] Parts);

internal sealed record PlaceData(string Prop, string Look, float[] At, float Scale);
internal sealed record HillData(SKPath D, ColorExpression[] Fill);
internal sealed record SunData(float[] At, float Radius, ColorExpression Color);

/// <param name="At">x, y, scale and opacity of each cloud.</param>
internal sealed record CloudData(ColorExpression[] Fill, float[][] At);

internal sealed record TreeLineData(string[] Props, string[] Looks, float Y, float Step, float[] Scale);

internal sealed record ClearingData(
    ColorExpression Shadow, ColorExpression[] Rim, ColorExpression[] Fill, float[] Stops, ColorExpression[] Patches, ColorExpression[] Stone,
    ColorExpression StoneSide, ColorExpression Sign, ColorExpression[] Pebble);

/// <summary>Snow, spores, embers or stars in the air. What shines rises, the rest falls.</summary>
internal sealed record DriftData(int Count, ColorExpression[] Fill, float Size = 1, bool Shine = false);

internal sealed record PlantData(
    ColorExpression[] Patches, ColorExpression[] Edge, ColorExpression[] Tufts, int TuftCount,
    ColorExpression[] Flowers, ColorExpression FlowerHeart, int FlowerCount);

/// <summary>A fighting ground as it stands in its file: colours, hills, landmark and props.</summary>
/// <param name="Sight">Stands in the sky behind the landmark.</param>
/// <param name="Inlay">Lies flat on the ground: a pond, lava.</param>
internal sealed record GroundData(
    string Name, ColorExpression[] Sky, SunData Sun, CloudData Clouds, Part[] Landmark, HillData[] Hills, TreeLineData TreeLine,
    ColorExpression[] Ground, ClearingData Clearing, PlantData Plants, Dictionary<string, ColorSlots> Looks, PlaceData[] Props, ColorExpression Light,
    Part[]? Sight = null, Part[]? Inlay = null, DriftData? Drift = null);
