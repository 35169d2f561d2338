/*
 * Turns poses and clips into one matrix for each bone. The constructor sorts the bones so that
 * parents come before children, then lays out rest values and pose moves in arrays with that same
 * order. Both Pose methods rely on it: they walk the bones once and build each matrix and screen
 * angle on those of the parent, which are already done. Weapons are the exception to inherited
 * turning, since a pose sets their angle on the screen.
 */
using System.Numerics;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>The bones of one figure. The feet stand at 0, 0 and up is negative.</summary>
internal sealed class Rig
{
    private const string Weapon = "weapon", NearWeapon = "weaponN";

    private readonly string[] _names;
    private readonly int[] _parents;
    private readonly Vector2[] _places;
    private readonly float[] _turns, _restAngles, _delays;
    private readonly bool[] _isWeapon;
    /// <summary>
    /// Indexed by pose number, then by bone. The table of moved bones has the same layout and tells
    /// a stated move from a filled-in one.
    /// </summary>
    private readonly BoneMove[][] _poses;
    private readonly bool[][] _moved;
    private readonly int _nearWeapon;

    public Rig(IReadOnlyDictionary<string, BoneData> bones, Motion motion)
    {
        var order = new List<string>();
        foreach (var name in bones.Keys) Visit(name, 0);
        _names = [.. order];
        var count = _names.Length;
        (_turns, _restAngles, _delays) = (new float[count], new float[count], new float[count]);
        (_parents, _places, _isWeapon) = (new int[count], new Vector2[count], new bool[count]);
        for (var i = 0; i < count; i++)
        {
            var bone = bones[_names[i]];
            _parents[i] = bone.Parent is null ? -1 : order.IndexOf(bone.Parent);
            _places[i] = bone.At is [var x, var y] ? new(x, y) : default;
            _turns[i] = bone.Turn ?? 0;
            // Sums the turns from the root down; the parent's sum is ready because it has a lower
            // index.
            _restAngles[i] = _turns[i] + (_parents[i] < 0 ? 0 : _restAngles[_parents[i]]);
            _delays[i] = motion.Delay(_names[i]);
            _isWeapon[i] = _names[i].StartsWith(Weapon, StringComparison.Ordinal);
        }
        _nearWeapon = order.IndexOf(NearWeapon);

        (_poses, _moved) = (new BoneMove[motion.PoseCount][], new bool[motion.PoseCount][]);
        for (var p = 0; p < _poses.Length; p++)
        {
            var pose = motion.Pose(p);
            (_poses[p], _moved[p]) = (new BoneMove[count], new bool[count]);
            for (var i = 0; i < count; i++)
            {
                // Missing bones get a rest move, so blending between a pose that names a bone and
                // one that doesn't needs no special case. In a short array the second and third
                // values default to 0, the fourth and fifth to 1.
                _moved[p][i] = pose.TryGetValue(_names[i], out var v);
                // A weapon's angle counts on the screen, so at rest it is not 0.
                _poses[p][i] = v is null ? BoneMove.None with { Turn = _isWeapon[i] ? _restAngles[i] : 0 }
                    : new(v[0], v.ElementAtOrDefault(1), v.ElementAtOrDefault(2), v.Length > 3 ? v[3] : 1, v.Length > 4 ? v[4] : 1);
            }
        }
        void Visit(string name, int depth)
        {
            // A chain without a circle is never deeper than the number of bones. With two bones
            // that hang on each other, the depth reaches 3 and this throws.
            if (depth > bones.Count) throw new FormatException($"the bone '{name}' hangs on itself");
            if (order.Contains(name)) return;
            if (!bones.TryGetValue(name, out var bone)) throw new KeyNotFoundException($"There is no bone '{name}'");
            // The parent is added first, which gives the order that the pose loops need.
            if (bone.Parent is not null) Visit(bone.Parent, depth + 1);
            order.Add(name);
        }
    }

    public int Count => _names.Length;

    public IReadOnlyList<string> Names => _names;

    public int Find(string name) => Array.IndexOf(_names, name) is >= 0 and var i ? i : throw new KeyNotFoundException($"There is no bone '{name}'");

