namespace Shared.StaticData.Infos;

/// <summary>The stat curve of labyrinth monsters over a band of floors.</summary>
public sealed class TableLabyrinthMonsterLevel : TableLevel
{
    /// <summary>First floor of the band (no wildcard).</summary>
    public int MinFloorCount { get; set; }

    /// <summary>Last floor of the band; -1 for none.</summary>
    public int MaxFloorCount { get; set; }
    public float SearchRadiusWeight { get; set; }
    public float MoveSpeedWeight { get; set; }
    public float AttackSpeedWeight { get; set; }
    public float HealthWeight { get; set; }
    public float AttackWeight { get; set; }
    public float DefenseWeight { get; set; }
    public float HitWeight { get; set; }
    public float DodgeWeight { get; set; }
    public float CriticalRateWeight { get; set; }
    public float CriticalFactorWeight { get; set; }
    public float HealthRegenWeight { get; set; }

    /// <summary>The value of a stat on a floor; resistances and rates stay 0 in the labyrinth.</summary>
    /// <param name="weight">The floor.</param>
    public override float GetStat(eDefineStatType type, long weight) => type switch
    {
        eDefineStatType.Health => Grow(Health, HealthWeight, weight),
        eDefineStatType.Attack => Grow(Attack, AttackWeight, weight),
        eDefineStatType.Defense => Grow(Defense, DefenseWeight, weight),
        eDefineStatType.AttackSpeed => Grow(AttackSpeed, AttackSpeedWeight, weight),
        eDefineStatType.MoveSpeed => Grow(MoveSpeed, MoveSpeedWeight, weight),
        eDefineStatType.Hit => Grow(Hit, HitWeight, weight),
        eDefineStatType.Dodge => Grow(Dodge, DodgeWeight, weight),
        eDefineStatType.CriticalRate => Grow(CriticalRate, CriticalRateWeight, weight),
        eDefineStatType.CriticalFactor => Grow(CriticalFactor, CriticalFactorWeight, weight),
        eDefineStatType.HealthRegen => Grow(HealthRegen, HealthRegenWeight, weight),
        eDefineStatType.SearchRange => Grow(SearchRadius, SearchRadiusWeight, weight),
        _ => 0,
    };

    // The battle replays bit for bit, so the order of these operations is fixed.
    private float Grow(float value, float growth, long floor) => value + (value * growth * (floor - MinFloorCount));
}
