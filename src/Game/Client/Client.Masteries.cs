namespace Network;

/// <summary>Masteries and traits.</summary>
public sealed partial class Client
{
    private OwedRequest? _owedMasteries;
    private int _unansweredMasteries;

    /// <summary>The player has changed plans that the server doesn't know yet.</summary>
    private bool HasUnsavedMasteries => _unansweredMasteries > 0 || _owedMasteries is { IsOwed: true };

    /// <summary>Saves all plans as soon as that is possible, after a lost connection too. Until then the server's older ones don't replace them.</summary>
    public void SaveMasteries()
    {
        if (_owedMasteries is { IsOwed: true }) return;
        _owedMasteries = Owe(
            () =>
            {
                if (!ReqSaveMastery(Player.CurrentMasteryPreset)) return false;
                _unansweredMasteries++;
                return true;
            }, outlivesConnection: true);
    }

    /// <summary>Gives a plan to a content. That of the field is the selected one.</summary>
    public void SelectMasteryPreset(eContentsType content, int preset)
    {
        if (content != eContentsType.Field)
        {
            if (content == eContentsType.Arena) Player.ArenaMasteryNum = preset;
            Owe(() => ReqSelectMasteryPreset(content, preset));
            return;
        }
        Player.CurrentMasteryPreset = preset;
        SaveMasteries();
        Raise(EventType.MasterySettingChanged);
    }

    public bool ReqUnLimitMastery(long level) => Send(new ReqUnLimitMastery { Level = level });

    /// <summary>Saves all presets, with this one as the chosen one.</summary>
    public bool ReqSaveMastery(int presetNum) => Send(new ReqSaveMastery { SelectedType = presetNum, Masterys = Player.MasteryToPacket() });

    /// <summary>Says with which masteries a mode is fought.</summary>
    public bool ReqSelectMasteryPreset(eContentsType content, int preset) => Send(new ReqSelectMasteryPreset { Presets = [(content, preset)] });

    public bool ReqUnLimitTraitMastery(long tID) => Send(new ReqUnLimitTraitMastery { TID = tID });

    public bool ReqResetTraitMastery() => Send(new ReqResetTraitMastery());

    private void AnsMasterys(AnsMasterys message)
    {
        if (HasUnsavedMasteries)
        {
            // What was asked on the lost connection may never have arrived.
            _unansweredMasteries = 0;
            SaveMasteries();
            return;
        }
        Player.UpdateMastery(message.Masterys, (int)message.SelectedType);
        Raise(EventType.MasteryUpdate);
    }

    private void AnsUnLimitMastery(AnsUnLimitMastery message) => Player.UpdateMasteryUnlockLevel(message.Level);

    private void AnsSaveMastery(AnsSaveMastery message)
    {
        ForgetSavedMasteries();
        Raise(EventType.MasteryUpdate);
    }

    /// <summary>The server has answered, or refused, what was saved first.</summary>
    private void ForgetSavedMasteries() => _unansweredMasteries = Math.Max(0, _unansweredMasteries - 1);

    private void AnsMasteryPresets(AnsMasteryPresets message)
    {
        Player.SetMasteryPresets(message.Presets);
        Raise(EventType.MasterySettingChanged);
        Raise(EventType.MasteryUpdate);
    }

    private void AnsTraitMastery(AnsTraitMastery message)
    {
        if (IsWhole<AnsTraitMastery>()) Player.ResetTraitMasteryInfo();
        Player.SetMasteryData(message.TIDs);
    }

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
