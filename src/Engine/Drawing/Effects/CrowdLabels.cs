using Honeymoor.Engine.Drawing.Shapes;
using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Engine.Drawing.Effects;

/// <summary>A fighter as its bars and numbers see it, in canvas units.</summary>
/// <param name="Key">The same in each frame.</param>
/// <param name="Bounds">The room of the figure without its weapons.</param>
/// <param name="Face">Eyes and mouth.</param>
/// <param name="Gauge">The colours of the bar, such as "hero" or "foe"; null for none, as for bosses and the unhurt.</param>
/// <param name="Skill">How far a skill is on its way back, from 0 to 1, which stands in a thin bar below the other one.</param>
public readonly record struct LabelledFighter(
    int Key, float X, float Y, SKRect Bounds, SKRect Face, string? Gauge = null, float Health = 1, float Before = 0, float Skill = LabelledFighter.NoSkill)
{
    public const float NoSkill = -1f;
}

/// <summary>Writes a value in the way of a number kind and returns how many letters that took.</summary>
public delegate int NumberWriter(string kind, double value, Span<char> letters);

/// <summary>
/// Health bars and numbers of a fight. Each frame: begin, add all fighters, arrange, draw. A number that finds no place waits;
/// the next number of the same kind and target takes its value along, so nothing is lost and nothing piles up. None shows so late
/// that nobody would know which hit it tells of.
/// </summary>
public sealed class CrowdLabels(EffectSet effects, NumberPainter painter, Gauge gauge, NumberWriter write)
{
    public const int NoLane = -1;

    /// <summary>Seconds in which a number comes to a halt below what is in its way, and in which it takes to another speed.</summary>
    private const float HaltTime = 0.1f, TurnTime = 0.05f;

    private const string Critical = "critical";
    private const float LongestWait = 1.5f;
    private const int MostLetters = 24;

    /// <summary>The bar of a skill: its colours, its height beside that of health, and how far below it lies.</summary>
    private const string SkillGauge = "skill";
    private const float SkillHigh = 0.5f, SkillDown = 2f;

    private sealed class Number
    {
        public int Target;
        public string Kind = "";
        public string? Word;
        public int Rank, Lane, Side;
        public double Value;
        public float Age, Waited, Scale, Speed;
        public bool Shows, IsMarked;
        public SKRect Place;

        private readonly char[] _letters = new char[MostLetters];
        private int _count;

        public ReadOnlySpan<char> Text => Word is null ? _letters.AsSpan(0, _count) : Word;

        public void Write(double value, NumberWriter write) => (Value, _count) = (value, write(Kind, value, _letters));
    }

    private readonly record struct Bar(SKRect Place, string? Gauge, float Health, float Before, float Skill);

    private readonly LabelRules _rules = effects.Labels;
    private readonly LabelLayout _layout = new(effects.Labels);
    private readonly List<LabelledFighter> _fighters = [];
    private readonly List<SKRect> _bystanders = [];
    private readonly List<Number> _numbers = [];
    private readonly Stack<Number> _spare = [];
    private readonly List<Bar> _bars = [];
    private readonly Dictionary<int, int> _steps = [];

    /// <summary>Where numbers show now.</summary>
    public IEnumerable<SKRect> Shown => _numbers.Where(static n => n.Shows).Select(static n => n.Place);

    public int Waiting => _numbers.Count(n => !n.Shows);

    public void Begin()
    {
        _fighters.Clear();
        _bystanders.Clear();
    }

    /// <summary>The face of somebody who only looks on stays free as well.</summary>
    public void AddBystander(SKRect face) => _bystanders.Add(face);

    public void Add(in LabelledFighter fighter) => _fighters.Add(fighter);

    /// <summary>Takes back all numbers, as when another fight begins.</summary>
    public void Clear()
    {
        foreach (var number in _numbers) _spare.Push(number);
        _numbers.Clear();
    }

    /// <summary>Adds up how many numbers of a fighter show in each lane.</summary>
    public void CountLanes(int target, Span<int> counts)
    {
        foreach (var number in _numbers)
        {
            if (number.Shows && number.Target == target && number.Lane >= 0 && number.Lane < counts.Length) counts[number.Lane]++;
        }
    }

    /// <summary>Shows what a fighter lost or gained, as soon as there is a place.</summary>
    /// <param name="lane">The place around the bar that the number tries first; none for one that rises straight up.</param>
    /// <param name="side">1 when it drifts to the right, -1 when to the left.</param>
    /// <param name="isMarked">The hit struck a weak point.</param>
    public void Say(int target, string kind, double value, int lane = NoLane, int side = 0, bool isMarked = false)
    {
        var number = FindWaiting(target, kind, word: null) ?? Add(target, kind, word: null, lane, side);
        number.IsMarked |= isMarked;
        number.Waited = 0;
        number.Write(number.Value + value, write);
    }

    /// <summary>Shows a word in place of a value. One that still waits isn't said twice.</summary>
    public void Say(int target, string kind, string word) => (FindWaiting(target, kind, word) ?? Add(target, kind, word, NoLane, side: 0)).Waited = 0;

