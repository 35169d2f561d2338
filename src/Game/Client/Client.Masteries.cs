namespace Network;

/// <summary>Masteries and traits.</summary>
public sealed partial class Client
{
    public bool ReqUnLimitMastery(long level) => Send(new ReqUnLimitMastery { Level = level });

    /// <summary>Saves all presets, with this one as the chosen one.</summary>
    public bool ReqSaveMastery(int presetNum) => Send(new ReqSaveMastery { SelectedType = presetNum, Masterys = Player.MasteryToPacket() });

    public bool ReqUnLimitTraitMastery(long tID) => Send(new ReqUnLimitTraitMastery { TID = tID });

    public bool ReqResetTraitMastery() => Send(new ReqResetTraitMastery());

    private void AnsMasterys(AnsMasterys message)
    {
        Player.UpdateMastery(message.Masterys, (int)message.SelectedType);
        Raise(EventType.MasteryUpdate);
    }

    private void AnsUnLimitMastery(AnsUnLimitMastery message) => Player.UpdateMasteryUnlockLevel(message.Level);

    private void AnsSaveMastery(AnsSaveMastery message) => Raise(EventType.MasteryUpdate);

    private void AnsTraitMastery(AnsTraitMastery message) => Player.SetMasteryData(message.TIDs);

    private void AnsUnLimitTraitMastery(AnsUnLimitTraitMastery message)
    {
        // Further than one step from the current row, the rows between them are unlocked as well.
        var skipped = false;
        var fromID = 0L;
        if (Tables.Get<TableTraitMastery>(message.TID) is { PreviousTraitMastery: { } previous } row)
        {
            fromID = Player.GetCurrentTraitMasteryInfo(row.Group)?.ID ?? 0;
            skipped = fromID != previous.ID;
        }
        Player.SetMasteryData([message.TID]);
        if (skipped) GameEvents.MasterySkillBundleUnlock.Raise(fromID, message.TID);
        else GameEvents.MasterySkillUnlock.Raise(message.TID);
        Quests.UpdateQuest(eDefineConditionType.MasteryUnlock, message.TID, 1, Player.GetTraitMasteryInfoTotalCount(), overwrite: true);
    }

    private void AnsResetTraitMastery(AnsResetTraitMastery message)
    {
        Player.ResetTraitMasteryInfo();
        GameEvents.MasteryResetComplete.Raise(message.Token);
    }
}
