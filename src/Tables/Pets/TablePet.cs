namespace Shared.StaticData.Infos;

public sealed class TablePet : StaticInfoBase
{
    /// <summary>The pet's tier; selects its level and grade rows.</summary>
    public eDefineTier Tier { get; set; }
    [TextId] public string? PetName { get; set; }
    [AssetKey] public string? Template { get; set; }
    [AssetKey] public string? Icon { get; set; }
    [AssetKey] public string? Portrait { get; set; }
    public float ImageScale { get; set; }

    /// <summary>Tied to converting the pet.</summary>
    [RowRef(typeof(TablePackage))] public int ConversionPackageID { get; set; }
    public List<PetStatElement> PetStat { get; set; } = [];

    /// <summary>One bonus line.</summary>
    public sealed class PetStatElement
    {
        /// <summary>StatusDelta (2) or Mechanism (5); lines of other types give nothing.</summary>
        public eDefineStateType DefineStateType { get; set; }
        [StateRef(nameof(DefineStateType))] public long LinkedID { get; set; }

        /// <summary>The line's base amount.</summary>
        public float DefaultValue { get; set; }

        /// <summary>Amount added per level above 1.</summary>
        public float PerLevelValue { get; set; }
    }
}
