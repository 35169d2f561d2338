/*
 * Loads poses and clips from one JSON file, checks them and answers lookups by name. The
 * constructor builds clips first, then the idle clip, aliases and roles, because the later steps
 * look names up among the clips already added. Poses are known by their number in the list of
 * names, which clips and the rig's tables share. Find prefers a role's own clip and falls back to
 * the common one.
 */
using Honeymoor.Engine.Drawing.Data;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>All poses and clips.</summary>
internal sealed class Motion
{
    private const string FileName = "motion.json", Resting = "idle";

    private readonly MotionData _data;
    private readonly Dictionary<string, Clip> _clips = new(StringComparer.OrdinalIgnoreCase);
    /// <summary>
    /// Role names are matched by exact case, while clip names within a role ignore case.
    /// </summary>
    private readonly Dictionary<string, Dictionary<string, Clip>> _roles = new(StringComparer.Ordinal);
    private readonly List<string> _poseNames;

    public Motion(DataFolder folder)
    {
        _data = folder.Read<MotionData>(FileName);
        _poseNames = [.. _data.Poses.Keys];
        foreach (var name in _data.Clips.Keys)
            DataFolder.Check(FileName, "clips." + name, () =>
            {
                var clip = Whole(name);
                if (clip.Keys is not { Length: >= 2 } keys) throw new FormatException("a clip needs two keys");
                // Equal times may follow each other, which makes a jump: 0, 0.2, 0.2 passes, but
                // 0, 0.3, 0.2 is refused.
                if (clip.Time <= 0 || keys.Zip(keys.Skip(1)).Any(pair => pair.Second.At < pair.First.At))
                    throw new FormatException("the times of a clip must grow");
                _clips.Add(name, new Clip(name, clip, PoseNumber));
            });
        // Copied before the aliases are added, so a clip with several names is listed once.
        All = [.. _clips.Values];
        DataFolder.Check(FileName, "clips", () => Idle = Named(Resting));
        // Add throws if the alias is already the name of a clip, ignoring case.
        foreach (var (name, clip) in _data.Aliases) DataFolder.Check(FileName, "aliases." + name, () => _clips.Add(name, Named(clip)));
        foreach (var (role, own) in _data.Roles)
            DataFolder.Check(FileName, "roles." + role, () =>
                _roles[role] = own.ToDictionary(pair => pair.Key, pair => Named(pair.Value), StringComparer.OrdinalIgnoreCase));
    }

    public IReadOnlyList<Clip> All { get; }

    public Clip Idle { get; private set; } = null!;

    public int PoseCount => _poseNames.Count;

    /// <summary>
    /// The number must come from PoseNumber or lie below PoseCount.
    /// </summary>
    public IReadOnlyDictionary<string, float[]> Pose(int number) => _data.Poses[_poseNames[number]];

    /// <summary>How many seconds a bone comes late.</summary>
    public float Delay(string bone) => _data.Follow.GetValueOrDefault(bone);

    /// <summary>The clip that a role plays under a name, or null.</summary>
    public Clip? Find(string name, string? role) =>
        role is not null && _roles.TryGetValue(role, out var own) && own.TryGetValue(name, out var special) ? special : _clips.GetValueOrDefault(name);

    /// <summary>Refuses poses that move bones which no figure has.</summary>
    public void CheckBones(IReadOnlySet<string> known)
    {
        foreach (var (pose, moves) in _data.Poses)
        {
            foreach (var bone in moves.Keys)
            {
                if (!known.Contains(bone)) throw new ContentException(FileName, "poses." + pose, $"no figure has the bone '{bone}'");
            }
        }
    }

    /// <summary>A clip with what it has from the one that it is like. Events are its own.</summary>
    private ClipData Whole(string name)
    {
        var clip = _data.Clips[name];
        if (clip.Like is null) return clip;
        // Likeness goes one step only: a clip that is itself like another can't be the model,
        // which also rules out circles. Time, keys, loop and eyes come from the model, even if
        // this clip states its own.
        return _data.Clips.TryGetValue(clip.Like, out var other) && other.Like is null
            ? other with { Events = clip.Events }
            : throw new KeyNotFoundException($"There is no clip '{clip.Like}' to be like");
    }

    private Clip Named(string name) => _clips.TryGetValue(name, out var clip) ? clip : throw new KeyNotFoundException($"There is no clip '{name}'");

    public int PoseNumber(string name) =>
        _poseNames.IndexOf(name) is >= 0 and var number ? number : throw new KeyNotFoundException($"There is no pose '{name}'");
}
