using System.Numerics;

namespace Honeymoor.Engine.Motion;

/// <summary>Starts tweens. Each takes the present state as its beginning in the moment it begins, after its delay.</summary>
public static class Tweens
{
    /// <param name="inWorld">The target is a place of the world and not one within the parent.</param>
    public static Tween MoveTo(this SceneObject target, Vector3 to, float seconds, bool inWorld = false)
    {
        var from = Vector3.Zero;
        return Start(target, seconds, () => from = inWorld ? target.Position : target.LocalPosition, part =>
        {
            var place = Vector3.Lerp(from, to, part);
            if (inWorld) target.Position = place;
            else target.LocalPosition = place;
        });
    }

    /// <summary>Moves on a smooth curve from the present place through all points, at an even pace from point to point.</summary>
    public static Tween MoveAlong(this SceneObject target, IReadOnlyList<Vector3> points, float seconds)
    {
        var path = new Vector3[points.Count + 1];
        for (var i = 0; i < points.Count; i++) path[i + 1] = points[i];
        return Start(target, seconds, () => path[0] = target.LocalPosition, part => target.LocalPosition = OnCurve(path, part));
    }

    public static Tween TurnTo(this SceneObject target, float degrees, float seconds)
    {
        var from = 0f;
        return Start(target, seconds, () => from = target.LocalTurn, part => target.LocalTurn = float.Lerp(from, degrees, part));
    }

    public static Tween ScaleTo(this SceneObject target, float scale, float seconds) => target.ScaleTo(new Vector3(scale, scale, 1f), seconds);

    public static Tween ScaleTo(this SceneObject target, Vector3 scale, float seconds)
    {
        var from = Vector3.One;
        return Start(target, seconds, () => from = target.LocalScale, part => target.LocalScale = Vector3.Lerp(from, scale, part));
    }

    /// <summary>Takes any value from one number to another.</summary>
    public static Tween Animate(this SceneObject owner, float from, float to, float seconds, Action<float> apply) =>
        Start(owner, seconds, null, part => apply(float.Lerp(from, to, part)));

    /// <summary>The same from what the value is when the tween begins.</summary>
    public static Tween Animate(this SceneObject owner, Func<float> from, float to, float seconds, Action<float> apply)
    {
        var start = 0f;
        return Start(owner, seconds, () => start = from(), part => apply(float.Lerp(start, to, part)));
    }

    public static Sequence StartSequence(this SceneObject owner) => TweenRunner.Of(owner.Runtime).Start(new Sequence(owner));

    /// <summary>Stops every tween of the object that isn't part of a sequence, and its sequences.</summary>
    public static void StopTweens(this SceneObject owner, bool complete = false) => TweenRunner.Of(owner.Runtime).StopAllOf(owner, complete);

    private static Tween Start(SceneObject owner, float seconds, Action? begin, Action<float> apply) =>
        TweenRunner.Of(owner.Runtime).Start(new Tween(owner, seconds, begin, apply));

    private static Vector3 OnCurve(Vector3[] points, float part)
    {
        if (points.Length == 1) return points[0];
        var at = Math.Clamp(part, 0f, 1f) * (points.Length - 1);
        var segment = Math.Min((int)at, points.Length - 2);
        var t = at - segment;
        var (a, b) = (points[segment], points[segment + 1]);
        var before = segment > 0 ? points[segment - 1] : a + a - b;
        var after = segment + 2 < points.Length ? points[segment + 2] : b + b - a;
        return 0.5f * (2f * a + (b - before) * t + (2f * before - 5f * a + 4f * b - after) * (t * t) + (3f * a - before - 3f * b + after) * (t * t * t));
    }
}
