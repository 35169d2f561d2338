/*
 * Loads the figures with their skins and holds what they share: motion, frames, shadow and
 * weapons. The constructor reads the data, builds an art for each skin of each figure, and throws
 * on unknown kinds, doubled ids and skins without an owner. Weapons are made when first asked for
 * and then kept. Players draw through the shared frames and use TryPoint to find places on a posed
 * figure.
 */
using System.Numerics;
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Drawing.Images;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>All figures by id, put together from the shared sets of parts.</summary>
public sealed class FigureSet : IDisposable
{
    private const string FileName = "figures.json", SkinFile = "skins.json";

    private readonly Dictionary<string, Figure> _figures = new(StringComparer.Ordinal);
    private readonly Dictionary<string, PointData> _points;
    private readonly Dictionary<string, Thing> _things = new(StringComparer.Ordinal);
    private readonly Func<string, Thing> _makeThing;

    public FigureSet(DataFolder folder, Palette palette, ImageStore images)
    {
        (Images, Frames, Shadow) = (images, new(images), new(palette, images));
        // Comes before the rigs and arts, which are all built with it.
        Motion = new(folder);
        var wardrobe = new Wardrobe(folder);
        _points = new(wardrobe.Skeleton.Points, StringComparer.OrdinalIgnoreCase);
        Unknown = palette.Get(wardrobe.Skeleton.Unknown);
        DataFolder.Check(Wardrobe.SkeletonFile, "bones", () => new Rig(wardrobe.Skeleton.Bones, Motion).Find("root"));
        var data = folder.Read<FiguresData>(FileName);
        var skins = folder.Read<Dictionary<string, Dictionary<string, ClothesData>>>(SkinFile);
        // Gathers the bones of the skeleton and of each figure's usual rig, for the check of the
        // clips at the end.
        var bones = new HashSet<string>(wardrobe.Skeleton.Bones.Keys, StringComparer.Ordinal);

        // Runs at the first request for a weapon, long after loading, and so keeps the wardrobe
        // and the data in memory. Weapons take the palette of the hero kind, whoever holds them.
        _makeThing = name => new(wardrobe.Expand(wardrobe.Set("weapon", name).Parts), data.Kinds["hero"].Palette ?? [], palette, images);
        foreach (var record in data.Figures)
        {
            var usual = data.Kinds.TryGetValue(record.Kind, out var kind) ? kind
                : throw new ContentException(FileName, record.Id, $"there is no kind '{record.Kind}'");
            // Later entries replace earlier ones of the same name: first the usual art, then skins
            // of the kind, then the figure's own.
            var arts = new Dictionary<string, FigureArt>();
            DataFolder.Check(FileName, record.Id, () => arts[Figure.UsualSkin] = new(record, usual, null, wardrobe, Motion, palette));
            // A kind may have clothes that fit all of it.
            foreach (var (name, skin) in skins.GetValueOrDefault(record.Kind, []).Concat(skins.GetValueOrDefault(record.Id, [])))
                DataFolder.Check(SkinFile, $"{record.Id}.{name}", () => arts[name] = new(record, usual, skin, wardrobe, Motion, palette));
            if (!_figures.TryAdd(record.Id, new Figure(this, record, arts))) throw new ContentException(FileName, record.Id, "the id stands there twice");
            bones.UnionWith(arts[Figure.UsualSkin].Rig.Names);
        }
        foreach (var id in skins.Keys)
        {
            // An id may mean a figure or a whole kind, so this has to wait until all figures are
            // known.
            if (!_figures.ContainsKey(id) && !data.Kinds.ContainsKey(id)) throw new ContentException(SkinFile, id, "there is no such figure");
        }
        // A clip may move a bone that only some figures have, hence the check against all of them
        // together.
        Motion.CheckBones(bones);
    }

    public IReadOnlyCollection<Figure> All => _figures.Values;

    public IReadOnlyList<Clip> Clips => Motion.All;

    public Figure this[string id] => _figures.TryGetValue(id, out var figure) ? figure : throw new KeyNotFoundException($"There is no figure '{id}'");

    public bool TryGet(string id, out Figure? figure) => _figures.TryGetValue(id, out figure);

    internal ImageStore Images { get; }
    internal FigureFrames Frames { get; }
    internal GroundShadow Shadow { get; }
    internal Motion Motion { get; }
    internal SKColor Unknown { get; }

    /// <summary>A weapon by its name in the shared sets.</summary>
    internal Thing Thing(string name) => _things.TryGetValue(name, out var thing) ? thing : _things[name] = _makeThing(name);

    /// <summary>Finds a named point, or a bone, of a figure in a pose.</summary>
    internal bool TryPoint(string name, FigureArt art, ReadOnlySpan<Matrix3x2> pose, out SKPoint place)
    {
        // A name that isn't a listed point is taken for a bone, and the place is then the origin
        // of that bone.
        var bone = _points.TryGetValue(name, out var point) ? point.Bone : name;
        place = default;
        // Counts by the rig, because the pose array may be longer.
        for (var i = 0; i < art.Rig.Count; i++)
        {
            if (!string.Equals(art.Rig.Names[i], bone, StringComparison.OrdinalIgnoreCase)) continue;
            // Carries the point from the space of its bone into that of the figure: (3, -5) on a
            // bone merely shifted by (10, 20) lands at (13, 15). Scale, facing and lift are left
            // to the caller.
            var at = Vector2.Transform(point is null ? default : new Vector2(point.At[0], point.At[1]), pose[i]);
            place = new(at.X, at.Y);
            return true;
        }
        return false;
    }

    public void Dispose() => Frames.Dispose();
}
