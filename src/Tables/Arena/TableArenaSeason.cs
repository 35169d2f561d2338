namespace Shared.StaticData.Infos;

public sealed class TableArenaSeason : StaticInfoBase
{
    public eDefineArenaType ArenaType { get; set; }
    public long ArenaRewardWin { get; set; }
    public long ArenaRewardLose { get; set; }

    /// <summary>The goods earned by matches.</summary>
    [RowRef(typeof(TableGoods))] public long ArenaRewardGoodsID { get; set; }

    /// <summary>The most of those goods the player can earn in a day; the arena shows the day's earnings against it.</summary>
    public int ArenaRewardGoodsMax { get; set; }
    [RowRef(typeof(TableShopProduct))] public long ProductID { get; set; }
}
