/*
 * Shows a level with its two rewards: the first can be claimed once the level is cleared, the
 * second only if the level has also been opened with goods. Claims and openings aren't stored here
 * but read from DungeonData as Step1, Step2 and UnlockLevel, and each covers all levels up to its
 * number. Refresh turns them into marks, locks and buttons. The click handlers check the same
 * rules and leave a request with the client, so the row looks different only after the data has
 * changed and Refresh has run again.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Network;

namespace Honeymoor.Game.Modes.Dungeon.Special;

/// <summary>The rewards of one level. The second one is opened with goods, one level after the other.</summary>
public sealed class SpecialDungeonRewardCell : ListCell
{
    public const float RowHeight = 190f;

    private readonly ClaimCell _reward = new() { FrameSize = 140f };
    private readonly ClaimCell _unlockReward = new() { FrameSize = 140f };
    private readonly Image _rewardMark = Mark();
    private readonly Image _unlockRewardMark = Mark();
    private readonly Image _lock = new("lock") { Width = 56f, Height = 56f, Anchor = Anchor.BottomLeft, Offset = new(-14f, 8f), TakesInput = false };
    private readonly Label _levelText = new() { Size = 46f, Align = TextAlign.Center, Outline = 4f, Fit = TextFit.Shrink, Color = "white" };
    private readonly Button _unlockButton = new(kind: ButtonKind.Primary) { Height = 96f, Width = 240f };

    private int _currentLevel;

    public SpecialDungeonRewardCell()
    {
        _reward.Add(_rewardMark);
        _unlockReward.Add(_unlockRewardMark);
        _unlockReward.Add(_lock);
        _reward.Claim = OnClickReward;
        _unlockReward.Claim = OnClickUnlockReward;
        _unlockButton.Clicked += OnClickUnlock;
        new Plate("well.row")
        {
            Padding = new Edges(26f, 18f),
            Children =
            [
                new Row
                {
                    Gap = 30f, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        new Plate { Width = 130f, Height = 96f, Corner = 32f, Padding = new Edges(12f, 4f, 12f, 10f), Children = [_levelText] },
                        new Control { Width = 90f }, _reward, new Control { Grow = 1f }, _unlockReward, _unlockButton,
                    ],
                },
            ],
        }.AddComponent(this);
    }

    public TableDungeonLevel? TableData { get; private set; }

    private static DungeonData Data => DataManager.Instance.DungeonData;

    private static Client Client => NetworkManager.Instance.Client;

    private (int Step1, int Step2, int UnlockLevel) Pass => PassOf(TableData);

    private int Level => TableData?.DungeonLevel ?? 0;

    /// <summary>
    /// With 8 as the next level to play, level 7 is cleared and level 8 isn't.
    /// </summary>
    private bool IsCleared => Level < _currentLevel;

    /// <summary>
    /// Having exactly the price is enough. Without a row nothing can be paid.
    /// </summary>
    private bool CanPay => TableData is { } row && DataManager.Instance.BrevansData.GetGoods((eDefineGoods)row.MetaID) >= row.Value;

    /// <param name="currentLevel">The next level to play.</param>
    public void SetData(TableDungeonLevel row, int currentLevel)
    {
        (TableData, _currentLevel) = (row, currentLevel);
        Refresh();
    }

    public override void Refresh()
    {
        if (TableData is not { } row) return;
        var (step1, step2, unlockLevel) = Pass;
        // An UnlockLevel of 5 opens levels 1 to 5; level 6 still shows its lock and its price.
        var isOpen = unlockLevel >= Level;
        Show(_reward, _rewardMark, row.DungeonClearReward, isClaimed: step1 >= Level, isReady: IsCleared);
        Show(_unlockReward, _unlockRewardMark, row.ProductPackageID, isClaimed: step2 >= Level, isReady: IsCleared && isOpen);
        _lock.SetActive(!isOpen);
        _levelText.Text = Level.ToString(Texts.Culture);
        _unlockButton.SetActive(!isOpen);
        (_unlockButton.Icon, _unlockButton.Text) = (IconGoods.IconOf((eDefineGoods)row.MetaID), row.Value.ToString("N0", Texts.Culture));
        // Stands out only where a tap would open the level now: with an UnlockLevel of 5 that is
        // level 6, if it is cleared and the goods suffice. A plain button can still be tapped, and
        // OnClickUnlock then tells what is missing.
        _unlockButton.Kind = Level == unlockLevel + 1 && IsCleared && CanPay ? ButtonKind.Primary : ButtonKind.Plain;
    }

    /// <summary>The player has just opened it.</summary>
    public void ShowUnlocked() => _unlockReward.EnableEffect();

    /// <summary>
    /// Returns whether the claim was taken up and a request left with the client, not whether the
    /// reward has been granted.
    /// </summary>
    public bool OnClickReward()
    {
        if (TableData is not { } row || Pass.Step1 >= Level || !IsCleared) return false;
        // Uses the local row and not TableData or Pass, since the cell may show another level by
        // the time the request goes out.
        Client.Owe(() => PassOf(row).Step1 < row.DungeonLevel && Client.ReqDungeonPassReward(row.DungeonID, row.DungeonLevel, 0, 0));
        return true;
    }

    public bool OnClickUnlockReward()
    {
        if (TableData is not { } row || Pass.Step2 >= Level || !IsCleared || Pass.UnlockLevel < Level) return false;
        // The place of the level in the request tells which reward is meant: the free one comes
        // first, this one second, and the other is 0.
        Client.Owe(() => PassOf(row).Step2 < row.DungeonLevel && Client.ReqDungeonPassReward(row.DungeonID, 0, row.DungeonLevel, 0));
        return true;
    }

    public void OnClickUnlock()
    {
        if (TableData is not { } row) return;
        // Levels are opened in order and only after a victory: with an UnlockLevel of 5, level 7
        // is turned away because 7 > 6. This is checked before the price, so a player who lacks
        // both is told about the order first.
        if (Level > Pass.UnlockLevel + 1 || !IsCleared) ToastMessage.Show("UI_SpecialDungeon_Reward_6");
        else if (!CanPay) ToastMessage.Show("UI_Common_Warning_Message_2");
        else Client.Owe(() => PassOf(row).UnlockLevel < row.DungeonLevel && Client.ReqDungeonPassUnlock(row.DungeonID, row.DungeonLevel));
    }

    /// <summary>Asked again when a request goes out: a second tap may have come before the answer to the first one.</summary>
    private static (int Step1, int Step2, int UnlockLevel) PassOf(TableDungeonLevel? row) => Data.GetPassInfo(row?.DungeonID ?? 0);

    private static Image Mark() => new("check") { Width = 84f, Height = 84f, Anchor = Anchor.Center, TakesInput = false };

    /// <summary>
    /// A claimed level still counts as cleared, so isReady alone would go on offering a reward that
    /// is already taken. That is why both the ready state and the badge also need isClaimed to be
    /// false.
    /// </summary>
    private static void Show(ClaimCell cell, Image mark, long packageID, bool isClaimed, bool isReady)
    {
        if (TableManager.Instance.Get<TablePackage>(packageID) is { } package) cell.SetData(package);
        mark.SetActive(isClaimed);
        cell.IsGrey = isClaimed;
        cell.IsReady = isReady && !isClaimed;
        cell.ShowBadge(isReady && !isClaimed);
    }
}
