namespace Shared.StaticData.Infos;

/// <summary>One potential option.</summary>
public sealed class TableHeroPotentialPower : StaticInfoBase
{
    /// <summary>The option's tier.</summary>
    public int Tier { get; set; } = 1;

    /// <summary>The option's weight among all options.</summary>
    public int RateValue { get; set; }
    [RowRef(typeof(StatusDelta))] public long OptionID { get; set; }
    [TextId] public string DescriptionTID { get; set; } = "";

    /// <summary>The option's probability among all options.</summary>
    public float Rate { get; internal set; }
}
