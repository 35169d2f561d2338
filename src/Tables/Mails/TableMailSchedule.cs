using System.Text.Json.Serialization;

namespace Shared.StaticData.Infos;

/// <summary>One scheduled ad mail.</summary>
public sealed class TableMailSchedule : StaticInfoBase
{
    public eDefineMailScheduleType MailScheduleType { get; set; }
    [RowRef(typeof(TableMail))] public long MailID { get; set; }

    /// <summary>Ad reward group whose next step the mail grants.</summary>
    [RowRef(typeof(TableADReward), nameof(TableADReward.ADRewardGroupID))] public int ADRewardGroupID { get; set; }

    /// <summary>Start of the schedule; shown as the mail's creation time.</summary>
    public SerializableDateTime ScheduleStartDayGetter { get; set; } = new();
    [JsonIgnore] public DateTime ScheduleStartDay { get => ScheduleStartDayGetter.Get(); set => ScheduleStartDayGetter.Set(value); }

    /// <summary>End of the schedule; shown as the mail's time limit.</summary>
    public SerializableDateTime ScheduleEndDayGetter { get; set; } = new();
    [JsonIgnore] public DateTime ScheduleEndDay { get => ScheduleEndDayGetter.Get(); set => ScheduleEndDayGetter.Set(value); }

    /// <summary>The schedule is in use; others are ignored.</summary>
    public bool IsUse { get; set; }

    /// <summary>Whether the mail is there at a time. One that goes out on a date waits for it.</summary>
    public bool IsOpen(DateTime time) => IsUse && time <= ScheduleEndDay
        && (MailScheduleType != eDefineMailScheduleType.MailScheduleType_Date || ScheduleStartDay <= time);
}
