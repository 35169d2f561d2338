namespace Honeymoor.Game.Field.Popups;

/// <summary>The buffs of the whole party as a row of icons. A tap opens the list.</summary>
public sealed class BuffPanel : BasePanel
{
    private const float SecondsPerDay = 86_400f;

    private readonly List<BuffItem> _itemList = [];
    private readonly List<GlobalBuffs.Entry> _entries = [];
    private readonly Row _row = new() { Gap = 16f };

    public override void ReloadData()
    {
        GlobalBuffs.Collect(_entries, withExpired: false);
        while (_itemList.Count < _entries.Count) AddItem();
        for (var i = 0; i < _itemList.Count; i++)
        {
            _itemList[i].SetActive(i < _entries.Count);
            if (i >= _entries.Count) continue;
            var (tID, endTime, freedom) = _entries[i];
            if (freedom is null) _itemList[i].SetData(tID, endTime);
            else _itemList[i].SetData(freedom.IconLink, freedom.RemoveDate * SecondsPerDay, endTime);
        }
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // Nothing tells of the end of the freedom from shows, so each rank looks.
        if (data.Type is EventType.AddBuff or EventType.RemoveBuff or EventType.AdvRemoveUpdate or EventType.MapRankUpdateComplete) ReloadData();
    }

    protected override Control CreateLayout() => _row;

    private void AddItem()
    {
        var item = new BuffItem();
        item.Clicked += static _ => EventManager.Instance.DispatchEvent(EventType.ShowBuffList);
        _itemList.Add(item);
        _row.Add(item);
    }
}
