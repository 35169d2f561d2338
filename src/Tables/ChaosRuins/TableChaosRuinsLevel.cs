namespace Shared.StaticData.Infos;

/// <summary>One band of damage levels.</summary>
public sealed class TableChaosRuinsLevel : StaticInfoBase
{
    public int MinLevel { get; set; }
    public int MaxLevel { get; set; }

    /// <summary>The base damage of the band's thresholds.</summary>
    public long RequireBossDamageValue { get; set; }

    /// <summary>The growth of the threshold per level within the band.</summary>
    public float AddLevelRequireBossDamageWeight { get; set; }

    /// <summary>The boss stat gains of the band.</summary>
    public List<LevelUpInfo> LevelUpMonster { get; set; } = [];

    /// <summary>The damage at which the band is left.</summary>
    public long LevelUpTotalDamage { get; private set; }

    /// <summary>The band that follows; null for the last.</summary>
    public TableChaosRuinsLevel? NextLevelData { get; internal set; }

    public override void PostProcess(StaticDataContext context) => LevelUpTotalDamage = GetLevelUpDamage(MaxLevel - MinLevel);

    /// <summary>The damage that leads that many levels into the band, rounded as 32-bit floats are.</summary>
    public long GetLevelUpDamage(int level) =>
        (long)((AddLevelRequireBossDamageWeight * RequireBossDamageValue * level) + RequireBossDamageValue);

    public sealed class LevelUpInfo
    {
        /// <summary>The boss it applies to.</summary>
        [RowRef(typeof(TableCharacter))] public long MonsterID { get; set; }
        public eDefineStatType StatusType { get; set; }

        /// <summary>The stat gain at the band's first level, as a share of the boss's base stat.</summary>
        public float StatusWeight { get; set; }

        /// <summary>The further gain per level above MinLevel.</summary>
        public float AddLevelStatusWeight { get; set; }
    }
}
