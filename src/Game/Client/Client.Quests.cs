/*
 * Carries quest progress and claims between the quest manager and the server. Answers are handed
 * to Quests, and a finished quest may also trigger a review request or a marketing report. Mission
 * bonuses have a guard of their own: ClaimBonuses puts their ids into _claimedBonuses once a
 * request is out, and the answers take them out again.
 */
namespace Network;

/// <summary>Quests and missions. The quest manager decides when to report and to claim.</summary>
public sealed partial class Client
{
    /// <summary>Bonuses for missions that were claimed without an answer so far. A second tap would be refused.</summary>
    private readonly HashSet<long> _claimedBonuses = [];

    public bool ReqUpdateQuest(List<(long TID, long Count)> tIDs) => Send(new ReqUpdateQuest { TIDs = tIDs });

    public bool ReqRewardQuest(List<long> tIDs) => Send(new ReqRewardQuest { TIDs = tIDs });

    public bool ReqMissionCompleteReward(long tID) =>
        !_claimedBonuses.Contains(tID) && ClaimBonuses(new ReqMissionCompleteReward { TID = tID }, [tID]);

    /// <summary>
    /// The set isn't checked here but is filled, so a single claim for one of these bonuses is held
    /// back until an answer frees it.
    /// </summary>
    public bool ReqRewardMissionAll(List<long> missionTIDs, List<long> missionProgressTIDs) =>
        ClaimBonuses(new ReqRewardMissionAll { MissionTIDs = missionTIDs, MissionCompleteTIDs = missionProgressTIDs }, missionProgressTIDs);

    private bool ClaimBonuses(IMessage request, List<long> tIDs)
    {
        // Remembered only after the request went out; otherwise a bonus the server never heard of
        // would be blocked.
        if (!Send(request)) return false;
        _claimedBonuses.UnionWith(tIDs);
        return true;
    }

    private void AnsQuest(AnsQuest message) => Quests.SetQuestList(message.Quests);

    private void AnsUpdateQuest(AnsUpdateQuest message)
    {
        foreach (var quest in message.Quests) Quests.UpdateQuest(quest.TID, quest.Current, quest.State);
    }

    private void AnsRewardQuest(AnsRewardQuest message)
    {
        // The list of requested rewards is reset before the next quests are set and listeners are
        // told, so that they start without the claims just answered.
        Quests.ResetRewardRequestList();
        Quests.SetNextQuest(message.TIDs);
        GameEvents.QuestReward.Raise(message.TIDs);
        foreach (var (tID, _) in message.TIDs)
        {
            Marketing?.QuestComplete(tID);
            // Both quests are picked by ids from the constants table; a claimed quest sets off one
            // of the two at most.
            if (tID == Tables.Constants.StoreReviewGuideQuestID) RequestReview();
            else if (tID == Tables.Constants.DAUCheckQuestID) Marketing?.Login(Player.PID);
        }
    }

    /// <summary>A player who got this far may like to say so in the store.</summary>
    private void RequestReview()
    {
        if (Config.EnableGoogleReview) Runtime.Services.Find<IStoreReview>()?.Request();
    }

    private void AnsMissionCompletes(AnsMissionCompletes message) => Quests.SetMissionProgress(message.Completes);

    private void AnsMissionCompleteReward(AnsMissionCompleteReward message)
    {
        _claimedBonuses.Remove(message.TID);
        Quests.UpdateMissionProgress(message.TID);
    }

    private void AnsRewardMissionAll(AnsRewardMissionAll message)
    {
        // Empties the whole set, not just the ids named in this answer.
        _claimedBonuses.Clear();
        Quests.UpdateMissionAllReward(message.MissionTIDs, message.MissionCompleteTIDs);
    }

    private void NtfMissionReset(NtfMissionReset message) => Quests.ResetQuest(message.Types);
}