    /// <summary>Finds the places of this frame.</summary>
    /// <param name="upper">How much farther down the controls above the field reach, as with a boss and what has befallen him.</param>
    /// <param name="lower">How much farther down the controls below the field begin, as on a tall screen.</param>
    public void Arrange(float seconds, float upper = 0, float lower = 0)
    {
        _layout.Begin(_fighters.Count, upper, lower);
        foreach (var fighter in _fighters) _layout.AddFace(fighter.Face);
        foreach (var face in _bystanders) _layout.AddFace(face);
        for (var i = _numbers.Count - 1; i >= 0; i--)
        {
            var number = _numbers[i];
            if (number.Shows) number.Age += seconds;
            else number.Waited += seconds;
            var over = number.Age >= effects.NumberMotion.Time || number.Waited > LongestWait && Find(number.Target) < 0;
            if (over)
            {
                _numbers.RemoveAt(i);
                _spare.Push(number);
            }
        }
        PlaceBars();
        foreach (var number in _numbers)
        {
            if (number.Shows) _layout.AddNumber(number.Place);
        }
        foreach (var number in _numbers)
        {
            if (number.Shows) Rise(number, seconds);
        }
        foreach (var number in _numbers)
        {
            if (number.Shows || number.Waited > LongestWait || Find(number.Target) is not (>= 0 and var i)) continue;
            var size = painter.Measure(number.Text, number.Kind);
            var scale = _layout.NumberScale;
            number.Shows = _layout.TryPlaceNumber(new(size.Width * scale, size.Height * scale), _fighters[i].X, _fighters[i].Bounds.Top, _fighters[i].Face,
                number.Kind == Critical, out number.Place, number.Lane);
            number.Scale = scale;
        }
    }

    public void Draw(SKCanvas canvas)
    {
        foreach (var bar in _bars)
        {
            if (bar.Skill >= 0)
            {
                var high = bar.Place.Height * SkillHigh;
                gauge.Draw(canvas, Shape.Box(bar.Place.Left, bar.Place.Bottom + SkillDown, bar.Place.Width, high), SkillGauge, bar.Skill);
            }
            if (bar.Gauge is not null) gauge.Draw(canvas, bar.Place, bar.Gauge, bar.Health, bar.Before);
        }
        var motion = effects.NumberMotion;
        for (var i = _numbers.Count - 1; i >= 0; i--)     // the important ones on top
        {
            var number = _numbers[i];
            if (!number.Shows) continue;
            var grown = number.Age / motion.GrowTime;
            var size = grown < 1 ? motion.From + (motion.Over - motion.From) * grown : Math.Max(1, motion.Over - (motion.Over - 1) * (grown - 1));
            var left = motion.Time - number.Age;
            painter.Draw(canvas, number.Text, number.Kind, number.Place.MidX, number.Place.MidY,
                size * number.Scale, Math.Min(1, left / motion.Fade), number.IsMarked);
        }
    }

    /// <summary>A number goes up and aside while there is room, and sinks when somebody's face comes down on it.</summary>
    private void Rise(Number number, float seconds)
    {
        var motion = effects.NumberMotion;
        var fastest = motion.Rise / motion.Time;
        var speed = Math.Clamp(_layout.FindRoomAbove(number.Place) / Math.Max(HaltTime, seconds), -fastest, fastest);
        number.Speed += (speed - number.Speed) * Math.Min(1, seconds / TurnTime);
        number.Place = number.Place.Moved(0, -number.Speed * seconds);
        var aside = number.Place.Moved(number.Side * motion.Aside * seconds / motion.Time, 0);
        if (!_layout.CoversFace(aside)) number.Place = aside;
    }

    private Number? FindWaiting(int target, string kind, string? word)
    {
        foreach (var number in _numbers)
        {
            if (!number.Shows && number.Target == target && number.Kind == kind && number.Word == word) return number;
        }
        return null;
    }

    private Number Add(int target, string kind, string? word, int lane, int side)
    {
        var number = _spare.Count > 0 ? _spare.Pop() : new Number();
        (number.Target, number.Kind, number.Word, number.Rank) = (target, kind, word, Array.IndexOf(_rules.Order, kind));
        (number.Age, number.Waited, number.Shows, number.IsMarked, number.Value) = (0, 0, false, false, 0);
        (number.Lane, number.Side, number.Speed) = (lane, side, 0);
        var at = _numbers.Count;
        while (at > 0 && _numbers[at - 1].Rank > number.Rank) at--;
        _numbers.Insert(at, number);
        return number;
    }

    private void PlaceBars()
    {
        _bars.Clear();
        // The nearest come first.
        _fighters.Sort(static (a, b) => b.Y.CompareTo(a.Y));
        if (_steps.Count > 500) _steps.Clear();
        foreach (var fighter in _fighters)
        {
            if (fighter.Gauge is null && fighter.Skill < 0) continue;
            var step = _steps.GetValueOrDefault(fighter.Key);
            if (!_layout.TryPlaceBar(fighter.X, fighter.Bounds.Top, ref step, out var place)) continue;
            _steps[fighter.Key] = step;
            _bars.Add(new(place, fighter.Gauge, fighter.Health, fighter.Before, fighter.Skill));
        }
    }

    private int Find(int key)
    {
        for (var i = 0; i < _fighters.Count; i++)
        {
            if (_fighters[i].Key == key) return i;
        }
        return -1;
    }
}
