namespace Shared.StaticData.Infos;

/// <summary>One currency or ticket; the row id is the <see cref="eDefineGoods"/> value.</summary>
public sealed class TableGoods : StaticInfoBase
{
    [TextId] public string GoodsName { get; set; } = "";
    [TextId] public string GoodsDesc { get; set; } = "";
    public long MaxStack { get; set; } = 1;
    public eDefineRefreshTime RefreshTime { get; set; }
    public int RegenTime { get; set; }

    /// <summary>Amount up to which regeneration fills.</summary>
    public long MaxRegen { get; set; }
    [AssetKey] public string IconResource { get; set; } = "";
    public bool IsViewGoodsList { get; set; }
    public short ListOrder { get; set; }
}
