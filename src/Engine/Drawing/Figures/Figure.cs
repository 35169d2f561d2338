using System.Collections.Concurrent;
using System.Numerics;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>A hero, monster, boss or pet as it is drawn. Measures are figure units: the feet stand at 0, 0 and up is negative.</summary>
public sealed class Figure
{
    public const string UsualSkin = "A";

    private static readonly string[] UsualClips = ["Idle", "Move", "Attack", "Skill", "Stiff", "Appear", "Death"];

    private readonly FigureSet _set;
    private readonly FigureRecord _record;
    private readonly Dictionary<string, FigureArt> _skins = new(StringComparer.OrdinalIgnoreCase);
    private readonly ConcurrentDictionary<FigureArt, FigureStill> _stills = [];
    private readonly Dictionary<string, FigureSticker> _stickers = [];

    internal Figure(FigureSet set, FigureRecord record, IReadOnlyDictionary<string, FigureArt> skins)
    {
        (_set, _record) = (set, record);
        foreach (var (name, art) in skins) _skins.Add(name, art);
    }

    public string Id => _record.Id;

    public string Name => _record.Name;

    /// <summary>hero, monster, boss or pet.</summary>
    public string Kind => _record.Kind;

    public string? Role => _record.Role;

    /// <summary>How large the figure is beside a hero, in its usual clothes.</summary>
    public float Scale => _record.Scale;

    /// <summary>The same in another dress.</summary>
    public float ScaleOf(string skin) => Art(skin).Scale;

    public IReadOnlyCollection<string> Skins => _skins.Keys;

    /// <summary>The room the figure takes at rest, without its weapons.</summary>
    public SKRect Bounds => _skins[UsualSkin].Bounds;

    /// <summary>The same in another dress, which may have a taller hat.</summary>
    public SKRect BoundsOf(string skin) => Art(skin).Bounds;

    /// <summary>The same with all that it carries.</summary>
    public SKRect ReachOf(string skin) => Still(skin).Reach;

    /// <summary>The clip of a name, in the way of this figure's role; null when there is none.</summary>
    public Clip? FindClip(string name) => _set.Motion.Find(name, _record.Role);

    public FigurePlayer CreatePlayer(string skin = UsualSkin) => new(_set, this, skin);

    /// <summary>
    /// Makes the images of the usual clips beside the game. Without it, the first seconds of a crowd are slow.
    /// </summary>
    public Task PrepareAsync(float scale, bool facesRight, string skin = UsualSkin) =>
        _set.Frames.Prepare(Art(skin), scale * ScaleOf(skin), facesRight, [.. UsualClips.Select(FindClip).OfType<Clip>().Distinct()]);

    /// <summary>Draws the resting figure with its feet at x, y. As a shape it is only a dark outline.</summary>
    public void DrawStanding(
        SKCanvas canvas, float x, float y, float scale, string skin = UsualSkin, bool asShape = false, SKColor? tint = null, bool isHappy = false) =>
        Still(skin).DrawStanding(canvas, _set.Images, x, y, scale * ScaleOf(skin), asShape, isHappy, tint ?? SKColors.White);

    /// <summary>Fills an area with the face. With zoom 1 an area of 100 x 100 shows 100 x 100 units.</summary>
    public void DrawPortrait(SKCanvas canvas, SKRect area, float corner = 0, float zoom = 0.96f, string skin = UsualSkin, SKColor? tint = null) =>
        Still(skin).DrawPortrait(canvas, _set.Images, area, corner, zoom, tint ?? SKColors.White);

    /// <summary>Paints the figure from its shapes, with its feet at x, y. Slow but sharp, for what is kept as an image of its own.</summary>
    /// <param name="scale">Canvas units for each of the figure's own.</param>
    /// <param name="pose">None for the moment at which it rests.</param>
    public void Paint(SKCanvas canvas, float x, float y, float scale, bool facesRight, string mood, string skin = UsualSkin, string? pose = null)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(facesRight ? -scale : scale, scale);
        Art(skin).PaintPose(canvas, pose is null ? null : _set.Motion.PoseNumber(pose), mood);
        canvas.Restore();
    }

    /// <summary>The size of the figure as a sticker, in its own units.</summary>
    public SKSize StickerSize(string mood) => Sticker(mood).Reach.Size;

    /// <summary>Fits the figure into an area as a sticker with a mood, such as "happy".</summary>
    public void DrawSticker(SKCanvas canvas, SKRect area, string mood, SKColor tint) => Sticker(mood).Draw(canvas, _set.Images, area, tint);

    internal FigureArt Art(string skin) => _skins.TryGetValue(skin, out var art) ? art : _skins[UsualSkin];

    private FigureSticker Sticker(string mood) =>
        _stickers.TryGetValue(mood, out var known) ? known : _stickers[mood] = new(Art(UsualSkin), _set.Motion.Idle, mood);

    private FigureStill Still(string skin)
    {
        var art = Art(skin);
        if (_stills.TryGetValue(art, out var still)) return still;
        var pose = new Matrix3x2[art.Rig.Count];
        art.Rig.Pose(_set.Motion.Idle, 0, pose);
        _set.TryPoint("portrait", art, pose, out var face);
        return _stills[art] = new(art, _set.Motion.Idle, face, _set.Unknown);
    }
}
