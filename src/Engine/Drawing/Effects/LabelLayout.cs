using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Effects;

/// <summary>
/// Finds places for health bars and numbers so that they cover no face and not each other. Begin a frame, tell all faces, ask for
/// bars (the nearest fighter first), tell the numbers that show already, then ask for new ones (the most important first).
/// </summary>
public sealed class LabelLayout(LabelRules rules)
{
    private const float BarRoom = 3;

    /// <summary>Between a number and a face, which is never quite still.</summary>
    private const float FaceRoom = 6;

    /// <summary>Two numbers any closer side by side would read as one.</summary>
    private const float NumberRoom = 16;

    private readonly List<SKRect> _faces = [], _bars = [], _numbers = [];
    private float _top = rules.Field[1], _bottom = rules.Field[3];

    public bool IsCrowd { get; private set; }

    /// <summary>The size of numbers among so many fighters.</summary>
    public float NumberScale => IsCrowd ? rules.CrowdNumber : 1;

    /// <param name="upper">How much farther down than usual the controls above the field reach.</param>
    /// <param name="lower">The same for where those below it begin.</param>
    public void Begin(int fighters, float upper = 0, float lower = 0)
    {
        (_top, _bottom) = (rules.Field[1] + upper, rules.Field[3] + lower);
        IsCrowd = fighters > rules.Crowd;
        _faces.Clear();
        _bars.Clear();
        _numbers.Clear();
    }

    /// <summary>Nothing may cover eyes and mouth, of friend or foe.</summary>
    public void AddFace(SKRect face) => _faces.Add(face);

    /// <summary>Keeps a number that already shows clear of others.</summary>
    public void AddNumber(SKRect area) => _numbers.Add(area);

    /// <summary>
    /// A place for the bar of a fighter whose head ends at top. Step is the one it had before, or 0; it keeps that while the
    /// place is free, so that bars don't jump. False when all places are taken.
    /// </summary>
    public bool TryPlaceBar(float x, float top, ref int step, out SKRect place)
    {
        var wide = IsCrowd ? rules.CrowdBarWide : rules.BarWide;
        var home = Shape.Box(x - wide / 2, top - rules.BarGap - rules.BarHigh, wide, rules.BarHigh);
        var before = Math.Clamp(step, 0, rules.BarSteps.Length - 1);
        for (var i = -1; i < rules.BarSteps.Length; i++)
        {
            var tried = i < 0 ? before : i;
            place = home.Moved(0, rules.BarSteps[tried]);
            if (CoversFace(place) || !IsFree(place, overBars: false)) continue;
            step = tried;
            _bars.Add(place);
            return true;
        }
        place = default;
        return false;
    }

    /// <summary>
    /// A place for a number of a size: around the bar of the fighter, else on its chest, right under the face. Only a critical
    /// may cover bars. False when no place is free.
    /// </summary>
    /// <param name="lane">The place that is tried first.</param>
    public bool TryPlaceNumber(SKSize size, float x, float top, SKRect face, bool overBars, out SKRect place, int lane = 0)
    {
        var (wide, high) = (size.Width, size.Height);
        var home = Shape.Box(x - wide / 2, top - rules.BarGap * 2 - rules.BarHigh - high, wide, high);
        for (var n = lane > 0 ? -1 : 0; n <= rules.Places.Length; n++)
        {
            var i = n < 0 ? lane : n;
            place = IntoField(i < rules.Places.Length ? home.Moved(rules.Places[i][0] * wide, rules.Places[i][1] * high)
                : Shape.Box(x - wide / 2, face.Bottom + FaceRoom, wide, high));
            if (CoversFace(place, FaceRoom) || !IsFree(place, overBars)) continue;
            _numbers.Add(place);
            return true;
        }
        place = default;
        return false;
    }

    /// <summary>
    /// How far a number that shows can rise until a face, another number or the controls come. Less than 0 when something has come
    /// down on it.
    /// </summary>
    public float FindRoomAbove(SKRect number)
    {
        var end = _top;
        foreach (var face in _faces)
        {
            if (IsAbove(face, number)) end = Math.Max(end, face.Bottom + FaceRoom);
        }
        foreach (var other in _numbers)
        {
            if (IsAbove(other, number)) end = Math.Max(end, other.Bottom);
        }
        return number.Top - end;
    }

    /// <summary>Whether eyes and mouth of anybody lie below an area, or closer to it than some room.</summary>
    public bool CoversFace(SKRect area, float room = 0)
    {
        foreach (var face in _faces)
        {
            if (face.Inset(-room).IntersectsWith(area)) return true;
        }
        return false;
    }

    private static bool IsAbove(SKRect one, SKRect other) => one.MidY < other.MidY && one.Left < other.Right && other.Left < one.Right;

    /// <summary>Keeps a number clear of the controls around the field.</summary>
    private SKRect IntoField(SKRect r) => r.Moved(
        Math.Max(0, rules.Field[0] - r.Left) - Math.Max(0, r.Right - rules.Field[2]),
        Math.Max(0, _top - r.Top) - Math.Max(0, r.Bottom - _bottom));

    /// <summary>Whether no number lies there, and no bar either unless it may be covered.</summary>
    private bool IsFree(SKRect r, bool overBars)
    {
        foreach (var number in _numbers)
        {
            if (SKRect.Inflate(number, NumberRoom, 0).IntersectsWith(r)) return false;
        }
        foreach (var bar in _bars)
        {
            if (!overBars && bar.Inset(-BarRoom).IntersectsWith(r)) return false;
        }
        return true;
    }
}
