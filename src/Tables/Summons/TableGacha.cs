using System.Text.Json.Serialization;

namespace Shared.StaticData.Infos;

/// <summary>One summon banner.</summary>
public sealed class TableGacha : StaticInfoBase
{
    /// <summary>Summon line of the banner (Gacha_Hero or Gacha_Pet); the player's summon level belongs to the line.</summary>
    public eDefineGachaType DefineGachaType { get; set; }

    /// <summary>Display order of the banners, ascending.</summary>
    public int GachaOrder { get; set; }

    /// <summary>The banner's set of tier chances.</summary>
    [RowRef(typeof(TableGachaTierRate), nameof(TableGachaTierRate.TierRateKey))] public short TierRateKey { get; set; }

    /// <summary>Summon level of the banner's line from which the banner can be used.</summary>
    public int GachaUnlockLevel { get; set; }
    [RowRef(typeof(TableGoods))] public long DisplayGoodsID { get; set; }

    /// <summary>Limited banner: usable only inside its date window; only limited banners have bonus milestones.</summary>
    public bool IsLimitedGacha { get; set; }

    /// <summary>First instant of a limited banner's window.</summary>
    public SerializableDateTime GachaStartDayGetter { get; set; } = new();
    [JsonIgnore] public DateTime GachaStartDay { get => GachaStartDayGetter.Get(); set => GachaStartDayGetter.Set(value); }

    /// <summary>Last instant of the window.</summary>
    public SerializableDateTime GachaEndDayGetter { get; set; } = new();
    [JsonIgnore] public DateTime GachaEndDay { get => GachaEndDayGetter.Get(); set => GachaEndDayGetter.Set(value); }
    [TextId] public string GachaName { get; set; } = "";
    [TextId] public string GachaDesc { get; set; } = "";
    [AssetKey] public string GachaImage { get; set; } = "";
    [AssetKey] public string GachaBanner { get; set; } = "";
    [RowRef(typeof(TableGoods))] public long MileageGoodsID { get; set; }

    /// <summary>Both ends of the window belong to it.</summary>
    public bool IsOpen(DateTime now) => GachaStartDay <= now && now <= GachaEndDay;
}
