/*
 * Shows one reward of the costume draw in a frame of the given size, greyed and stamped once it is
 * won. SetData asks the player's draw data each time, so it has to run again after a draw for the
 * stamp to appear.
 */
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.CostumeDraws;

/// <summary>Something that a draw may bring, with an ink stamp once it was won.</summary>
public sealed class LegendCostumeItemCell : Control
{
    private readonly RewardCell _rewardCell;
    private readonly Plate _completeMark;

    /// <param name="size">Side of the frame.</param>
    public LegendCostumeItemCell(float size) : base("Reward")
    {
        Anchor = Anchor.Center;
        _rewardCell = new RewardCell { FrameSize = size };
        // Sized from the frame: a cell of 220 gets a stamp of 176.
        _completeMark = new Plate("inkStamp.bright")
        {
            Width = size * 0.8f, Height = size * 0.8f, Anchor = Anchor.Center, LocalTurn = -12f, TakesInput = false, BlocksPointer = false,
        };
        Add(_rewardCell);
        Add(_completeMark);
    }

    public void SetData(long gachaTID, TableGachaCostumeReward reward)
    {
        // Without its package the cell keeps the reward and stamp it had.
        if (TableManager.Instance.Get<TablePackage>(reward.PackageID) is not { } package) return;
        var isWon = DataManager.Instance.GachaCostumeData.IsRewardCompleted(gachaTID, reward.PackageID);
        // Only the first entry of the package is shown, and its count is set on its own below.
        _rewardCell.SetDataWithoutCount(package.GetMetaType(0), package.GetMetaID(0));
        _rewardCell.SetCount(package.GetMetaValue(0));
        _rewardCell.IsGrey = isWon;
        _completeMark.SetActive(isWon);
    }
}
