namespace Shared.StaticData.Infos;

/// <summary>One entry of the pool of one banner, level and tier.</summary>
public sealed class TableGachaTierRateGroup : StaticInfoBase
{
    [RowRef(typeof(TableGacha))] public long GachaID { get; set; }

    /// <summary>Summon level of the banner's line.</summary>
    public int GachaLevel { get; set; }

    /// <summary>The entry; its first slot is what the entry grants and what the probability list shows.</summary>
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }
    [RowRef(typeof(TablePackage))] public long PackageID2 { get; set; }

    /// <summary>The tier whose pool the entry belongs to.</summary>
    public eDefineTier DefineTier { get; set; }

    /// <summary>Weight of the entry within its pool.</summary>
    public int RateValue { get; set; }

    /// <summary>A value other than 0 marks a featured entry; the probability list shows featured entries first, ascending by this value.</summary>
    public int PickUpOrder { get; set; }
}
