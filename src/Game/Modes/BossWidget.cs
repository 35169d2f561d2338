using Honeymoor.Game.Field.Hud;

namespace Honeymoor.Game.Modes;

/// <summary>
/// Base of the screens over a fight with bosses for points: the gauge of the boss with the clock, the party, one line of numbers
/// and the way to the end. All of it but the party appears when the fight begins.
/// </summary>
public abstract class BossWidget : SimulationWidget
{
    /// <summary>With its buffs, so that nothing below moves when they come and go.</summary>
    private const float GaugeHeight = 220f;

    private readonly BossHPGauge _bossHpGauge;
    private readonly PartyCells _party = new();
    private readonly Button _skipButton = new(kind: ButtonKind.Go) { Icon = "haste", Height = 112f };

    /// <param name="unitType">How the gauge counts.</param>
    /// <param name="goalTID">What is to be done.</param>
    protected BossWidget(Control popupLayer, eDefineUnitType unitType, string goalTID) : base(popupLayer)
    {
        _bossHpGauge = new BossHPGauge(unitType) { DescTID = goalTID };
    }

    /// <summary>Everybody stands there; nothing counts yet.</summary>
    public void Gather(IEnumerable<Orv.Character> party)
    {
        _party.SetData(party);
        SetBossHpGaugeEnabled(false);
        _skipButton.SetActive(false);
    }

    public void SetBossHpGaugeEnabled(bool enabled) => _bossHpGauge.Object.SetActive(enabled);

    /// <summary>Shows the gauge of those who have to be beaten now.</summary>
    public void SetBossHpGauge(IReadOnlyList<IFighter> bosses)
    {
        SetBossHpGaugeEnabled(true);
        _bossHpGauge.SetTarget(bosses, []);
        _skipButton.SetActive(true);
    }

    /// <summary>One tick has passed.</summary>
    public void RefreshParty() => _party.Refresh();

    /// <param name="below">Under the gauge.</param>
    /// <param name="numbers">Beside the button that leads to the end.</param>
    protected SafeArea CreateLayout(Control below, IReadOnlyList<Control> numbers)
    {
        _skipButton.Clicked += OnClickSkip;
        var gauge = _bossHpGauge.AsControl();
        gauge.SetActive(false);
        return new SafeArea
        {
            Children =
            [
                new Column { Anchor = Anchor.Top, Gap = 20f, Padding = new Edges(24f, 24f, 24f, 0f), Children = [new Control { LeastHeight = GaugeHeight, Children = [gauge] }, below] },
                new BattleTray(_party, new Row
                {
                    Gap = 26f, Even = true, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        new Plate
                        {
                            Height = 108f, Padding = new Edges(26f, 10f, 26f, 16f),
                            Children = [new Row { Gap = 14f, ChildAnchor = Anchor.Middle, Children = numbers }],
                        },
                        Localized("UI_Battle_Skip", _skipButton),
                    ],
                }),
            ],
        };
    }
}
