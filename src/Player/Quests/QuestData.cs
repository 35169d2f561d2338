namespace Honeymoor.Game.Player;

/// <summary>
/// A quest or mission on its way: counting, reached, completed, rewarded, and then the next one of its line in the same
/// record. Guide quests are counted here and reported, all others by the server.
/// </summary>
public sealed partial class QuestData
{
    private const short RewardedState = 1;
    private const long FirstNextQuestID = 1100101;

    /// <summary>In guide quests, an event with the fourth id counts as one with the third.</summary>
    private const long FoldedGuideID = 4;

    private bool _played;
    private short _state;

    /// <summary>The rank at which the quest began; some goals are counted from there.</summary>
    private long _mapRank;

    private long _nextQuestID = FirstNextQuestID;

    /// <summary>What a repeated mission counted beyond its last reward.</summary>
    private long _remainConditionCount;

    public QuestData(QuestDataPacket? packet = null)
    {
        if (packet is not null) SetQuest(packet.TID, packet.Current, packet.State);
    }

    public long QuestID { get; private set; }

    public long ConditionCount { get; private set; }

    /// <summary>The count at which the quest was set; gauges run from there.</summary>
    public long TempConditionCount { get; private set; }

    public TableQuest? QuestTable { get; private set; }

    public bool Completed { get; private set; }

    /// <summary>The reward was taken, or needs no claim.</summary>
    public bool RewardCompleted { get; private set; }

    /// <summary>The server has granted the reward, and nobody has seen it yet.</summary>
    public bool HasUnseenReward { get; private set; }

    public bool NeedUpdateGauge { get; set; } = true;

    /// <summary>The step of the hint; -1 before the first.</summary>
    public int GuideStep { get; set; } = -1;

    public long QuestGuideID => QuestTable?.QuestGuideID ?? 0;

    private static QuestManager Manager => QuestManager.Instance;

    private bool IsRepeated => QuestTable is { QuestType: eDefineQuestType.RepeatMission };

    public void SetQuest(long id, long conditionCount, short state)
    {
        if (id != QuestID) ClearFlags();
        _state = state;
        QuestID = id;
        ConditionCount = TempConditionCount = conditionCount;
        QuestTable = TableManager.Instance.Get<TableQuest>(id);
        NeedUpdateGauge = true;
        _mapRank = DataManager.Instance.MapRank;
        CatchUp();
        if (IsCompleteCondition() && !IsRepeated)
        {
            Completed = true;
            RewardCompleted = state == RewardedState;
        }
        Manager.UpdateReserved = true;
    }

    public void SetForced(bool completed, bool rewardCompleted) => (Completed, RewardCompleted) = (completed, rewardCompleted);

    public void SetConditionCount(long count) => ConditionCount = count;

    /// <summary>A new day, week or month: the mission starts over.</summary>
    public void ResetQuest()
    {
        SetQuest(QuestID, 0, 0);
        ClearFlags();
    }

    /// <summary>Takes the server's word for it when a mission whose reward was taken waits to be done once more.</summary>
    public bool TryBeginAnew(QuestDataPacket packet)
    {
        if (!RewardCompleted || packet.State == RewardedState || QuestTable is not { } row || !QuestManager.IsMissionType(row.QuestType)) return false;
        ClearFlags();
        SetQuest(packet.TID, packet.Current, packet.State);
        return true;
    }

    /// <summary>Something happened in the game that may count.</summary>
    public void UpdateQuest(eDefineConditionType conditionType, long conditionID, long conditionCount, long conditionValue, long valueType, bool overwrite)
    {
        if (Completed || QuestTable is not { } row) return;
        var isOpen = ConditionCount < row.ConditionCount;
        if (!isOpen && !IsRepeated) return;
        var isGuide = row.QuestType == eDefineQuestType.GuideQuest;
        if (isGuide && isOpen && conditionID == FoldedGuideID) conditionID--;
        if (!IsQuestCondition(conditionType, conditionID, conditionValue, valueType)) return;
        _played = true;
        if (isGuide) Manager.AddQuestUpdate(QuestID, conditionCount, overwrite);
    }

