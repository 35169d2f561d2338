using System.Numerics;

namespace Honeymoor.Game.View.Drops;

/// <summary>
/// Flies its object along a curve and then straight to a destination that may move, as fast as it left the curve. It has
/// arrived once it is within reach.
/// </summary>
public sealed class SplineTweener : Component
{
    private const float SamePlace = 1e-10f;
    private const float LeastSpeedShare = 1e-4f;

    private readonly List<Vector3> _path = [];
    private Phase _phase;
    private Orv.Character? _target;
    private bool _isTargeting;
    private bool _isPaused;
    private float _time;
    private float _length;
    private float _secondsPerUnit;
    private Vector3 _from;
    private Vector3 _dstPosition;

    private enum Phase
    {
        None,
        Curve,
        Chase,
    }

    /// <summary>The flight has reached its destination, or there was none to fly to.</summary>
    public event Action<SplineTweener>? OnCompleted;

    /// <summary>Points of the curve, relative to the place where the flight begins. Fewer than two make it start with the straight way.</summary>
    public IReadOnlyList<Vector3> WayPoints { get; init; } = [];

    public SceneObject? DstTransform { get; private set; }

    /// <summary>The distance within which the destination counts as reached.</summary>
    public float DstRange { get; private set; } = 1f;

    /// <summary>Seconds for the curve; without one, seconds per unit of the straight way.</summary>
    public float Duration { get; init; } = 1f;

    /// <summary>The share of the curve done after a share of its time.</summary>
    public Func<float, float> Ease { get; init; } = static time => time;

    /// <summary>Follow a destination that moves.</summary>
    public bool AutoTracing { get; init; } = true;

    /// <summary>A flight is under way and not held.</summary>
    public bool Playing => _phase != Phase.None && !_isPaused;

    /// <summary>Flies to a character, until within its radius. Without one the flight is over at once.</summary>
    public void StartTargeting(Orv.Character? target)
    {
        if (!target.Exists())
        {
            StopTweener(complete: false);
            OnCompleted?.Invoke(this);
            return;
        }
        (_target, _isTargeting) = (target, true);
        StartTweener(target.Object, RadiusOf(target));
    }

    public void StartTweener(SceneObject? destination, float range)
    {
        StopTweener(complete: false);
        (DstTransform, DstRange, _isPaused) = (destination, range, false);
        if (!destination.Exists()) return;
        _dstPosition = destination.Position;
        if (WayPoints.Count < 2)
        {
            SetDestination(0f);
            return;
        }
        _path.Clear();
        _length = 0f;
        var start = Object.Position;
        foreach (var point in WayPoints)
        {
            if (_path.Count > 0) _length += Vector3.Distance(_path[^1], start + point);
            _path.Add(start + point);
        }
        (_phase, _time) = (Phase.Curve, 0f);
    }

    /// <summary>Ends the flight, a held one too. A completed one goes on to the end of its present part, and what follows that happens.</summary>
    public void StopTweener(bool complete)
    {
        var phase = _phase;
        _phase = Phase.None;
        if (!complete) return;
        if (phase == Phase.Curve)
        {
            Object.Position = _path[^1];
            SetDestination(_length);
        }
        else if (phase == Phase.Chase) Arrive();
    }

    public void SetPause(bool pause) => _isPaused = pause;

    public void ClearEventHandler() => OnCompleted = null;

    protected override void OnFrame()
    {
        if (_isTargeting && _phase != Phase.None) FollowTarget();
        if (!Playing) return;
        _time += Clock.Delta;
        if (_phase == Phase.Curve) FlyCurve();
        else Chase();
    }

    private static float RadiusOf(Orv.Character target) => target.CharacterTable?.Radius ?? 0f;

    private void FollowTarget()
    {
        if (_target.Exists())
        {
            (DstTransform, DstRange) = (_target.Object, RadiusOf(_target));
            return;
        }
        _isTargeting = false;
        StopTweener(complete: true);
    }

    private void FlyCurve()
    {
        if (_time >= Duration)
        {
            Object.Position = _path[^1];
            SetDestination(_length);
            return;
        }
        Object.Position = PointAt(Ease(_time / Duration));
        HasTweenerReached();
    }

    /// <summary>Begins the straight way at the speed with which the curve ended.</summary>
    private void SetDestination(float curveLength)
    {
        _secondsPerUnit = Duration;
        if (curveLength > 0f)
        {
            var step = MathF.Min(Clock.Delta / Duration, 1f);
            var share = Ease(1f) - Ease(1f - step);
            _secondsPerUnit = share > LeastSpeedShare ? step * Duration / (share * curveLength) : Duration / curveLength;
        }
        (_phase, _time, _from) = (Phase.Chase, 0f, Object.Position);
    }

    private void Chase()
    {
        if (AutoTracing && DstTransform.Exists() && Vector3.DistanceSquared(DstTransform.Position, _dstPosition) >= SamePlace)
        {
            if (HasTweenerReached()) return;
            (_dstPosition, _from, _time) = (DstTransform.Position, Object.Position, Clock.Delta);
        }
        var seconds = Vector3.Distance(_from, _dstPosition) * _secondsPerUnit;
        if (_time < seconds)
        {
            Object.Position = Vector3.Lerp(_from, _dstPosition, _time / seconds);
            return;
        }
        _phase = Phase.None;
        Arrive();
    }

    private bool HasTweenerReached()
    {
        if (!DstTransform.Exists()) return true;
        if (Vector3.DistanceSquared(Object.Position, DstTransform.Position) > DstRange * DstRange) return false;
        _phase = Phase.None;
        OnCompleted?.Invoke(this);
        return true;
    }

    private void Arrive()
    {
        Object.Position = _dstPosition;
        OnCompleted?.Invoke(this);
    }

    /// <summary>A smooth line through all points; each stretch between two of them takes as long as its length.</summary>
    private Vector3 PointAt(float share)
    {
        var left = share * _length;
        for (var i = 0; i < _path.Count - 1; i++)
        {
            var stretch = Vector3.Distance(_path[i], _path[i + 1]);
            if (left <= stretch || i == _path.Count - 2)
            {
                var part = stretch > 0f ? Math.Clamp(left / stretch, 0f, 1f) : 1f;
                return Curve(_path[Math.Max(0, i - 1)], _path[i], _path[i + 1], _path[Math.Min(_path.Count - 1, i + 2)], part);
            }
            left -= stretch;
        }
        return _path[^1];
    }

    private static Vector3 Curve(Vector3 before, Vector3 a, Vector3 b, Vector3 after, float t) =>
        0.5f * (2f * a + (b - before) * t + (2f * before - 5f * a + 4f * b - after) * (t * t) + (3f * a - before - 3f * b + after) * (t * t * t));
}
