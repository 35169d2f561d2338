using System.Collections.Concurrent;
using System.Numerics;
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Parts;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>A piece on a bone. A piece without a path is the place of the face.</summary>
internal sealed record FigurePiece(Piece? Piece, int Bone, int Layer, float[]? Face);

/// <summary>Pieces that lie on one bone and are drawn one after the other.</summary>
internal sealed record Limb(int Bone, Piece[] Pieces, float[]? Face);

/// <summary>A figure in one skin: its bones, parts and colours.</summary>
internal sealed class FigureArt
{
    /// <summary>Width of the line around a figure.</summary>
    public const float Outline = 4.2f;

    private const string UsualMood = "calm", UsualBody = "normal", Lashes = "lashes", Face = "face";
    private const float UsualShadow = 46;

    private readonly Wardrobe _wardrobe;
    private readonly Motion _motion;
    private readonly Palette _palette;
    private readonly Painter _painter;
    private readonly ColorSlots _slots;
    private readonly List<FigurePiece> _pieces = [];
    private readonly ConcurrentDictionary<string, Piece[]> _faces = new(StringComparer.Ordinal);
    private readonly Dictionary<string, BoneData> _bones;
    private readonly bool _lashes, _keepsFace;

    public FigureArt(FigureRecord record, FigureRecord usual, ClothesData? skin, Wardrobe wardrobe, Motion motion, Palette palette)
    {
        (_wardrobe, _motion, _palette, _painter) = (wardrobe, motion, palette, new Painter(palette));
        var skeleton = wardrobe.Skeleton;
        var bodyName = record.Body ?? usual.Body ?? UsualBody;
        var body = skeleton.Bodies.TryGetValue(bodyName, out var form) ? form : throw new KeyNotFoundException($"There is no body '{bodyName}'");
        (Mood, Shadow) = (skin?.Eyes ?? record.Eyes ?? usual.Eyes ?? UsualMood, record.Shadow ?? usual.Shadow ?? UsualShadow);
        (_lashes, _keepsFace, Scale) = (body.Lashes, record.Kind == "boss" || skin?.Eyes is not null, record.Scale * (skin?.Size ?? 1));

        PartSet?[] worn =
        [
            Set("cape", skin?.Cape ?? record.Cape), Set("torso", skin?.Torso ?? record.Torso), Set("arms", skin?.Arms ?? record.Arms ?? usual.Arms),
            Set("head", skin?.Head ?? record.Head ?? usual.Head), Set("hair", skin?.Hair ?? record.Hair), Set("beard", skin?.Beard ?? record.Beard),
            Set("hat", skin?.Hat ?? record.Hat), new PartSet([.. record.Parts ?? [], .. skin?.Parts ?? []]),
        ];
        _slots = new ColorSlots([usual.Palette, .. worn.Select(w => w?.Slots), record.Palette, skin?.Palette]);

        // A body form stretches the usual bones, a worn set may move them, and the figure has the last word.
        _bones = new(skeleton.Bones);
        foreach (var (name, bone) in worn.Select(w => w?.Bones).Prepend(body.Bones).Append(record.Bones).SelectMany(b => b ?? []))
            _bones[name] = _bones.GetValueOrDefault(name, new BoneData()).With(bone);
        var (near, far) = (skin?.Near ?? record.Near, skin?.Far ?? record.Far);
        if (far is not null) Grip("weaponF", far);
        if (near is not null) Grip("weaponN", near);
        Rig = new(_bones, motion);
        foreach (var set in worn)
        {
            if (set is not null) Wear(set);
        }
        if (far is not null) Wear(wardrobe.Set("weapon", far.Weapon), "weaponF");
        if (near is not null) Wear(wardrobe.Set("weapon", near.Weapon), "weaponN", record.NearBehind ? "behind" : null);
        Limbs = Group(_pieces.OrderBy(p => p.Layer));
        var front = Layer("nearWeapon");
        var weapon = Rig.Find("weaponN");
        SwungLimbs = record.NearBehind ? Group(_pieces.OrderBy(p => p.Bone == weapon ? front : p.Layer)) : Limbs;
        Outlines = [.. _pieces.Where(p => p.Piece?.Part.IsBody == true).GroupBy(p => p.Bone).Select(g => new Limb(g.Key, [.. g.Select(p => p.Piece!)], null))];
        foreach (var piece in _pieces)
        {
            if (piece.Piece is not null) palette.Get(piece.Piece.Part.Fill, _slots);
        }
        FaceOf(Mood);
        var rest = new Matrix3x2[Rig.Count];
        Rig.Pose(motion.Idle, 0, rest);
        Bounds = Reach(rest, withWeapons: false);
    }

