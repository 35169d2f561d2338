namespace Honeymoor.Engine;

/// <summary>Sounds that share a volume.</summary>
public sealed class AudioCategory(string name)
{
    public string Name { get; } = name;

    public float Volume
    {
        get;
        set => field = Math.Clamp(value, 0f, 1f);
    } = 1f;
}

/// <summary>A clip with what belongs to it whenever it is played.</summary>
/// <param name="Volume">From 0 to 1.</param>
public sealed record AudioItem(string Id, AudioCategory Category, AudioClip Clip, float Volume = 1f, bool Loop = false);
