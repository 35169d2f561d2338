namespace Shared.StaticData.Infos;

/// <summary>A reward box that may appear on a band of floors.</summary>
public sealed class TableLabyrinthBox : StaticInfoBase
{
    [AssetKey] public string BoxTemplate { get; set; } = "";

    /// <summary>First floor; -1 for none.</summary>
    public int FloorMin { get; set; }

    /// <summary>Last floor; -1 for none.</summary>
    public int FloorMax { get; set; }
    public int BoxPoportion { get; set; }
    [RowRef(typeof(TableLabyrinthBoxReward), nameof(TableLabyrinthBoxReward.RewardGroup))] public List<int> RewardGroupID { get; set; } = [];
}
