using System.Text.Json.Serialization;

namespace Shared.StaticData.Infos;

public class TableShopProduct : StaticInfoBase
{
    [RowRef(typeof(TableShop))] public long ShopID { get; set; }

    /// <summary>Display order within the shop, ascending.</summary>
    public int ProductOrder { get; set; }
    public int RateValue { get; set; }

    /// <summary>Relay chain the product belongs to; 0 for none.</summary>
    public long RelayGroup { get; set; }

    /// <summary>Position in the relay chain.</summary>
    public long RelayOrder { get; set; }
    [TextId] public string? ProductName { get; set; }

    /// <summary>Image path; when empty the icon of the product's package is shown.</summary>
    [AssetKey] public string PackageImage { get; set; } = "";

    /// <summary>Description; some cells use it as a format text.</summary>
    [TextId] public string ProductDesc { get; set; } = "";
    public int TagImage { get; set; }
    [RowRef(typeof(TablePackage))] public int BonusPackageID { get; set; }
    public eDefinePurchaseLimitType PurchaseLimitType { get; set; }

    /// <summary>Purchases allowed per period.</summary>
    public int PurchaseLimitValue { get; set; }
    public bool IsLimitedTime { get; set; }
    public string? ProductStartTime { get; set; }
    public string? ProductEndTime { get; set; }

    /// <summary>What the product gives.</summary>
    [RowRef(typeof(TablePackage))] public int ProductPackageID { get; set; }

    /// <summary>Store product code of a product sold for real money.</summary>
    public string? PurchaseCode { get; set; }

    /// <summary>Kind of the price (Goods for game goods).</summary>
    public eDefineMetaType PurchaseMetaType { get; set; }
    [MetaRef(nameof(PurchaseMetaType))] public int PurchaseMetaID { get; set; }
    public int PurchaseValue { get; set; }

    /// <summary>Several units can be bought in one purchase.</summary>
    public bool IsMultiPurchase { get; set; }

    /// <summary>Most units in one purchase when the product has no purchase limit.</summary>
    public int MultiPurchaseLimit { get; set; }
    [RowRef(typeof(TableMail))] public int MailDataID { get; set; }
    public bool IsProductActive { get; set; }
    [TextId] public string ProductInfoText { get; set; } = "";
    public bool IsProductHide { get; set; }

    /// <summary>Name of the display template of the product's cell.</summary>
    public string PackageTemplate { get; set; } = "";
    public bool IsNewMarkActive { get; set; }
    public int StageLevelConditionMin { get; set; }
    public int StageLevelConditionMax { get; set; }
    public int PurchasePoint { get; set; }
    public SerializableDateTime ProductStartDateGetter { get; set; } = new();
    [JsonIgnore] public DateTime ProductStartDate { get => ProductStartDateGetter.Get(); set => ProductStartDateGetter.Set(value); }
    public SerializableDateTime ProductEndDateGetter { get; set; } = new();
    [JsonIgnore] public DateTime ProductEndDate { get => ProductEndDateGetter.Get(); set => ProductEndDateGetter.Set(value); }

    public TableShop? Shop { get; private set; }

    /// <summary>Units left to whoever has bought that many in this period; without a limit as many as are sold at once.</summary>
    public int GetLeft(int bought)
    {
        if (PurchaseLimitType != eDefinePurchaseLimitType.None) return Math.Max(0, PurchaseLimitValue - bought);
        return IsMultiPurchase ? Math.Max(1, MultiPurchaseLimit) : 1;
    }

    public override void PostProcess(StaticDataContext context) => Shop = context.Get<TableShop>(ShopID);
}
