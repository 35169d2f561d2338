using System.Globalization;
using Shared.StaticData;

namespace Honeymoor.Game.Field.Hud;

/// <summary>
/// The boss in the fight: name, style, health and the time that is left, with the number of those beside it. The same
/// gauge counts down summoned monsters and the levels of the chaos ruins.
/// </summary>
public sealed partial class BossHPGauge : BaseView
{
    /// <summary>Closer to empty than this, the gauge is empty.</summary>
    private const float Empty = 0.01f;

    private readonly eDefineUnitType _unitType;
    private readonly List<IFighter> _mainTargetList = [];
    private readonly List<IFighter> _subTargetList = [];
    private readonly ChaosRuinProgress _chaosRuin = new();

    private TableEventSummon? _eventSummon;
    private TableEventSummonLevel? _eventSummonLevelData;
    private int _shownPercent = -1;
    private int _shownSeconds = -1;
    private (int Bosses, int Minions) _shownCounts = (-1, -1);

    public BossHPGauge() : this(eDefineUnitType.BossMonster) { }

    /// <param name="unitType">Those of the chaos ruins are shown by the damage they took, all others by their health.</param>
    public BossHPGauge(eDefineUnitType unitType)
    {
        _unitType = unitType;
    }

    /// <summary>Only the time counts in this fight.</summary>
    public bool HidesHealth { get; init; }

    /// <summary>Says below the gauge what is to be done.</summary>
    public string DescTID { get; init; } = "UI_Dungeon_GoalText_1";

    /// <summary>The boss on view.</summary>
    public IFighter? CurrentTarget { get; private set; }

    private static WorldManager World => WorldManager.Instance;

    private bool IsBossForm => _unitType is eDefineUnitType.BossMonster or eDefineUnitType.ChaosRuinsBossMonster;

    private IFieldFight? Fight => Runtime.Services.Find<IFieldFight>();

    /// <summary>Shows a fight against bosses, the first of them first.</summary>
    public void SetTarget(IReadOnlyList<IFighter> mainTargetList, IReadOnlyList<IFighter> subTargetList)
    {
        if (mainTargetList.Count == 0) return;
        _mainTargetList.Clear();
        _mainTargetList.AddRange(mainTargetList);
        _subTargetList.Clear();
        _subTargetList.AddRange(subTargetList);
        _chaosRuin.Reset();
        ShowDamageLevel();
        _hpGauge.Value = 1f;
        _statDetail.SetActive(false);
        // The same figure may come back as another boss.
        CurrentTarget = null;
        ShowTarget(mainTargetList[0]);
        Refresh();
    }

    /// <summary>Shows a fight against summoned monsters.</summary>
    public void SetEventSummonData(long tID, int level, IReadOnlyList<IFighter> monsters)
    {
        if (TableManager.Instance.Get<TableEventSummon>(tID) is not { } row) return;
        _mainTargetList.Clear();
        _mainTargetList.AddRange(monsters);
        CurrentTarget = monsters.FirstOrDefault();
        _eventSummon = row;
        _eventSummonLevelData = TableManager.Instance.Group<EventSummonLevelDataGroup>()?.FindData(tID, level);
        _name.Text = Texts.Find(row.TitleTID);
        ShowFace(TableManager.Instance.Get<TableCharacter>(_eventSummonLevelData?.EventSummonMonster ?? 0));
        _keyword.SetActive(false);
        _keywordName.SetActive(false);
        _hpGauge.Value = 1f;
        Refresh();
    }

    /// <summary>Shows or hides what the boss is made of, as it is at each moment.</summary>
    public void OnClickShowTargetDetail()
    {
        if (!IsBossForm || CurrentTarget is not Orv.Character { CharacterTable: not null } boss) return;
        _statDetail.SetActive(!_statDetail.ActiveSelf);
        if (_statDetail.ActiveSelf) _statScroller.SetData(boss);
    }

    public override void SetText()
    {
        base.SetText();
        _descText.Text = Texts.Find(DescTID);
        if (CurrentTarget is not null) ShowTarget(CurrentTarget);
        if (_eventSummon is not null) _name.Text = Texts.Find(_eventSummon.TitleTID);
        ShowDamageLevel();
        _shownSeconds = -1;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _descText.Text = Texts.Find(DescTID);
        Control.FadeIn();
    }

    protected override void OnFixedStep()
    {
        RefreshTime();
        if (_unitType == eDefineUnitType.ChaosRuinsBossMonster) RefreshDamage();
        else RefreshHealth();
        RefreshCounts();
        if (IsBossForm && CurrentTarget is Orv.Character character) _buffListPanel.SetData(character);
    }

    /// <summary>Shows everything at once: the next step of the gauge is a moment away.</summary>
    private void Refresh()
    {
        RefreshTime();
        RefreshCounts();
        ShowPercent(_hpGauge.Value);
    }

    private void ShowFace(TableCharacter? row) => (_portrait.FigureId, _portrait.Skin) = GameAssets.FigureIn(row?.Icon ?? "");

