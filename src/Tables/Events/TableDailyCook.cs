namespace Shared.StaticData.Infos;

/// <summary>One step of the daily cook.</summary>
public sealed class TableDailyCook : StaticInfoBase
{
    /// <summary>Step of the daily cook's ad reward group (the group named by TableConstant.ADRewardID_DailyCook) at which this cook is done; once the group's step has reached every cook's CookOrder, all cooks are done.</summary>
    public short CookOrder { get; set; }
    [RowRef(typeof(TablePackage))] public long RewardID { get; set; }
}
