using System.Numerics;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Framework;

/// <summary>One line that runs through its box when it is too long for it, or always when it leaves the view.</summary>
public sealed class RollingText : Control
{
    private readonly Label _target = new() { Anchor = Anchor.MiddleLeft, Fit = TextFit.Overflow };
    private float _delay;
    private bool _isDone;

    public RollingText(string name = "") : base(name)
    {
        ClipsChildren = true;
        LeastHeight = 48f;
        Add(_target);
        AddComponent(new Mover(this));
    }

    /// <summary>The text came to its end.</summary>
    public event Action? EndOfText;

    /// <summary>Units a second.</summary>
    public float Speed { get; init; } = 20f;

    /// <summary>Seconds at the end before it begins again.</summary>
    public float DelayTime { get; init; } = 1f;

    /// <summary>Runs in from the right and out at the left; else it only runs until its end is seen.</summary>
    public bool RollsOut { get; init; }

    public bool Loops { get; init; } = true;

    public TextKind Kind
    {
        init => _target.Kind = value;
    }

    public bool IsRolling => !_isDone;

    /// <summary>Whether there is anything to roll.</summary>
    public bool IsRollingable => RollsOut || Bounds.Width < TextWidth;

    private float TextWidth => _target.PreferredSize().Width;

    public void SetText(string text) => _target.Text = text;

    /// <summary>Begins from the start.</summary>
    public void ResetRolling()
    {
        _isDone = false;
        _delay = 0f;
        MoveTo(RollsOut ? Bounds.Width : 0f);
    }

    protected override SKSize MeasureContent(float widthLimit) => new(0f, _target.PreferredSize().Height);

    private void Roll(float seconds)
    {
        if (!IsRollingable)
        {
            MoveTo(0f);
            return;
        }
        if (_isDone)
        {
            if (Loops && (_delay += seconds) > DelayTime) ResetRolling();
            return;
        }
        var x = _target.LocalPosition.X - Speed * seconds;
        var end = RollsOut ? -TextWidth : Bounds.Width - TextWidth;
        MoveTo(MathF.Max(x, end));
        if (x > end) return;
        _isDone = true;
        EndOfText?.Invoke();
    }

    private void MoveTo(float x) => _target.LocalPosition = new Vector3(x, 0f, 0f);

    private sealed class Mover(RollingText text) : Component
    {
        protected override void OnFrame() => text.Roll(Clock.Delta);
    }
}
