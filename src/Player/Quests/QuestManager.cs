namespace Honeymoor.Game.Player;

/// <summary>
/// All quests and missions on their way. The whole game reports here what happens; the manager counts it for the guide
/// quests, tells the server once a frame, and moves the quests on when the server has settled them.
/// </summary>
public sealed partial class QuestManager : PersistentManager<QuestManager>, IQuestProgress
{
    private static readonly eDefineQuestType[] QuestTypes = Enum.GetValues<eDefineQuestType>();

    private readonly Dictionary<eDefineQuestType, List<QuestData>> _questsByType = [];

    /// <summary>Counts to report at the end of the frame, in the order in which the quests came up.</summary>
    private readonly List<(long TID, long Count)> _questUpdates = [];

    /// <summary>What quests will have counted once the server has answered the reports on their way.</summary>
    private readonly Dictionary<long, long> _awaitedCounts = [];

    private readonly List<long> _questRewards = [];

    /// <summary>Rewards that the server was asked for and hasn't answered yet.</summary>
    private readonly HashSet<long> _requestedRewards = [];

    public override int LateOrder => ManagerOrder.LateQuests;

    /// <summary>To be read only.</summary>
    public List<QuestData> QuestDataList { get; } = [];

    /// <summary>Something about quests has changed; the screens hear of it at the end of the frame.</summary>
    public bool UpdateReserved { get; set; }

    /// <summary>A panel shows the rewards of quests, so they wait for it.</summary>
    public bool RewardReady { get; set; }

    private static IMarketing? Marketing => DataManager.Instance.Marketing;

    public static bool IsMissionType(eDefineQuestType type) => type is >= eDefineQuestType.DailyMission and <= eDefineQuestType.AchievementsMission;

    /// <summary>Something happened that quests may count.</summary>
    /// <param name="conditionCount">How often.</param>
    /// <param name="conditionValue">What was reached, such as a level.</param>
    /// <param name="valueType">The kind within the condition, such as a stat.</param>
    /// <param name="overwrite">The count replaces what was counted in this frame.</param>
    public void UpdateQuest(
        eDefineConditionType conditionType, long conditionID, long conditionCount, long conditionValue = 0, long valueType = 0, bool overwrite = false)
    {
        for (var i = 0; i < QuestDataList.Count; i++)
            QuestDataList[i].UpdateQuest(conditionType, conditionID, conditionCount, conditionValue, valueType, overwrite);
    }

    /// <summary>The same for one quest alone.</summary>
    public void UpdateQuest(
        long id, eDefineConditionType conditionType, long conditionID, long conditionCount, long conditionValue = 0, long valueType = 0, bool overwrite = false)
    {
        foreach (var quest in QuestDataList.FindAll(quest => quest.QuestID == id))
            quest.UpdateQuest(conditionType, conditionID, conditionCount, conditionValue, valueType, overwrite);
    }

    /// <summary>The same for the quests that point the player to one place of the interface.</summary>
    public void UpdateQuestByGuide(
        long id, eDefineConditionType conditionType, long conditionID, long conditionCount, long conditionValue = 0, long valueType = 0, bool overwrite = false)
    {
        foreach (var quest in QuestDataList.FindAll(quest => quest.QuestGuideID == id))
            quest.UpdateQuest(conditionType, conditionID, conditionCount, conditionValue, valueType, overwrite);
    }

    void IQuestProgress.UpdateQuest(eDefineConditionType condition, long id, long count) => UpdateQuest(condition, id, count);

    /// <summary>The server's word on one quest.</summary>
    public void UpdateQuest(long id, long conditionCount, short state)
    {
        if (conditionCount >= _awaitedCounts.GetValueOrDefault(id)) _awaitedCounts.Remove(id);
        for (var i = 0; i < QuestDataList.Count; i++) QuestDataList[i].UpdateQuest(id, conditionCount, state);
    }

    /// <summary>The step of a scripted quest has been staged.</summary>
    public void UpdateQuestPlayed(eDefineConditionType conditionType, long conditionID)
    {
        foreach (var quest in QuestDataList) quest.UpdateQuestPlayed(conditionType, conditionID);
    }

