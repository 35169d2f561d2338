namespace Honeymoor.Engine.Motion;

/// <summary>A named state of an <see cref="AnimationPlayer"/>.</summary>
/// <param name="Clip">None: the state shows nothing and is over at once.</param>
public sealed record AnimationState(string Name, Clip? Clip = null)
{
    /// <summary>States of different layers play side by side.</summary>
    public int Layer { get; init; }
}
