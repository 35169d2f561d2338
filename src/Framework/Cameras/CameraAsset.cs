using System.Numerics;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Framework;

/// <summary>How the camera looks at the point it follows. Angles in degrees.</summary>
public sealed record CameraAsset
{
    /// <summary>Vertical field of view.</summary>
    public float Fov { get; init; } = 60f;

    /// <summary>From the followed point to the camera.</summary>
    public Vector3 Position { get; init; } = new(0f, 100f, -100f);

    /// <summary>The camera stays between these, wherever the followed point goes.</summary>
    public Vector3 MinPosition { get; init; } = new(float.MinValue);

    public Vector3 MaxPosition { get; init; } = new(float.MaxValue);

    /// <summary>X looks down, Y turns about the vertical axis.</summary>
    public Vector3 Rotation { get; init; } = new(42f, 0f, 0f);

    /// <summary>Seconds of a change to this preset.</summary>
    public float Duration { get; init; } = 0.1f;

    public Ease Ease { get; init; } = Ease.InOut;

    public Vector3 PlaceAt(Vector3 followed) => Vector3.Min(Vector3.Max(followed + Position, MinPosition), MaxPosition);

    /// <summary>A preset between two others; 0 is the first.</summary>
    public static CameraAsset Between(CameraAsset a, CameraAsset b, float ratio)
    {
        ratio = Math.Clamp(ratio, 0f, 1f);
        return b with
        {
            Fov = float.Lerp(a.Fov, b.Fov, ratio),
            Position = Vector3.Lerp(a.Position, b.Position, ratio),
            MinPosition = Vector3.Lerp(a.MinPosition, b.MinPosition, ratio),
            MaxPosition = Vector3.Lerp(a.MaxPosition, b.MaxPosition, ratio),
            Rotation = Vector3.Lerp(a.Rotation, b.Rotation, ratio),
        };
    }
}
