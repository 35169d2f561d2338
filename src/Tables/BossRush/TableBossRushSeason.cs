using System.Text.Json.Serialization;

namespace Shared.StaticData.Infos;

public sealed class TableBossRushSeason : StaticInfoBase
{
    [RowRef(typeof(TableBossRush))] public long BossRushID { get; set; }

    /// <summary>Start of the playing phase.</summary>
    public SerializableDateTime StartDayGetter { get; set; } = new();
    [JsonIgnore] public DateTime StartDay { get => StartDayGetter.Get(); set => StartDayGetter.Set(value); }

    /// <summary>End of the playing phase, start of settlement.</summary>
    public SerializableDateTime RestDayGetter { get; set; } = new();
    [JsonIgnore] public DateTime RestDay { get => RestDayGetter.Get(); set => RestDayGetter.Set(value); }

    /// <summary>End of settlement, start of the wait for the next season.</summary>
    public SerializableDateTime ResetDayGetter { get; set; } = new();
    [JsonIgnore] public DateTime ResetDay { get => ResetDayGetter.Get(); set => ResetDayGetter.Set(value); }
    public SerializableDateTime EndDayGetter { get; set; } = new();
    [JsonIgnore] public DateTime EndDay { get => EndDayGetter.Get(); set => EndDayGetter.Set(value); }
}
