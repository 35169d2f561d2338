namespace Shared.StaticData.Infos;

/// <summary>One grade of one hero tier.</summary>
public sealed class TableHeroGrade : StaticInfoBase
{
    public int Grade { get; set; }
    public int Tier { get; set; }

    /// <summary>Copies of the hero (the hero's stack count) that the grade-up from this grade needs.</summary>
    public int HeroCost { get; set; }

    /// <summary>Number of potential slots open at this grade.</summary>
    public int PotentialPowerSlot { get; set; }
    public List<HeroGradeTableElement> TableData { get; set; } = [];

    private readonly float[] _bonuses = new float[(int)eDefineStatType.CriticalRateResist + 1];

    /// <summary>The share of its level value that the grade adds to a stat.</summary>
    public float GetStat(eDefineStatType type) => HasBonus(type) ? _bonuses[(int)type] : 0;

    public override void PostProcess(StaticDataContext context)
    {
        Array.Clear(_bonuses);
        foreach (var element in TableData)
        {
            if (HasBonus(element.GradeStatusType)) _bonuses[(int)element.GradeStatusType] = element.GradeStatusWeight;
        }
    }

    private static bool HasBonus(eDefineStatType type) =>
        type is (>= eDefineStatType.Health and <= eDefineStatType.HealthRegen) or eDefineStatType.CriticalRateResist;

    public sealed class HeroGradeTableElement
    {
        public eDefineStatType GradeStatusType { get; set; }

        /// <summary>The bonus, a fraction added to 1 by the stat controller.</summary>
        public float GradeStatusWeight { get; set; }
    }
}
