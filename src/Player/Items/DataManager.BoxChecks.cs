namespace Honeymoor.Game.Player;

/// <summary>Red dots on boxes that the player hasn't looked at since there were more of them. Remembered by this device.</summary>
public sealed partial class DataManager
{
    private readonly List<ItemCheckStack> _boxCheckList = [];
    private bool _boxCheckListChanged;

    /// <summary>The count last seen of a box, and whether it has grown unnoticed.</summary>
    public sealed class ItemCheckStack
    {
        public long TID;
        public long StackCount;
        public bool NeedCheck;
    }

    public bool NeedShowBoxRedDot() => _boxCheckList.Exists(static entry => entry.NeedCheck);

    public bool NeedShowBoxRedDot(long tID) => _boxCheckList.Exists(entry => entry.TID == tID && entry.NeedCheck);

    /// <summary>The player looked at a box.</summary>
    public void ShowBoxByRedDot(long tID)
    {
        if (FindBoxCheck(tID) is not { } entry) return;
        entry.NeedCheck = false;
        _boxCheckListChanged = true;
        Dispatch(EventType.UpdateInventoryRedDot);
    }

    /// <summary>Forgets the boxes that the player has no more, by the server's full list.</summary>
    public void RefreshBoxCheckList(IReadOnlyList<ItemDataPacket> records)
    {
        var removed = _boxCheckList.RemoveAll(entry => records.FirstOrDefault(record => record.TID == entry.TID) is null or { Stack: 0 });
        if (removed > 0) _boxCheckListChanged = true;
    }

    private ItemCheckStack? FindBoxCheck(long tID) => _boxCheckList.Find(entry => entry.TID == tID);

    private void UpdateBoxCheck(ItemDataPacket record)
    {
        var entry = FindBoxCheck(record.TID);
        if (entry?.StackCount == record.Stack) return;
        _boxCheckListChanged = true;
        if (record.Stack == 0)
        {
            if (entry is not null) _boxCheckList.Remove(entry);
            return;
        }
        if (entry is null) _boxCheckList.Add(entry = new ItemCheckStack { TID = record.TID });
        entry.NeedCheck = entry.StackCount < record.Stack;
        entry.StackCount = record.Stack;
    }

    private void SaveBoxCheckList()
    {
        if (!_boxCheckListChanged) return;
        _boxCheckListChanged = false;
        Dispatch(EventType.UpdateInventoryRedDot);
        PrefsManager.Set(PrefsManager.KeyType.LastBoxCheckList, _boxCheckList);
    }
}
