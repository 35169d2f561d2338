using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Heroes.Growth;

/// <summary>A hero or pet on its pedestal, with tier, name, grade and level, between buttons to the one before and the one after.</summary>
public sealed class GrowthStage : Control
{
    private readonly HeroStage _stage = new();
    private readonly EffectView _levelUpEffect = new("levelUp") { EffectScale = 2.5f, Anchor = Anchor.BottomCenter, Height = 130f };
    private readonly TierLabel _tierText = new();
    private readonly Label _nameText = new() { Size = 68f, Outline = 6f, OutlineColor = "night" };
    private readonly HeroGradeView _gradeView = new(starSize: 46f) { Width = 214f, Height = 48f };
    private readonly Label _levelText = new() { Size = 44f, Color = "butter", Outline = 4f };

    /// <param name="step">Told 1 for the next one and -1 for the one before.</param>
    public GrowthStage(Action<int> step) : base("Stage")
    {
        Grow = 1f;
        Add(_stage);
        Add(_levelUpEffect);
        Add(new Column { Anchor = Anchor.TopLeft, Gap = 6f, ChildAnchor = Anchor.TopLeft, Children = [_tierText, _nameText, _gradeView, _levelText, ToastPlace] });
        Add(new RoundButton("next") { Anchor = Anchor.MiddleLeft, IsMirrored = true, OnClick = () => step(-1) });
        Add(new RoundButton("next") { Anchor = Anchor.MiddleRight, OnClick = () => step(1) });
    }

    /// <summary>Below the words, so that a toast hides none of them.</summary>
    public Control ToastPlace { get; } = new("ToastPlace") { Height = 74f, Margin = new Edges(0f, 20f, 0f, 0f) };

    public float FigureScale
    {
        get => _stage.Hero.FigureScale;
        init => _stage.Hero.FigureScale = value;
    }

    /// <param name="tier">Counted from 0.</param>
    /// <param name="level">Somebody whom the player doesn't have yet would begin at level 1.</param>
    public void Show((string Id, string Skin) figure, int tier, string nameTID, int grade, long level, long maxLevel)
    {
        (_stage.Hero.Id, _stage.Hero.Skin) = figure;
        _stage.Tier = tier + 1;
        _tierText.ShowTier(tier);
        _nameText.Text = Texts.Find(nameTID);
        _gradeView.SetGrade(grade);
        _levelText.Text = $"{Texts.Format("UI_Common_Text_1", Math.Max(1, level))}/{maxLevel}";
    }

    /// <summary>Levels may follow each other quickly: begun anew with each, the hop would be a tremble.</summary>
    public void CelebrateLevelUp()
    {
        if (_stage.Hero.Player?.Entry is { Loops: false, IsComplete: false }) return;
        _stage.Hero.PlayOnce("hop");
        _levelUpEffect.Play();
    }

    public void StopCelebrating() => _levelUpEffect.Stop();
}
