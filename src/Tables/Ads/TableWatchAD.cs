namespace Shared.StaticData.Infos;

/// <summary>One recommendation threshold.</summary>
public sealed class TableWatchAD : StaticInfoBase
{
    /// <summary>Number of ads the player has watched (a count kept on the device).</summary>
    public int WatchADCount { get; set; }
    [RowRef(typeof(TableShopProduct))] public long ProductID { get; set; }
}
