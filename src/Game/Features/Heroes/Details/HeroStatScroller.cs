using Honeymoor.Game.Features.Heroes.Power;

namespace Honeymoor.Game.Features.Heroes.Details;

/// <summary>
/// Stats with their icons and names. The values come from the rows of a hero or monster, or, in a live list, from a fighter
/// in the running battle, with what buffs change at the moment.
/// </summary>
public sealed class HeroStatScroller : GridScroller<eDefineStatType, StatLine>
{
    private const string GrownColor = "#1ee7ff";
    private const string RaisedColor = "#cfff71";
    private const string LoweredColor = "#ec8f8f";

    private Orv.Character? _target;
    private long _heroTID;
    private TableLevel? _levelTable;
    private TableLevel? _nextLevelTable;
    private TableLevel? _rankStatTable;
    private TableHeroGrade? _gradeTable;
    private TableSkill? _baseSkillTable;
    private long _mapRank;
    private (float Now, float Before)[] _shownStats = [];

    public HeroStatScroller() : base(static () => new StatLine())
    {
        (CellSize, Columns, ColumnGap) = (68f, 2, 10f);
        ListView.Gap = 8f;
        ListView.Padding = default;
    }

    public IReadOnlyList<eDefineStatType> StatTypeList { get; init; } =
    [
        eDefineStatType.Attack, eDefineStatType.Health, eDefineStatType.Defense, eDefineStatType.AttackSpeed, eDefineStatType.CriticalRate,
        eDefineStatType.CriticalFactor, eDefineStatType.Hit, eDefineStatType.Dodge, eDefineStatType.HealthRegen, eDefineStatType.MoveSpeed,
    ];

    /// <summary>Texts that stand in place of a value.</summary>
    public IReadOnlyDictionary<eDefineStatType, string> OverrideStatList { get; init; } = new Dictionary<eDefineStatType, string>();

    /// <summary>Shows the stats of a fighter as they are at each moment. Rows it shows as ever.</summary>
    public bool IsDisplayRealTimeStatValue { get; init; }

    /// <summary>A live list tells what buffs have changed; else it only colours the value.</summary>
    public bool ShowDiff { get; init; } = true;

    /// <summary>Shows a hero, whose potential and trinkets count too, or a character of the tables.</summary>
    /// <param name="nextLevelTable">The level whose gains stand beside the values; none for no gains.</param>
    public void SetData(long heroTID, TableLevel? levelTable, TableHeroGrade? gradeTable, TableSkill? baseSkillTable, TableLevel? nextLevelTable = null)
    {
        ResetData();
        _nextLevelTable = nextLevelTable;
        (_heroTID, _levelTable, _gradeTable, _baseSkillTable) = (heroTID, levelTable, gradeTable, baseSkillTable);
        ReloadData();
    }

    /// <summary>Shows a monster of the field, which grows with the rank of its map.</summary>
    public void SetFieldMonsterData(long heroTID, TableLevel? levelTable, TableLevel? rankStatTable, TableSkill? baseSkillTable, long mapRank)
    {
        ResetData();
        (_heroTID, _levelTable, _rankStatTable, _baseSkillTable, _mapRank) = (heroTID, levelTable, rankStatTable, baseSkillTable, mapRank);
        ReloadData();
    }

    public void SetData(Orv.Character target)
    {
        ResetData();
        (_target, _heroTID) = (target, target.CharacterTable?.ID ?? 0);
        ReloadData();
    }

    public void ResetData()
    {
        (_target, _heroTID, _mapRank) = (null, 0, 0);
        (_levelTable, _nextLevelTable, _rankStatTable, _gradeTable, _baseSkillTable) = (null, null, null, null, null);
        _shownStats = [];
    }

    public string GetStatValue(eDefineStatType statType)
    {
        if (OverrideStatList.TryGetValue(statType, out var text)) return text;
        return IsDisplayRealTimeStatValue && _target is not null ? GetLiveValue(statType) : GetTableValue(statType);
    }

    protected override IEnumerable<eDefineStatType> Load() => StatTypeList;

    protected override void Show(StatLine cell, eDefineStatType data) => cell.Show(data, GetStatValue(data), GetGain(data));

    protected override void OnFrame()
    {
        if (IsDisplayRealTimeStatValue && _target is not null && NoteStats()) RefreshActiveCellViews();
    }

    /// <summary>Most frames bring nothing new, and texts are dear.</summary>
    /// <returns>Whether a stat of the fighter has changed since they were last noted.</returns>
    private bool NoteStats()
    {
        var hasChanged = _shownStats.Length != StatTypeList.Count;
        if (hasChanged) _shownStats = new (float, float)[StatTypeList.Count];
        for (var i = 0; i < _shownStats.Length; i++)
        {
            var stats = GetLiveStats(StatTypeList[i]);
            hasChanged |= stats != _shownStats[i];
            _shownStats[i] = stats;
        }
        return hasChanged;
    }

    private (float Now, float Before) GetLiveStats(eDefineStatType statType) =>
        _target?.SimulationCharacter?.Stat is { } stats ? (stats.GetStat(statType), stats.GetSrcStat(statType)) : default;

    private string GetLiveValue(eDefineStatType statType)
    {
        var (now, before) = GetLiveStats(statType);
        var skill = _target?.CharacterTable?.BasicSkillTable;
        var text = CharacterStatTypeHelper.GetStatText(statType, now, skill, false);
        var change = (int)(now - before);
        if (change == 0) return text;
        var color = change > 0 ? RaisedColor : LoweredColor;
        if (!ShowDiff) return $"<color={color}>{text}</color>";
        var difference = CharacterStatTypeHelper.GetStatText(statType, Math.Abs(change), skill, false);
        return difference is "0" or "0%" ? text : $"{text}<color={color}>({(change > 0 ? '+' : '-')}{difference})</color>";
    }

    private string GetGain(eDefineStatType statType)
    {
        if (_nextLevelTable is null) return "";
        var gain = CharacterStatTypeHelper.GetStatText(statType, GetValue(statType, _nextLevelTable).Sum - GetValue(statType, _levelTable).Sum, _baseSkillTable, false);
        return gain is "0" or "0%" ? "" : $"+{gain}";
    }

    private string GetTableValue(eDefineStatType statType)
    {
        var (value, isGrown) = GetValue(statType, _levelTable);
        var text = CharacterStatTypeHelper.GetStatText(statType, value, _baseSkillTable, false);
        return isGrown ? $"<color={GrownColor}>{text}</color>" : text;
    }

    private (float Sum, bool IsGrown) GetValue(eDefineStatType statType, TableLevel? levelTable)
    {
        var value = ((_gradeTable?.GetStat(statType) ?? 0f) + 1f) * (levelTable?.GetStat(statType, 0) ?? 0f);
        if (_rankStatTable is not null) value *= MathF.Pow(_rankStatTable.GetStat(statType, 0), _mapRank - (_levelTable?.Level ?? 0));
        var sum = 0f;
        foreach (var bonus in GrowthBonuses.OfHero(_heroTID))
        {
            if (TableManager.Instance.Get<StatusDelta>(bonus.LinkedID) is not { } delta || delta.StatType != statType) continue;
            sum += delta.CalculationType == eDefineCalculationType.Rate ? value * bonus.Amount : bonus.Amount;
        }
        return (value + sum, sum != 0f);
    }
}
