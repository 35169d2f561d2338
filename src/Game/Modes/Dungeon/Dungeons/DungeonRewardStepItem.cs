/*
 * Shows one step in a dungeon's rewards for first victories and lets the player claim it by
 * pressing it. The constructor puts the parts together once; SetData then derives their whole
 * state from the step's level, the next level to play and the highest level claimed. A press only
 * calls the claim callback and changes nothing here, so the step looks the same until SetData is
 * called again with the new progress.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>One level of a dungeon with the reward for its first victory. Where the party is, its leader stands.</summary>
public sealed class DungeonRewardStepItem : Control
{
    private const float Side = 114f, LeaderHeight = 150f;

    /// <summary>The tier whose frame is honey.</summary>
    private const int HoneyTier = 4;

    private readonly RewardCell _reward = new() { FrameSize = Side, Anchor = Anchor.Top, Height = Side };
    private readonly Image _check = new("check") { Width = 62f, Height = 62f, Anchor = Anchor.TopCenter, Offset = new(0f, 26f), TakesInput = false };
    /// <summary>
    /// Stands clear of the reward: the item is 114 + 52 = 166 high and the plate takes the lowest
    /// 46, so it begins at 120, 6 below the cell.
    /// </summary>
    private readonly Plate _number = new() { Anchor = Anchor.BottomCenter, Width = 72f, Height = 46f, Corner = 16f, BlocksPointer = false };
    private readonly Label _stepText = new() { Size = 29f, Align = TextAlign.Center };
    private readonly FigureView _leader = new() { FacesRight = true, Anchor = Anchor.BottomCenter, Offset = new(0f, -44f), TakesInput = false };

    public DungeonRewardStepItem() : base("Step")
    {
        (Width, Height) = (Side, Side + 52f);
        // Its number stands before the shelf.
        Offset = new(0f, 42f);
        _number.Add(_stepText);
        Add(_reward);
        Add(_check);
        Add(_leader);
        Add(_number);
    }

    /// <param name="dungeonLevel">The next level to play.</param>
    /// <param name="rewardStep">The highest level whose reward was taken.</param>
    /// <param name="claim">Takes the rewards up to a level.</param>
    public void SetData(TableDungeonLevel row, int dungeonLevel, int rewardStep, Action<int> claim)
    {
        var level = row.DungeonLevel;
        // With rewardStep 3 and dungeonLevel 6, levels 1 to 3 are claimed, 4 and 5 are ready, and
        // from 6 on a step is neither, because level 6 is still to be beaten.
        var isClaimed = level <= rewardStep;
        var isReady = !isClaimed && level < dungeonLevel;
        if (TableManager.Instance.Get<TablePackage>(row.DungeonClearReward) is { } package) _reward.SetData(package);
        _reward.SetCustomTier(HoneyTier);
        _reward.Surface = isReady ? "" : isClaimed ? "plate.empty" : "plate.choice";
        _reward.SetTaken(isClaimed);
        _reward.IsSelected = isReady;
        _reward.ShowBadge(isReady);
        // Set to null when there is nothing to claim, so that a step filled again doesn't keep the
        // callback of its former level.
        _reward.OnPick = isReady ? () => claim(level) : null;
        _check.SetActive(isClaimed);
        _stepText.Text = level.ToString(CultureInfo.InvariantCulture);
        // Follows victories, not claims: a beaten level has honey under its number even while its
        // reward still waits.
        _number.Surface = level < dungeonLevel ? "plate.honey" : "plate.raised";
        ShowLeader(level == dungeonLevel);
    }

    private void ShowLeader(bool isHere)
    {
        _leader.SetActive(isHere);
        var player = DataManager.Instance;
        // The leader is read from the dungeon formation in use at this moment, so a change of
        // party shows only after the next SetData.
        if (!isHere || player.FindHeroData(player.GetFormationData(eDefinePresetType.PresetDungeon, player.DungeonFormationNum).LeaderID)
            is not { CharacterTable: { } row } leader) return;
        (_leader.Id, _leader.Skin) = HeroCards.FigureOf(leader, row);
        _leader.FigureScale = LeaderHeight / 190f;
    }
}
