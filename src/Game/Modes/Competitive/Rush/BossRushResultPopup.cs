using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>How far a run has come and what that brings.</summary>
public sealed class BossRushResultPopup : BossRushRewardsPopup
{
    public BossRushResultPopup()
    {
        nameTID = "UI_BossRush_Result";
    }

    protected override (long Phase, long Score, string ScoreTID) Run => (Rush.BossRushPhase, Rush.BossRushScore, "UI_BossRush_GainPoint_2");
}

/// <summary>What the best run of the season has brought once more.</summary>
public sealed class BossRushQuickResultPopup : BossRushRewardsPopup
{
    protected override (long Phase, long Score, string ScoreTID) Run => (Rush.BossRushBestPhase, Rush.BossRushBestScore, "UI_BossRush_WorldPoint");
}

/// <summary>Base of both: the phase, the points, the rewards, and the seconds until it closes.</summary>
public abstract class BossRushRewardsPopup : ResultPopup
{
    private readonly TierLabel _phaseText = new(tier: 5) { Anchor = Anchor.TopCenter, Width = 780f };
    private readonly Label _timerText = new() { Kind = TextKind.Body, Align = TextAlign.Center };

    /// <summary>Tells where the way leads when the seconds are over.</summary>
    public string LeaveTID { get; set; } = "UI_GameOver_Leave";

    protected static BossRushData Rush => DataManager.Instance.BossRushData;

    protected abstract (long Phase, long Score, string ScoreTID) Run { get; }

    /// <summary>The lord of the last phase stands for all of them.</summary>
    protected override (string Backdrop, eDefinePresetType Party, TableCharacter? Lord) Occasion =>
        (AreaGround.PathOf(TableManager.Instance.Get<TableMap>(Rush.BossRushTable?.MapType ?? 0)), eDefinePresetType.PresetBossRush, BossRushQueue.FindLord((int)Run.Phase));

    public override void OpenPopup()
    {
        Number = Run.Score;
        base.OpenPopup();
    }

    public override void SetText()
    {
        base.SetText();
        _phaseText.Text = Texts.Format("UI_BossRush_PhaseClear", Run.Phase);
    }

    /// <summary>The seconds stand below the rewards.</summary>
    public override void LightFuse(float seconds) { }

    protected override string DescribeNumber(long number) => Texts.Format(Run.ScoreTID, number.ToString("N0", Texts.Culture));

    protected override void ShowTimeLeft(int seconds) => _timerText.Text = Texts.Format(LeaveTID, seconds);

    protected override Control CreateLayout() => CreateResult([_phaseText], _timerText);
}
