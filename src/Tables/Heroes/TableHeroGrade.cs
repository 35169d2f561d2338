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
    /// <summary>The grade's stat bonuses.</summary>
    public List<HeroGradeTableElement> TableData { get; set; } = [];

    public sealed class HeroGradeTableElement
    {
        public eDefineStatType GradeStatusType { get; set; }
        /// <summary>The bonus, a fraction added to 1 by the stat controller.</summary>
        public float GradeStatusWeight { get; set; }
    }
}
