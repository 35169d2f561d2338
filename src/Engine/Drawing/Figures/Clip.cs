namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>What a pose does to one bone, in addition to its rest position.</summary>
internal readonly record struct BoneMove(float Turn, float X, float Y, float Wide, float High)
{
    public static readonly BoneMove None = new(0, 0, 0, 1, 1);

    public static BoneMove Between(BoneMove a, BoneMove b, float t)
    {
        var turn = (b.Turn - a.Turn) % 360;
        // The shorter way round.
        if (turn > 180) turn -= 360;
        if (turn < -180) turn += 360;
        return new(a.Turn + turn * t, a.X + (b.X - a.X) * t, a.Y + (b.Y - a.Y) * t, a.Wide + (b.Wide - a.Wide) * t, a.High + (b.High - a.High) * t);
    }
}

/// <summary>What a clip does to the whole figure at one moment.</summary>
internal readonly record struct FigureMove(float Opacity, float Size, float Lift, float Flash)
{
    public static readonly FigureMove None = new(1, 1, 0, 0);
}

/// <summary>Two keys of a clip and how far the way from one to the other is done.</summary>
internal readonly record struct KeyPair(int From, int To, float Done);

/// <summary>An animation that every figure can play.</summary>
public sealed class Clip
{
    private readonly KeyData[] _keys;
    private readonly int[] _poses;

    internal Clip(string name, ClipData data, Func<string, int> poseNumber)
    {
        (Name, Duration, Loops, Mood, _keys) = (name, data.Time, data.Loop, data.Eyes, data.Keys ?? []);
        _poses = Array.ConvertAll(_keys, key => poseNumber(key.Pose));
        Happenings =
        [
            .. _keys.Where(k => k.Event is not null).Select(k => k.Event! with { Time = k.At })
                .Concat((data.Events ?? []).Select(e => new ClipEvent(e.Name, e.Number, e.Text) { Time = e.At }))
                .OrderBy(static happening => happening.Time),
        ];
    }

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Duration { get; }

    /// <summary>Whether the clip is made to run without an end.</summary>
    public bool Loops { get; }

    public IReadOnlyList<ClipEvent> Events => Happenings;

    internal ClipEvent[] Happenings { get; }

    /// <summary>The face that goes with it, if not the usual one.</summary>
    internal string? Mood { get; }

    internal int PoseOf(int key) => _poses[key];

    internal KeyPair At(float time)
    {
        var next = 1;
        while (next < _keys.Length - 1 && _keys[next].At < time) next++;
        var a = _keys[next - 1];
        var b = _keys[next];
        var t = b.At > a.At ? Math.Clamp((time - a.At) / (b.At - a.At), 0, 1) : 1;
        return new(next - 1, next, b.Ease switch
        {
            "in" => t * t,
            "out" => 1 - (1 - t) * (1 - t),
            _ => t * t * (3 - 2 * t),
        });
    }

    internal FigureMove MoveAt(float time)
    {
        var (from, to, t) = At(time);
        var a = _keys[from];
        var b = _keys[to];
        float Mix(float x, float y) => x + (y - x) * t;
        return new(Mix(a.Opacity, b.Opacity), Mix(a.Size, b.Size), Mix(a.Lift, b.Lift), Mix(a.Flash, b.Flash));
    }
}
