/*
 * Handles essences, research levels and called monsters. A called monster runs through
 * ReqSummonMonster, AnsSummonMonster, ReportCalledMonster and AnsSummonMonsterReward, and
 * IsCallingMonster blocks a second call while the first is open. The call and its claim hand
 * SendOnce a callback that settles them when the usual answer doesn't: the call by looking at what
 * was paid, the claim by asking again. _requestSummonRewardCount carries the number of beaten
 * monsters from a claim to the quest progress in its answer.
 */
namespace Network;

/// <summary>Monster essences, the research they pay for, and the monsters that are called to the field.</summary>
public sealed partial class Client
{
    /// <summary>How many of the wanted the last request was for.</summary>
    private int _requestSummonRewardCount = 1;

    public bool ReqMonsterResearchLevelUp(List<(long TID, int Level)> researchList) => Send(new ReqMonsterResearchLevelUp { List = researchList });

    public bool ReqMonsterResearchReward(long tID) => Send(new ReqMonsterResearchReward { TID = tID });

    public bool ReqMonsterResearchCompleteReward(long tID, int level) => Send(new ReqMonsterResearchCompleteReward { TID = tID, Level = level });

    /// <summary>A monster was called and paid for, and hasn't come yet.</summary>
    public bool IsCallingMonster => IsOpen<AnsSummonMonster>() || _expectedMonster is not null;

    public bool ReqSummonMonster(long tID, int level)
    {
        if (IsCallingMonster) return false;
        // Counted before sending, to be compared in the callback. With 5 before and 4 after, the
        // call was paid for, and the answer's own handler is run with the values of the request.
        // With 5 both times nothing happens.
        var requests = CountRequestsFor(tID);
        return SendOnce<AnsSummonMonster>(new ReqSummonMonster { TID = tID, Value = (short)level }, () =>
        {
            // Whoever was paid for comes; else the player may call again.
            if (CountRequestsFor(tID) < requests) AnsSummonMonster(new AnsSummonMonster { TID = tID, Value = level });
        });
    }

    /// <summary>The wanted one who was called is beaten.</summary>
    public bool ReportCalledMonster(long tID, int level)
    {
        // Whoever was still falling as the connection was lost was to come back.
        _expectedMonster = null;
        return ClaimCalledMonster(tID, level);
    }

    /// <summary>
    /// The callback repeats this method and not ReportCalledMonster, so claiming again doesn't
    /// touch _expectedMonster, which may by then stand for a later call.
    /// </summary>
    private bool ClaimCalledMonster(long tID, int level)
    {
        // One monster is claimed here, so a larger count left by ReqSummonMonsterReward must not
        // reach the quest.
        _requestSummonRewardCount = 1;
        return SendOnce<AnsSummonMonsterReward>(new ReqSummonMonsterReward { TID = tID, Level = (short)level, Count = 1 }, () =>
        {
            // The rank has begun anew, and what is told of the reward names the level.
            World?.EventMonsterSummonLevel = (short)level;
            // The server pays once, and refuses what it has heard.
            ClaimCalledMonster(tID, level);
        });
    }

    public bool ReqSummonMonsterReward(long tID, int level, int count, bool isQuickMatch)
    {
        if (!Send(new ReqSummonMonsterReward { TID = tID, Level = (short)level, Count = (short)count, IsQuickMatch = isQuickMatch })) return false;
        // Set only after the request went out, so a failed attempt doesn't change the count for a
        // claim still waiting for its answer.
        _requestSummonRewardCount = count;
        return true;
    }

    private void AnsMonsterEssences(AnsMonsterEssences message) => SetEssences(message.Essence);

    /// <summary>
    /// Stores the essences silently; only NtfUpdateMonsterEssence tells the lab screen as well.
    /// </summary>
    private void NtfAddMonsterEssence(NtfAddMonsterEssence message) => SetEssences(message.Essences);

    private void NtfUpdateMonsterEssence(NtfUpdateMonsterEssence message)
    {
        SetEssences(message.Essences);
        Raise(EventType.MonsterLabUpdate);
    }

