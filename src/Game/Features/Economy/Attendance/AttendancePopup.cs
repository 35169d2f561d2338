/*
 * Leads the player through the attendance calendars, normal and return ones in a single list.
 * OpenPopup gathers the list and starts at its first entry; ClosePopup turns to the next entry and
 * closes only after the last. ReloadData fills the dialog for the current calendar and uses up its
 * reward mark, while OnFrame keeps the time left up to date.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Attendance;

/// <summary>The calendars that reward the player for coming, one after the other. A new day is stamped as it is shown.</summary>
public sealed partial class AttendancePopup : BasePopup
{
    private List<AttendanceData> _dataList = [];
    private int _dataIndex;

    private static DataManager Player => DataManager.Instance;

    /// <summary>
    /// Null when the list is empty, which makes ReloadData and RefreshRemainTime do without a
    /// calendar.
    /// </summary>
    private AttendanceData? Current => _dataList.ElementAtOrDefault(_dataIndex);

    public override void OpenPopup()
    {
        // Opening again while active would throw the player back to the first calendar.
        if (IsActive) return;
        // OrderBy is stable, so at equal priority the normal calendars come before the return
        // ones.
        _dataList = [.. Player.GetValidateAttendanceDataList(eDefineAttendanceType.Normal)
            .Concat(Player.GetValidateAttendanceDataList(eDefineAttendanceType.Return)).OrderBy(static data => data.TableData!.Priority)];
        _dataIndex = 0;
        if (_dataList.Count == 0) return;
        base.OpenPopup();
        // While it waits behind other news, nobody has seen today's stamp.
        if (Object.ActiveSelf) ReloadData();
    }

    public override void ReloadData()
    {
        if (Current is not { TableData: { } row } data) return;
        (nameTID, descTID) = (row.NameTID, row.DescTID);
        SetText();
        UIAssetHelper.LoadImageFromPath(_topImage, row.PopupTopImage);
        RefreshRemainTime();
        var days = TableManager.Instance.Group<AttendanceOrderDataGroup>()?.FindDatas(row.ID) ?? [];
        for (var i = 0; i < _cellList.Length; i++)
        {
            _cellList[i].SetActive(i < days.Count);
            if (i < days.Count) _cellList[i].SetData(days[i], data);
        }
        // Cleared only after the cells have read it, so another reload shows the newest day's mark
        // without stamping it again.
        data.IsRewarded = false;
    }

    public override void SetText()
    {
        base.SetText();
        foreach (var cell in _cellList) cell.RefreshText();
        // Makes the next refresh write the time again, even if the same number of seconds is left.
        _shownSeconds = -1;
    }

    /// <summary>Turns to the next calendar; true when there was none and the popup closes.</summary>
    public override bool ClosePopup(string aniName = "")
    {
        if (!IsActive) return false;
        // With two calendars the first close goes from index 0 to 1 and returns false; the second
        // finds no index 2, sends the event and closes.
        if (_dataIndex + 1 < _dataList.Count)
        {
            _dataIndex++;
            ReloadData();
            return false;
        }
        EventManager.Instance.DispatchEvent(EventType.AttendanceUpdate);
        return base.ClosePopup(aniName);
    }

    protected override void OnFrame() => RefreshRemainTime();

    private void RefreshRemainTime()
    {
        var usesDate = Current?.TableData?.UseDate == true;
        _remainTimeText.SetActive(usesDate);
        if (!usesDate) return;
        var seconds = (long)(Current!.ExpireTime - Player.CurrentServerTime).TotalSeconds;
        // The label changes once a second at most, though this runs on each frame.
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        _remainTimeText.Text = UIManager.GetRemainTimeText(TimeSpan.FromSeconds(seconds));
    }
}
