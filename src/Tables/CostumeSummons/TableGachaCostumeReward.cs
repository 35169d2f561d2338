namespace Shared.StaticData.Infos;

/// <summary>One entry of the pool of one draw.</summary>
public sealed class TableGachaCostumeReward : StaticInfoBase
{
    [RowRef(typeof(TableGachaCostume))] public long GachaCostumeID { get; set; }

    /// <summary>Draw number, from 1; the entries of draw n form the pool of the player's n-th draw.</summary>
    public short GachaNumber { get; set; }

    /// <summary>The entry; the player state records which entries' packages the player has received.</summary>
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }
    public int RateValue { get; set; }

    /// <summary>
    /// Displayed weight: the screens show ViewRateValue × 100 divided by the sum of the displayed weights of the draw's
    /// pool, as a percentage.
    /// </summary>
    public int ViewRateValue { get; set; }

    /// <summary>Marks the entry that is the costume itself, the summon's top prize.</summary>
    public bool LegendCostume { get; set; }
}
