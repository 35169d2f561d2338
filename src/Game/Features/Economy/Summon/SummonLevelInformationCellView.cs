/*
 * Shows one summon level with its reward and one of three marks: a lock, a claim button or a tick.
 * SetData fills in what is fixed for the row, then Refresh picks the mark by comparing the row's
 * level with the player's progress for that summon type. The claim button passes the row's type
 * and level on to SummonRules and changes nothing in the cell itself.
 */
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>A summon level with its reward: out of reach, to be claimed, or claimed.</summary>
public sealed class SummonLevelInformationCellView : ListCell
{
    private readonly Label _conditionText = new() { Size = 34f, Grow = 1f };
    private readonly RewardCell _rewardIcon = new() { FrameSize = 112f };
    /// <summary>
    /// Type1 is the lock, Type2 the claim button and Type3 the tick. They share one place in the
    /// row, so a single one may show at a time.
    /// </summary>
    private readonly ActivateOneObject _stateObjects;
    private TableGachaLevel? _tableData;

    private SummonLevelInformationCellView()
    {
        var claim = new Button(kind: ButtonKind.Primary) { Icon = "gift", Width = 130f, Height = 92f, OnClick = OnClickReward };
        var (locked, claimed) = (new Image("lock") { Width = 64f, Height = 64f, Anchor = Anchor.Center },
            new Plate("check.on") { Width = 60f, Height = 60f, Anchor = Anchor.Center });
        _stateObjects = new ActivateOneObject(new(ActivatableType.Type1, locked), new(ActivatableType.Type2, claim), new(ActivatableType.Type3, claimed));
        _stateObjects.Clear();
        new Plate("well.row")
        {
            Padding = new Edges(26f, 14f),
            Children = [new Row
            {
                Gap = 20f, ChildAnchor = Anchor.Middle,
                Children = [_conditionText, _rewardIcon, new Control { Width = 130f, Children = [locked, claim, claimed] }],
            }],
        }.AddComponent(this);
    }

    /// <summary>
    /// Cells are made only here, as the constructor is private.
    /// </summary>
    public static CellTemplate Template { get; } = new(static () => new SummonLevelInformationCellView().Control);

    public void SetData(TableGachaLevel levelData)
    {
        _tableData = levelData;
        var package = TableManager.Instance.Get<TablePackage>(levelData.PackageID);
        // Switched both ways, because a cell may have shown a level with another package before.
        _rewardIcon.SetActive(package is not null);
        if (package is not null) _rewardIcon.SetData(package);
        _conditionText.Text = Texts.Format("UI_Gacha_Level_Bonus_2", levelData.GachaLevel);
        // Comes last, since the mark depends on the row stored above.
        Refresh();
    }

    public override void Refresh()
    {
        if (_tableData is not { } row) return;
        var line = DataManager.Instance.GetGachaTypeData(row.DefineGachaType);
        // At level 5 with rewards taken up to 3, rows 1 to 3 show the tick, 4 and 5 the claim
        // button, and 6 onwards the lock. Without any progress data each row is locked.
        if (line is null || line.Level < row.GachaLevel) _stateObjects.SetActive(ActivatableType.Type1);
        // What has no reward is done as soon as it is reached.
        else _stateObjects.SetActive(line.CompleteRewardLevel >= row.GachaLevel || row.PackageID == 0 ? ActivatableType.Type3 : ActivatableType.Type2);
    }

    private void OnClickReward()
    {
        // Nothing happens before SetData has given the cell a row.
        if (_tableData is { } row) SummonRules.ClaimLevel(row.DefineGachaType, row.GachaLevel);
    }
}
