/*
 * Builds a Ground for each name in the areas folder while the constructor runs, then only hands
 * them out by id. Scenery and shadows are made once before the loop, because all grounds share
 * them.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Drawing.Images;

namespace Honeymoor.Engine.Drawing.Grounds;

/// <summary>All fighting grounds by id, which is the name of their file.</summary>
public sealed class GroundSet
{
    private const string FolderName = "areas", SceneryFile = "scenery.json";

    /// <summary>
    /// Ids are compared character by character, so upper and lower case differ.
    /// </summary>
    private readonly Dictionary<string, Ground> _grounds = new(StringComparer.Ordinal);

    public GroundSet(DataFolder folder, Palette palette, ImageStore images)
    {
        var scenery = folder.Read<SceneryData>(SceneryFile);
        var shadows = new GroundShadow(palette, images);
        foreach (var id in folder.Names(FolderName))
        {
            var data = folder.ReadLike<GroundData>(FolderName, id);
            DataFolder.Check($"{FolderName}/{id}.json", "", () => _grounds[id] = new(data, scenery, palette, images, shadows));
        }
    }

    public IReadOnlyCollection<Ground> All => _grounds.Values;

    /// <summary>
    /// An unknown id throws here, while TryGet returns false and leaves null.
    /// </summary>
    public Ground this[string id] => _grounds.TryGetValue(id, out var ground) ? ground : throw new KeyNotFoundException($"There is no ground '{id}'");

    public bool TryGet(string id, out Ground? ground) => _grounds.TryGetValue(id, out ground);
}
