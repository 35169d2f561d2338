namespace Shared.StaticData.Infos;

/// <summary>The stats of one level of one level group.</summary>
public class TableLevel : StaticInfoBase
{
    /// <summary>Level group; a character row's LevelLink names it.</summary>
    public long GroupID { get; set; }

    /// <summary>Rows may leave levels out; the next one serves them.</summary>
    public long Level { get; set; }
    public float Health { get; set; } = 1;
    public float Attack { get; set; } = 1;
    public float Defense { get; set; } = 1;
    public float AttackSpeed { get; set; } = 1;
    public float MoveSpeed { get; set; } = 1;
    public float Hit { get; set; } = 1;
    public float Dodge { get; set; } = 1;
    public float CriticalRate { get; set; } = 1;
    public float CriticalFactor { get; set; } = 1;
    public float HealthRegen { get; set; } = 1;

    /// <summary>Target search radius (the stat SearchRange).</summary>
    public float SearchRadius { get; set; } = 50;
    public float CriticalRateResist { get; set; }
    public float LethalRate { get; set; }
    public float ReductionRate { get; set; }

    /// <summary>The value of a stat; 0 for stats that levels don't set.</summary>
    /// <param name="weight">What the mode counts, such as the labyrinth floor. Ordinary levels don't depend on it.</param>
    public virtual float GetStat(eDefineStatType type, long weight) => type switch
    {
        eDefineStatType.Health => Health,
        eDefineStatType.Attack => Attack,
        eDefineStatType.Defense => Defense,
        eDefineStatType.AttackSpeed => AttackSpeed,
        eDefineStatType.MoveSpeed => MoveSpeed,
        eDefineStatType.Hit => Hit,
        eDefineStatType.Dodge => Dodge,
        eDefineStatType.CriticalRate => CriticalRate,
        eDefineStatType.CriticalFactor => CriticalFactor,
        eDefineStatType.HealthRegen => HealthRegen,
        eDefineStatType.SearchRange => SearchRadius,
        eDefineStatType.CriticalRateResist => CriticalRateResist,
        eDefineStatType.LethalRate => LethalRate,
        eDefineStatType.ReductionRate => ReductionRate,
        _ => 0,
    };
}
