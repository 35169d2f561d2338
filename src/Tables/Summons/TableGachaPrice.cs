using System.Text.Json.Serialization;

namespace Shared.StaticData.Infos;

/// <summary>One price option of a banner.</summary>
public sealed class TableGachaPrice : StaticInfoBase
{
    [RowRef(typeof(TableGacha))] public long GachaID { get; set; }

    /// <summary>The summon button the option belongs to.</summary>
    public eDefineSummonType DefineSummonType { get; set; }

    /// <summary>Order in which a button tries its options, ascending.</summary>
    public short Order { get; set; }

    /// <summary>Number of summons the option performs (shown on the button).</summary>
    public int GachaCount { get; set; }
    public eDefineGoods PriceGoodsID { get; set; }
    public long PriceGoodsValue { get; set; }

    /// <summary>Start of the option's validity.</summary>
    public SerializableDateTime DataUseStartDayGetter { get; set; } = new();
    [JsonIgnore] public DateTime DataUseStartDay { get => DataUseStartDayGetter.Get(); set => DataUseStartDayGetter.Set(value); }

    /// <summary>End of the option's validity.</summary>
    public SerializableDateTime DataUseEndDayGetter { get; set; } = new();
    [JsonIgnore] public DateTime DataUseEndDay { get => DataUseEndDayGetter.Get(); set => DataUseEndDayGetter.Set(value); }

    /// <summary>The option is offered only while the player's total purchase points are at least this value.</summary>
    public long PurchasePoint { get; set; }

    /// <summary>Results of this option are always shown in the compressed result view.</summary>
    public bool CompressData { get; set; }
}
