namespace Shared.StaticData.Infos;

/// <summary>The chance of one tier at one level of a tier-chance set.</summary>
public sealed class TableGachaTierRate : StaticInfoBase
{
    /// <summary>The tier-chance set (TableGacha.TierRateKey).</summary>
    public short TierRateKey { get; set; }

    /// <summary>Summon level of the line.</summary>
    public int GachaLevel { get; set; }
    public eDefineTier DefineTier { get; set; }

    /// <summary>Chance of the tier in millionths: 1000000 is 100 %; shown as RateValue × 0.0001 with four decimals and a percent sign.</summary>
    public int RateValue { get; set; }
}