    private static void SetEssences(List<MonsterEssenceDataPacket> essences)
    {
        foreach (var essence in essences) Player.MonsterEssences.Set(essence.TID, essence.Stack);
    }

    private void AnsMonsterResearches(AnsMonsterResearches message) => Player.SetMonsterResearchData(message.Researchs);

    private void AnsMonsterResearchCompletes(AnsMonsterResearchCompletes message) => Player.SetMonsterResearchRewardData(message.Completes);

    private void AnsMonsterResearchLevelUp(AnsMonsterResearchLevelUp message)
    {
        var results = new List<(long TID, int Level, int Gain)>();
        foreach (var (tID, level) in message.List)
        {
            // Worked out before the new level is stored, or the gain would be 0. From a stored 3
            // to a told 5 it is 2; research without data counts from 0, which gives 5.
            var gain = level - (Player.GetMonsterResearchData(tID)?.Level ?? 0);
            Quests.UpdateQuest(eDefineConditionType.LevelUpEssence, tID, gain, level);
            // A new level starts with its reward unclaimed; AnsMonsterResearchReward marks it as
            // claimed.
            Player.SetMonsterResearchData(tID, level, rewarded: false);
            results.Add((tID, level, gain));
        }
        GameEvents.MonsterLabLevelUp.Raise(results);
    }

    private void AnsMonsterResearchReward(AnsMonsterResearchReward message)
    {
        Player.GetMonsterResearchData(message.TID)?.IsRewarded = true;
        Raise(EventType.MonsterLabUpdate);
        GameEvents.MonsterLabRewarded.Raise(new RewardData(message.Reward));
    }

    private void AnsMonsterResearchCompleteReward(AnsMonsterResearchCompleteReward message)
    {
        Player.SetMonsterResearchRewardData(message.TID, message.Level);
        Raise(EventType.MonsterLabUpdate);
        GameEvents.MonsterLabRewarded.Raise(new RewardData(message.Reward));
    }

    /// <summary>
    /// What the player has left to pay for this call: the row's MetaID read as a kind of goods. A
    /// missing row falls back to goods 0.
    /// </summary>
    private static long CountRequestsFor(long tID) => Player.BrevansData.GetGoods((eDefineGoods)(Tables.Get<TableEventSummon>(tID)?.MetaID ?? 0));

    private void AnsSummonMonster(AnsSummonMonster message)
    {
        // Also reached from the callback in ReqSummonMonster, so a call whose answer was lost
        // still brings its monster and its quest progress.
        CallUp(message.TID, (short)message.Value);
        Quests.UpdateQuest(eDefineConditionType.ChallengeEventSummon, message.TID, 1);
    }

    private void AnsSummonMonsterReward(AnsSummonMonsterReward message)
    {
        // The highest level beaten is kept: with 7 stored, a reward for 5 leaves 7 and one for 8
        // makes it 8.
        Player.EventSummonLevel = Math.Max(Player.EventSummonLevel, (short)message.Level);
        if (Tables.Get<TableEventSummon>(message.TID) is { } row && !CanChallengeAgain(row)) Marketing?.ReceiveSummonMonsterAllReward();
        // The level comes from the world and not from the answer, and is 0 without a world. That
        // is why a repeated claim sets EventMonsterSummonLevel first.
        GameEvents.EventMonsterRewarded.Raise(message.Reward, message.TID, (int)(World?.EventMonsterSummonLevel ?? 0), message.IsQuickMatch);
        Quests.UpdateQuest(eDefineConditionType.EventSummonClear, message.TID, _requestSummonRewardCount);
    }

    private static bool CanChallengeAgain(TableEventSummon row)
    {
        // Only goods have a stock to look up; other kinds are measured by a constant. With a price
        // of 1 and a stock of 0, another challenge is possible only through an advertisement.
        var stock = row.MetaType == eDefineMetaType.Goods ? Player.BrevansData.GetGoods((eDefineGoods)row.MetaID) : Tables.Constants.EventSummonChallengeValue;
        return stock >= row.Value || Player.IsAdRewardable(row.ADRewardGroupID);
    }
}
