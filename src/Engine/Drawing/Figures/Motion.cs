using Honeymoor.Engine.Drawing.Data;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>All poses and clips.</summary>
internal sealed class Motion
{
    private const string FileName = "motion.json", Resting = "idle";

    private readonly MotionData data;
    private readonly Dictionary<string, Clip> clips = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, Dictionary<string, Clip>> roles = new(StringComparer.Ordinal);
    private readonly List<string> poseNames;

    public Motion(DataFolder folder)
    {
        data = folder.Read<MotionData>(FileName);
        poseNames = [.. data.Poses.Keys];
        foreach (var (name, clip) in data.Clips)
            DataFolder.Check(FileName, "clips." + name, () =>
            {
                if (clip.Keys.Length < 2) throw new FormatException("a clip needs two keys");
                if (clip.Time <= 0 || clip.Keys.Zip(clip.Keys.Skip(1)).Any(pair => pair.Second.At < pair.First.At)) throw new FormatException("the times of a clip must grow");
                clips.Add(name, new Clip(name, clips.Count, clip, PoseNumber));
            });
        All = [.. clips.Values];
        DataFolder.Check(FileName, "clips", () => Idle = Named(Resting));
        foreach (var (name, clip) in data.Aliases) DataFolder.Check(FileName, "aliases." + name, () => clips.Add(name, Named(clip)));
        foreach (var (role, own) in data.Roles)
            DataFolder.Check(FileName, "roles." + role, () =>
                roles[role] = own.ToDictionary(pair => pair.Key, pair => Named(pair.Value), StringComparer.OrdinalIgnoreCase));
    }

    public IReadOnlyList<Clip> All { get; }

    public Clip Idle { get; private set; } = null!;

    public int PoseCount => poseNames.Count;

    public IReadOnlyDictionary<string, float[]> Pose(int number) => data.Poses[poseNames[number]];

    /// <summary>How many seconds a bone comes late.</summary>
    public float Delay(string bone) => data.Follow.GetValueOrDefault(bone);

    /// <summary>The clip that a role plays under a name, or null.</summary>
    public Clip? Find(string name, string? role) =>
        role != null && roles.TryGetValue(role, out var own) && own.TryGetValue(name, out var special) ? special : clips.GetValueOrDefault(name);

    /// <summary>Refuses poses that move bones which no figure has.</summary>
    public void CheckBones(IReadOnlySet<string> known)
    {
        foreach (var (pose, moves) in data.Poses)
            foreach (var bone in moves.Keys)
                if (!known.Contains(bone)) throw new ContentException(FileName, "poses." + pose, $"no figure has the bone '{bone}'");
    }

    private Clip Named(string name) => clips.TryGetValue(name, out var clip) ? clip : throw new KeyNotFoundException($"There is no clip '{name}'");

    private int PoseNumber(string name) => poseNames.IndexOf(name) is >= 0 and var number ? number : throw new KeyNotFoundException($"There is no pose '{name}'");
}
