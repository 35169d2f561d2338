/*
 * Describes a carnival event: its time span, texts, banners, field drop and event goods. Each date
 * has two properties: the Getter one is stored in the JSON, and the DateTime one reads and writes
 * through it.
 */
using System.Text.Json.Serialization;

namespace Shared.StaticData.Infos;

public sealed class TableCarnivalEvent : StaticInfoBase
{
    public SerializableDateTime StartDayGetter { get; set; } = new();
    /// <summary>
    /// Kept out of the JSON because it holds no value of its own; setting it writes to
    /// StartDayGetter, which is what gets stored.
    /// </summary>
    [JsonIgnore] public DateTime StartDay { get => StartDayGetter.Get(); set => StartDayGetter.Set(value); }
    public SerializableDateTime EndDayGetter { get; set; } = new();
    [JsonIgnore] public DateTime EndDay { get => EndDayGetter.Get(); set => EndDayGetter.Set(value); }
    [TextId] public string TitleTID { get; set; } = "";
    [TextId] public string DescTID { get; set; } = "";
    [AssetKey] public string BannerImage { get; set; } = "";

    /// <summary>Banner image path of the event's cell in the event list.</summary>
    [AssetKey] public string ListBannerImage { get; set; } = "";
    public float FieldDropRate { get; set; }
    [RowRef(typeof(TablePackage))] public long FieldDropReward { get; set; }
    [RowRef(typeof(TableGoods))] public long EventGoodsID { get; set; }
}
