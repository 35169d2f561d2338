/*
 * Keeps the started tweens in one list per runtime and advances them each frame. Start appends, a
 * tween's own state says whether it is over, and the end of OnFrame drops what is over. Tweens
 * taken into a sequence are dropped too, since the sequence advances them.
 */
namespace Honeymoor.Engine.Motion;

/// <summary>Moves all tweens of a running game on, once a frame after the frame hooks of everything else.</summary>
internal sealed class TweenRunner : Component
{
    private readonly List<Tween> _running = [];

    public override int FrameOrder => int.MaxValue;

    public static TweenRunner Of(Runtime runtime) =>
        runtime.Services.GetOrMake(runtime, static runtime => runtime.Scenes.Persistent.AddNew("Tweens").AddComponent<TweenRunner>());

    public T Start<T>(T tween) where T : Tween
    {
        _running.Add(tween);
        return tween;
    }

    public void StopAllOf(SceneObject owner, bool complete)
    {
        // Completing a tween runs its callbacks, which may append here; a foreach would then
        // throw. The count is read anew, so tweens they start for this owner are stopped too.
        for (var i = 0; i < _running.Count; i++)
        {
            if (_running[i] is { IsPart: false } tween && tween.Owner == owner) tween.Stop(complete);
        }
    }

    protected internal override void OnFrame()
    {
        // Tweens that begin during the walk start with the next frame.
        var count = _running.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = _running[i];
            if (tween.IsPart || !tween.IsRunning) continue;
            if (tween.Owner.IsDestroyed)
            {
                tween.Stop();
                continue;
            }
            try
            {
                tween.Advance(tween.UsesRealTime ? Clock.SteadyDelta : Clock.Delta);
            }
            catch (Exception error)
            {
                // Stopped without completing, so its end callbacks don't run and the remaining
                // tweens still get their frame.
                tween.Stop();
                Runtime.Log.Error($"Tween of {tween.Owner.Path}", error);
            }
        }
        // Removing waits until after the walk so that indexes stay valid.
        _running.RemoveAll(static tween => tween.IsPart || !tween.IsRunning);
    }
}
