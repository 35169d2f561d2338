namespace Shared.StaticData.Infos;

/// <summary>One offer of a banner's mileage exchange shop.</summary>
public sealed class TableGachaExchangeShop : StaticInfoBase
{
    [RowRef(typeof(TableGacha))] public long GachaID { get; set; }
    public long ExchangeShopTabID { get; set; }

    /// <summary>What the offer gives.</summary>
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }

    /// <summary>Price in the banner's mileage goods (TableGacha.MileageGoodsID).</summary>
    public long ExchangeGoodsPrice { get; set; }
}
