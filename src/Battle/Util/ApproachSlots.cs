using Shared.Actor;
using Shared.Pool;

namespace Shared.Util;

/// <summary>Spreads the attackers of one target over places around it, a fixed angle apart.</summary>
internal sealed class ApproachSlots
{
    private const int StepAngle = Context.STEP_ANGLE;

    /// <summary>How many angles are tried: the one the attacker comes from, then four steps to either side.</summary>
    private const int CandidateCount = 9;

    /// <summary>Cosines of 180 to 359 degrees, ascending from -1; computed wide and then stored narrow.</summary>
    private static readonly float[] Cosines = CreateCosines();

    /// <summary>Entry d is +Z turned by d degrees towards +X.</summary>
    private static readonly Vector3[] Rotations = CreateRotations();

    private readonly Dictionary<long, Dictionary<long, (int Range, int Angle)>> _byTarget = [];
    private readonly AnyPool<Dictionary<long, (int Range, int Angle)>> _pool = new();

    public static ReadOnlySpan<float> CosineList => Cosines;

    public static ReadOnlySpan<Vector3> RotationList => Rotations;

    /// <summary>Where the attacker stands to reach the target at the range. The first call reserves its place and
    /// answers with the exact range, later ones with the whole part that was kept.</summary>
    public Vector3 GetTargetPosition(Character target, Character attacker, float skillRange)
    {
        var position = target.Transform.Position;
        if (!_byTarget.TryGetValue(target.Serial, out var taken))
        {
            taken = _pool.Pop();
            _byTarget.Add(target.Serial, taken);
        }
        else if (taken.TryGetValue(attacker.Serial, out var held))
        {
            return GetResult(position, held.Angle, held.Range);
        }
        var direction = VectorMath.Normalize(position - attacker.Transform.Position);
        var angle = GetArrivedAngle(direction);
        var range = skillRange - 1;
        var wholeRange = VectorMath.Truncate(range);
        var firstSign = attacker.Team == TeamType.Team1 ? 1 : -1;
        for (var candidate = 0; candidate < CandidateCount; candidate++)
        {
            var sign = candidate % 2 == 1 ? firstSign : -firstSign;
            var tried = WrapAngle(angle + sign * StepAngle * ((candidate + 1) / 2));
            if (IsCorrectAngle(taken, tried, wholeRange))
            {
                taken.Add(attacker.Serial, (wholeRange, tried));
                angle = tried;
                break;
            }
        }
        return GetResult(position, angle, range);
    }

    /// <summary>Frees every place around a target.</summary>
    public void RemoveTarget(long target)
    {
        if (_byTarget.Remove(target, out var taken))
        {
            taken.Clear();
            _pool.Push(taken);
        }
    }

    public void RemoveTarget(long target, long attacker)
    {
        if (_byTarget.TryGetValue(target, out var taken)) taken.Remove(attacker);
    }

    public void Clear() => _byTarget.Clear();

    /// <summary>Whole degrees from +Z towards +X, 0 to 359. Straight along x gives 89 and 271: the stored cosine of
    /// 270 degrees lies just below zero.</summary>
    public static int GetArrivedAngle(Vector3 direction)
    {
        switch (direction.Z)
        {
            case 1:
                return 0;
            case -1:
                return 180;
        }
        var found = Array.BinarySearch(Cosines, direction.Z);
        var index = found < 0 ? ~found : found;
        var angle = direction.X >= 0 ? 180 - index : 180 + index;
        return angle == 360 ? 0 : angle;
    }

    private static int WrapAngle(int angle) => angle switch
    {
        < 0 => angle + 360,
        >= 360 => angle - 360,
        _ => angle,
    };

    /// <summary>Angles are compared as plain numbers: 359 and 0 don't count as neighbours.</summary>
    private static bool IsCorrectAngle(Dictionary<long, (int Range, int Angle)> taken, int angle, int range)
    {
        foreach (var (_, held) in taken)
        {
            if (held.Range == range && angle - StepAngle < held.Angle && held.Angle < angle + StepAngle) return false;
        }
        return true;
    }

    private static Vector3 GetResult(Vector3 target, int angle, float range) => target - Rotations[angle] * range;

    private static float[] CreateCosines()
    {
        var cosines = new float[180];
        for (var index = 0; index < cosines.Length; index++) cosines[index] = (float)Math.Cos((180 + index) * Math.PI / 180);
        return cosines;
    }

    private static Vector3[] CreateRotations()
    {
        var rotations = new Vector3[360];
        for (var degrees = 0; degrees < rotations.Length; degrees++)
        {
            var radians = degrees * Math.PI / 180;
            rotations[degrees] = new Vector3((float)Math.Sin(radians), 0, (float)Math.Cos(radians));
        }
        return rotations;
    }
}