    public void AddQuestUpdate(long id, long count, bool overwrite)
    {
        var queued = _questUpdates.FindIndex(update => update.TID == id);
        if (queued < 0) _questUpdates.Add((id, count));
        else _questUpdates[queued] = (id, overwrite ? count : _questUpdates[queued].Count + count);
    }

    /// <summary>Claims a reward at the end of the frame, once.</summary>
    public void AddQuestReward(long id)
    {
        if (!_requestedRewards.Contains(id) && !_questRewards.Contains(id)) _questRewards.Add(id);
    }

    /// <summary>The server has answered or refused: whatever is still due can be claimed again.</summary>
    public void ResetRewardRequestList() => _requestedRewards.Clear();

    public QuestData? FindQuestData(long id) => QuestDataList.Find(quest => quest.QuestID == id);

    public QuestData? FindQuestDataByGuide(long id) => QuestDataList.Find(quest => quest.QuestGuideID == id);

    public QuestData? FindQuestData(eDefineQuestType type) => FindQuestDataList(type)?.FirstOrDefault();

    public List<QuestData>? FindQuestDataList(eDefineQuestType type) => _questsByType.GetValueOrDefault(type);

    public bool IsQuestDoing(long id) => QuestDataList.Exists(quest => quest.IsQuestDoing(id));

    /// <summary>Lets every scripted quest stage its step, unless the world stands still or the party has fallen.</summary>
    public void PlayQuest()
    {
        if (DataManager.Instance.World is not { Pause: false, IsMyLeaderAlive: true }) return;
        for (var i = 0; i < QuestDataList.Count; i++) QuestDataList[i].PlayQuest();
    }

    /// <summary>Forgets everything, on the way back to the title.</summary>
    public void ClearQuestData()
    {
        QuestDataList.Clear();
        _questsByType.Clear();
        _questUpdates.Clear();
        _awaitedCounts.Clear();
        _questRewards.Clear();
        _requestedRewards.Clear();
        _rewardMissions.Clear();
        _missionProgress.Clear();
        _connectTimes.Clear();
        _connectTimeQuests.Clear();
        TimerStarted = false;
    }

    protected override void OnBecameInstance() => Runtime.Services.Add<IQuestProgress>(this);

    protected override void OnFrame()
    {
        // While the machine sleeps nobody plays, though some clocks go on.
        if (TimerStarted) CountConnectTime(Clock.SteadyDelta);
    }

    /// <summary>One report and one claim a frame, however much happened. What doesn't go out waits for the next frame.</summary>
    protected override void OnLateFrame()
    {
        var requests = DataManager.Instance.Requests;
        if (_questUpdates.Count > 0 && requests?.ReqUpdateQuest([.. _questUpdates]) == true)
        {
            foreach (var (tID, count) in _questUpdates) AwaitCount(tID, count);
            _questUpdates.Clear();
        }
        if (_questRewards.Count > 0 && requests?.ReqRewardQuest([.. _questRewards]) == true)
        {
            _requestedRewards.UnionWith(_questRewards);
            _questRewards.Clear();
        }
        if (!UpdateReserved) return;
        UpdateReserved = false;
        DataManager.Dispatch(EventType.QuestUpdate);
    }

    private void AwaitCount(long id, long count)
    {
        if (FindQuestData(id) is not { QuestTable: { } row } quest) return;
        _awaitedCounts[id] = Math.Min(row.ConditionCount, _awaitedCounts.GetValueOrDefault(id, quest.ConditionCount) + count);
    }

    /// <summary>After a drop: whatever the server hasn't counted never reached it, and is reported again.</summary>
    private void ReportLostCounts()
    {
        foreach (var (id, awaited) in _awaitedCounts)
        {
            if (FindQuestData(id) is { } quest && awaited > quest.ConditionCount) AddQuestUpdate(id, awaited - quest.ConditionCount, overwrite: false);
        }
        _awaitedCounts.Clear();
    }
}
