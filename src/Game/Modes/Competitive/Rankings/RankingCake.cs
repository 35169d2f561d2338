namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>The best three of a mode on the storeys of one cake. The second one has begun to eat the first one's.</summary>
public sealed class RankingCake : Control
{
    /// <summary>How many stand here. All others have rows.</summary>
    public const int Places = 3;

    private const float HopGap = 0.15f;

    private readonly Painting _crumb = new("ranking-crumb") { Width = 32f };
    private readonly RankingStorey[] _storeys;

    public RankingCake() : base("Cake")
    {
        var cake = new Painting("ranking-cake");
        _storeys =
        [
            new RankingStorey(cake, 1, middle: 540f, plate: 760f, feet: new(552f, 512f), scale: 1.32f) { Clip = "Victory" },
            new RankingStorey(cake, 2, middle: 222f, plate: 760f, feet: new(214f, 612f), scale: 1.26f) { FacesRight = true },
            new RankingStorey(cake, 3, middle: 856f, plate: 764f, feet: new(856f, 660f), scale: 1.22f) { Mood = "closed" },
        ];
        cake.Put(_crumb, 372f, 604f);
        Add(cake);
        AddComponent(new Turner(this));
    }

    /// <summary>Everybody hops onto their storey, the third one first. Places without anybody stay free.</summary>
    public void Show(IReadOnlyList<RankingDataElement> leaders)
    {
        for (var i = 0; i < _storeys.Length; i++) _storeys[i].Show(i < leaders.Count ? leaders[i] : null, hopAfter: HopGap * (_storeys.Length - 1 - i));
    }

    public void RefreshText()
    {
        foreach (var storey in _storeys) storey.RefreshText();
    }

    /// <summary>Now and then a crumb falls out of the bite and lies there for a while.</summary>
    private void DropCrumb(double time)
    {
        const double everySeconds = 4.5d;
        const float fallSeconds = 0.35f, across = 30f, down = 58f;
        var since = (float)(time % everySeconds);
        var fallen = MathF.Min(1f, since / fallSeconds);
        _crumb.LocalPosition = new(across * (1f - fallen), -down * (1f - fallen * fallen), 0f);
        _crumb.Opacity = Math.Clamp((float)everySeconds - since, 0f, 1f);
    }

    private sealed class Turner(RankingCake cake) : Component
    {
        protected override void OnFrame()
        {
            cake.DropCrumb(Clock.Time);
            cake._storeys[0].KeepCrownOn();
        }
    }
}
