/*
 * Holds one potential option, whose Rate its table derives from RateValue after the load.
 */
namespace Shared.StaticData.Infos;

public sealed class TableHeroPotentialPower : StaticInfoBase
{
    public int Tier { get; set; } = 1;
    /// <summary>
    /// Weight relative to the RateValue sum of all tiers.
    /// </summary>
    public int RateValue { get; set; }
    [RowRef(typeof(StatusDelta))] public long OptionID { get; set; }
    [TextId] public string DescriptionTID { get; set; } = "";

    /// <summary>The option's probability among all options.</summary>
    public float Rate { get; internal set; }
}
