using System.Numerics;

namespace Honeymoor.Game.View.Maps;

/// <summary>
/// Lets the world fall away to both sides of the middle of the view, as if it were small and round. Belongs to the object of
/// a camera and bends what that camera sees while it is enabled.
/// </summary>
public sealed class WorldBendController : Component
{
    /// <summary>World units of depth for a size of 1, one unit beyond the offset; it grows with the square of the way.</summary>
    private const float Fall = 0.001f;

    private WorldCamera? _camera;

    /// <summary>0 for a flat world.</summary>
    public float BendSize { get; set; }

    /// <summary>World units to either side that stay flat.</summary>
    public float BendOffset { get; set; }

    /// <summary>Where a point of the world is seen.</summary>
    public Vector3 Transform(Vector3 position)
    {
        var beyond = MathF.Abs(position.X - (_camera?.Place.X ?? 0f)) - BendOffset;
        return beyond > 0f ? position with { Y = position.Y - beyond * beyond * BendSize * Fall } : position;
    }

    protected override void OnEnabled()
    {
        _camera = GetComponent<WorldCamera>();
        if (_camera is not null) _camera.Bend = Transform;
    }

    protected override void OnDisabled()
    {
        if (_camera is not null) _camera.Bend = null;
    }
}
