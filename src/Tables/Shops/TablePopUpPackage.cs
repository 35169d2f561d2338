namespace Shared.StaticData.Infos;

/// <summary>One popup offer.</summary>
public sealed class TablePopUpPackage : StaticInfoBase
{
    /// <summary>Kind of trigger, an eDefinePopUpPackageType value.</summary>
    public int PopUpPackageType { get; set; }

    /// <summary>Id of the subject the kind measures (the dungeon, hero or pet); callers pass 0 for kinds without a subject.</summary>
    public int DetailDataID { get; set; }

    /// <summary>Threshold of the tracked value.</summary>
    public long DetailDataValue { get; set; }

    /// <summary>The offered product; unique within the table.</summary>
    [RowRef(typeof(TableShopProduct))] public long ProductID { get; set; }
    public int PurchaseTimeLimit { get; set; }

    /// <summary>Lowest total purchase points of the targeted players.</summary>
    public long PurchasePointMin { get; set; }

    /// <summary>Highest total purchase points of the targeted players.</summary>
    public long PurchasePointMax { get; set; }

    /// <summary>Above 0 for offers on weekends, checked against the best rank instead of a step; listed first, higher values before lower.</summary>
    public short WeekendLogin { get; set; }

    public TableShopProduct? ProductTable { get; private set; }

    public override void PostProcess(StaticDataContext context) => ProductTable = context.Get<TableShopProduct>(ProductID);
}
