using System.Numerics;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.View.Maps;

/// <summary>
/// The cameras of all maps. They look from very far away through a very narrow lens, so that nothing grows or shrinks
/// with its depth and the painted land moves exactly as the figures do. They follow to the sides only: the depth of the
/// floor always fills the same part of the screen.
/// </summary>
public static class MapCameras
{
    /// <summary>The middle of the floor's depth, and the height of the canvas at which it shows.</summary>
    public const float MiddleZ = -80f, MiddleY = 880f;

    /// <summary>
    /// World units of height that appear as long as one unit to the side. Figures are drawn upright, so their heads are
    /// this much higher than they look.
    /// </summary>
    public const float UprightHeight = 1.4142135f;

    private const float Fov = 0.3f, Pitch = 45f, ChangeTime = 0.5f;

    /// <summary>What the player can choose from: wide enough for the whole party and its foes, as the look is drawn, and farther.</summary>
    public static IReadOnlyList<CameraAsset> Presets { get; } = [Preset(0.9f), Preset(1f), Preset(0.8f)];

    /// <summary>World units that the nearest and the farthest view of a battle of its own are wide; two parties of ten fit into the latter.</summary>
    public const float NearestWidth = Screen.Width / Skeleton.CanvasPerUnit, FarthestWidth = 108f;

    /// <summary>The place among <see cref="BattlePresets"/> of the camera that keeps all fighters in sight by itself.</summary>
    public const int Automatic = 2;

    /// <summary>Both look at the middle of the ground, wherever the fighters are.</summary>
    public static CameraAsset Nearest { get; } = Preset(1f, GroundView.StartX);

    public static CameraAsset Farthest { get; } = Preset(NearestWidth / FarthestWidth, GroundView.StartX);

    /// <summary>For battles of their own.</summary>
    public static IReadOnlyList<CameraAsset> BattlePresets { get; } = [Nearest, Farthest, Farthest];

    /// <summary>How bosses are shown.</summary>
    public static CameraAsset Boss { get; } = Preset(1.15f);

    /// <summary>How a dungeon is entered: all of the room, then its boss, then whoever faces him.</summary>
    public static IReadOnlyList<CameraAsset> DungeonEntry { get; } = [Preset(0.86f, GroundView.StartX), Preset(1.25f, 114f), Preset(1f, GroundView.StartX)];

    /// <summary>How a battle of its own against bosses begins: with the party, then with whom it meets.</summary>
    public static IReadOnlyList<CameraAsset> BattleEntry { get; } = [Preset(1.15f, 76f), Preset(1.15f, 116f)];

    /// <summary>How much larger than drawn a camera shows land and figures.</summary>
    public static float ZoomOf(CameraAsset camera)
    {
        var distance = camera.Position.Y / MathF.Sin(camera.Rotation.X * (MathF.PI / 180f));
        var scale = Screen.LeastHeight / 2f / MathF.Tan(camera.Fov * (MathF.PI / 360f)) / distance;
        return MathF.Round(scale / Skeleton.CanvasPerUnit, 3);
    }

    /// <param name="zoom">1 shows figures in the size in which they are drawn.</param>
    /// <param name="x">From the followed point to the right.</param>
    internal static CameraAsset Preset(float zoom, float x = 0f)
    {
        var (sin, cos) = MathF.SinCos(Pitch * (MathF.PI / 180f));
        var scale = Skeleton.CanvasPerUnit * zoom;
        var distance = Screen.LeastHeight / 2f / MathF.Tan(Fov * (MathF.PI / 360f)) / scale;
        var lookedAt = MiddleZ - (Screen.LeastHeight / 2f - MiddleY) / (scale * sin);
        var (y, z) = (distance * sin, lookedAt - distance * cos);
        return new CameraAsset
        {
            Fov = Fov,
            Position = new Vector3(x, y, z),
            MinPosition = new Vector3(float.MinValue, y, z),
            MaxPosition = new Vector3(float.MaxValue, y, z),
            Rotation = new Vector3(Pitch, 0f, 0f),
            Duration = ChangeTime,
            Ease = Ease.InOut,
        };
    }
}
