using System.Numerics;

namespace Honeymoor.Game.View.Effects;

/// <summary>Points what flies along its way, and draws beams from where they left to where they are.</summary>
internal sealed class ShotVisual(EffectVisual visual)
{
    private Vector3 _start;

    /// <summary>None for an object that shows nothing.</summary>
    public static ShotVisual? Of(SceneObject target) => target.GetComponent<EffectVisual>() is { } visual ? new ShotVisual(visual) : null;

    public void Launch(Vector3 start)
    {
        _start = start;
        visual.Play(loops: true);
    }

    public void SetPause(bool pause) => visual.IsPaused = pause;

    /// <summary>Called after each move.</summary>
    public void Aim(Vector3 direction)
    {
        if (visual.Player is not { } player || CameraManager.Instance.MainCamera is not { } camera || !camera.Exists()) return;
        var here = camera.Project(visual.Object.Position);
        if (player.IsBeam)
        {
            var start = camera.Project(_start);
            // A beam is drawn from its end at the weapon.
            visual.Offset = new SKPoint(start.X - here.X, start.Y - here.Y);
            player.Target = new SKPoint(here.X - start.X, here.Y - start.Y);
            return;
        }
        var next = camera.Project(visual.Object.Position + direction);
        // The art points to the left.
        visual.Turn = MathF.Atan2(here.Y - next.Y, here.X - next.X) * (180f / MathF.PI);
    }
}
