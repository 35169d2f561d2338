/*
 * Sends what the player does with pets and hero potentials, and applies what comes back. Nothing
 * is changed when a request goes out: Player is updated in the handlers, which then raise
 * PetUpdate or UpdatePotential for the screens. Upgrades and conversions go through SendOnce,
 * typed by the answer they expect, and the others through Send.
 */
namespace Network;

/// <summary>Pets, and the potentials of heroes.</summary>
public sealed partial class Client
{
    public bool ReqPetLevelUp(long tID) => Send(new ReqPetLevelUp { TID = tID });

    public bool ReqPetUpgrade(List<long> tIDs) => SendOnce<AnsPetUpgrade>(new ReqPetUpgrade { TIDs = tIDs });

    public bool ReqPetEquip(long tID, bool isEquip) => Send(new ReqPetEquip { TID = tID, isEquip = isEquip });

    public bool ReqPetConversion(List<long> tIDs) => SendOnce<AnsPetConversion>(new ReqPetConversion { TIDs = tIDs });

    public bool ReqHeroPotential(long tID) => Send(new ReqHeroPotential { TID = tID });

    public bool ReqHeroPotentialLockStatus(long tID, int idx, bool fix) =>
        Send(new ReqHeroPotentialLockStatus { HeroTID = tID, SlotIndex = (short)idx, Fix = fix });

    private void AnsPets(AnsPets message) => Player.SetPetList(message.Pets);

    private void NtfUpdatePet(NtfUpdatePet message) => Player.UpdatePetList(message.Pets, petUpdate: true);

    private void AnsPetLevelUp(AnsPetLevelUp message)
    {
        Player.UpdatePetLevel(message.TID, message.Level);
        Raise(EventType.PetUpdate);
        // Counts one for an answer, whatever level the pet has reached.
        Player.AccuCountData.AddCount(eDefineAccuCountDataType.PetLevelUp, 1);
    }

    private void AnsPetUpgrade(AnsPetUpgrade message)
    {
        // Grades are stored before the popup opens, so that it and the screens behind it find the
        // new ones.
        Player.UpdatePetGrades(message.Results);
        GameEvents.OpenPetUpgradeResultPopup.Raise(message.Results);
        Raise(EventType.PetUpdate);
    }

    private void AnsPetEquip(AnsPetEquip message)
    {
        Player.UpdateEquipPet(message.TID);
        Raise(EventType.PetUpdate);
    }

    private void AnsPetConversion(AnsPetConversion message)
    {
        // No pet is changed here; the answer brings just the reward, which goes to the result
        // popup.
        Raise(EventType.PetUpdate);
        GameEvents.OpenPetDecomposeResultPopup.Raise(new RewardData(message.Reward));
    }

    private void AnsHeroPotential(AnsHeroPotential message)
    {
        Player.SetPotentials(message.Potentials);
        Raise(EventType.UpdatePotential);
    }

    private void AnsHeroPotentialLockStatus(AnsHeroPotentialLockStatus message)
    {
        Player.UpdatePotentialFix(message.HeroTID, message.SlotIndex, message.Fix);
        Raise(EventType.UpdatePotential);
    }

    private void NtfUpdateHeroPotential(NtfUpdateHeroPotential message)
    {
        Player.UpdatePotential(message.TID, message.Potentials);
        Raise(EventType.UpdatePotential);
        // The count is raised here and not in AnsHeroPotential, so receiving the potentials there
        // doesn't count as using the feature. One message counts once, however many potentials it
        // holds.
        Player.AccuCountData.AddCount(eDefineAccuCountDataType.HeroPotentialPower, 1);
    }
}
