/*
 * Reads the part sets and the skeleton once, when it is created, and hands them out by group and
 * name. Expand replaces references between sets by going into them, so its result holds only parts
 * without a use. It works lazily: a bad reference throws while the result is walked through, not
 * when Expand is called.
 */
using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Drawing.Parts;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>The shared sets of parts that figures are put together from, and the skeleton they hang on.</summary>
internal sealed class Wardrobe(DataFolder folder)
{
    public const string SkeletonFile = "skeleton.json";

    private const int DeepestUse = 4;

    private readonly Dictionary<string, Dictionary<string, PartSet>> _sets = folder.Read<Dictionary<string, Dictionary<string, PartSet>>>("parts.json");

    public SkeletonData Skeleton { get; } = folder.Read<SkeletonData>(SkeletonFile);

    public PartSet Set(string group, string name) =>
        _sets.TryGetValue(group, out var named) && named.TryGetValue(name, out var set) ? set : throw new KeyNotFoundException($"There is no {group} '{name}'");

    public bool Has(string group, string name) => _sets.TryGetValue(group, out var named) && named.ContainsKey(name);

    /// <summary>Replaces each "use" by the parts it stands for.</summary>
    public IEnumerable<Part> Expand(IEnumerable<Part> parts, int depth = 0)
    {
        // The parts passed in are at depth 0, so four nested uses are allowed and the fifth
        // throws, whether or not it is a real circle.
        if (depth > DeepestUse) throw new FormatException("the parts use each other in a circle");
        foreach (var part in parts)
        {
            // Exactly one dot is allowed: "a.b" gives group a and name b, while "a" and "a.b.c"
            // are refused.
            if (part.Use is null) yield return part;
            else if (part.Use.Split('.') is not [var group, var name]) throw new FormatException($"'{part.Use}' is not a group and a name");
            else
            {
                foreach (var inner in Expand(Set(group, name).Parts, depth + 1)) yield return inner;
            }
        }
    }
}
