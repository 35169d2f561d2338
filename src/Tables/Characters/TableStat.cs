namespace Shared.StaticData.Infos;

/// <summary>One stat; the row id is the <see cref="eDefineStatType"/> value.</summary>
public sealed class TableStat : StaticInfoBase
{
    [TextId] public string NameTID { get; set; } = "";

    /// <summary>Icon shown when the stat is a reward.</summary>
    [AssetKey] public string PackageIcon { get; set; } = "";

    /// <summary>The stat's weight in the combat power sum.</summary>
    public float CombatPowerWeight { get; set; }
    [AssetKey] public string StatIcon { get; set; } = "";
}