    public Rig Rig { get; }

    /// <summary>The usual face.</summary>
    public string Mood { get; }

    /// <summary>How large the figure is beside a hero.</summary>
    public float Scale { get; }

    /// <summary>Half width of the shadow on the ground.</summary>
    public float Shadow { get; }

    /// <summary>What is drawn, from back to front.</summary>
    public Limb[] Limbs { get; }

    /// <summary>The same while the near weapon is swung.</summary>
    public Limb[] SwungLimbs { get; }

    /// <summary>The parts that the line goes around. They lie behind everything, so each bone has one limb.</summary>
    public Limb[] Outlines { get; }

    /// <summary>The room the resting figure takes without its weapons.</summary>
    public SKRect Bounds { get; }

    public LineStyle Line => new(_palette.Ink, Outline);

    /// <summary>Whether the clip brings the near weapon to the front at this time.</summary>
    public bool IsSwung(Clip clip, float time) => SwungLimbs != Limbs && Rig.SwingsNearWeapon(clip, time);

    /// <summary>The face that shows when a clip asks for one.</summary>
    public string MoodFor(string? asked)
    {
        if (asked is null || !_wardrobe.Has(Face, asked)) return Mood;
        // The eyes of a boss glow in every fight, also those of one who is a figure in other clothes.
        return _keepsFace && asked is ("calm" or "fierce") ? Mood : asked;
    }

    public Piece[] FaceOf(string mood)
    {
        if (_faces.TryGetValue(mood, out var face)) return face;
        var parts = _wardrobe.Expand(_wardrobe.Set(Face, mood).Parts);
        if (_lashes && mood is ("calm" or "fierce")) parts = parts.Concat(_wardrobe.Expand(_wardrobe.Set(Face, Lashes).Parts));
        face = Piece.From(parts);
        foreach (var piece in face) _palette.Get(piece.Part.Fill, _slots);
        return _faces[mood] = face;
    }

    /// <summary>Draws the whole figure from its paths. Slow but sharp at any size.</summary>
    public void Paint(SKCanvas canvas, ReadOnlySpan<Matrix3x2> matrices, bool swung, string mood)
    {
        PaintShape(canvas, matrices);
        foreach (var limb in swung ? SwungLimbs : Limbs)
        {
            canvas.Save();
            canvas.Concat(Rig.ToSkia(matrices[limb.Bone]));
            PaintLimb(canvas, limb, mood);
            canvas.Restore();
        }
    }

    /// <summary>Draws the figure as it stands in one pose; none for the moment at which it rests.</summary>
    public void PaintPose(SKCanvas canvas, int? pose, string mood)
    {
        var bones = new Matrix3x2[Rig.Count];
        if (pose is { } number) Rig.Pose(number, bones);
        else Rig.Pose(_motion.Idle, 0, bones);
        Paint(canvas, bones, pose is { } swung && Rig.SwingsNearWeapon(swung), mood);
    }

    /// <summary>Draws somebody who stands in the dark: a shape of which only the eyes are seen.</summary>
    public void PaintDark(SKCanvas canvas, SKColor color, string mood)
    {
        var bones = new Matrix3x2[Rig.Count];
        Rig.Pose(_motion.Idle, 0, bones);
        PaintShape(canvas, bones);
        using var cover = Brush.Fill(color);
        foreach (var limb in Limbs.Where(static limb => limb.Face is null).Concat(Limbs.Where(static limb => limb.Face is not null)))
        {
            canvas.Save();
            canvas.Concat(Rig.ToSkia(bones[limb.Bone]));
            foreach (var piece in limb.Pieces)
            {
                if (piece.Part.IsBody) canvas.DrawPath(piece.Path, cover);
            }
            if (limb.Face is not null) PaintLimb(canvas, limb, mood);
            canvas.Restore();
        }
    }

