using Honeymoor.Engine.Drawing.Figures;

namespace Honeymoor.Engine.Ui;

/// <summary>A living figure on a canvas: it stands on the middle of the lower edge and plays its clips.</summary>
public sealed class FigureView : Control
{
    private string _id;
    private FigurePlayer? _player;
    private PlayEntry? _playedOnce;

    public FigureView(string id = "") : base("Figure")
    {
        _id = id;
        AddComponent(new Turner(this));
    }

    /// <summary>Empty shows nothing.</summary>
    public string Id
    {
        get => _id;
        set
        {
            if (_id == value) return;
            _id = value;
            _player = null;
            InvalidateLayout();
        }
    }

    public string Skin
    {
        get;
        set
        {
            field = value;
            _player?.SetSkin(value);
        }
    } = Figure.UsualSkin;

    /// <summary>The clip that it plays over and over.</summary>
    public string Clip
    {
        get;
        set
        {
            field = value;
            _player?.Play(value, loops: true);
        }
    } = "Idle";

    /// <summary>A face in place of the one that belongs to the clip, such as "closed" or "happy".</summary>
    public string? Mood { get; set; }

    /// <summary>Canvas units for each unit of a hero, who is about 170 of them high.</summary>
    public float FigureScale { get; set => Relayout(ref field, value); } = 1f;

    public bool FacesRight { get; set; }

    /// <summary>Plays clips once and tells their events; none before the control joins a scene, and for an unknown id.</summary>
    public FigurePlayer? Player
    {
        get
        {
            if (_player is not null || _id.Length == 0 || !IsAttached || !Look.Figures.TryGet(_id, out var figure)) return _player;
            _player = figure!.CreatePlayer(Skin);
            _player.Play(Clip, loops: true);
            return _player;
        }
    }

    /// <summary>Plays a clip to its end, then goes on with <see cref="Clip"/>.</summary>
    public void PlayOnce(string clip) => _playedOnce = Player?.Play(clip);

    protected override SKSize MeasureContent(float widthLimit)
    {
        if (Player is not { } player) return default;
        var (bounds, scale) = (player.Figure.Bounds, FigureScale * player.Figure.ScaleOf(player.Skin));
        return new SKSize(bounds.Width * scale, bounds.Height * scale);
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        if (Player is not { } player) return;
        (player.Scale, player.FacesRight, player.Mood, player.Opacity) = (FigureScale, FacesRight, Mood, opacity);
        player.Draw(canvas, Bounds.Width / 2f, Bounds.Height);
    }

    /// <summary>Gives the figure its time; a control has no frame hooks of its own.</summary>
    private sealed class Turner(FigureView view) : Component
    {
        protected internal override void OnFrame()
        {
            if (view._player is not { } player) return;
            player.Update(Clock.Delta);
            if (view._playedOnce is not { IsComplete: true } ended) return;
            view._playedOnce = null;
            if (player.Entry == ended) player.Play(view.Clip, loops: true);
        }
    }
}
