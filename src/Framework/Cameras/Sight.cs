namespace Honeymoor.Framework;

/// <summary>Where the camera may stand, from the left to the right, in world units.</summary>
/// <param name="BestLeft">From here to <paramref name="BestRight"/> it sees most.</param>
/// <param name="IsSteered">The player leads the party, and the camera has to keep up.</param>
public readonly record struct Sight(float Left, float Right, float BestLeft, float BestRight, bool IsSteered = false)
{
    /// <summary>Only one place will do.</summary>
    public Sight(float place, bool isSteered = false)
        : this(place, place, place, place, isSteered) { }

    public float FindBest(float from) => MathF.Min(MathF.Max(from, BestLeft), BestRight);
}
