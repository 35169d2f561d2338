namespace Honeymoor.Game.Modes.Dungeon.MonsterLab;

/// <summary>The studies of a region. They keep their order while the player is at work on them.</summary>
public sealed class MonsterLabScroller : RowScroller<TableMonsterResearch, MonsterLabCell>
{
    private long _region;

    /// <param name="study">Studies a monster by one more level.</param>
    public MonsterLabScroller(Action<TableMonsterResearch> study) : base(() => new MonsterLabCell(study))
    {
        CellSize = MonsterLabCell.RowHeight;
        ListView.Gap = 10f;
    }

    public void SetData(long region)
    {
        _region = region;
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.MonsterLabUpdate or EventType.MonsterLabLevelUp) RefreshActiveCellViews();
    }

    protected override IEnumerable<TableMonsterResearch> Load() => Research.InOrder(_region);
}
