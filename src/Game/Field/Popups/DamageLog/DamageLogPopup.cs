using Honeymoor.Game.View.Characters;
using Shared.Actor;
using Combatant = Shared.Actor.Character;

namespace Honeymoor.Game.Field.Popups;

/// <summary>A meter beside the fight: who deals, takes and heals how much since it was opened.</summary>
public sealed partial class DamageLogPopup : BaseScrollerPopup
{
    private readonly DamageStatistics _statistics = new();
    private readonly List<DamageLogCellData> _dataList = [];
    private readonly CellTemplate _template = new(static () => DamageLogCellView.Create());
    private bool _onDamageLog = true;
    private bool _isStale;

    public DamageLogPopup()
    {
        CellSize = 68f;
    }

    /// <summary>The sum of all first, then the heroes in the order of their formation.</summary>
    public IReadOnlyList<DamageLogCellData> Rows => _statistics.Rows;

    public ESortType SortType { get; private set; }

    public ESortDamage SortDamage { get; private set; }

    /// <summary>Shows amounts for each second.</summary>
    public bool CheckDps { get; private set; }

    /// <summary>The largest figure stands first, not the first hero.</summary>
    public bool Descend { get; private set; }

    /// <summary>The figure that fills a bar. The sum of all is the largest.</summary>
    public float MaxValue => SortType == ESortType.HitCount ? 1f : ValueOf(_statistics.Total);

    public override bool IsAside => true;

    public float ValueOf(DamageLogCellData row) =>
        row.Figure(SortType, SortDamage) / (CheckDps && SortType != ESortType.HitCount ? MathF.Max(_statistics.Duration, 1f) : 1f);

    public override void OpenPopup()
    {
        if (IsActive) return;
        (SortType, SortDamage, CheckDps, Descend, _onDamageLog) = (ESortType.AttackDamage, ESortDamage.TotalDamage, false, false, true);
        _statistics.Begin(CharacterManager.Instance.MyHeroList);
        base.OpenPopup();
        Listen(true);
        ShowChoices();
        ReloadData();
    }

    public void Toggle()
    {
        if (IsActive) ClosePopup();
        else OpenPopup();
    }

    public void OnClickOn(bool isOn)
    {
        _onDamageLog = isOn;
        ShowChoices();
    }

    public void OnClickReset()
    {
        _statistics.Reset();
        Refresh();
    }

    public void OnClickDescend()
    {
        Descend = !Descend;
        ShowChoices();
        ReloadData();
    }

    public void OnClickDps()
    {
        CheckDps = !CheckDps;
        ShowChoices();
        Refresh();
    }

    public void OnClickSortType(ESortType type)
    {
        SortType = type;
        ShowChoices();
        Refresh();
    }

    public void OnClickSortDamage(ESortDamage damage)
    {
        SortDamage = damage;
        ShowChoices();
        Refresh();
    }

    public override void ReloadData()
    {
        _dataList.Clear();
        _dataList.AddRange(_statistics.Rows);
        if (Descend) _dataList.Sort(Compare);
        base.ReloadData();
    }

    public override int GetNumberOfCells() => _dataList.Count;

    public override ListCell GetCellView(int index)
    {
        var cell = (DamageLogCellView)Scroller.TakeCell(_template);
        cell.SetData(_dataList[index], this);
        return cell;
    }

    public override void SetText()
    {
        base.SetText();
        ShowTitle();
        RefreshActiveCellViews();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // A map that begins anew has forgotten who listens.
        if (data.Type == EventType.MapRankUpdateComplete) Listen(true);
    }

    protected override void OnFrame()
    {
        if (_onDamageLog) _statistics.Duration += Clock.Delta;
        // Any number of hits in a frame are shown once.
        if (!_isStale) return;
        _isStale = false;
        Refresh();
    }

    protected override void OnDisabled()
    {
        Listen(false);
        base.OnDisabled();
    }

    private void Listen(bool isOn)
    {
        if (SimulationManager.InstanceOrNone?.Context is not { } context) return;
        context.OnDamaged -= OnDamageStatistics;
        context.OnHeal -= OnHealStatistics;
        if (!isOn) return;
        context.OnDamaged += OnDamageStatistics;
        context.OnHeal += OnHealStatistics;
    }

    private void OnDamageStatistics(Combatant? target, Combatant attacker, float damage, HitType hitType, long skillTID)
    {
        if (_onDamageLog && _statistics.OnDamage(target, attacker, damage, hitType, skillTID)) _isStale = true;
    }

    private void OnHealStatistics(Combatant? target, Combatant healer, float amount)
    {
        if (_onDamageLog && _statistics.OnHeal(healer, amount)) _isStale = true;
    }

    /// <summary>Shows new figures. Whoever has overtaken another takes their place, and the list stays where it was moved.</summary>
    private void Refresh()
    {
        if (!Descend || IsInOrder())
        {
            RefreshActiveCellViews();
            return;
        }
        _dataList.Sort(Compare);
        foreach (var cell in Scroller.Cells) ((DamageLogCellView)cell).SetData(_dataList[cell.Index], this);
    }

    private bool IsInOrder()
    {
        for (var i = 1; i < _dataList.Count; i++)
        {
            if (Compare(_dataList[i - 1], _dataList[i]) > 0) return false;
        }
        return true;
    }

    /// <summary>The larger figure first; of equal hit rates the one with more attacks, and of equals the first hero.</summary>
    private int Compare(DamageLogCellData a, DamageLogCellData b)
    {
        var order = KeyOf(b).CompareTo(KeyOf(a));
        return order != 0 ? order : a.Slot.CompareTo(b.Slot);
    }

    private float KeyOf(DamageLogCellData row) =>
        SortType == ESortType.HitCount ? (int)(row.HitRate * 100_000f) + row.AttackCount : row.Figure(SortType, SortDamage);
}
