using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>How far a run has come and what that brings.</summary>
public sealed class BossRushResultPopup : BossRushRewardsPopup
{
    public BossRushResultPopup()
    {
        nameTID = "UI_BossRush_Result";
    }

    protected override (string Headline, long Score, string ScoreTID) Describe() =>
        (Texts.Format("UI_BossRush_PhaseClear", Rush.BossRushPhase), Rush.BossRushScore, "UI_BossRush_GainPoint_2");
}

/// <summary>What the best run of the season has brought once more.</summary>
public sealed class BossRushQuickResultPopup : BossRushRewardsPopup
{
    protected override (string Headline, long Score, string ScoreTID) Describe() =>
        (Texts.Format("UI_BossRush_PhaseClear", Rush.BossRushBestPhase), Rush.BossRushBestScore, "UI_BossRush_WorldPoint");
}

/// <summary>Base of both: the phase, the points, the rewards, and the seconds until it closes.</summary>
public abstract class BossRushRewardsPopup : CommonRewardPopup
{
    private readonly Label _phaseText = new() { Size = 40f, Align = TextAlign.Center };
    private readonly Label _scoreText = new() { Size = 62f, Align = TextAlign.Center, Color = "value" };
    private readonly Label _timerText = new() { Kind = TextKind.Small, Align = TextAlign.Center };
    private float _currentTick;
    private int _shownSecond = -1;

    protected static BossRushData Rush => DataManager.Instance.BossRushData;

    public override void OpenPopup()
    {
        (_currentTick, _shownSecond) = (TableManager.Instance.Constants.RewardPopupAutoCancelTime, -1);
        base.OpenPopup();
    }

    public override void SetText()
    {
        base.SetText();
        var (headline, score, scoreTID) = Describe();
        _phaseText.Text = headline;
        _scoreText.Text = Texts.Format(scoreTID, score.ToString("N0", CultureInfo.CurrentCulture));
        _shownSecond = -1;
    }

    protected abstract (string Headline, long Score, string ScoreTID) Describe();

    protected override void OnFrame()
    {
        base.OnFrame();
        _currentTick = MathF.Max(0f, _currentTick - Clock.Delta);
        var second = (int)MathF.Ceiling(_currentTick);
        if (second == _shownSecond) return;
        _shownSecond = second;
        _timerText.Text = Texts.Format("UI_GameOver_Leave", second);
    }

    protected override Control CreateLayout() => CreateDialog([_phaseText, _scoreText, _timerText], []);
}
