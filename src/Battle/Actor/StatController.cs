using Shared.Pool;

namespace Shared.Actor;

/// <summary>
/// Everything numeric about a combatant: stats, health, shield, barriers and counted crowd control, with the changes
/// that states and rules attached. Works without an owner, to compute the strength of a hero outside a battle.
/// </summary>
public sealed partial class StatController
{
    private const int StatCount = (int)eDefineStatType.ReductionRate + 1;

    /// <summary>A multiplier that is this close to nothing is dropped.</summary>
    private const float SmallestMultiplier = 0.000001f;

    private readonly float[] _stats = new float[StatCount];
    private readonly float?[] _multipliers = new float?[StatCount];
    private readonly Dictionary<long, StatusDelta> _statusDeltas = [];
    private readonly SlotMap<KeywordStatusDelta> _keywordStatusDeltas = new();
    private long _levelContent;
    private long _internalLastStatusDeltaSerial;
    private long _lastStatusDeltaSerial;

    public Character? OwnerCharacter { get; private set; }

    public TableLevel? LevelTableData { get; private set; }

    public TableHeroGrade? GradeTableData { get; private set; }

    public float MaxHealth => _stats[(int)eDefineStatType.Health];

    public float Attack => _stats[(int)eDefineStatType.Attack];

    public float Defense => _stats[(int)eDefineStatType.Defense];

    public float AttackSpeed => _stats[(int)eDefineStatType.AttackSpeed];

    public float MoveSpeed => _stats[(int)eDefineStatType.MoveSpeed];

    public float Hit => _stats[(int)eDefineStatType.Hit];

    public float Dodge => _stats[(int)eDefineStatType.Dodge];

    public float CriticalRate => _stats[(int)eDefineStatType.CriticalRate];

    public float CriticalFactor => _stats[(int)eDefineStatType.CriticalFactor];

    public float HealthRegen => _stats[(int)eDefineStatType.HealthRegen];

    public float SearchRadius => _stats[(int)eDefineStatType.SearchRange];

    public float IncreaseDamage => _stats[(int)eDefineStatType.IncreaseDamage];

    public float CriticalRateResist => _stats[(int)eDefineStatType.CriticalRateResist];

    public float IncreaseDamageTaken => _stats[(int)eDefineStatType.IncreasedDamageTaken];

    public float LethalRate => _stats[(int)eDefineStatType.LethalRate];

    public float ReductionRate => _stats[(int)eDefineStatType.ReductionRate];

    /// <summary>Factor on the cool time with which a used skill starts.</summary>
    public float SkillCooldownRate { get; set; } = 1;

    /// <summary>Seconds off that cool time, before the factor.</summary>
    public float SkillCooldownDelta { get; set; }

    /// <summary>Builds the stats from their rows and drops every change, count and flag.</summary>
    /// <param name="content">Handed to the level row: the floor of a labyrinth, else 0.</param>
    public void Init(TableLevel levelTable, TableHeroGrade? gradeTable, Character? owner, long content)
    {
        LevelTableData = levelTable;
        GradeTableData = gradeTable;
        OwnerCharacter = owner;
        _levelContent = content;

        for (var type = eDefineStatType.Health; (int)type < StatCount; type++)
        {
            var isGrownInBattle = type is eDefineStatType.IncreaseDamage or eDefineStatType.IncreasedDamageTaken;
            _stats[(int)type] = isGrownInBattle ? 0 : GetSrcStat(type);
        }
        CurrentHealth = MaxHealth;
        CurrentShield = 0;
        SkillCooldownRate = 1;
        SkillCooldownDelta = 0;
        Undying = false;
        ActivateUndying = false;
        Stealth = false;
        ClearBarriers();
        Array.Clear(_crowdControls);
        _statusDeltas.Clear();
        _keywordStatusDeltas.Clear();
        Array.Clear(_multipliers);
        _influenceSerials.Clear();
        _mapRankSerials.Clear();
        _mapRankStats.Clear();
    }

    /// <summary>The stat as its rows give it, without any change. 1 before the first set-up.</summary>
    public float GetSrcStat(eDefineStatType type)
    {
        if (LevelTableData is not { } level) return 1;
        var stat = level.GetStat(type, _levelContent);
        return GradeTableData is { } grade ? stat * (1 + grade.GetStat(type)) : stat;
    }

    /// <summary>The stat in effect, against another combatant and for one skill where bonuses are bound to them.</summary>
    public float GetStat(eDefineStatType type, Character? target = null, long skillID = 0)
    {
        if (!IsStat(type)) return 0;
        var stat = _stats[(int)type] + GetKeywordStatusDelta(type, target, skillID);
        return _multipliers[(int)type] is { } multiplier ? stat * (1 + multiplier) : stat;
    }

