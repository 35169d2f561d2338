using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Title;

/// <summary>A short clip before the title: a spark floats down to Lumo, who wakes up. Any tap or key ends it.</summary>
public sealed class LogoScene : BaseView
{
    private const float Seconds = 2.6f;
    private const float WakeSeconds = 1.7f;

    private readonly FigureView _lumo = new("lumo") { FigureScale = 3f, Mood = "closed" };
    private readonly Painting _night = new("splash") { Anchor = Anchor.Bottom, GoesOn = true };
    private readonly Painting _spark = new("splash-spark");
    private readonly TapArea _tapArea = new();
    private Action? _ended;
    private double _startedAt;

    /// <summary>The clip hears keys before the title below it does.</summary>
    public override int FrameOrder => -1;

    /// <summary>A message or a page of the publisher may lie on the clip, and answers keys itself.</summary>
    private bool IsOnTop => Interaction.Of(Runtime).HitTest(new(Screen.Width / 2f, Runtime.Screen.Height / 2f)) == _tapArea;

    /// <summary>Plays the clip, and tells its end once.</summary>
    public void Play(Action ended)
    {
        (_ended, _startedAt) = (ended, Clock.RealTime);
        Object.SetActive(true);
    }

    /// <summary>Ends it early.</summary>
    public void Skip()
    {
        var ended = _ended;
        _ended = null;
        ended?.Invoke();
    }

    protected override Control CreateLayout()
    {
        _tapArea.Clicked += Skip;
        _night.Put(_lumo, 540f, 1240f);
        _night.Put(_spark, 540f, 400f, new(0.5f, 0.5f));
        (_spark.Width, _spark.Height) = (240f, 240f);
        return new Control("Splash") { Children = [_tapArea, _night] };
    }

    protected override void OnFrame()
    {
        var input = Runtime.Input;
        var isAnswered = input.IsAnyHeld;
        // Whoever has seen enough of the clip doesn't want to leave the game.
        if (isAnswered && IsOnTop) input.Withhold(Key.Back);
        if (_ended is null) return;
        if (!Looks.IsAtHand(Runtime)) _startedAt = Clock.RealTime;
        var seconds = (float)(Clock.RealTime - _startedAt);
        var way = Ease.InOut.At(Math.Clamp(seconds / WakeSeconds, 0f, 1f));
        _spark.LocalPosition = new(MathF.Sin(seconds * 4f) * 60f * (1f - way), way * 560f, 0f);
        if (seconds >= WakeSeconds) _lumo.Mood = "happy";
        if (seconds >= Seconds || isAnswered) Skip();
    }
}
