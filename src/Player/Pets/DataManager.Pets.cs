/*
 * Keeps the player's pets in one dictionary, keyed by TID. Full lists and partial updates both go
 * through UpdatePetList, which copies each record into a PetData and calls CheckPackage for grades
 * and levels that were gained. UpdatePetLevel and UpdatePetGrades write straight into a known pet
 * and skip unknown ones, with neither that check nor an event.
 */
namespace Honeymoor.Game.Player;

/// <summary>The player's pets.</summary>
public sealed partial class DataManager
{
    public Dictionary<long, PetData> PetDictionary { get; } = [];

    /// <summary>Takes all pets of the player. Those that are known stay the same objects, like heroes.</summary>
    public void SetPetList(IReadOnlyList<PetDataPacket> records)
    {
        // Copied before the clear; otherwise known pets would be built anew, and holders of the
        // old objects would keep outdated values.
        var known = new Dictionary<long, PetData>(PetDictionary);
        PetDictionary.Clear();
        // The dictionary is empty now, so even known pets take the path for unlisted ones, where
        // only the grade is checked.
        UpdatePetList(records, petUpdate: false, known);
    }

    /// <param name="petUpdate">They are news, so the screens hear of it.</param>
    /// <param name="known">Objects to take for pets that aren't listed.</param>
    public void UpdatePetList(IReadOnlyList<PetDataPacket> records, bool petUpdate, IReadOnlyDictionary<long, PetData>? known = null)
    {
        var isAdded = false;
        foreach (var record in records)
        {
            if (PetDictionary.TryGetValue(record.TID, out var pet))
            {
                // Read first, because CopyData overwrites both in the same object.
                var (level, grade) = (pet.Level, pet.Grade);
                pet.CopyData(record);
                if (pet.Level > level) CheckPackage(eDefinePopUpPackageType.PetLevel, record.TID, level, pet.Level);
                if (pet.Grade > grade) CheckPackage(eDefinePopUpPackageType.PetGrade, record.TID, grade, pet.Grade);
                continue;
            }
            pet = known?.GetValueOrDefault(record.TID) ?? new PetData(record.TID);
            pet.CopyData(record);
            PetDictionary.Add(record.TID, pet);
            // There is no earlier grade to compare with, so the range starts one below: grade 3
            // gives 2 to 3.
            CheckPackage(eDefinePopUpPackageType.PetGrade, record.TID, record.Grade - 1, record.Grade);
            isAdded = true;
        }
        if (petUpdate) GameEvents.PetListUpdate.Raise(isAdded);
    }

    public void UpdatePetLevel(long tID, long level) => PetDictionary.GetValueOrDefault(tID)?.UpdateLevel(level);

    public void UpdatePetGrades(IReadOnlyList<(long TID, short Grade)> grades)
    {
        foreach (var (tID, grade) in grades) PetDictionary.GetValueOrDefault(tID)?.UpdateGrade(grade);
    }

    public void UpdateEquipPet(long tID) => BrevansData.EquipedPetTID = tID;

    public bool HasUpgradablePet() => PetDictionary.Values.Any(static pet => pet.IsGradeUpEnabled());

    public bool HasDecomposablePet() => PetDictionary.Values.Any(static pet => pet.IsDecomposeEnabled());
}
