using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>A calendar that rewards the days on which the player came.</summary>
public sealed class AttendanceData
{
    public AttendanceData(AttendanceDataPacket? record = null) => CopyForm(record);

    public TableAttendance? TableData { get; private set; }

    /// <summary>Days attended.</summary>
    public int Step { get; set; }

    public DateTime StartTime { get; private set; }

    public DateTime ExpireTime { get; private set; }

    /// <summary>Today's reward has just come.</summary>
    public bool IsRewarded { get; set; }

    public void CopyForm(AttendanceDataPacket? record)
    {
        if (record is null) return;
        TableData = TableManager.Instance.Get<TableAttendance>(record.TID);
        Step = record.Step;
        StartTime = record.StartTime;
        ExpireTime = record.ExpireTime;
        IsRewarded = false;
    }

    /// <summary>Out of its dates, or complete. A calendar that was completed today stays for the day.</summary>
    public bool IsExpired()
    {
        if (TableData is not { } row) return true;
        var now = DataManager.Instance.CurrentServerTime;
        if (row.UseDate && (now < StartTime || ExpireTime < now)) return true;
        return TableManager.Instance.Group<AttendanceOrderDataGroup>()?.FindDatas(row.ID) is not { Count: > 0 } days || (!IsRewarded && Step >= days[^1].Order);
    }
}
