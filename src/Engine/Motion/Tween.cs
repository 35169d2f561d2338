namespace Honeymoor.Engine.Motion;

/// <summary>
/// A change over time. It starts with the next frame, needs nothing while it runs, and ends early when its object is
/// destroyed. A tween that became part of a <see cref="Sequence"/> follows that one's time.
/// </summary>
public class Tween
{
    private readonly Action? _begin;
    private readonly Action<float>? _apply;
    private Action? _finished;
    private Ease _ease = Ease.Out;
    private float _delay;
    private int _rounds = 1;
    private bool _turnsBack;
    private float _time;
    private bool _hasBegun;

    internal Tween(SceneObject owner, float seconds, Action? begin, Action<float>? apply)
    {
        Owner = owner;
        Seconds = MathF.Max(0f, seconds);
        _begin = begin;
        _apply = apply;
    }

    public SceneObject Owner { get; }

    /// <summary>Length of one round without the delay.</summary>
    public float Seconds { get; private protected set; }

    public bool IsRunning { get; private set; } = true;

    public bool IsPaused { get; private set; }

    public float Speed { get; set; } = 1f;

    internal bool IsPart { get; set; }

    internal bool UsesRealTime { get; private set; }

    /// <summary>Delay and all rounds; endless ones count once.</summary>
    internal float WholeLength => _delay + Seconds * Math.Max(1, _rounds);

    public Tween With(Ease ease)
    {
        _ease = ease;
        return this;
    }

    public Tween After(float seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <summary>Goes on at its own pace whatever the clock's scale is.</summary>
    public Tween InRealTime()
    {
        UsesRealTime = true;
        return this;
    }

    /// <param name="rounds">0 or less for without end.</param>
    /// <param name="backAndForth">Every second round runs backwards.</param>
    public Tween Repeat(int rounds = 0, bool backAndForth = false)
    {
        _rounds = rounds;
        _turnsBack = backAndForth;
        return this;
    }

    /// <summary>Called when the tween comes to its end, not when it is stopped on the way.</summary>
    public Tween Then(Action finished)
    {
        _finished += finished;
        return this;
    }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    /// <param name="complete">Jumps to the end, as if the time had passed; else everything stays where it is.</param>
    public void Stop(bool complete = false)
    {
        if (!IsRunning) return;
        if (complete)
        {
            IsPaused = false;
            Advance(float.PositiveInfinity);
        }
        IsRunning = false;
    }

    internal void Advance(float seconds)
    {
        if (!IsRunning || IsPaused) return;
        _time += seconds * Speed;
        if (_time < _delay) return;
        if (!_hasBegun)
        {
            _hasBegun = true;
            _begin?.Invoke();
        }
        var played = _time - _delay;
        var isDone = float.IsPositiveInfinity(seconds) || (_rounds > 0 && played >= Seconds * _rounds);
        if (isDone)
        {
            IsRunning = false;
            Show(_turnsBack && _rounds % 2 == 0 ? 0f : Seconds);
            _finished?.Invoke();
            return;
        }
        var round = Seconds > 0f ? (int)(played / Seconds) : 0;
        var inRound = played - round * Seconds;
        Show(_turnsBack && round % 2 == 1 ? Seconds - inRound : inRound);
    }

    /// <summary>Back to the start for another round of the sequence, from the same beginning as before.</summary>
    internal void Rewind()
    {
        _time = 0f;
        IsRunning = true;
    }

    /// <summary>Shows the state at a time within the round.</summary>
    private protected virtual void Show(float time) => _apply?.Invoke(_ease.At(Seconds > 0f ? time / Seconds : 1f));
}
