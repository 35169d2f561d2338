namespace Shared.StaticData.Infos;

/// <summary>One day of a board.</summary>
public sealed class TableAttendanceOrder : StaticInfoBase
{
    [RowRef(typeof(TableAttendance))] public long AttendanceID { get; set; }

    /// <summary>Day number; a board is complete once the player's step reaches the Order of its last day.</summary>
    public short Order { get; set; }
    [RowRef(typeof(TablePackage))] public long AttendanceReward { get; set; }
    [RowRef(typeof(TableMail))] public long MailID { get; set; }

    /// <summary>The day's cell is emphasised.</summary>
    public bool IsEmphasis { get; set; }
}
