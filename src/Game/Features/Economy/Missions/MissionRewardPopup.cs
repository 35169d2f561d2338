using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Missions;

/// <summary>The rewards of finished missions and of the bonuses for many of them.</summary>
public sealed class MissionRewardPopup : CommonRewardPopup
{
    /// <param name="idList">Missions, each with the number of times that its reward was granted.</param>
    public void SetQuestReward(IReadOnlyList<(long TID, int Count)> idList) => SetAllReward(idList, []);

    public void SetProgressReward(long id) => SetAllReward([], [id]);

    public void SetAllReward(IReadOnlyList<(long TID, int Count)> missions, IReadOnlyList<long> bonuses)
    {
        if (missions.Count + bonuses.Count == 0) return;
        // What was claimed a moment ago is still on view, and this comes on top.
        if (!IsActive) ResetCells();
        foreach (var (tID, count) in missions) AddPackage(TableManager.Instance.Get<TableQuest>(tID)?.Reward, count);
        foreach (var tID in bonuses) AddPackage(TableManager.Instance.Get<TableMissionCompleteBonus>(tID)?.Reward, 1);
        OpenPopup();
    }

    private void AddPackage(long? tID, int count)
    {
        if (TableManager.Instance.Get<TablePackage>(tID ?? 0) is not { } package) return;
        for (var slot = 0; slot < TablePackage.MaxMetaCount; slot++)
            SetReward(package.GetMetaType(slot), package.GetMetaID(slot), package.GetMetaValue(slot) * count);
    }
}
