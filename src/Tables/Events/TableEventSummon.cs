namespace Shared.StaticData.Infos;

public sealed class TableEventSummon : StaticInfoBase
{
    [TextId] public string TitleTID { get; set; } = "";

    /// <summary>Map group in which the summon is offered (matched against TableMap.GroupID of the current map).</summary>
    [RowRef(typeof(TableMap), nameof(TableMap.GroupID))] public long MapGroupID { get; set; }

    /// <summary>Ad reward group through which a summon can be paid by watching an ad.</summary>
    [RowRef(typeof(TableADReward), nameof(TableADReward.ADRewardGroupID))] public long ADRewardGroupID { get; set; }
    public eDefineMetaType MetaType { get; set; }
    [MetaRef(nameof(MetaType))] public long MetaID { get; set; }
    public long Value { get; set; }
    [AssetKey] public string AreaIcon { get; set; } = "";
    [AssetKey] public string EventSummonPortrait { get; set; } = "";
}
