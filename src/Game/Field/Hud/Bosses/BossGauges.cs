/*
 * Holds three gauges and picks the one that fits the fight. ShowBosses and ShowSummoned collect
 * the monsters from the running fight, switch a gauge on and hand them over; from there the gauge
 * updates itself. All start hidden.
 */
namespace Honeymoor.Game.Field.Hud;

/// <summary>The gauges over a fight against bosses or summoned monsters. One of them shows, by the kind of the fight.</summary>
public sealed class BossGauges : Control
{
    private readonly BossHPGauge _health = new();
    private readonly BossHPGauge _time = new() { HidesHealth = true };
    private readonly BossHPGauge _summoned = new(eDefineUnitType.EventMonster);
    /// <summary>
    /// Both lists are scratch space, refilled for each call. The gauges copy their contents, so
    /// clearing them here doesn't disturb a gauge on view.
    /// </summary>
    private readonly List<IFighter> _bosses = [];
    private readonly List<IFighter> _minions = [];

    public BossGauges() : base("Bosses")
    {
        (Width, Anchor) = (760f, Anchor.TopCenter);
        foreach (var gauge in All) Add(gauge.AsControl());
        Hide();
    }

    private BossHPGauge[] All => [_health, _time, _summoned];

    public void Hide()
    {
        foreach (var gauge in All) gauge.Object.SetActive(false);
    }

    /// <summary>Shows the fight against the bosses that are there.</summary>
    public void ShowBosses()
    {
        _bosses.Clear();
        _minions.Clear();
        if (Runtime.Services.Find<IFieldFight>() is not { } fight) return;
        fight.CollectMonsters(eDefineUnitType.BossMonster, _bosses);
        if (_bosses.Count == 0) return;
        fight.CollectMonsters(eDefineUnitType.NormalMonster, _minions);
        // A tower counts time only. A dungeon does so only if its row exists and has ShowHPBar
        // false; without a row the pattern fails and the health gauge is used.
        var countsTimeOnly = WorldManager.Instance.MapTable switch
        {
            { MapType: eDefineMapType.Tower } => true,
            { MapType: eDefineMapType.Dungeon } => DataManager.Instance.DungeonData.TableData is { ShowHPBar: false },
            _ => false,
        };
        var gauge = countsTimeOnly ? _time : _health;
        gauge.Object.SetActive(true);
        gauge.SetTarget(_bosses, _minions);
    }

    public void ShowSummoned(long tID, int level)
    {
        Hide();
        _bosses.Clear();
        // Without a running fight the list stays empty, and the gauge still shows the time and the
        // kills left.
        Runtime.Services.Find<IFieldFight>()?.CollectMonsters(eDefineUnitType.EventMonster, _bosses);
        _summoned.Object.SetActive(true);
        _summoned.SetEventSummonData(tID, level, _bosses);
    }

    public void HideSummoned() => _summoned.Object.SetActive(false);
}
