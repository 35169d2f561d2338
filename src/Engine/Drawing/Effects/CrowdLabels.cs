using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Engine.Drawing.Effects;

/// <summary>A fighter as its bars and numbers see it, in canvas units.</summary>
/// <param name="Key">The same in each frame.</param>
/// <param name="Bounds">The room of the figure without its weapons.</param>
/// <param name="Face">Eyes and mouth.</param>
/// <param name="Gauge">The colours of the bar, such as "hero" or "foe"; null for none, as for bosses and the unhurt.</param>
public readonly record struct LabelledFighter(int Key, float X, float Y, SKRect Bounds, SKRect Face, string? Gauge = null, float Health = 1, float Before = 0);

/// <summary>
/// Health bars and numbers of a fight. Each frame: begin, add all fighters, arrange, draw. A number that finds no place waits;
/// the next number of the same kind and target takes its value along, so nothing is lost and nothing piles up.
/// </summary>
/// <param name="format">Writes a value of a number kind.</param>
public sealed class CrowdLabels(EffectSet effects, NumberPainter painter, Gauge gauge, Func<string, double, string> format)
{
    private const string Critical = "critical";
    private const float LongestWait = 1.5f;

    private sealed class Number
    {
        public int Target;
        public string Kind = "", Text = "";
        public int Rank;
        public double Value;
        public float Age, Waited, Scale;
        public bool Shows;
        public SKRect Place;
    }

    private readonly record struct Bar(SKRect Place, string Gauge, float Health, float Before);

    private readonly LabelRules rules = effects.Labels;
    private readonly LabelLayout layout = new(effects.Labels);
    private readonly List<LabelledFighter> fighters = [];
    private readonly List<Number> numbers = [];
    private readonly Stack<Number> spare = [];
    private readonly List<Bar> bars = [];
    private readonly Dictionary<int, int> steps = [];

    /// <summary>Numbers that show now.</summary>
    public int Showing => numbers.Count(n => n.Shows);

    public int Waiting => numbers.Count(n => !n.Shows);

    public void Begin() => fighters.Clear();

    public void Add(in LabelledFighter fighter) => fighters.Add(fighter);

    /// <summary>Shows what a fighter lost or gained, as soon as there is a place.</summary>
    public void Say(int target, string kind, double value)
    {
        foreach (var waiting in numbers)
            if (!waiting.Shows && waiting.Target == target && waiting.Kind == kind)
            {
                waiting.Value += value;
                waiting.Text = format(kind, waiting.Value);
                return;
            }
        var number = spare.Count > 0 ? spare.Pop() : new Number();
        (number.Target, number.Kind, number.Value, number.Text, number.Rank) = (target, kind, value, format(kind, value), Array.IndexOf(rules.Order, kind));
        (number.Age, number.Waited, number.Shows) = (0, 0, false);
        int at = numbers.Count;
        while (at > 0 && numbers[at - 1].Rank > number.Rank) at--;
        numbers.Insert(at, number);
    }

    /// <summary>Finds the places of this frame.</summary>
    public void Arrange(float seconds)
    {
        layout.Begin(fighters.Count);
        foreach (var fighter in fighters) layout.AddFace(fighter.Face);
        for (int i = numbers.Count - 1; i >= 0; i--)
        {
            var number = numbers[i];
            if (number.Shows) number.Age += seconds;
            else number.Waited += seconds;
            bool over = number.Age >= effects.NumberMotion.Time || number.Waited > LongestWait && Find(number.Target) < 0;
            if (over)
            {
                numbers.RemoveAt(i);
                spare.Push(number);
            }
            else if (number.Shows && number.Age < rules.Hold) layout.AddNumber(number.Place);
        }
        PlaceBars();
        foreach (var number in numbers)
        {
            if (number.Shows || Find(number.Target) is not (>= 0 and var i)) continue;
            var size = painter.Measure(number.Text, number.Kind);
            float scale = layout.NumberScale;
            number.Shows = layout.TryPlaceNumber(new(size.Width * scale, size.Height * scale), fighters[i].X, fighters[i].Bounds.Top, fighters[i].Face,
                number.Kind == Critical, out number.Place);
            number.Scale = scale;
        }
    }

    public void Draw(SKCanvas canvas)
    {
        foreach (var bar in bars) gauge.Draw(canvas, bar.Place, bar.Gauge, bar.Health, bar.Before);
        var motion = effects.NumberMotion;
        for (int i = numbers.Count - 1; i >= 0; i--)     // the important ones on top
        {
            var number = numbers[i];
            if (!number.Shows) continue;
            float grown = number.Age / motion.GrowTime;
            float size = grown < 1 ? motion.From + (motion.Over - motion.From) * grown : Math.Max(1, motion.Over - (motion.Over - 1) * (grown - 1));
            float left = motion.Time - number.Age, rise = motion.Rise * number.Age / motion.Time;
            painter.Draw(canvas, number.Text, number.Kind, number.Place.MidX, number.Place.MidY - rise, size * number.Scale, Math.Min(1, left / motion.Fade));
        }
    }

    private void PlaceBars()
    {
        bars.Clear();
        fighters.Sort(static (a, b) => b.Y.CompareTo(a.Y));     // the nearest first
        if (steps.Count > 500) steps.Clear();
        foreach (var fighter in fighters)
        {
            if (fighter.Gauge == null) continue;
            int step = steps.GetValueOrDefault(fighter.Key);
            if (!layout.TryPlaceBar(fighter.X, fighter.Bounds.Top, ref step, out var place)) continue;
            steps[fighter.Key] = step;
            bars.Add(new(place, fighter.Gauge, fighter.Health, fighter.Before));
        }
    }

    private int Find(int key)
    {
        for (int i = 0; i < fighters.Count; i++)
            if (fighters[i].Key == key) return i;
        return -1;
    }
}