    private void ShowTarget(IFighter target)
    {
        if (CurrentTarget != target) _buffListPanel.ResetData();
        CurrentTarget = target;
        if (!IsBossForm) return;
        var row = target.CharacterTable;
        _name.Text = Texts.Find(row?.NameTID ?? "");
        ShowFace(row);
        var keyword = TableManager.Instance.Get<TableKeyword>((long)(row?.Keyword_CombatStyle ?? 0));
        _keyword.SetActive(keyword is not null);
        _keywordName.SetActive(keyword is not null);
        _keywordName.Text = Texts.Find(keyword?.KeywordName ?? "");
        UIAssetHelper.LoadImageFromPath(_keyword, keyword?.KeywordIcon);
    }

    /// <summary>The boss whom the leader fights is the one on view; a fallen one makes room for the next.</summary>
    private void ChooseTarget()
    {
        if (Fight?.MyLeader?.Target is { } attacked && attacked != CurrentTarget)
        {
            if (attacked.IsAlive() && _mainTargetList.Contains(attacked)) ShowTarget(attacked);
        }
        else if (CurrentTarget is { } current && !current.IsAlive() && FirstAlive() is { } next) ShowTarget(next);
    }

    private IFighter? FirstAlive()
    {
        foreach (var target in _mainTargetList)
        {
            if (target.IsAlive()) return target;
        }
        return null;
    }

    private void RefreshHealth()
    {
        if (_mainTargetList.Count == 0) return;
        ChooseTarget();
        if (CurrentTarget is not { } target) return;
        var isAlive = target.IsAlive();
        var ratio = isAlive && target.HealthPt > 0f && target.MaxHealth > 0f ? target.HealthPt / target.MaxHealth : 0f;
        MoveGauge(ratio);
        if (ratio == 0f && _hpGauge.Value == 0f) Object.SetActive(false);
        else ShowPercent(isAlive ? ratio : 0f);
    }

    private void RefreshDamage()
    {
        var level = _chaosRuin.Level;
        if (!_chaosRuin.Advance()) return;
        _hpGauge.Value = _chaosRuin.Value;
        ShowPercent(_chaosRuin.Value);
        if (_chaosRuin.Level == level) return;
        ShowDamageLevel();
        _damageLevel.Jump();
    }

    /// <summary>Who can't fall gets angry instead.</summary>
    private void ShowDamageLevel()
    {
        _damageLevel.SetActive(_unitType == eDefineUnitType.ChaosRuinsBossMonster);
        _damageLevelText.Text = Texts.Format("UI_Dungeon_Level", _chaosRuin.Level);
    }

    private void MoveGauge(float ratio)
    {
        var (shown, before) = (_hpGauge.Value, _hpGauge.Before);
        var next = shown + (ratio - shown) * 0.5f;
        if (ratio == 0f && next <= Empty) next = 0f;
        _hpGauge.Value = next;
        // Just lost health stays pale for a moment.
        _hpGauge.Before = Math.Max(next, Math.Max(shown, before) - 0.02f);
    }

    private void RefreshTime()
    {
        var (left, whole) = IsBossForm
            ? (World is { BossRemainTimerEnabled: true, BossRemainTimerStarted: false } ? World.GetBossBattleTime() : World.BossRemainTime, World.GetBossBattleTime())
            : (World.EventMonsterSummonRemainTime, TableManager.Instance.Constants.EventSummonBattleTime);
        _timeGauge.Value = left > 0f && whole > 0f ? left / whole : 0f;
        var seconds = (int)left;
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        _remainTime.Text = string.Create(CultureInfo.InvariantCulture, $"{seconds} {Texts.Find("UI_BossTime_Desc_1")}");
    }

    /// <summary>The least health still reads as one percent.</summary>
    private void ShowPercent(float ratio)
    {
        var percent = ratio * 100f;
        var shown = (int)Math.Clamp(percent < 1f ? MathF.Ceiling(percent) : percent, 0f, 100f);
        if (shown == _shownPercent) return;
        _shownPercent = shown;
        _percent.Text = string.Create(CultureInfo.InvariantCulture, $"{shown}%");
    }

    private void RefreshCounts()
    {
        var bosses = IsBossForm ? CountAlive(_mainTargetList) : 0;
        var minions = IsBossForm ? CountAlive(_subTargetList) : Math.Max(0, (_eventSummonLevelData?.EventSummonKillCount ?? 0) - World.EventMonsterKillCount);
        if (_shownCounts == (bosses, minions)) return;
        _shownCounts = (bosses, minions);
        Show(_bossCount, bosses, bosses >= 2 || (_subTargetList.Count > 0 && minions > 0));
        Show(_minionCount, minions, minions > 0);
        _counts.SetActive(bosses >= 2 || minions > 0);

        static void Show(Label label, int count, bool isShown)
        {
            label.Text = string.Create(CultureInfo.InvariantCulture, $"x{count}");
            label.ParentControl!.SetActive(isShown);
        }
    }

    private static int CountAlive(List<IFighter> fighters)
    {
        var count = 0;
        foreach (var fighter in fighters) count += fighter.IsAlive() ? 1 : 0;
        return count;
    }
}
