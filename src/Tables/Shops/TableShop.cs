using System.Text.Json.Serialization;

namespace Shared.StaticData.Infos;

/// <summary>One shop, shown as one tab.</summary>
public sealed class TableShop : StaticInfoBase
{
    public eDefineShopType ShopType { get; set; }

    /// <summary>Layout of the tab.</summary>
    public eDefineShopCategoryType ShopCategoryType { get; set; }

    /// <summary>Order of the tabs, ascending.</summary>
    public int ShopCategoryOrder { get; set; }
    [TextId] public string ShopCategoryName { get; set; } = "";
    public bool IsRandomProduct { get; set; }
    public int RandomProductValue { get; set; }

    /// <summary>Reset period of the shop.</summary>
    public eDefineRefreshTime RefreshTime { get; set; }
    public string ShopStartDay { get; set; } = "";
    public string ShopEndDay { get; set; } = "";
    public int DailyShopGroupID { get; set; }

    /// <summary>Goods whose balance the shop screen shows while this shop is listed; 0 for none.</summary>
    public eDefineGoods DisplayGoodsID { get; set; }
    public bool isInGameActivated { get; set; }
    public SerializableDateTime ShopStartDateGetter { get; set; } = new();
    [JsonIgnore] public DateTime ShopStartDate { get => ShopStartDateGetter.Get(); set => ShopStartDateGetter.Set(value); }
    public SerializableDateTime ShopEndDateGetter { get; set; } = new();
    [JsonIgnore] public DateTime ShopEndDate { get => ShopEndDateGetter.Get(); set => ShopEndDateGetter.Set(value); }
}
