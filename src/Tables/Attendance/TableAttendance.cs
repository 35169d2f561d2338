using System.Text.Json.Serialization;

namespace Shared.StaticData.Infos;

/// <summary>One attendance board.</summary>
public sealed class TableAttendance : StaticInfoBase
{
    public eDefineAttendanceType AttendanceType { get; set; }

    /// <summary>The product that sells the board.</summary>
    [RowRef(typeof(TableShopProduct))] public long ProductID { get; set; }
    [TextId] public string NameTID { get; set; } = "";
    [TextId] public string DescTID { get; set; } = "";
    [AssetKey] public string IconLink { get; set; } = "";
    [AssetKey] public string PopupTopImage { get; set; } = "";
    [AssetKey] public string PopupBackGroundImage { get; set; } = "";
    [AssetKey] public string RewardBackGroundImage { get; set; } = "";

    /// <summary>Display order of the boards, ascending.</summary>
    public int Priority { get; set; }

    /// <summary>The board is dated: it counts only between the start and expiry times that the server sends with the player's board.</summary>
    public bool UseDate { get; set; }
    public SerializableDateTime StartDateGetter { get; set; } = new();
    [JsonIgnore] public DateTime StartDate { get => StartDateGetter.Get(); set => StartDateGetter.Set(value); }

    /// <summary>Board that follows this one.</summary>
    [RowRef(typeof(TableAttendance))] public long ChangeNextID { get; set; }
    public bool StartLoginEvent { get; set; }

    /// <summary>Above 0: boards of one group replace each other in the player's list, the newest staying.</summary>
    public int Group { get; set; }
    public SerializableDateTime EndDateGetter { get; set; } = new();
    [JsonIgnore] public DateTime EndDate { get => EndDateGetter.Get(); set => EndDateGetter.Set(value); }

    /// <summary>Days until the board expires.</summary>
    public int ExpireDay { get; set; }
}