    public bool IsWeapon(int bone) => _isWeapon[bone];

    /// <summary>Whether the clip swings the near weapon at this time, which brings it to the front.</summary>
    public bool SwingsNearWeapon(Clip clip, float time)
    {
        var (from, to, _) = clip.At(time);
        // Either neighbouring key is enough, so the weapon is in front during the whole blend into
        // or out of a swing.
        return _nearWeapon >= 0 && (_moved[clip.PoseOf(from)][_nearWeapon] || _moved[clip.PoseOf(to)][_nearWeapon]);
    }

    /// <summary>Where each bone lies at a time of a clip.</summary>
    public void Pose(Clip clip, float time, Span<Matrix3x2> matrices)
    {
        // Bones without a delay share this lookup; late ones ask the clip again for an earlier
        // time. The span must hold at least Count matrices.
        var now = clip.At(time);
        // The angle of each bone on the screen.
        Span<float> angles = stackalloc float[_names.Length];
        for (var i = 0; i < _names.Length; i++)
        {
            var keys = _delays[i] > 0 ? clip.At(Earlier(clip, time, _delays[i])) : now;
            var from = clip.PoseOf(keys.From);
            var to = clip.PoseOf(keys.To);
            var move = BoneMove.Between(_poses[from][i], _poses[to][i], keys.Done);
            var above = _parents[i] < 0 ? 0 : angles[_parents[i]];

            // A pose gives weapons their angle on the screen, whatever the arm does.
            var onScreen = _isWeapon[i] && (_moved[from][i] || _moved[to][i]);
            // Taking away the parent's angle cancels what the arm adds: for 90 on the screen under
            // an arm at 30, the local turn is 60 and the sum is 90 again. A weapon that neither
            // pose moves keeps its resting turn and follows the arm.
            var turn = onScreen ? move.Turn - above : _turns[i] + (_isWeapon[i] ? 0 : move.Turn);
            angles[i] = above + turn;
            matrices[i] = Local(_places[i] + new Vector2(move.X, move.Y), turn, move.Wide, move.High);
            // Matrix3x2 works on row vectors, so the bone's own matrix stands left and the
            // parent's is applied after it.
            if (_parents[i] >= 0) matrices[i] *= matrices[_parents[i]];
        }
    }

    /// <summary>Where each bone lies in one pose.</summary>
    public void Pose(int pose, Span<Matrix3x2> matrices)
    {
        Span<float> angles = stackalloc float[_names.Length];
        for (var i = 0; i < _names.Length; i++)
        {
            var move = _poses[pose][i];
            var above = _parents[i] < 0 ? 0 : angles[_parents[i]];
            // The same rule as in a clip, but with one pose there is no blending and no delay.
            var turn = _isWeapon[i] && _moved[pose][i] ? move.Turn - above : _turns[i] + (_isWeapon[i] ? 0 : move.Turn);
            angles[i] = above + turn;
            matrices[i] = Local(_places[i] + new Vector2(move.X, move.Y), turn, move.Wide, move.High);
            if (_parents[i] >= 0) matrices[i] *= matrices[_parents[i]];
        }
    }

    /// <summary>Whether a pose moves the near weapon, which brings it to the front.</summary>
    public bool SwingsNearWeapon(int pose) => _nearWeapon >= 0 && _moved[pose][_nearWeapon];

    /// <summary>
    /// Skia works on column vectors, so the off-diagonal terms change places and the translation
    /// goes to the last column.
    /// </summary>
    public static SKMatrix ToSkia(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    /// <summary>
    /// Before the delay has passed, a looping clip reads from its end: time 0.1 with delay 0.3 and
    /// duration 1 gives 0.8. Other clips wait at 0.
    /// </summary>
    private static float Earlier(Clip clip, float time, float delay) =>
        time >= delay ? time - delay : clip.Loops ? time - delay + clip.Duration : 0;

    private static Matrix3x2 Local(Vector2 place, float degrees, float wide, float high)
    {
        // Scales first, then turns, then moves to the place. As y grows downwards, positive
        // degrees turn clockwise on the screen.
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(cos * wide, sin * wide, -sin * high, cos * high, place.X, place.Y);
    }
}
