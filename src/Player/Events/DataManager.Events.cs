namespace Honeymoor.Game.Player;

/// <summary>Season passes, attendance calendars, carnivals and the roulette.</summary>
public sealed partial class DataManager
{
    private readonly List<AttendanceData> _attendanceList = [];

    public List<PassData> PassDataList { get; } = [];

    public Dictionary<long, CarnivalData> CarnivalDatas { get; } = [];

    public RouletteData RouletteData { get; } = new();

    /// <summary>Passes that were known stay the same objects: after a lost connection they may still be on view.</summary>
    public void SetPassData(IReadOnlyList<PassDataPacket> records)
    {
        PassDataList.RemoveAll(pass => !records.Any(record => record.TID == pass.TID));
        foreach (var record in records)
        {
            if (GetPassData(record.TID) is { } pass) pass.CopyTo(record);
            else AddPassData(record);
        }
    }

    public void AddPassData(PassDataPacket record) => PassDataList.Add(new PassData(record));

    public PassData? GetPassData(long tID) => PassDataList.Find(pass => pass.TID == tID);

    public List<PassData> GetPassList() => PassDataList;

    public void ResetAttendaceList() => _attendanceList.Clear();

    /// <summary>Adds a calendar, in place of one of its group.</summary>
    public void AddAttendanceData(AttendanceDataPacket? record)
    {
        if (record is null) return;
        var calendar = new AttendanceData(record);
        if (calendar.TableData is { Group: > 0 } row)
        {
            var replaced = _attendanceList.FindIndex(held => held.TableData?.Group == row.Group);
            if (replaced >= 0) _attendanceList.RemoveAt(replaced);
        }
        _attendanceList.Add(calendar);
    }

    public AttendanceData? GetAttendanceData(long tID) => _attendanceList.Find(calendar => calendar.TableData?.ID == tID);

    /// <summary>The calendars that run.</summary>
    /// <param name="requireType">None for any kind.</param>
    public List<AttendanceData> GetValidateAttendanceDataList(eDefineAttendanceType requireType = eDefineAttendanceType.None) =>
        _attendanceList.FindAll(calendar => !calendar.IsExpired()
            && (requireType == eDefineAttendanceType.None || calendar.TableData!.AttendanceType == requireType));

    /// <summary>The record of an event, made when there is none yet.</summary>
    public CarnivalData GetCarnivalData(long tID)
    {
        if (CarnivalDatas.TryGetValue(tID, out var carnival)) return carnival;
        CarnivalDatas.Add(tID, carnival = new CarnivalData());
        carnival.SetTID(tID);
        return carnival;
    }
}
