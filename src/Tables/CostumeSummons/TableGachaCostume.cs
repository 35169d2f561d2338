using System.Text.Json.Serialization;

namespace Shared.StaticData.Infos;

/// <summary>One costume summon.</summary>
public sealed class TableGachaCostume : StaticInfoBase
{
    public string Text { get; set; } = "";

    /// <summary>First instant of the summon.</summary>
    public SerializableDateTime StartDayGetter { get; set; } = new();
    [JsonIgnore] public DateTime StartDay { get => StartDayGetter.Get(); set => StartDayGetter.Set(value); }

    /// <summary>End of the summon (exclusive).</summary>
    public SerializableDateTime EndDayGetter { get; set; } = new();
    [JsonIgnore] public DateTime EndDay { get => EndDayGetter.Get(); set => EndDayGetter.Set(value); }

    /// <summary>The hero shown wearing the costume.</summary>
    [RowRef(typeof(TableCharacter))] public long CharacterID { get; set; }

    /// <summary>Skin name of that hero's animated model.</summary>
    public string Skin { get; set; } = "";
    [AssetKey] public string BackGround { get; set; } = "";

    /// <summary>Path of the skeletal animation asset of the illustration.</summary>
    [AssetKey] public string Skeleton { get; set; } = "";

    /// <summary>The product that sells the goods a draw costs.</summary>
    [RowRef(typeof(TableShopProduct))] public long ProductID { get; set; }

    public bool IsOpen(DateTime now) => StartDay <= now && now < EndDay;
}
