namespace Honeymoor.Engine.Motion;

/// <summary>Tweens and calls on one line of time; paused, stopped and completed as one.</summary>
public sealed class Sequence : Tween
{
    private readonly List<(float At, Tween Tween)> _parts = [];
    private float _shown;
    private float _lastStart;

    internal Sequence(SceneObject owner) : base(owner, 0f, null, null) { }

    /// <summary>Adds a tween behind all that is there.</summary>
    public Sequence Next(Tween tween) => Add(Seconds, tween);

    /// <summary>Adds a tween that starts together with the one added last.</summary>
    public Sequence Together(Tween tween) => Add(_lastStart, tween);

    /// <summary>Adds a tween at a time of its own.</summary>
    public Sequence At(float seconds, Tween tween) => Add(seconds, tween);

    public Sequence Wait(float seconds)
    {
        Seconds += seconds;
        return this;
    }

    public Sequence Call(Action action) => Add(Seconds, new Tween(Owner, 0f, null, null).Then(action));

    private protected override void Show(float time)
    {
        var from = _shown;
        _shown = time;
        if (time < from)
        {
            foreach (var (_, tween) in _parts) tween.Rewind();
            from = 0f;
        }
        for (var i = 0; i < _parts.Count; i++)
        {
            var (at, tween) = _parts[i];
            if (time < at) continue;
            tween.Advance(time >= Seconds ? float.PositiveInfinity : time - MathF.Max(from, at));
        }
    }

    private Sequence Add(float at, Tween tween)
    {
        tween.IsPart = true;
        _parts.Add((at, tween));
        _lastStart = at;
        Seconds = MathF.Max(Seconds, at + tween.WholeLength);
        return this;
    }
}
