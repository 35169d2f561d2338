namespace Honeymoor.Framework;

/// <summary>A living hero on a screen. A tap makes it do one of its tricks.</summary>
public sealed class DisplayUISkeleton : Control, IClickTarget
{
    private readonly FigureView _figure = new() { Anchor = Anchor.BottomCenter };
    private Random? _random;

    public DisplayUISkeleton() : base("Skeleton")
    {
        Add(_figure);
    }

    /// <summary>Played over and over.</summary>
    public string BaseAnimationName { get; init; } = "Idle";

    public IReadOnlyList<string> ClickedRandomAnimationList { get; init; } = [];

    /// <summary>Shows the figure of an asset path. An unknown one changes nothing.</summary>
    public void SetSkeleton(string path, string skin = "", float scale = 1f)
    {
        var (id, _) = GameAssets.FigureIn(path);
        if (!Looks.Of(Runtime).Figures.TryGet(id, out var figure)) return;
        _figure.Id = id;
        _figure.FigureScale = scale;
        _figure.Skin = figure!.Skins.Contains(skin) ? skin : Engine.Drawing.Figures.Figure.UsualSkin;
        _figure.Clip = BaseAnimationName;
    }

    /// <summary>Plays an animation; one that the figure doesn't know becomes its usual one. After a single round it goes back to that.</summary>
    public void PlaySkeletonAnimation(string name, bool loop)
    {
        if (_figure.Player is not { } player) return;
        if (player.Figure.FindClip(name) is null) (name, loop) = (BaseAnimationName, false);
        if (loop) player.Play(name, loops: true);
        else _figure.PlayOnce(name);
    }

    protected override bool CanBeHit => ClickedRandomAnimationList.Count > 0;

    void IClickTarget.OnClick(Pointer pointer)
    {
        // The moment of the tap is chance enough.
        _random ??= new Random((int)Runtime.Clock.Frame);
        if (CanBeHit) PlaySkeletonAnimation(ClickedRandomAnimationList[_random.Next(ClickedRandomAnimationList.Count)], loop: false);
    }
}
