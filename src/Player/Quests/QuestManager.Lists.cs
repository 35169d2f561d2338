namespace Honeymoor.Game.Player;

/// <summary>The server's list of quests, and quests that wait for time to pass.</summary>
public sealed partial class QuestManager
{
    private readonly Dictionary<eDefineQuestType, List<QuestData>> _connectTimeQuests = [];

    /// <summary>Seconds played since the quests of a kind last began.</summary>
    private readonly Dictionary<eDefineQuestType, double> _connectTimes = [];

    public bool TimerStarted { get; set; }

    /// <summary>Whether the server has told which quests the player has.</summary>
    public bool IsListKnown => TimerStarted;

    /// <summary>Takes the server's list. Quests that are known already keep their count, which may be ahead of it.</summary>
    public void SetQuestList(IReadOnlyList<QuestDataPacket> quests)
    {
        TimerStarted = true;
        foreach (var list in _questsByType.Values) list.Clear();
        foreach (var list in _connectTimeQuests.Values) list.Clear();
        var guideQuestID = 0L;
        foreach (var packet in quests)
        {
            var known = FindQuestData(packet.TID);
            // The answer that told of its progress may be lost.
            if (known is { Completed: false }) known.UpdateQuest(packet.TID, packet.Current, packet.State);
            // A day, week or month may have begun while nobody was connected.
            else if (known?.TryBeginAnew(packet) == true) _connectTimes[known.QuestTable!.QuestType] = 0;
            var quest = known ?? new QuestData(packet);
            if (quest.QuestTable is not { } row) continue;
            if (known is null) AddQuest(quest, row);
            GetList(_questsByType, row.QuestType).Add(quest);
            if (row.ConditionType == eDefineConditionType.ConnectTime) GetList(_connectTimeQuests, row.QuestType).Add(quest);
            if (row.QuestType == eDefineQuestType.GuideQuest) guideQuestID = quest.QuestID;
        }
        ReportLostCounts();
        if (guideQuestID == 0 || guideQuestID > TableManager.Instance.Constants.DAUCheckQuestID) Marketing?.Login(DataManager.Instance.PID);
        // Contents that a quest opens couldn't be judged before the quests were there.
        DataManager.Instance.SetContentsOpenTableList();
        UpdateReserved = true;
    }

    private static List<QuestData> GetList(Dictionary<eDefineQuestType, List<QuestData>> lists, eDefineQuestType type)
    {
        if (!lists.TryGetValue(type, out var list)) lists.Add(type, list = []);
        return list;
    }

    /// <summary>
    /// A quest takes the place of the one before it, whose settlement may not have been heard of. There is one guide quest and one
    /// scenario quest at a time, and they stand first; missions follow each other in lines.
    /// </summary>
    private void AddQuest(QuestData quest, TableQuest row)
    {
        var isAlone = row.QuestType is eDefineQuestType.GuideQuest or eDefineQuestType.ScenarioQuest;
        var old = QuestDataList.FindLastIndex(other => other.QuestTable is { } before && before.QuestType == row.QuestType
            && (isAlone || (row.BaseQuestID != 0 && before.BaseQuestID == row.BaseQuestID)));
        if (old < 0) QuestDataList.Add(quest);
        else if (!isAlone) QuestDataList[old] = quest;
        else
        {
            QuestDataList.RemoveAt(old);
            QuestDataList.Insert(0, quest);
        }
    }

    private void CountConnectTime(float seconds)
    {
        foreach (var type in QuestTypes)
        {
            var time = _connectTimes[type] = _connectTimes.GetValueOrDefault(type) + seconds;
            if (!_connectTimeQuests.TryGetValue(type, out var quests)) continue;
            foreach (var quest in quests)
            {
                if (quest.QuestTable is { ConditionType: eDefineConditionType.ConnectTime } row) CountConnectTime(quest, row, (long)time);
            }
        }
    }

    private static void CountConnectTime(QuestData quest, TableQuest row, long seconds)
    {
        var goal = row.ConditionCount;
        if (quest.ConditionCount >= goal)
        {
            quest.SetConditionCount(goal);
            return;
        }
        var count = quest.TempConditionCount + seconds;
        if (quest.TempConditionCount < goal && count >= goal) quest.UpdateQuest(eDefineConditionType.ConnectTime, 0, goal, 0, 0, false);
        quest.SetConditionCount(count);
    }
}
