namespace Honeymoor.Game.Player;

/// <summary>What follows when the server has settled quests: rewards to show, the next quest, and bonuses for many missions.</summary>
public sealed partial class QuestManager
{
    private const int LastFunnelOrder = 50;
    private const int FunnelStart = 9;

    private readonly Dictionary<eDefineQuestType, List<(long TID, bool Received)>> _missionProgress = [];
    private readonly List<(long TID, int Count)> _rewardMissions = [];

    /// <summary>The bonuses of a kind of mission, in the server's order; the last one is the top.</summary>
    public List<(long TID, bool Received)>? FindMissionProgressList(eDefineQuestType type) => _missionProgress.GetValueOrDefault(type);

    /// <summary>Notes a settled mission and how many times its reward was granted, for the next display of rewards.</summary>
    public void AddRewardMission(long id, int count) => _rewardMissions.Add((id, count));

    /// <summary>Settles the quests that the server rewarded. One whose reward has to be shown waits until it was.</summary>
    public void SetNextQuest(IReadOnlyList<(long TID, int Count)>? rewarded)
    {
        var waiting = false;
        foreach (var (tID, _) in rewarded ?? [])
        {
            if (TableManager.Instance.Get<TableQuest>(tID) is not { } row) continue;
            if (row.QuestType == eDefineQuestType.GuideQuest) CountGuideQuest(row);
            waiting |= Settle(row.ID, row.NextQuestID);
        }
        Continue(waiting);
    }

    public void SetNextQuest(long id, long nextID) => Continue(Settle(id, nextID));

    /// <summary>Moves every finished quest on and shows the rewards of the missions among them.</summary>
    public void SetNextQuest()
    {
        foreach (var quest in QuestDataList) quest.SetNextQuest();
        GameEvents.MissionReward.Raise(_rewardMissions.ToList());
        _rewardMissions.Clear();
    }

    /// <summary>The rewards of all quests have been shown, and the quests go on.</summary>
    public void SetRewardsCompleted()
    {
        foreach (var quest in QuestDataList)
        {
            if (quest.HasUnseenReward) quest.SetRewardCompleted();
        }
    }

    public void SetMissionProgress(IReadOnlyList<MissionCompleteDataPacket>? completes)
    {
        foreach (var steps in _missionProgress.Values) steps.Clear();
        foreach (var packet in completes ?? [])
        {
            if (!_missionProgress.TryGetValue(packet.Type, out var steps)) _missionProgress.Add(packet.Type, steps = []);
            foreach (var (tID, state) in packet.Completes) steps.Add((tID, state != 0));
        }
    }

    /// <summary>A bonus was taken.</summary>
    public void UpdateMissionProgress(long id)
    {
        foreach (var steps in _missionProgress.Values)
        {
            var place = steps.FindIndex(step => step.TID == id);
            if (place < 0) continue;
            steps[place] = (id, true);
            GameEvents.MissionProgressReward.Raise(id);
            if (place == steps.Count - 1) Marketing?.ReceiveMissionCompleteAllReward();
            return;
        }
    }

    /// <summary>Everything that was due was taken at once.</summary>
    public void UpdateMissionAllReward(List<long> missionTIDs, List<long> missionProgressTIDs)
    {
        if (missionTIDs.Count == 0 && missionProgressTIDs.Count == 0) return;
        foreach (var quest in QuestDataList.Where(quest => missionTIDs.Contains(quest.QuestID)))
        {
            if (quest.QuestTable is { } row) quest.SetNextQuest(quest.QuestID, row.NextQuestID);
            else quest.SetForced(completed: true, rewardCompleted: true);
        }
        foreach (var steps in _missionProgress.Values)
        {
            for (var i = 0; i < steps.Count; i++)
            {
                if (!missionProgressTIDs.Contains(steps[i].TID)) continue;
                steps[i] = (steps[i].TID, true);
                if (i == steps.Count - 1) Marketing?.ReceiveMissionCompleteAllReward();
            }
        }
        GameEvents.MissionAllReward.Raise(_rewardMissions.ToList(), missionProgressTIDs);
        foreach (var quest in QuestDataList) quest.SetNextQuest();
        _rewardMissions.Clear();
    }

    /// <summary>A new day, week or month has begun for missions of these kinds.</summary>
    public void ResetQuest(IReadOnlyList<eDefineQuestType>? types)
    {
        if (types is null) return;
        foreach (var type in types)
        {
            if (_connectTimes.ContainsKey(type)) _connectTimes[type] = 0;
            foreach (var quest in FindQuestDataList(type) ?? []) quest.ResetQuest();
            if (_missionProgress.TryGetValue(type, out var steps))
            {
                for (var i = 0; i < steps.Count; i++) steps[i] = (steps[i].TID, false);
            }
        }
        UpdateReserved = true;
    }

    /// <summary>Whether a mission or a bonus for missions waits to be taken.</summary>
    public bool HasCompletableQuest() =>
        QuestDataList.Exists(static quest => quest.IsMissionCompleteEnabled()) || _missionProgress.Keys.Any(HasCompletableProgress);

    public bool HasCompletableQuest(eDefineQuestType type) =>
        FindQuestDataList(type) is { } quests && (quests.Exists(static quest => quest.IsMissionCompleteEnabled()) || HasCompletableProgress(type));

    private static TableMissionCompleteBonus? FindBonus(long tID) => TableManager.Instance.Get<TableMissionCompleteBonus>(tID);

    private static void CountGuideQuest(TableQuest row)
    {
        var player = DataManager.Instance;
        player.CheckPackage(eDefinePopUpPackageType.GuideQuestClear, 0, row.QuestOrder - 1, row.QuestOrder);
        if (row.QuestOrder <= LastFunnelOrder) player.Service?.SendFunnelGameLog(Math.Max(FunnelStart, row.QuestOrder + FunnelStart - 1), (int)row.ID);
    }

    private bool Settle(long id, long nextID)
    {
        foreach (var quest in QuestDataList)
        {
            if (quest.SetNextQuest(id, nextID)) return true;
        }
        return false;
    }

    private void Continue(bool waiting)
    {
        if (waiting && RewardReady)
        {
            DataManager.Dispatch(EventType.QuestComplete);
            if (_rewardMissions.Count == 0) return;
        }
        SetNextQuest();
    }

    private bool HasCompletableProgress(eDefineQuestType type)
    {
        if (_missionProgress.GetValueOrDefault(type) is not { Count: > 0 } steps || FindBonus(steps[^1].TID) is not { } top) return false;
        var rewarded = Math.Min(FindQuestDataList(type)?.Count(static quest => quest.RewardCompleted) ?? 0, top.CompleteCount);
        return steps.Exists(step => !step.Received && FindBonus(step.TID)?.CompleteCount <= rewarded);
    }
}
