namespace Shared.StaticData.Infos;

/// <summary>One grade of one tier.</summary>
public sealed class TablePetGrade : StaticInfoBase
{
    public eDefineTier Tier { get; set; }
    public int Grade { get; set; }

    /// <summary>Number of pet copies the grade-up from this grade needs.</summary>
    public int PetCostGrade { get; set; }

    /// <summary>Weight added to 1 to scale every bonus line's DefaultValue (shown × 100 as a percentage).</summary>
    public float DefaultValueWeight { get; set; }
    public int MaxLevel { get; set; }
}
