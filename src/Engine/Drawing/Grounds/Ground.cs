using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Parts;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Grounds;

/// <summary>
/// A fighting ground. The camera is the distance the party has walked to the right; the land goes on without an end, each
/// stretch as the mirror image of the one before, so that their edges meet.
/// </summary>
public sealed class Ground
{
    /// <summary>The size of a stretch, which is that of the canvas.</summary>
    public const float Width = 1080, Height = 1920;

    /// <summary>Sky above and ground below the canvas, for taller windows and for cameras that see more.</summary>
    public const float Beyond = 480;

    /// <summary>So far go plain sky and plain ground, which begin below the images: the edge of one may lie between two pixels.</summary>
    private const float Far = 10_000, Overlap = 20;

    private const float SkyHigh = 600, CloudFollow = 0.1f, CloudSpeed = 5, CloudRoom = 240, FloorTop = 440, SolidFloorTop = 500;

    // Near a seam a thing and its mirror image would stand in each other.
    private const float SeamRoom = 60;

    /// <summary>A strip of land that follows the camera by a part of its way.</summary>
    private sealed class Layer(float top, float bottom, float follow, Action<SKCanvas> paint, StillKind kind = StillKind.Cover) : IStill
    {
        private const int Mirrored = 1;

        public void Draw(SKCanvas canvas, ImageStore images, float camera, float left, float right)
        {
            var offset = images.OnPixels(canvas, camera * follow);
            for (var i = (int)MathF.Floor((offset + left) / Width); i * Width - offset < right; i++)
            {
                images.Draw(canvas, this, i * Width - offset, top, Form(i), SKColors.White);
            }
        }

        StillKind IStill.Kind(StillForm form) => kind;

        float IStill.Margin(StillForm form) => 0;

        void IStill.Paint(SKCanvas canvas, StillForm form)
        {
            if (form.Variant == Mirrored) canvas.Scale(-1, 1, Width / 2, 0);
            canvas.Translate(0, -top);
            paint(canvas);
        }

        private StillForm Form(int stretch) => new(Width, bottom - top, stretch % 2 == 0 ? 0 : Mirrored);
    }

    private sealed class Cloud(FarLand land, float scale, float opacity) : IStill
    {
        public void Draw(SKCanvas canvas, ImageStore images, float x, float y) =>
            images.Draw(canvas, this, x - 36 * scale, y - 62 * scale, new(190 * scale, 100 * scale), SKColors.White);

        float IStill.Margin(StillForm form) => 0;

        void IStill.Paint(SKCanvas canvas, StillForm form)
        {
            canvas.Translate(36 * scale, 62 * scale);
            land.Cloud(canvas, scale, opacity);
        }
    }

    private readonly record struct PlacedProp(Prop Prop, float X, float Y, float Scale);

    private readonly ImageStore _images;
    private readonly SKPaint _above, _below;
    private readonly GroundShadow _shadows;
    private readonly Layer _sky, _landmark, _hills, _treeLine, _horizon, _floor;
    private readonly Layer? _landmarkLight;
    private readonly (Cloud Cloud, float X, float Y)[] _clouds;
    private readonly PlacedProp[] _props;
    private readonly Air _air;

    internal Ground(GroundData data, SceneryData scenery, Palette palette, ImageStore images, GroundShadow shadows)
    {
        (_images, _shadows) = (images, shadows);
        (_above, _below) = (Brush.Fill(palette.Get(data.Sky)[0]), Brush.Fill(palette.Get(data.Ground)[^1]));
        var painter = new Painter(palette);
        var known = new Dictionary<(string, string), Prop>();
        var land = new FarLand(data, palette, painter, Find);

        _sky = new(-Beyond, SkyHigh, 0, land.Sky, StillKind.Solid);
        _landmark = new(land.LandmarkTop(light: false, usual: 100), SkyHigh, 0, canvas => land.Landmark(canvas, light: false));
        _landmarkLight = land.HasLight
            ? new(land.LandmarkTop(light: true, usual: 0), SkyHigh, 0, canvas => land.Landmark(canvas, light: true), StillKind.Light) : null;
        _hills = new(300, SkyHigh, 0.2f, land.Hills);
        _treeLine = new(300, 520, 0.45f, canvas => land.TreeLine(canvas, Width));
        _horizon = new(FloorTop, SolidFloorTop, 1, PaintFloor);
        _floor = new(SolidFloorTop, Height + Beyond, 1, PaintFloor, StillKind.Solid);
        _clouds = [.. data.Clouds.At.Select(c => (new Cloud(land, c[2], c[3]), c[0], c[1]))];
        _props = [.. data.Props.Select(p => new PlacedProp(Find(p.Prop, p.Look), p.At[0], p.At[1], p.Scale)).OrderBy(p => p.Y)];
        _air = new(data, palette, images);

        // The tree line is painted later, but its names are checked now.
        var (kinds, looks) = (data.TreeLine.Props, data.TreeLine.Looks);
        for (var i = 0; i < kinds.Length * looks.Length; i++) Find(kinds[i % kinds.Length], looks[i % looks.Length]);
        Check(data, palette);

        void PaintFloor(SKCanvas canvas) => new Floor(data, scenery.Clearing, palette, painter, canvas).Paint();

        Prop Find(string prop, string look)
        {
            if (known.TryGetValue((prop, look), out var found)) return found;
            if (!scenery.Props.TryGetValue(prop, out var thing)) throw new KeyNotFoundException($"There is no prop '{prop}'");
            if (!data.Looks.TryGetValue(look, out var slots)) throw new KeyNotFoundException($"There is no look '{look}'");
            return known[(prop, look)] = new Prop(thing, slots, painter, palette);
        }
    }