    /// <summary>The server's word on the progress.</summary>
    public void UpdateQuest(long id, long conditionCount, short state)
    {
        if (id != QuestID) return;
        _state = state;
        ConditionCount = conditionCount;
        Manager.UpdateReserved = true;
        if (!IsCompleteCondition()) return;
        // Some quests count the missions that were completed.
        if (Completed) Manager.UpdateQuest(eDefineConditionType.MissionComplete, (long)QuestTable!.QuestType, 1, 0, 0, false);
        else RewardCompleted = state == RewardedState;
    }

    /// <summary>Marks the step of a scripted quest as staged.</summary>
    public void UpdateQuestPlayed(eDefineConditionType conditionType, long conditionID)
    {
        if (IsQuestCondition(conditionType, conditionID, 0, 0)) _played = true;
    }

    public bool IsQuestDoing(long id) => QuestTable is { } row && row.ID == id && IsDoing;

    public bool IsQuestDoingByGuide(long id) => QuestTable is { } row && row.QuestGuideID == id && IsDoing;

    public bool IsCompleteCondition() => QuestTable is { } row && ConditionCount >= row.ConditionCount;

    public void CheckAutoRewardQuest()
    {
        if (!Completed && IsCompleteCondition()) RewardCompleted = _state == RewardedState;
    }

    /// <summary>Claims the reward if it is due.</summary>
    public bool CheckRewardQuest()
    {
        if (RewardCompleted || !IsCompleteCondition()) return false;
        Manager.AddQuestReward(QuestID);
        return true;
    }

    public bool IsMissionCompleteEnabled() => !RewardCompleted && IsCompleteCondition() && QuestManager.IsMissionType(QuestTable!.QuestType);

    /// <summary>How many times the reward is due.</summary>
    public long GetRewardCount() =>
        IsRepeated && ConditionCount > 0 && QuestTable!.ConditionCount > 0 ? Math.Max(1, ConditionCount / QuestTable.ConditionCount) : 1;

    /// <summary>The server has settled the quest.</summary>
    /// <returns>Whether its reward still has to be shown before it moves on.</returns>
    public bool SetNextQuest(long id, long nextID)
    {
        if (QuestTable is not { } row || (Completed && RewardCompleted) || id != QuestID) return false;
        Completed = true;
        _nextQuestID = nextID;
        var goal = row.ConditionCount;
        var times = 1L;
        _remainConditionCount = 0;
        if (IsRepeated && goal > 0) (times, _remainConditionCount) = Math.DivRem(ConditionCount, goal);
        UpdateQuest(id, goal, 0);
        if (QuestManager.IsMissionType(row.QuestType)) Manager.AddRewardMission(id, (int)times);
        else if (row.UIDisplay) return HasUnseenReward = true;
        RewardCompleted = true;
        return false;
    }

    /// <summary>The reward was shown.</summary>
    public void SetRewardCompleted()
    {
        if (!Completed) return;
        RewardCompleted = true;
        HasUnseenReward = false;
        SetNextQuest();
    }

    /// <summary>Moves a finished quest on to the next of its line, unless its reward has yet to be shown.</summary>
    public void SetNextQuest()
    {
        if (TableManager.Instance.Get<TableQuest>(_nextQuestID) is null)
        {
            Manager.UpdateReserved = true;
            return;
        }
        if (!Completed || (!RewardCompleted && Manager.RewardReady)) return;
        ClearFlags();
        SetQuest(_nextQuestID, _remainConditionCount, 0);
    }

    private bool IsDoing => !Completed && (!IsCompleteCondition() || IsRepeated);

    private void ClearFlags() => _played = Completed = RewardCompleted = HasUnseenReward = false;
}
