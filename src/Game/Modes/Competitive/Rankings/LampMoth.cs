namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>Would like to help at the first free lamp, and has brought a match. Where all lamps burn she sleeps on the last one.</summary>
internal sealed class LampMoth : Control
{
    private readonly FigureView _moth = new("mothling") { Anchor = Anchor.TopLeft, Pivot = new(0.5f, 1f) };
    private readonly Control _match = new("Match") { Anchor = Anchor.TopLeft };
    private bool _isAsleep;

    public LampMoth() : base("Moth")
    {
        Floats = true;
        TakesInput = false;
        _match.Add(new Painting("hall-glow") { Width = 240f, Opacity = 0.5f, Anchor = Anchor.TopLeft, Pivot = new(0.5f, 0.5f) });
        _match.Add(new Image("first-matchstick") { Width = 72f, Height = 72f, Anchor = Anchor.TopLeft, Pivot = new(0.5f, 0.5f), LocalTurn = -16f });
        Add(_match);
        Add(_moth);
        AddComponent(new Turner(this));
    }

    /// <param name="isFree">Else the lamp burns, and she sleeps on it.</param>
    /// <param name="top">Upper edge of the place, and its height.</param>
    public void FlyTo(bool isFree, float top, float height)
    {
        _isAsleep = !isFree;
        _match.SetActive(isFree);
        _moth.Player?.HasShadow = false;
        _moth.Mood = isFree ? null : "closed";
        _moth.FigureScale = isFree ? 0.98f : 0.5f;
        _moth.Offset = isFree ? new(300f, top + height + 10f) : new(HallOfFameRankCell.LampX + 44f, top + 66f);
        _match.Offset = new(232f, top + 80f);
    }

    private void Hover(double time)
    {
        var height = _isAsleep ? 0f : 7f * (float)Math.Sin(time * 2.6d);
        _moth.LocalPosition = _match.LocalPosition = new(0f, height, 0f);
    }

    private sealed class Turner(LampMoth moth) : Component
    {
        protected override void OnFrame() => moth.Hover(Clock.Time);
    }
}
