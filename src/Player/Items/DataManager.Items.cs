namespace Honeymoor.Game.Player;

/// <summary>The inventory. Boxes are in it while the player has some, everything else always, be it with a count of 0.</summary>
public sealed partial class DataManager
{
    /// <summary>None until the server has sent the first list.</summary>
    public List<ItemData>? Items { get; private set; }

    public Dictionary<eDefineItemType, List<ItemData>> ItemsByType { get; } = [];

    public void InitItems()
    {
        Items = [];
        ItemsByType.Clear();
        ItemsByType[eDefineItemType.Box] = [];
        ItemsByType[eDefineItemType.SelectBox] = [];
        foreach (var row in Tables.Rows<TableItem>())
        {
            if (!IsBox(row)) AddItem(row);
        }
        _boxCheckList.Clear();
        _boxCheckList.AddRange(PrefsManager.Get<List<ItemCheckStack>>(PrefsManager.KeyType.LastBoxCheckList) ?? []);
    }

    public void UpdateItems(IReadOnlyList<ItemDataPacket>? records)
    {
        foreach (var record in records ?? []) UpdateItem(record);
        SortBoxes(eDefineItemType.Box);
        SortBoxes(eDefineItemType.SelectBox);
        foreach (var record in records ?? []) QuestManager.Instance.UpdateQuest(eDefineConditionType.OwnSpecificItem, record.TID, 1, record.Stack, 0, true);
        Dispatch(EventType.ItemUpdate);
    }

    public void UpdateItem(ItemDataPacket record)
    {
        if (Tables.Get<TableItem>(record.TID) is not { } row) return;
        if (Items is null) InitItems();
        var item = FindItemData(record.TID) ?? AddItem(row);
        item.Update(record);
        if (IsBox(row))
        {
            UpdateBoxCheck(record);
            if (item.StackCount == 0)
            {
                Items!.Remove(item);
                ItemsByType[row.ItemType].Remove(item);
            }
        }
        Dispatch(EventType.ItemUpdate);
    }

    public ItemData? FindItemData(long id) => Items?.Find(item => item.ItemTable.ID == id);

    public void UpdateItemCoolTimes(IReadOnlyList<(int Category, DateTime EndTime)> coolTimes)
    {
        foreach (var (category, endTime) in coolTimes) UpdateItemCoolTime(category, endTime, useItem: false);
        Dispatch(EventType.ItemCoolTimeUpdate);
    }

    /// <summary>
    /// Whether the player may show a portrait, frame or sticker that belongs to an item. Whoever never had an item of the kind may use
    /// them all.
    /// </summary>
    public bool OwnsLooks(eDefineItemType type, long rowID) =>
        !ItemsByType.TryGetValue(type, out var items) || items.Exists(item => item.ItemTable.LinkID == rowID && item.StackCount != 0);

    /// <summary>Items of one category cool down together.</summary>
    public void UpdateItemCoolTime(int category, DateTime endTime, bool useItem)
    {
        foreach (var item in Items ?? []) item.UpdateCoolTime(category, endTime, useItem);
        Dispatch(EventType.ItemCoolTimeUpdate);
    }

    private static bool IsBox(TableItem row) => row.ItemType is eDefineItemType.Box or eDefineItemType.SelectBox;

    private ItemData AddItem(TableItem row)
    {
        var item = new ItemData(row);
        Items!.Add(item);
        if (!ItemsByType.TryGetValue(row.ItemType, out var items)) ItemsByType.Add(row.ItemType, items = []);
        items.Add(item);
        return item;
    }

    private void SortBoxes(eDefineItemType type) =>
        ItemsByType.GetValueOrDefault(type)?.Sort(static (a, b) => a.ItemTable.ListOrder.CompareTo(b.ItemTable.ListOrder));
}
