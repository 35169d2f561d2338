using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Framework;

/// <summary>Covers the screen while a map is loaded, with a piece of advice to read.</summary>
public sealed class LoadingPopup : BasePopup
{
    /// <summary>Seconds that it waits for the server to answer what is to lie over the map.</summary>
    private const double MostSecondsForPopups = 1.0;

    private Routine? _leaving;

    public LoadingPopup()
    {
        IgnoreEscapeTarget = true;
    }

    protected override bool WaitsForImages => false;

    public override void OpenPopup()
    {
        _leaving?.Stop();
        if (IsActive) return;
        SetDescTID(Advice.Of(Runtime).Begin());
        SetText();
        base.OpenPopup();
    }

    /// <summary>
    /// It goes once the images behind it were painted, and everything was drawn, a part in each frame; all at once, the first
    /// sight of it would falter.
    /// </summary>
    public override bool ClosePopup(string aniName = "")
    {
        if (_leaving is { IsDone: false }) return false;
        if (!IsActive || Runtime.CountHiddenParts() == 0) return base.ClosePopup(aniName);
        _leaving = StartRoutine(Leave(aniName));
        return true;
    }

    protected override void OnDisabled()
    {
        // One that ends with its scene is still there for the player: the next scene's takes its place.
        if (Closing) Advice.Of(Runtime).End();
        base.OnDisabled();
    }

    private IEnumerator<Wait> Leave(string aniName)
    {
        // Whoever takes the curtain away may still be setting up what lies behind.
        yield return Wait.NextFrame;
        // The way back from a fight leads to a lobby, which opens over the field.
        var latest = Clock.RealTime + MostSecondsForPopups;
        yield return Wait.Until(() => Clock.RealTime >= latest || !UIManager.Instance.IsAnyPopupAwaited());
        for (var part = Runtime.CountHiddenParts() - 1; part >= 0; part--)
        {
            var images = PaintAhead(part);
            yield return Wait.Until(images.Finish);
            Runtime.DrawAhead(part);
            yield return Wait.NextFrame;
        }
        base.ClosePopup(aniName);
    }

    private PaintingAhead PaintAhead(int part) => Looks.Of(Runtime).Images.PaintAhead(() => Runtime.DrawAhead(part));

    protected override Control CreateLayout()
    {
        var tip = Description();
        (tip.Anchor, tip.Margin) = (Anchor.Bottom, new Edges(90f, 0f, 90f, 220f));
        var wait = Text("System_Loading", TextKind.Head, TextAlign.Center);
        (wait.Anchor, wait.Margin) = (Anchor.Bottom, new Edges(90f, 0f, 90f, 470f));
        // Lumo walks ahead through the same night in which he woke up.
        var night = new Painting("splash") { Anchor = Anchor.Bottom, GoesOn = true };
        night.Put(new FigureView("lumo") { FigureScale = 2.4f, Clip = "Move", FacesRight = true }, 540f, 1240f);
        return new Plate("page.violet") { Children = [night, wait, tip] };
    }

    /// <summary>What the curtains of a running game say. One that takes the place of another goes on with its advice.</summary>
    private sealed class Advice(Clock clock)
    {
        private readonly LoadingTips _tips = new();
        private string? _tID;

        /// <summary>The last frame in which it is still being read.</summary>
        private long _end;

        public static Advice Of(Runtime runtime) => runtime.Services.GetOrMake(runtime, static runtime => new Advice(runtime.Clock));

        public string Begin()
        {
            if (_tID is null || _end < clock.Frame) _tID = _tips.Next(clock);
            _end = long.MaxValue;
            return _tID;
        }

        public void End() => _end = clock.Frame;
    }
}
