namespace Shared.StaticData.Infos;

/// <summary>One step of the daily cook.</summary>
public sealed class TableDailyCook : StaticInfoBase
{
    /// <summary>The step of the daily cook's reward group at which this dish is done.</summary>
    public short CookOrder { get; set; }
    [RowRef(typeof(TablePackage))] public long RewardID { get; set; }
}