    /// <summary>Draws sky, hills and ground. The props that stand on it come with <see cref="DrawProps"/>.</summary>
    /// <param name="left">From here to <paramref name="right"/> the ground is seen, in its own units.</param>
    /// <param name="sink">How far the hills and trees at the horizon have sunk.</param>
    public void DrawBehind(SKCanvas canvas, float camera, float seconds, float left = 0, float right = Width, float sink = 0)
    {
        // In very slim windows there is more sky and more ground than was painted.
        canvas.DrawRect(left, -Far, right - left, Far - Beyond + Overlap, _above);
        canvas.DrawRect(left, Height + Beyond - Overlap, right - left, Far, _below);
        _sky.Draw(canvas, _images, camera, left, right);
        foreach (var (cloud, x, y) in _clouds)
        {
            var whole = Width + CloudRoom * 2;
            var place = (x + CloudRoom + seconds * CloudSpeed - camera * CloudFollow) % whole;
            cloud.Draw(canvas, _images, (place < 0 ? place + whole : place) - CloudRoom, y);
        }
        _landmark.Draw(canvas, _images, camera, 0, Width);
        _landmarkLight?.Draw(canvas, _images, camera, 0, Width);
        canvas.Save();
        canvas.Translate(0, sink);
        _hills.Draw(canvas, _images, camera, left, right);
        _treeLine.Draw(canvas, _images, camera, left, right);
        canvas.Restore();
        _horizon.Draw(canvas, _images, camera, left, right);
        _floor.Draw(canvas, _images, camera, left, right);
    }

    /// <summary>
    /// Draws the props whose foot lies between two heights, the first not included. Called between the figures, which go from
    /// back to front, it puts each thing in its place.
    /// </summary>
    /// <param name="feet">Where figures stand; what is before one of them becomes translucent.</param>
    public void DrawProps(SKCanvas canvas, float camera, float above, float below, float left = 0, float right = Width, ReadOnlySpan<SKPoint> feet = default)
    {
        camera = _images.OnPixels(canvas, camera);
        foreach (var prop in _props)
        {
            if (prop.Y <= above || prop.Y > below) continue;
            for (var i = (int)MathF.Floor((camera + left - CloudRoom) / Width); i * Width - camera < right + CloudRoom; i++)
            {
                var mirrored = i % 2 != 0;
                if (mirrored && prop.X is < SeamRoom or > Width - SeamRoom) continue;
                var x = i * Width - camera + (mirrored ? Width - prop.X : prop.X);
                prop.Prop.Draw(canvas, _images, _shadows, x, prop.Y, prop.Scale, prop.Prop.OpacityOver(feet, x, prop.Y, prop.Scale));
            }
        }
    }

    /// <summary>Draws the light and what drifts in the air, before everything that stands on the ground.</summary>
    public void DrawAir(SKCanvas canvas, float camera, float seconds) => _air.Draw(canvas, camera, seconds);

    /// <summary>Paints what the land lacks beside the game. Without it, the first picture takes a moment.</summary>
    public Task PrepareAsync() => PrepareAsync(nobody =>
    {
        // The second stretch is the mirror image.
        DrawBehind(nobody, camera: 0, seconds: 0, right: Width * 2);
        DrawProps(nobody, camera: 0, float.NegativeInfinity, float.PositiveInfinity, right: Width * 2);
    });

    /// <summary>The same for the air.</summary>
    public Task PrepareAirAsync() => PrepareAsync(nobody => DrawAir(nobody, camera: 0, seconds: 0));

    private Task PrepareAsync(Action<SKCanvas> draw)
    {
        using var nobody = new SKNoDrawCanvas((int)Width, (int)Height);
        return _images.PaintAhead(() => draw(nobody)).Others;
    }

    private static void Check(GroundData data, Palette palette)
    {
        var landmark = data.Looks.GetValueOrDefault("landmark", ColorSlots.None);
        foreach (var part in (data.Sight ?? []).Concat(data.Landmark)) palette.Get(part.Fill, landmark);
        foreach (var part in data.Inlay ?? []) palette.Get(part.Fill);
        var (clearing, plants) = (data.Clearing, data.Plants);
        foreach (var color in new[]
        {
            data.Sky, data.Clouds.Fill, data.Ground, clearing.Rim, clearing.Fill, clearing.Patches, clearing.Stone, clearing.Pebble,
            [clearing.Shadow, clearing.StoneSide, clearing.Sign],
            plants.Patches, plants.Edge, plants.Tufts, plants.Flowers, [plants.FlowerHeart],
        }.Concat(data.Hills.Select(h => h.Fill))) palette.Get(color);
        if (data.Sky.Length != 3 || data.Ground.Length != 5) throw new FormatException("the sky needs three colours and the ground five");
    }
}