    /// <summary>Changes a stat until the serial is detached.</summary>
    public long AttachStatusDelta(eDefineStatType statType, float delta, bool isMultiply)
    {
        var serial = ++_lastStatusDeltaSerial;
        Attach(serial, statType, delta, isMultiply);
        return serial;
    }

    /// <summary>Like <see cref="AttachStatusDelta"/> for rules whose changes are replaced all together.</summary>
    public long AttachStatusDeltaInternal(eDefineStatType statType, float delta, bool isMultiply)
    {
        var serial = --_internalLastStatusDeltaSerial;
        Attach(serial, statType, delta, isMultiply);
        return serial;
    }

    /// <summary>Adds to a stat only against targets with the keyword and, unless 0, for the skill.</summary>
    public long AttachKeywordStatusDelta(eDefineKeyword keyword, long skillID, eDefineStatType statType, float delta)
    {
        var serial = ++_lastStatusDeltaSerial;
        _keywordStatusDeltas.TryAdd(serial, new KeywordStatusDelta(keyword, skillID, statType, delta));
        return serial;
    }

    public void DetachStatusDelta(long serial)
    {
        if (!_statusDeltas.Remove(serial, out var attached) || !IsStat(attached.StatType)) return;
        if (!attached.IsMultiply)
        {
            _stats[(int)attached.StatType] -= attached.Delta;
            ClampHealth(attached.StatType);
            return;
        }
        ref var multiplier = ref _multipliers[(int)attached.StatType];
        if (multiplier is { } sum)
        {
            var rest = sum - attached.Delta;
            multiplier = MathF.Abs(rest) < SmallestMultiplier ? null : rest;
        }
    }

    public void DetachKeywordStatusDelta(long serial) => _keywordStatusDeltas.Remove(serial);

    /// <summary>Drops every change that rules attached, and what is remembered of them: their serials start anew.</summary>
    public void DetachAllStatusDeltaInternal()
    {
        for (var serial = _internalLastStatusDeltaSerial; serial <= -1; serial++) DetachStatusDelta(serial);
        _internalLastStatusDeltaSerial = 0;
        _influenceSerials.Clear();
        _mapRankSerials.Clear();
        _mapRankStats.Clear();
    }

    public void ModifyStatusDelta(long serial, float newValue)
    {
        if (!_statusDeltas.TryGetValue(serial, out var attached) || !IsStat(attached.StatType)) return;
        var difference = newValue - attached.Delta;
        if (attached.IsMultiply)
        {
            ref var multiplier = ref _multipliers[(int)attached.StatType];
            multiplier = (multiplier ?? 0) + difference;
        }
        else
        {
            _stats[(int)attached.StatType] += difference;
        }
        _statusDeltas[serial] = attached with { Delta = newValue };
        ClampHealth(attached.StatType);
    }

    /// <summary>Scales the stat as it stands, attached changes included.</summary>
    public void ApplyStatCalibrate(eDefineStatType statType, float rate)
    {
        if (IsStat(statType)) _stats[(int)statType] *= rate;
    }

    private static bool IsStat(eDefineStatType type) => type > eDefineStatType.None && (int)type < StatCount;

    private void Attach(long serial, eDefineStatType statType, float delta, bool isMultiply)
    {
        if (!_statusDeltas.TryAdd(serial, new StatusDelta(statType, delta, isMultiply)) || !IsStat(statType)) return;
        if (isMultiply)
        {
            ref var multiplier = ref _multipliers[(int)statType];
            multiplier = (multiplier ?? 0) + delta;
        }
        else
        {
            _stats[(int)statType] += delta;
        }
    }

    private void ClampHealth(eDefineStatType changed)
    {
        if (changed == eDefineStatType.Health && CurrentHealth > GetStat(eDefineStatType.Health))
        {
            SetHp(GetStat(eDefineStatType.Health), false);
        }
    }

    private float GetKeywordStatusDelta(eDefineStatType type, Character? target, long skillID)
    {
        if (target is not { IsActivate: true } || _keywordStatusDeltas.Count == 0) return 0;
        var sum = 0f;
        foreach (var bound in _keywordStatusDeltas)
        {
            if (bound.StatType == type
                && (bound.SkillID == 0 || bound.SkillID == skillID)
                && Context.CheckKeyword(target, bound.Keyword))
            {
                sum += bound.Delta;
            }
        }
        return sum;
    }

    private readonly record struct StatusDelta(eDefineStatType StatType, float Delta, bool IsMultiply);

    private readonly record struct KeywordStatusDelta(
        eDefineKeyword Keyword, long SkillID, eDefineStatType StatType, float Delta);
}
