using Honeymoor.Engine.Drawing.Effects;

namespace Honeymoor.Engine.Ui;

/// <summary>Plays effects over a canvas, around the middle of its lower edge, where a figure would stand.</summary>
public sealed class EffectView : Control
{
    private EffectPlayer? _player;

    public EffectView(string effect = "") : base("Effect")
    {
        Effect = effect;
        TakesInput = false;
        Floats = true;
        AddComponent(new Turner(this));
    }

    /// <summary>The effect that it shows; empty for none.</summary>
    public string Effect
    {
        get;
        set
        {
            field = value;
            _player = null;
        }
    }

    public bool Loops { get; init; }

    public float EffectScale { get; init; } = 1f;

    /// <summary>Starts it from the beginning.</summary>
    public void Play()
    {
        _player ??= Effect.Length > 0 ? Look.Effects.Create(Effect) : null;
        if (_player is null) return;
        (_player.Loops, _player.Scale) = (Loops, EffectScale);
        _player.Restart();
    }

    public void Play(string effect)
    {
        if (effect != Effect) Effect = effect;
        Play();
    }

    public void Stop() => _player?.Stop();

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        if (_player is not { IsAlive: true } player) return;
        player.DrawBelow(canvas, Bounds.Width / 2f, Bounds.Height);
        player.Draw(canvas, Bounds.Width / 2f, Bounds.Height);
    }

    /// <summary>Gives the effect its time; one that loops begins whenever it comes into view.</summary>
    private sealed class Turner(EffectView view) : Component
    {
        protected internal override void OnEnabled()
        {
            if (view.Loops) view.Play();
        }

        protected internal override void OnFrame() => view._player?.Update(Clock.Delta);

        protected internal override void OnDisabled() => view.Stop();
    }
}
