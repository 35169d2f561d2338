namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>All dungeons with their owners at home. A tap opens the lobby of one.</summary>
public sealed class DungeonListPopup : BasePopup
{
    private readonly DungeonListScroller _listScroller;

    public DungeonListPopup()
    {
        nameTID = "UI_Hud_Dungeon";
        IsFullScreen = true;
        _listScroller = new DungeonListScroller(row => OnSelect?.Invoke(row));
    }

    /// <summary>Shows the lobby of a dungeon.</summary>
    public Action<TableDungeon>? OnSelect { get; init; }

    public override void OpenPopup() => OpenPopup(false);

    /// <param name="keepPosition">The list stays where it was.</param>
    public override void OpenPopup(bool keepPosition)
    {
        base.OpenPopup();
        _listScroller.ReloadData(keepPosition);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.GoodsUpdate or EventType.DungeonPassUpdate or EventType.AdvRewared) _listScroller.RefreshActiveCellViews();
    }

    protected override Control CreateLayout()
    {
        var list = _listScroller.AsControl();
        list.Grow = 1f;
        return Wire(new Page { Content = [list] });
    }
}
