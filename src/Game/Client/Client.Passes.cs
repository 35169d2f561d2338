/*
 * Requests here build a message and return what Send reports, so a true result means only that the
 * request went out. The outcome arrives later in an Ans handler, which works on the data held by
 * Player and, in most cases, raises an event for the screens. Answers that carry a full
 * collection, advertisement or attendance list reset the stored one first, while single updates
 * change one entry in place. Ntf handlers do the same for news that no request here asks for.
 */
namespace Network;

/// <summary>Passes, collections, advertisements and attendance.</summary>
public sealed partial class Client
{
    public bool ReqPassList() => Send(new ReqPassList());

    public bool ReqPassReward(long tID, int step1, int step2, bool unlocked) => Send(new ReqPassReward
    {
        Data = new PassDataPacket { TID = tID, Step1 = step1, Step2 = step2, Unlock = unlocked ? (byte)1 : (byte)0 },
    });

    /// <summary>
    /// Either argument may be null, for a claim that concerns grades or levels alone; it is then
    /// sent as an empty list.
    /// </summary>
    public bool ReqCollectionReward(IEnumerable<long>? gradeTIDs, IEnumerable<long>? levelTIDs) =>
        Send(new ReqCollectionReward { GradeTIDs = [.. gradeTIDs ?? []], LevelTIDs = [.. levelTIDs ?? []] });

    public bool ReqAdvReward(long tID) => Send(new ReqAdvReward { TID = tID });

    public bool ReqAdWatched() => Send(new ReqAdWatched());

    private void AnsPassList(AnsPassList message)
    {
        Player.SetPassData(message.PassList);
        Raise(EventType.PassDataUpdate);
    }

    private void AnsPassReward(AnsPassReward message)
    {
        if (Player.GetPassData(message.Data.TID) is not { } pass) return;
        pass.CopyTo(message.Data);
        GameEvents.PassRewarded.Raise(message.Reward, message.Data.TID);
    }

    private void AnsPassUnlock(AnsPassUnlock message)
    {
        // An unlock may concern a pass the player has no data for yet. A bare entry with just the
        // id is added first, so that the lookup below finds something to mark.
        if (Player.GetPassData(message.TID) is null) Player.AddPassData(new PassDataPacket { TID = message.TID });
        Player.GetPassData(message.TID)?.Unlocked = true;
        Raise(EventType.PassDataUpdate);
    }

    private void AnsCollectionList(AnsCollectionList message)
    {
        // Emptied first, so that an entry the server no longer lists doesn't stay behind.
        Player.ResetCollectionList();
        foreach (var tID in message.TIDs) Player.SetCollectionData(tID);
    }

    private void AnsCollectionReward(AnsCollectionReward message)
    {
        foreach (var tID in message.GradeTIDs) Player.SetCollectionData(tID);
        foreach (var tID in message.LevelTIDs) Player.SetCollectionData(tID);
        GameEvents.CollectionRewarded.Raise(new RewardData(message.Reward));
    }

    private void AnsAdvs(AnsAdvs message)
    {
        Player.ResetAdvList();
        foreach (var (tID, step, rewardTime) in message.List) Player.SetAdvData(tID, step, rewardTime);
        Raise(EventType.AdvUpdate);
    }

    private void AnsAdvReward(AnsAdvReward message)
    {
        Player.SetAdvData(message.TID, message.Step, message.RewardTime);
        // All dishes are received once no CookOrder lies above the new step. With orders 1 to 3,
        // step 2 still leaves dish 3, and step 3 leaves none, so it is reported.
        if (message.TID == Tables.Constants.ADRewardID_DailyCook && !Tables.Rows<TableDailyCook>().Any(dish => dish.CookOrder > message.Step))
            Marketing?.ReceiveDailyCookAllReward();
        // The front row is served without asking.
        if (message.TID == Tables.Constants.ADRewardID_DailyCook && Player.GetADRemoveData() is not null)
            Quests.UpdateQuest(eDefineConditionType.WatchAD, 0, message.Step);
        // Raised after the new step and time are stored, so listeners that look them up find the
        // state after the reward.
        GameEvents.AdvRewared.Raise(message.TID, message.Step, message.Reward);
        Player.OnAdRemovePackageRecommandCondition();
    }

    private void AnsAdvRemoves(AnsAdvRemoves message)
    {
        foreach (var (tID, expireTime) in message.List) Player.SetRemoveADData(tID, expireTime);
        Raise(EventType.AdvRemoveUpdate);
    }

    private void NtfAdvRemoveUpdate(NtfAdvRemoveUpdate message)
    {
        Player.SetRemoveADData(message.TID, message.ExpireTime);
        Raise(EventType.AdvRemoveUpdate);
    }

    private void AnsAttendanceList(AnsAttendanceList message)
    {
        Player.ResetAttendaceList();
        foreach (var calendar in message.List) Player.AddAttendanceData(calendar);
        Raise(EventType.AttendanceUpdate);
    }

    private void NtfAttendanceUpdate(NtfAttendanceUpdate message)
    {
        // A calendar already held is updated in place, so whoever refers to it sees the change; an
        // unknown one is added.
        if (Player.GetAttendanceData(message.Attendance.TID) is { } calendar) calendar.CopyForm(message.Attendance);
        else Player.AddAttendanceData(message.Attendance);
        Raise(EventType.AttendanceUpdate);
    }

    private void NtfAttendanceReward(NtfAttendanceReward message)
    {
        // Without a stored calendar there is nothing to mark and CheckAttendance stays as it was,
        // but the event below is raised all the same.
        if (Player.GetAttendanceData(message.TID) is { } calendar)
        {
            calendar.IsRewarded = true;
            calendar.Step = message.Step;
            UIManager.Instance.CheckAttendance = true;
        }
        Raise(EventType.AttendanceReward);
    }
}
