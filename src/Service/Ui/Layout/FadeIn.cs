using Honeymoor.Engine.Ui;

namespace Korvath.Service;

/// <summary>Lets the ground of a screen appear at once and its contents a little later.</summary>
public sealed class FadeIn(Control? background, Control? contents) : Component
{
    private Routine? _doByRoutine;

    /// <summary>Real seconds before the contents follow.</summary>
    public float StartContentsDelay { get; init; }

    public float Duration { get; init; } = 0.1f;

    /// <summary>Fades the contents in once more.</summary>
    public void Do(float delay = 0f)
    {
        _doByRoutine?.Stop();
        _doByRoutine = StartRoutine(Fade(contents, delay));
    }

    protected override void OnStart()
    {
        StartRoutine(Fade(background, 0f));
        Do(StartContentsDelay);
    }

    private IEnumerator<Wait> Fade(Control? control, float delay)
    {
        if (control is null) yield break;
        control.Opacity = 0f;
        if (delay > 0f) yield return Wait.RealSeconds(delay);
        while (control.Opacity < 1f)
        {
            yield return Wait.EndOfFrame;
            control.Opacity = MathF.Min(1f, control.Opacity + Clock.Delta / Duration);
        }
    }
}
