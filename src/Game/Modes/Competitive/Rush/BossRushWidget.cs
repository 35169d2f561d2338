using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Power;

namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>The screen over a boss rush. It counts the phases, and the seconds of the way from one to the next.</summary>
public sealed class BossRushWidget : BossWidget
{
    private const float VictorySeconds = 3f, MoveSeconds = 5f, AppearSeconds = 1f;

    private readonly Label _phaseText = new() { Kind = TextKind.Ribbon, Align = TextAlign.Center, Outline = 5f, Color = "white" };
    private readonly Ribbon _phaseRibbon;
    private readonly BattlePower _enemyPower = new();

    public BossRushWidget(Control popupLayer) : base(popupLayer, eDefineUnitType.BossMonster, "UI_BossRush_Goal")
    {
        QuitPopup = popupLayer.Place<BossRushQuitPopup>();
        _enemyPower.SetData(eDefinePresetType.None, 0);
        _phaseRibbon = new Ribbon(_phaseText) { LeastWidth = 340f, TakesInput = false };
    }

    public BossRushQuitPopup QuitPopup { get; }

    /// <summary>From 1; one more for each change.</summary>
    public int Phase { get; private set; } = 1;

    /// <summary>On the way to the next phase, or just there.</summary>
    public bool PhasePreparing { get; private set; }

    public float PhaseVictoryTime { get; private set; }

    public float PhaseMoveTime { get; private set; }

    public float PhaseAppearTime { get; private set; }

    public bool IsWalking => PhasePreparing && PhaseVictoryTime <= 0f && PhaseMoveTime > 0f;

    protected override bool HasSkipProgress => false;

    public void ResetPhase()
    {
        Phase = 1;
        (PhasePreparing, PhaseVictoryTime, PhaseMoveTime, PhaseAppearTime) = (false, 0f, 0f, 0f);
        SetPhaseName();
    }

    /// <summary>The way to the next phase begins.</summary>
    public void SetNextPhase()
    {
        Phase++;
        (PhasePreparing, PhaseVictoryTime, PhaseMoveTime, PhaseAppearTime) = (true, VictorySeconds, MoveSeconds, 0f);
        SetBossHpGaugeEnabled(false);
    }

    /// <summary>A phase that nobody sees.</summary>
    public void AddPhase()
    {
        Phase++;
        SetPhaseName();
    }

    /// <returns>Whether the cheers are over.</returns>
    public bool UpdatePhaseVictoryTime(float seconds) => (PhaseVictoryTime -= seconds) <= 0f;

    public void UpdatePhaseMoveTime(float seconds) => PhaseMoveTime -= seconds;

    /// <summary>The next opponents stand there.</summary>
    public void SetPhaseAppearTime() => PhaseAppearTime = AppearSeconds;

    /// <returns>Whether the fight goes on.</returns>
    public bool UpdatePhaseAppearTime(float seconds)
    {
        PhaseAppearTime -= seconds;
        PhasePreparing = PhaseAppearTime > 0f;
        return !PhasePreparing;
    }

    public void SetPhaseName()
    {
        _phaseText.Text = BossRushQueue.NameOf(Phase);
        _phaseRibbon.Jump();
    }

    /// <summary>Lords fight at the first level, whatever their phase.</summary>
    public void UpdateEnemyPower(IEnumerable<Orv.Character> lords) =>
        _enemyPower.SetPowerText(lords.Sum(static lord => lord.CharacterTable is { } row ? CharacterStatTypeHelper.GetEnemy(row, 1).Power : 0));

    public override void SetText()
    {
        base.SetText();
        _phaseText.Text = BossRushQueue.NameOf(Phase);
    }

    public void OnClickQuit() => QuitPopup.OpenPopup();

    protected override Control CreateLayout()
    {
        var power = _enemyPower.AsControl();
        power.Grow = 1f;
        return CreateLayout(
            new Control { Height = 92f, Children = [new Control { Anchor = Anchor.Center, Children = [_phaseRibbon] }] },
            [new RoundButton("back") { Width = 76f, Name = "Quit", OnClick = OnClickQuit }, power]);
    }
}
