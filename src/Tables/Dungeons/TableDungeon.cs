using System.Text.Json.Serialization;

namespace Shared.StaticData.Infos;

public sealed class TableDungeon : StaticInfoBase
{
    public int DungeonOrder { get; set; }
    [AssetKey] public string DungeonBannerImage { get; set; } = "";
    [TextId] public string DungeonBannerName { get; set; } = "";
    [TextId] public string DungeonBannerDesc { get; set; } = "";

    /// <summary>A format text for the level line.</summary>
    [TextId] public string DungeonLevelDesc { get; set; } = "";
    public eDefineDungeonType DungeonType { get; set; }
    [RowRef(typeof(TableMap))] public long DungeonMap { get; set; }
    public int DungeonMaxLevel { get; set; }

    /// <summary>The battle's time limit in seconds.</summary>
    public int DungeonBattleTime { get; set; }

    /// <summary>Whether the boss's health bar shows.</summary>
    public bool ShowHPBar { get; set; } = true;
    public eDefineMetaType MetaType { get; set; }
    public eDefineGoods MetaID { get; set; }

    /// <summary>Tickets per entry.</summary>
    public int Value { get; set; }

    /// <summary>The most tickets held by refill.</summary>
    public int DungeonTicketMaxChargeValue { get; set; } = 1;

    /// <summary>When the tickets refill.</summary>
    public eDefineRefreshTime RefreshTime { get; set; }
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }

    /// <summary>The rewarded-video group of the dungeon.</summary>
    [RowRef(typeof(TableADReward), nameof(TableADReward.ADRewardGroupID))] public long ADRewardGroupID { get; set; }
    [RowRef(typeof(TableContentUnLock))] public long ContentUnLockID { get; set; }

    /// <summary>The day the special dungeon opens.</summary>
    public SerializableDateTime StartDateGetter { get; set; } = new();
    [JsonIgnore] public DateTime StartTime { get => StartDateGetter.Get(); set => StartDateGetter.Set(value); }

    /// <summary>The day the special dungeon closes.</summary>
    public SerializableDateTime EndDateGetter { get; set; } = new();
    [JsonIgnore] public DateTime EndTime { get => EndDateGetter.Get(); set => EndDateGetter.Set(value); }

    /// <summary>The wait between special dungeon battles, shown in the lobby.</summary>
    public int BattleCoolTime { get; set; }
    [RowRef(typeof(TableCharacter))] public long PortraitCharacter_1 { get; set; }
    [RowRef(typeof(TableCharacter))] public long PortraitCharacter_2 { get; set; }
    [RowRef(typeof(TableCharacter))] public long PortraitCharacter_3 { get; set; }

    /// <summary>Where the enemies of the special dungeon stand.</summary>
    [RowRef(typeof(TableSpecialDungeonPosition), nameof(TableSpecialDungeonPosition.PositionGroup))] public long Position_Group { get; set; }
}
