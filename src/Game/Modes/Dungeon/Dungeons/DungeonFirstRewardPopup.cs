using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>A ladder with a reward on each step, for the first victory on each level of a dungeon. The highest levels are at the top.</summary>
public sealed class DungeonFirstRewardPopup : BaseScrollerPopup
{
    private readonly DungeonRoom _room = new() { Opacity = 0.4f, Cut = 0.5f };
    private readonly Button _rewardButton = new(kind: ButtonKind.Primary) { Icon = "gift", Name = "Claim all", Height = 116f };
    private readonly CellTemplate _template;

    private IReadOnlyList<TableDungeonLevel> _dataList = [];
    private long _dungeonID;

    public DungeonFirstRewardPopup()
    {
        nameTID = "UI_Dungeon_FirstWins";
        IsFullScreen = true;
        CellSize = DungeonFirstRewardCell.RowHeight;
        _template = new CellTemplate(() => new DungeonFirstRewardCell().Control);
        Scroller.Gap = 0f;
    }

    /// <summary>The next level to play.</summary>
    private int DungeonLevel => DataManager.Instance.DungeonData.GetLevel(_dungeonID);

    /// <summary>The highest level whose reward was taken.</summary>
    private int RewardStep => DataManager.Instance.DungeonData.GetPassInfo(_dungeonID).Step1;

    public void SetData(long dungeonID)
    {
        _dungeonID = dungeonID;
        _dataList = TableManager.Instance.Group<DungeonLevelDataGroup>()?.GetLevelTables(dungeonID) ?? [];
        _room.SetData(TableManager.Instance.Get<TableDungeon>(dungeonID));
        ReloadData();
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        base.ReloadData();
        RefreshButton();
        Scroller.JumpTo(Math.Max(0, GetNumberOfCells() - 1 - (DungeonLevel - 1) / DungeonFirstRewardCell.StepCount), 0.5f, 0.5f);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type != EventType.DungeonPassUpdate) return;
        foreach (var cell in Scroller.Cells) Fill((DungeonFirstRewardCell)cell, cell.Index);
        RefreshButton();
    }

    public override int GetNumberOfCells() => (_dataList.Count + DungeonFirstRewardCell.StepCount - 1) / DungeonFirstRewardCell.StepCount;

    public override ListCell GetCellView(int index)
    {
        var cell = (DungeonFirstRewardCell)Scroller.TakeCell(_template);
        Fill(cell, index);
        return cell;
    }

    /// <summary>Takes every reward that waits.</summary>
    public override void OnClickConfirm() => Claim(DungeonLevel - 1);

    protected override Control CreateLayout()
    {
        _rewardButton.Clicked += OnClickConfirm;
        _room.Margin = new Edges(-24f, -132f, -24f, 0f);
        Scroller.Grow = 1f;
        Scroller.Margin = new Edges(-24f, 0f);
        return new Control
        {
            Children =
            [
                Wire(new Page { Content = [new Control { Grow = 1f, Children = [_room, Scroller] }, Localized("UI_Dungeon_ClaimAll", _rewardButton)] }),
            ],
        };
    }

    /// <summary>The last cell holds the lowest levels, and is the one that may not be full.</summary>
    private void Fill(DungeonFirstRewardCell cell, int index)
    {
        var end = _dataList.Count - index * DungeonFirstRewardCell.StepCount;
        var start = Math.Max(0, end - DungeonFirstRewardCell.StepCount);
        cell.SetData([.. _dataList.Skip(start).Take(end - start)], DungeonLevel, RewardStep, Claim);
    }

    private void RefreshButton() => _rewardButton.IsEnabled = DataManager.Instance.DungeonData.IsRewardable(_dungeonID);

    /// <summary>Takes the rewards up to a level.</summary>
    private void Claim(int level)
    {
        if (level <= RewardStep || level >= DungeonLevel) return;
        var (client, dungeon) = (NetworkManager.Instance.Client, _dungeonID);
        // A second tap may have come before the answer to the first one.
        client.Owe(() => DataManager.Instance.DungeonData.GetPassInfo(dungeon).Step1 < level && client.ReqDungeonPassReward(dungeon, level, 0, 0));
    }
}
