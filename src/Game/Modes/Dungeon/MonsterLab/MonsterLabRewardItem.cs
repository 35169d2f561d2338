/*
 * Shows one reward step of a region: a gauge for the way to it, the level sum it asks for, and the
 * reward with its mark. SetData works out the state from the claims in DataManager and the given
 * sum, then writes it into the controls. A click on the reward reads that stored state and either
 * claims the reward or explains its contents, so SetData has to run again after a claim or a study
 * for both to be up to date.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Network;

namespace Honeymoor.Game.Modes.Dungeon.MonsterLab;

/// <summary>A reward for all studies of a region together, on the line that leads to it.</summary>
public sealed class MonsterLabRewardItem : Control
{
    private readonly RewardCell _reward = new() { FrameSize = 96f, Anchor = Anchor.TopCenter, Width = 96f, Height = 96f };
    private readonly Image _check = new("check") { Width = 56f, Height = 56f, Anchor = Anchor.TopCenter, Offset = new(0f, 20f), TakesInput = false };
    private readonly Gauge _gauge = new() { Height = 34f, Anchor = Anchor.Bottom };
    private readonly Plate _number = new() { Width = 76f, Height = 50f, Corner = 18f, Anchor = Anchor.BottomCenter, Offset = new(0f, 8f), BlocksPointer = false };
    private readonly Label _step = new() { Size = 30f, Align = TextAlign.Center };

    private long _tID;
    private int _level;
    private TablePackage? _package;

    public MonsterLabRewardItem() : base("Reward")
    {
        Padding = new Edges(0f, 0f, 0f, 12f);
        _reward.OnPick = OnClickReward;
        _number.Add(_step);
        Add(_gauge);
        Add(_number);
        Add(_reward);
        Add(_check);
    }

    public enum EState
    {
        /// <summary>Can be claimed.</summary>
        Reward = 0,
        Complete = 1,

        /// <summary>Still too far.</summary>
        Lock = 2,
    }

    public EState CurrentState { get; private set; } = EState.Lock;

    /// <summary>The part of the way from the reward before.</summary>
    public float Progress => _gauge.Value;

    /// <param name="sum">The levels of all studies of the region.</param>
    public void SetData(TableMonsterResearchReward row, int place, int sum)
    {
        // A step starts at the level of the one before, and the first one at 0. With levels 10 and
        // 25, place 1 gives from = 10 and to = 25. The place must be a valid index into
        // row.TableData.
        var (from, to) = (place == 0 ? 0 : row.TableData[place - 1].Level, row.TableData[place].Level);
        (_tID, _level, _package) = (row.ID, to, TableManager.Instance.Get<TablePackage>(row.TableData[place].RewardID));
        CurrentState = DataManager.Instance.IsMonsterResearchCompleteRewarded(row.ID, to) ? EState.Complete : sum < to ? EState.Lock : EState.Reward;
        // With from = 10, to = 25 and a sum of 16 the gauge stands at 6 / 15 = 0.4. A sum that
        // hasn't reached from gives 0 instead of a negative part, and the divisor stays at least 1
        // when two steps ask for the same level.
        _gauge.Value = sum >= to ? 1f : Math.Max(0f, (float)(sum - from) / Math.Max(1, to - from));
        _step.Text = to.ToString(CultureInfo.InvariantCulture);
        _number.Surface = sum >= to ? "plate.honey" : "plate.raised";
        if (_package is not null) _reward.SetData(_package);
        _reward.IsGrey = CurrentState == EState.Complete;
        _reward.IsSelected = CurrentState == EState.Reward;
        _reward.ShowBadge(CurrentState == EState.Reward);
        _check.SetActive(CurrentState == EState.Complete);
    }

    public void OnClickReward()
    {
        // Held in locals because the request may go out later, when SetData may have given this
        // item another row. The claim is checked again at that time, so a second tap sends nothing
        // once the first has been granted.
        var (client, tID, level) = (NetworkManager.Instance.Client, _tID, _level);
        if (CurrentState == EState.Reward) client.Owe(() => !DataManager.Instance.IsMonsterResearchCompleteRewarded(tID, level) && client.ReqMonsterResearchCompleteReward(tID, level));
        else if (_package is { } package) Explain(package);
    }

    private static void Explain(TablePackage package)
    {
        // Only the first entry of the package is explained. An NPC goes to a tooltip of its own,
        // which takes a whole RewardData instead of a type, an ID and a text.
        var (type, id) = (package.GetMetaType(0), package.GetMetaID(0));
        if (type != eDefineMetaType.NPC)
        {
            GameEvents.RewardToolTip.Raise((int)type, id, RewardLook.Find(type, id)?.Description ?? "");
            return;
        }
        var reward = new RewardData();
        reward.Add(type, id, package.GetMetaValue(0), isNew: false);
        GameEvents.MonsterLabNpcTooltip.Raise(reward);
    }
}
