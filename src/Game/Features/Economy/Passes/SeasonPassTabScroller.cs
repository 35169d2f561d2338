namespace Honeymoor.Game.Features.Economy.Passes;

/// <summary>The passes of the season, a tab for each.</summary>
public sealed class SeasonPassTabScroller : BaseView
{
    private readonly TabBar _tabs = new();
    private readonly List<PassData> _itemList = [];
    private long _selectedTID;

    /// <summary>Told about the pass to show; none when there is none.</summary>
    public Action<PassData?>? OnSelect { get; set; }

    /// <summary>The first one is chosen again with the next reload.</summary>
    public void ResetSelection() => _selectedTID = 0;

    public override void ReloadData()
    {
        _itemList.Clear();
        _itemList.AddRange(DataManager.Instance.PassDataList.Where(static pass => pass.TableData is { PassType: eDefinePassType.Pass })
            .OrderBy(static pass => pass.TableData!.Order));
        if (_selectedTID == 0) _selectedTID = _itemList.FirstOrDefault()?.TID ?? 0;
        while (_tabs.Children.Count < _itemList.Count) _tabs.Add(new Tab());
        OnSelectTab(_selectedTID);
    }

    public override void SetText()
    {
        base.SetText();
        RefreshTabs();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.PassDataUpdate or EventType.PassRewarded) RefreshTabs();
    }

    /// <summary>Works out anew how far the player has come in each pass.</summary>
    public void RefreshTabs()
    {
        for (var i = 0; i < _tabs.Children.Count; i++)
        {
            var tab = (Tab)_tabs.Children[i];
            tab.SetActive(i < _itemList.Count);
            if (i >= _itemList.Count || _itemList[i].TableData is not { } row) continue;
            _itemList[i].RefreshConditionCount();
            tab.Text = Texts.Find(row.TabTID);
            tab.Icon = Path.GetFileName(row.PassIconLink);
            tab.HasDot = _itemList[i].IsRewardPossible;
        }
    }

    protected override Control CreateLayout()
    {
        _tabs.Changed += index => OnSelectTab(_itemList[index].TID);
        return _tabs;
    }

    private void OnSelectTab(long tID)
    {
        _selectedTID = tID;
        _tabs.SelectSilently(_itemList.FindIndex(pass => pass.TID == tID));
        RefreshTabs();
        OnSelect?.Invoke(_itemList.Find(pass => pass.TID == tID));
    }
}
