/*
 * Lists the levels of a dungeon from the highest down to the lowest. SetData notes the dungeon and
 * the next level to play, and ReloadData fetches the levels and scrolls to the next reward.
 * ReloadData does nothing while the popup is closed, so the lobby opens it before it calls
 * SetData. Changes to the pass or the goods only refresh the cells in view, which leaves the
 * player's place in the list alone.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.Special;

/// <summary>
/// What each level has brought: one reward for the victory, and one more for whoever opens it. The highest levels are at the top.
/// </summary>
public sealed class SpecialDungeonRewardPopup : BaseScrollerPopup
{
    private readonly CellTemplate _template = new(static () => new SpecialDungeonRewardCell().Control);
    private IReadOnlyList<TableDungeonLevel> _levels = [];
    private long _dungeonID;
    private int _currentLevel;

    public SpecialDungeonRewardPopup()
    {
        nameTID = "UI_SpecialDungeon_Reward_1";
        IsFullScreen = true;
        CellSize = SpecialDungeonRewardCell.RowHeight;
        Scroller.Gap = 16f;
    }

    public void SetData(long dungeonID)
    {
        (_dungeonID, _currentLevel) = (dungeonID, DataManager.Instance.DungeonData.GetLevel(dungeonID));
        ReloadData();
    }

    /// <summary>
    /// The jump counts from the top. With levels 1 to 30 and a Step1 of 12 it goes to 30 - 1 - 12 =
    /// 17, where GetCellView shows _levels[12], level 13. With all 30 taken the result is -1, which
    /// becomes 0.
    /// </summary>
    public override void ReloadData()
    {
        if (!IsActive) return;
        _levels = TableManager.Instance.Group<DungeonLevelDataGroup>()?.GetLevelTables(_dungeonID) ?? [];
        base.ReloadData();
        // The level above the last one whose reward was taken; the top once all are.
        Scroller.JumpTo(Math.Max(0, _levels.Count - 1 - DataManager.Instance.DungeonData.GetPassInfo(_dungeonID).Step1));
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.DungeonPassUnlock:
                // The cells are refreshed before the effect starts, so that the lock is already
                // gone when it plays.
                RefreshActiveCellViews();
                var step = GameEvents.DungeonPassUnlock.Read(data);
                foreach (var cell in Scroller.Cells.OfType<SpecialDungeonRewardCell>())
                {
                    // Only a cell that the scroller holds at the moment can play the effect.
                    if (cell.TableData?.DungeonLevel == step) cell.ShowUnlocked();
                }
                break;
            case EventType.DungeonPassUpdate or EventType.GoodsUpdate:
                RefreshActiveCellViews();
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    public override int GetNumberOfCells() => _levels.Count;

    public override ListCell GetCellView(int index)
    {
        var cell = (SpecialDungeonRewardCell)Scroller.TakeCell(_template);
        // Turns the order around: index 0 takes the last level of the table, and the last index
        // takes the first.
        cell.SetData(_levels[_levels.Count - 1 - index], _currentLevel);
        return cell;
    }

    protected override Control CreateLayout()
    {
        Scroller.Grow = 1f;
        var (free, more) = (Heading("UI_SpecialDungeon_Reward_2"), Heading("UI_SpecialDungeon_Reward_3"));
        return Wire(new Page { Surface = "page.honey", Content = [new Row { Gap = 20f, Even = true, Children = [free, more] }, Scroller] });
    }
}
