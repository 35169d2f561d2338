/*
 * Shows how far the player has come with one kind of mission and which bonuses can be claimed.
 * SetData counts the missions whose reward was taken, fills the gauge and hands that count to the
 * cells. A cell decides from it whether its bonus is open, and the control gathers the answers in
 * CanReceiveReward, which MissionPopup reads for its claim-all button. A tap on an open bonus
 * sends the request.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Network;

namespace Honeymoor.Game.Features.Economy.Missions;

/// <summary>How many missions of a kind are done, and the bonuses on the way.</summary>
public sealed class MissionProgress : Control
{
    private const int MostSteps = 5;

    private readonly Gauge _gaugeImage = new() { Height = 26f };
    private readonly MissionProgressCell[] _missionProgressCells = [.. Enumerable.Range(0, MostSteps).Select(static _ => new MissionProgressCell())];

    public MissionProgress() : base("Progress")
    {
        Add(new Plate("plate.plum")
        {
            Padding = new Edges(28f, 22f),
            Children = [new Column { Gap = 12f, Children = [new Row { Even = true, Children = [.. _missionProgressCells] }, _gaugeImage] }],
        });
    }

    /// <summary>
    /// Keeps its last value when SetData returns early; MissionPopup reads it only while this
    /// control is active.
    /// </summary>
    public bool CanReceiveReward { get; private set; }

    public void SetData(eDefineQuestType type)
    {
        var quests = QuestManager.Instance;
        if (quests.FindMissionProgressList(type) is not { Count: > 0 } steps || FindBonus(steps[^1].TID) is not { } last) return;
        // A mission counts once its reward is taken, not when its condition is met. The last step
        // sets the cap, which relies on steps in rising order: 25 done with a last bonus at 20
        // counts as 20.
        var done = Math.Min(quests.FindQuestDataList(type)?.Count(static quest => quest.RewardCompleted) ?? 0L, last.CompleteCount);
        _gaugeImage.Value = FillAmount([.. steps.Select(static step => FindBonus(step.TID)?.CompleteCount ?? 0)], done);
        // Cleared first, because the loop only ever adds to it; one open bonus is enough to make
        // it true.
        CanReceiveReward = false;
        for (var i = 0; i < _missionProgressCells.Length; i++)
        {
            var cell = _missionProgressCells[i];
            // Cells are reused for every kind, so those beyond its steps must be hidden.
            cell.SetActive(i < steps.Count);
            if (i >= steps.Count) continue;
            cell.SetData(steps[i].TID, steps[i].Received, done);
            CanReceiveReward |= cell.CanReceiveReward;
        }
    }

    internal static TableMissionCompleteBonus? FindBonus(long tID) => TableManager.Instance.Get<TableMissionCompleteBonus>(tID);

    /// <summary>The bar reaches the middle of each bonus with the mission that earns it, and its end with the last one.</summary>
    private static float FillAmount(long[] counts, long done)
    {
        // The count and bar position where the present stretch begins.
        var (from, start) = (0L, 0f);
        for (var i = 0; i < counts.Length; i++)
        {
            // With bonuses at 10, 20, 30 and 40 the stretches end at 0.125, 0.375, 0.625 and 1.
            var end = i == counts.Length - 1 ? 1f : (i + 0.5f) / counts.Length;
            // For 15 done in that case, half of the second stretch is covered: 0.125 + 0.25 * 5 /
            // 10 = 0.25. The divisor is above zero, since done has reached from but not counts[i].
            if (done < counts[i]) return start + (end - start) * (done - from) / (counts[i] - from);
            (from, start) = (counts[i], end);
        }
        return 1f;
    }
}

/// <summary>A bonus: out of reach, waiting to be taken, or taken.</summary>
public sealed class MissionProgressCell : Control
{
    private readonly RewardCell _rewardCell = new() { FrameSize = 116f };
    private readonly Image _completedView = new("check")
    {
        Width = 60f, Height = 60f, Floats = true, Anchor = Anchor.TopCenter, Offset = new(0f, 28f), TakesInput = false,
    };
    private readonly Label _countText = new() { Align = TextAlign.Center, Size = 30f };
    private long _tID;

    public MissionProgressCell() : base("Step")
    {
        Add(new Column { Gap = 2f, Children = [_rewardCell, _countText] });
        Add(_completedView);
    }

    public bool CanReceiveReward { get; private set; }

    /// <param name="count">Missions done so far.</param>
    public void SetData(long id, bool received, long count)
    {
        _tID = id;
        if (MissionProgress.FindBonus(id) is not { } row) return;
        // Drives the mark, the badge and the tap alike, so a bonus taken or out of reach offers no
        // claim.
        CanReceiveReward = !received && count >= row.CompleteCount;
        _rewardCell.IsGrey = received;
        _rewardCell.IsSelected = CanReceiveReward;
        _rewardCell.ShowBadge(CanReceiveReward);
        _rewardCell.OnPick = CanReceiveReward ? OnClickComplete : null;
        _completedView.SetActive(received);
        _countText.Text = row.CompleteCount.ToString(CultureInfo.InvariantCulture);
        if (TableManager.Instance.Get<TablePackage>(row.Reward) is { } package)
            _rewardCell.SetData(package);
    }

    /// <summary>
    /// Only sends the request; the cell looks the same until SetData brings the new state.
    /// </summary>
    private void OnClickComplete() => NetworkManager.Instance.Client.ReqMissionCompleteReward(_tID);
}
