namespace Honeymoor.Game.Features.Economy.Unlocks;

/// <summary>The announced contents that are open: the one that is news between the two latest others, so that the row is even.</summary>
public sealed class ContentsOpenScroller() : CenterScroller(shownCells: 3, height: 270f)
{
    private static readonly CellTemplate Template = new(static () => ContentsOpenCell.Create());

    private readonly List<TableContentUnLock> _dataList = [];
    private long _newsTID;
    private long _currDataTID;

    /// <summary>Another content stands in the middle.</summary>
    public event Action? Changed;

    public override int EntryCount => _dataList.Count;

    /// <summary>The content in the middle.</summary>
    public TableContentUnLock? CurrData => _dataList.ElementAtOrDefault(Chosen);

    /// <summary>Says what is news; it stands in the middle once the data is loaded anew.</summary>
    public void SetCurrData(long tID) => _newsTID = _currDataTID = tID;

    public TableContentUnLock? DataAt(int entry) => _dataList.ElementAtOrDefault(entry);

    public override void ReloadData(bool keepPosition)
    {
        if (!Object.IsActive) return;
        _dataList.Clear();
        foreach (var row in TableManager.Instance.Rows<TableContentUnLock>())
        {
            if (row.isViewUnLockAlarm && !DataManager.Instance.CheckBlockCondition(row)) _dataList.Insert(0, row);
        }
        PutNewsBetweenOthers();
        ReloadAt(_dataList.FindIndex(row => row.ID == _currDataTID));
    }

    protected override ListCell GetEntryCell(int entry)
    {
        var cell = (ContentsOpenCell)ListView.TakeCell(Template);
        cell.SetData(this, entry);
        return cell;
    }

    protected override void OnChosen()
    {
        _currDataTID = CurrData?.ID ?? _currDataTID;
        Changed?.Invoke();
    }

    private void PutNewsBetweenOthers()
    {
        if (_dataList.Find(row => row.ID == _newsTID) is not { } news) return;
        _dataList.Remove(news);
        if (_dataList.Count < 2) _dataList.Clear();
        _dataList.Insert(Math.Min(1, _dataList.Count), news);
    }
}
