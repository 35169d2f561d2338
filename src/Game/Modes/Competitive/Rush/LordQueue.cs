using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Modes.Dungeon.Common;

namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>Lords who wait for their turn, each with a number in front of him. The chosen one stands at the head of the queue, the next ones behind him.</summary>
public sealed class LordQueue : Control
{
    private const float StepSeconds = 0.35f, StepWay = 190f;

    /// <summary>From the head of the queue on: where their feet are, and how large they look.</summary>
    private static readonly (float X, float Y, float Height)[] Places = [(0.36f, 402f, 308f), (0.68f, 346f, 226f), (0.88f, 298f, 168f)];

    private readonly Waiting[] _lords = [.. Places.Select(static _ => new Waiting())];
    private int _phase;

    public LordQueue() : base("Queue")
    {
        TakesInput = false;
        // Whoever waits longer stands behind.
        foreach (var lord in _lords.Reverse()) Add(lord);
    }

    /// <param name="phase">Whose turn it is.</param>
    public void Show(int phase)
    {
        if (phase == _phase) return;
        var step = _phase == 0 ? 0 : Math.Sign(phase - _phase);
        _phase = phase;
        for (var i = 0; i < _lords.Length; i++)
        {
            var lord = BossRushQueue.FindLord(phase + i);
            _lords[i].SetActive(lord is not null);
            if (lord is null) continue;
            _lords[i].SetData(lord, phase + i);
            Place(_lords[i], i);
            // Everybody moves up by one place, or back.
            if (step != 0) Move(_lords[i], step);
        }
        if (step != 0) _lords[0].Greet();
    }

    private static void Move(Waiting lord, int step) =>
        lord.Animate(step * StepWay, 0f, StepSeconds, x => lord.LocalPosition = new(x, 0f, 0f)).With(Ease.Out).InRealTime();

    private static void Place(Waiting lord, int place)
    {
        var (x, y, height) = Places[place];
        (lord.Anchor, lord.Pivot, lord.Offset) = (Anchor.At(x, 0f), new(0.5f, 1f), new(0f, y));
        lord.SetHeight(height);
    }

    private sealed class Waiting : Control
    {
        private const float WidestLord = 420f;

        private readonly FigureView _figure = new() { TakesInput = false, Anchor = Anchor.BottomCenter };
        private readonly Label _numberText = new() { Size = 30f, Align = TextAlign.Center, Color = "#5A2A08", Outline = 0f };
        private TableCharacter? _row;

        public Waiting() : base("Lord")
        {
            Add(_figure);
            Add(new Plate("plate.honey")
            {
                Corner = 16f, Width = 68f, Height = 46f, Floats = true, Anchor = Anchor.BottomCenter, Pivot = new(0.5f, 0.5f), Offset = new(0f, 6f), Children = [_numberText],
            });
        }

        public void SetData(TableCharacter row, int number)
        {
            _row = row;
            _numberText.Text = number.ToString(Texts.Culture);
        }

        public void SetHeight(float height)
        {
            if (_row is null) return;
            _figure.Show(_row, height, WidestLord);
            (Width, Height) = (WidestLord, height);
        }

        public void Greet() => _figure.PlayOnce("Appear");
    }
}
