/*
 * Sends what the player does with relics and applies the answers. Relics and ancient relics share
 * GetRelicData and UpdateRelicData in Player, told apart by eDefineRelicType, but have their own
 * messages and events. The handlers for a level-up, a sale and a fix must clear IsLock, as the
 * relic would otherwise stay closed to the player. Newly added relics also raise ApplyRelicStat,
 * which plain updates don't.
 */
namespace Network;

/// <summary>Relics and ancient relics. A screen locks a relic as soon as it has asked for something; the answer frees it.</summary>
public sealed partial class Client
{
    /// <param name="isTryAll">One step of a run through all relics.</param>
    public bool ReqRelicLevelUp(long groupID, bool isTryAll) => Send(new ReqRelicLevelUp { GroupID = groupID, End = isTryAll });

    public bool ReqRelicSell(long groupID) => Send(new ReqRelicSell { GroupID = groupID });

    public bool ReqRelicPickUp(int count)
    {
        // Marketing hears of a pick-up only when the request really went out.
        if (!Send(new ReqRelicPickUp { Count = count })) return false;
        Marketing?.RequestRelicPickUp();
        return true;
    }

    public bool ReqAncientRelicPickUp(int count) => Send(new ReqAncientRelicPickUp { count = (short)count });

    /// <param name="levels">How many to add.</param>
    public bool ReqAncientRelicLevelUp(long tID, int levels) => Send(new ReqAncientRelicLevelUp { TID = tID, Level = (short)levels });

    public bool ReqAncientRelicInit() => Send(new ReqAncientRelicInit());

    public bool ReqAncientRelicFix(long tID, bool isFix) => Send(new ReqAncientRelicFix { TID = tID, IsFix = isFix });

    private void AnsRelics(AnsRelics message)
    {
        foreach (var relic in message.Relics) Player.UpdateRelicData(relic);
        Raise(EventType.RelicUpdate);
    }

    private void NtfAddRelic(NtfAddRelic message)
    {
        // Stored first through the common handler, so that the stats applied next include the new
        // relics.
        AnsRelics(message);
        Raise(EventType.ApplyRelicStat);
    }

    private void NtfUpdateRelic(NtfUpdateRelic message) => AnsRelics(message);

    private void AnsRelicLevelUp(AnsRelicLevelUp message)
    {
        // For a relic the player doesn't hold, the answer is dropped whole: no event and no quest
        // progress.
        if (Player.GetRelicData(eDefineRelicType.Relic, message.GroupID) is not { } relic) return;
        relic.IsLock = false;
        (message.Successed ? GameEvents.RelicUpgradeSuccess : GameEvents.RelicUpgradeFailed).Raise(message.GroupID, message.TryCount, message.SuccessedCount);
        // Tries count, not successes: after 10 tries with 3 successes the quest is given 10.
        Quests.UpdateQuest(eDefineConditionType.LevelUpTryArtifact, message.GroupID, message.TryCount);
    }

    private void AnsRelicSell(AnsRelicSell message)
    {
        // The event below is raised even if the relic isn't found, unlike after a level-up.
        if (Player.GetRelicData(eDefineRelicType.Relic, message.GroupID) is NormalRelicData relic)
        {
            relic.ResetStack();
            relic.IsLock = false;
        }
        GameEvents.RelicDecompose.Raise(message.GroupID, message.SellStack);
    }

    private void AnsRelicPickUp(AnsRelicPickUp message)
    {
        GameEvents.RelicPickUp.Raise(new RewardData(message.Reward));
        // Counts relics and not reward lines: two lines with amounts 3 and 7 give 10.
        Quests.UpdateQuest(eDefineConditionType.RelicSummon, 0, message.Reward.Rewards.Sum(static line => line.Amount));
    }

    private void AnsAncientRelics(AnsAncientRelics message)
    {
        // KeepAncientRelics is given the list only if IsWhole agrees; the update below runs either
        // way. Notifications call UpdateAncientRelics directly and so pass this step by, as they
        // name just the relics that were added or changed.
        if (IsWhole<AnsAncientRelics>()) Player.KeepAncientRelics(message.Relics);
        UpdateAncientRelics(message);
    }

    private void NtfAddAncientRelic(NtfAddAncientRelic message)
    {
        UpdateAncientRelics(message);
        Raise(EventType.ApplyRelicStat);
    }

    private void NtfUpdateAncientRelic(NtfUpdateAncientRelic message) => UpdateAncientRelics(message);

    private void UpdateAncientRelics(AnsAncientRelics message)
    {
        foreach (var relic in message.Relics) Player.UpdateRelicData(relic);
        Raise(EventType.AncientRelicUpdate);
    }

    private void AnsAncientRelicPickUp(AnsAncientRelicPickUp message) => GameEvents.AncientRelicPickUp.Raise(new RewardData(message.Reward));

    private void AnsAncientRelicLevelUp(AnsAncientRelicLevelUp message)
    {
        if (FindAncientRelic(message.TID) is not { } relic) return;
        relic.UpdateLevel(message.Level);
        // Freed before the event, so that a listener may ask for the next level at once.
        relic.IsLock = false;
        GameEvents.AncientRelicUpgradeSuccess.Raise(message.TID);
    }

    private void AnsAncientRelicInit(AnsAncientRelicInit message)
    {
        // The relics leave the player's data before the refund is announced, so screens that
        // redraw on the event no longer find them.
        foreach (var tID in message.Deletes) Player.RemoveRelic(eDefineRelicType.AncientRelic, tID);
        GameEvents.AncientRelicReset.Raise(new RewardData(message.Reward));
    }

    private void AnsAncientRelicFix(AnsAncientRelicFix message)
    {
        if (FindAncientRelic(message.TID) is { } relic)
        {
            relic.SetFix(message.IsFix);
            relic.IsLock = false;
            // A relic that is no longer fixed loses its reserve lock as well. The check has to
            // come first, because toggling a lock that isn't set would set it.
            if (!message.IsFix && Player.BrevansSaveData is { } save && save.HasAncientRelicReserveLock(message.TID))
                save.ToggleAncientRelicReserveLock(message.TID);
        }
        GameEvents.AncientRelicFix.Raise(message.TID);
    }

    /// <summary>
    /// Null both for a relic the player doesn't hold and for one of another type, so one check
    /// covers both.
    /// </summary>
    private static AncientRelicData? FindAncientRelic(long tID) => Player.GetRelicData(eDefineRelicType.AncientRelic, tID) as AncientRelicData;
}
