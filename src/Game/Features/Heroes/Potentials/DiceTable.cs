using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Heroes.Potentials;

/// <summary>The table with the hero's card and the dice, each of which has an opinion. Automatic rolls are juggled by the fox in its sleep.</summary>
public sealed class DiceTable : Control
{
    /// <summary>How long thrown dice are on their way over the table.</summary>
    public const float ThrowSeconds = 0.6f;

    private const float JuggleSeconds = 2.4f;

    /// <summary>Places of the dice on the table, the best one first: x, y, size, turn.</summary>
    private static readonly (float X, float Y, float Size, float Turn)[] Places = [(745f, 390f, 270f, -9f), (930f, 600f, 170f, 14f), (520f, 610f, 138f, -16f)];

    private readonly Painting _table = new("dice-table") { Anchor = Anchor.Top };
    private readonly HeroCard _card = new() { Width = 300f, TakesInput = false, LocalTurn = -5f };
    private readonly Image[] _dice;
    private readonly FigureView _fox = new("lumo") { FigureScale = 2.7f, Mood = "closed", TakesInput = false };
    private readonly Image[] _juggled;
    private float _time;

    public DiceTable() : base("Table")
    {
        Add(_table);
        _table.Put(_card, 236f, 460f, new(0.5f, 0.5f));
        _dice = [.. Places.Select(place => _table.Put(new Image { Width = place.Size, Height = place.Size, LocalTurn = place.Turn }, place.X, place.Y, new(0.5f, 0.5f)))];
        _table.Put(_fox, 736f, 690f);
        _juggled = [.. Enumerable.Range(0, 4).Select(num => _table.Put(new Image($"die-{(num * 2 + 1) % 6 + 1}") { Width = 146f, Height = 146f }, 736f, 520f, new(0.5f, 0.5f)))];
        AddComponent(new Juggler(this));
        IsJuggled = false;
    }

    /// <summary>The fox is at work.</summary>
    public bool IsJuggled
    {
        get;
        set
        {
            field = value;
            _fox.SetActive(value);
            foreach (var die in _juggled) die.SetActive(value);
            foreach (var die in _dice) die.SetActive(!value && die.Icon.Length > 0);
        }
    }

    public void Show(HeroData hero) => _card.Show(hero);

    /// <param name="tiers">Those of all lines, counted from 0.</param>
    public void ShowDice(IEnumerable<int> tiers)
    {
        var best = tiers.OrderDescending().Take(_dice.Length).ToList();
        for (var i = 0; i < _dice.Length; i++) _dice[i].Icon = i < best.Count ? $"die-{best[i] + 1}" : "";
        IsJuggled = IsJuggled;
    }

    /// <summary>The dice roll in over the edge of the table, turn around themselves and come to lie.</summary>
    public void Throw()
    {
        if (IsJuggled) return;
        for (var i = 0; i < _dice.Length; i++)
        {
            var (die, turn) = (_dice[i], Places[i].Turn);
            die.StopTweens();
            (die.LocalPosition, die.LocalTurn) = (new(-760f, 160f - 90f * i, 0f), turn - 540f);
            var flight = die.StartSequence();
            flight.Next(die.MoveAlong([new(-330f, -170f, 0f), new(-70f, 30f, 0f), new(-24f, -36f, 0f), System.Numerics.Vector3.Zero], ThrowSeconds));
            flight.At(0f, die.TurnTo(turn, ThrowSeconds).With(Ease.Out));
            flight.InRealTime();
        }
    }

    private void Juggle(float seconds)
    {
        if (!IsJuggled) return;
        _time = (_time + seconds / JuggleSeconds) % 1f;
        for (var i = 0; i < _juggled.Length; i++)
        {
            var part = (_time + (float)i / _juggled.Length) % 1f;
            var angle = MathF.PI * (1f + part);
            _juggled[i].LocalPosition = new(MathF.Cos(angle) * 215f, 60f + MathF.Sin(angle) * 240f, 0f);
            _juggled[i].LocalTurn = part * 360f;
        }
    }

    private sealed class Juggler(DiceTable table) : Component
    {
        protected override void OnFrame() => table.Juggle(Clock.Delta);
    }
}