    /// <summary>Draws only the outline, as a filled shape.</summary>
    public void PaintShape(SKCanvas canvas, ReadOnlySpan<Matrix3x2> matrices)
    {
        foreach (var limb in Outlines)
        {
            canvas.Save();
            canvas.Concat(Rig.ToSkia(matrices[limb.Bone]));
            PaintOutline(canvas, limb);
            canvas.Restore();
        }
    }

    public void PaintOutline(SKCanvas canvas, Limb limb)
    {
        foreach (var piece in limb.Pieces) Painter.Silhouette(canvas, piece, Line);
    }

    public void PaintLimb(SKCanvas canvas, Limb limb, string mood)
    {
        if (limb.Face is not { } place)
        {
            foreach (var piece in limb.Pieces) _painter.Draw(canvas, piece, _slots, Line);
            return;
        }
        canvas.Save();
        canvas.Translate(place[0], place[1]);
        canvas.Scale(place[2]);
        foreach (var piece in FaceOf(mood)) _painter.Draw(canvas, piece, _slots, Line);
        canvas.Restore();
    }

    /// <summary>The room that the parts take in a pose.</summary>
    public SKRect Reach(ReadOnlySpan<Matrix3x2> pose, bool withWeapons)
    {
        var all = SKRect.Empty;
        foreach (var limb in withWeapons ? Limbs : Outlines)
        {
            if (withWeapons || !Rig.IsWeapon(limb.Bone))
            {
                foreach (var piece in limb.Pieces)
                {
                    var area = Rig.ToSkia(pose[limb.Bone]).MapRect(piece.Area);
                    all = all.IsEmpty ? area : SKRect.Union(all, area);
                }
            }
        }
        return all;
    }

    private PartSet? Set(string group, string? name) => name is null ? null : _wardrobe.Set(group, name);

    private void Grip(string bone, HeldData held) =>
        _bones[bone] = _bones[bone] with { At = _wardrobe.Set("weapon", held.Weapon).Grip ?? [0, 0], Turn = held.Angle };

    private int Layer(string name) => Array.IndexOf(_wardrobe.Skeleton.Layers, name) is >= 0 and var i ? i
        : throw new KeyNotFoundException($"There is no layer '{name}'");

    private void Wear(PartSet set, string? bone = null, string? layer = null)
    {
        var hosts = new Dictionary<string, Piece>();
        foreach (var part in _wardrobe.Expand(set.Parts))
        {
            foreach (var on in bone is null ? part.Bone : [bone])
            {
                var number = Rig.Find(on);
                if (part.Face is not null)
                {
                    _pieces.Add(new(null, number, Layer(part.Layer ?? layer ?? Face), part.Face));
                    continue;
                }
                var path = part.Outline();
                if (_bones[on].Grow is [var wide, var high]) path.Transform(SKMatrix.CreateScale(wide, high));
                var piece = new Piece(part, path, part.Clip ? hosts.GetValueOrDefault(on) : null);
                if (part.IsBody) hosts[on] = piece;
                var usual = _wardrobe.Skeleton.LayerOfBone.TryGetValue(on, out var found) ? found : null;
                _pieces.Add(new(piece, number, Layer(part.Layer ?? layer ?? usual ?? throw new KeyNotFoundException($"The bone '{on}' has no layer")), null));
            }
        }
    }

    private static Limb[] Group(IEnumerable<FigurePiece> ordered)
    {
        var limbs = new List<Limb>();
        var together = new List<Piece>();
        var bone = -1;
        void Close()
        {
            if (together.Count > 0) limbs.Add(new(bone, [.. together], null));
            together.Clear();
        }
        foreach (var piece in ordered)
        {
            if (piece.Bone != bone || piece.Piece is null) Close();
            bone = piece.Bone;
            if (piece.Piece is not null) together.Add(piece.Piece);
            else limbs.Add(new(bone, [], piece.Face));
        }
        Close();
        return [.. limbs];
    }
}
