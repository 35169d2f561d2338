/*
 * Holds the start and end of one daily shop period, together with its season and stage level
 * bounds. Each instant is stored in a serializable wrapper and offered to code as a plain
 * DateTime.
 */
using System.Text.Json.Serialization;

namespace Shared.StaticData.Infos;

/// <summary>One period of a daily shop.</summary>
public sealed class TableDailyShopSchedule : StaticInfoBase
{
    [RowRef(typeof(TableShop))] public long ShopID { get; set; }
    public long SeasonID { get; set; }
    public long StageLevelConditionMin { get; set; }
    public long StageLevelConditionMax { get; set; }

    /// <summary>First instant of the period.</summary>
    public SerializableDateTime DailyShopStartDayGetter { get; set; } = new();
    /// <summary>
    /// Keeps no value of its own: reads and writes go through the wrapper, which is the one that
    /// JSON carries.
    /// </summary>
    [JsonIgnore] public DateTime DailyShopStartDay { get => DailyShopStartDayGetter.Get(); set => DailyShopStartDayGetter.Set(value); }

    /// <summary>Last instant of the period.</summary>
    public SerializableDateTime DailyShopEndDayGetter { get; set; } = new();
    [JsonIgnore] public DateTime DailyShopEndDay { get => DailyShopEndDayGetter.Get(); set => DailyShopEndDayGetter.Set(value); }
}
