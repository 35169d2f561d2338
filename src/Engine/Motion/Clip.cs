using System.Numerics;

namespace Honeymoor.Engine.Motion;

/// <summary>What a clip changes on an object.</summary>
public enum Channel
{
    X,
    Y,
    Turn,
    Scale,
    ScaleX,
    ScaleY,
}

/// <summary>A key of a clip: the value at a time.</summary>
public readonly record struct ClipKey(float Seconds, float Value)
{
    public static implicit operator ClipKey((float Seconds, float Value) key) => new(key.Seconds, key.Value);
}

/// <summary>
/// A prepared movement with events, played by an <see cref="AnimationPlayer"/>. One without any movement still has its
/// length and its events, so that what waits for them goes on.
/// </summary>
public sealed class Clip(float seconds)
{
    private readonly List<Action<SceneObject, float>> _tracks = [];

    public float Seconds { get; } = seconds;

    internal List<ClipEvent> Events { get; } = [];

    /// <summary>Moves a channel of the player's object smoothly from key to key.</summary>
    public Clip Move(Channel channel, params ClipKey[] keys) => Apply((target, time) => Set(target, channel, ValueAt(keys, time)));

    /// <summary>Anything else that depends on the time; it is told the player's object and seconds since the start.</summary>
    public Clip Apply(Action<SceneObject, float> track)
    {
        _tracks.Add(track);
        return this;
    }

    public Clip Call(float seconds, Action action)
    {
        var place = Events.Count;
        while (place > 0 && Events[place - 1].Seconds > seconds) place--;
        Events.Insert(place, new ClipEvent(seconds, action));
        return this;
    }

    public static float ValueAt(ReadOnlySpan<ClipKey> keys, float time)
    {
        if (keys.IsEmpty) return 0f;
        if (time <= keys[0].Seconds) return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (time >= keys[i].Seconds) continue;
            var part = (time - keys[i - 1].Seconds) / (keys[i].Seconds - keys[i - 1].Seconds);
            return float.Lerp(keys[i - 1].Value, keys[i].Value, Ease.InOut.At(part));
        }
        return keys[^1].Value;
    }

    internal void Show(SceneObject target, float time)
    {
        foreach (var track in _tracks) track(target, time);
    }

    private static void Set(SceneObject target, Channel channel, float value)
    {
        var (place, scale) = (target.LocalPosition, target.LocalScale);
        switch (channel)
        {
            case Channel.X:
                target.LocalPosition = place with { X = value };
                break;
            case Channel.Y:
                target.LocalPosition = place with { Y = value };
                break;
            case Channel.Turn:
                target.LocalTurn = value;
                break;
            case Channel.Scale:
                target.LocalScale = new Vector3(value, value, scale.Z);
                break;
            case Channel.ScaleX:
                target.LocalScale = scale with { X = value };
                break;
            case Channel.ScaleY:
                target.LocalScale = scale with { Y = value };
                break;
        }
    }
}

internal readonly record struct ClipEvent(float Seconds, Action Action);
