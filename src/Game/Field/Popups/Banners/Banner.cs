using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Field.Popups;

/// <summary>
/// Announces a turning point of the field over the fight. It sleeps until it is played and hides itself at the end,
/// whatever the speed of the game.
/// </summary>
public abstract class Banner : BaseView
{
    private readonly AnimationPlayer _animator = new() { UsesRealTime = true };

    protected override bool StartsAsleep => true;

    /// <summary>Shown, or about to go.</summary>
    public bool IsShown => Object.ActiveSelf;

    /// <summary>The clip has come to its end.</summary>
    public virtual void OnCompleteAnimation() => Object.SetActive(false);

    protected override void OnCreated()
    {
        Control.TakesInput = false;
        Object.AddComponent(_animator);
        foreach (var state in CreateStates()) _animator.Add(state);
    }

    /// <summary>The states that <see cref="Play"/> knows.</summary>
    protected abstract IEnumerable<AnimationState> CreateStates();

    /// <summary>Shows the banner and plays a state from its start.</summary>
    protected void Play(string state, int layer = -1, float normalizedTime = 0f)
    {
        Object.SetActive(true);
        _animator.Play(state, layer, normalizedTime);
    }

    /// <summary>Springs up, stays and goes.</summary>
    protected Clip ShowFor(float seconds) => Vanish(Appear(new Clip(seconds)), seconds - 0.25f).Call(seconds, OnCompleteAnimation);

    protected static Clip Appear(Clip clip) => Fade(clip, (0f, 0f), (0.12f, 1f)).Move(Channel.Scale, (0f, 0.7f), (0.16f, 1.05f), (0.24f, 1f));

    protected static Clip Vanish(Clip clip, float from = 0f) => Fade(clip, (from, 1f), (from + 0.25f, 0f));

    /// <summary>Keys of the opacity; before its first key a track leaves it alone.</summary>
    private static Clip Fade(Clip clip, params ClipKey[] keys) => clip.Apply((target, time) =>
    {
        if (time >= keys[0].Seconds) ((Control)target).Opacity = Clip.ValueAt(keys, time);
    });
}
