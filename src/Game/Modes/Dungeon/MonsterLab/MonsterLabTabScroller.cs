/*
 * Lists the regions of the research tables as a horizontal row of tabs. SetData stores the
 * selected region before it reloads, because Show compares each tab's region with it, and then
 * scrolls to that tab.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.MonsterLab;

/// <summary>The regions whose monsters can be studied.</summary>
public sealed class MonsterLabTabScroller : RowScroller<long, MonsterLabTab>
{
    private long _selectedRegion;

    public MonsterLabTabScroller() : base(static () => new MonsterLabTab())
    {
        CellSize = MonsterLabTab.RowWidth;
        ListView.IsHorizontal = true;
        ListView.ShowsBar = false;
        ListView.Gap = 16f;
        ListView.Height = MonsterLabTab.RowHeight;
        ListView.Padding = new Edges(8f, 8f);
    }

    public void SetData(long region)
    {
        _selectedRegion = region;
        ReloadData();
        // A region that isn't in the list has the index -1, which becomes 0, the first tab.
        ListView.JumpTo(Math.Max(0, DataList.ToList().IndexOf(region)));
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // Both events can change whether a region has a reward to claim, and with it the dot on
        // its tab.
        if (data.Type is EventType.MonsterLabUpdate or EventType.MonsterLabLevelUp) ShowChanges();
    }

    protected override IEnumerable<long> Load() => TableManager.Instance.Group<MonsterResearchDataGroup>()?.GetMapList() ?? [];

    protected override void Show(MonsterLabTab cell, long data) => cell.SetData(data, data == _selectedRegion);
}
