namespace Shared.StaticData.Infos;

/// <summary>One level of one tier.</summary>
public sealed class TablePetLevel : StaticInfoBase
{
    public eDefineTier Tier { get; set; }
    public int Level { get; set; }

    /// <summary>Pet experience needed to level up from this level.</summary>
    public int PetCostExp { get; set; }
}
