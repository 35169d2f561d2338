/*
 * Maps stored entries to the packets that carry them, copying totals as they stand and changing
 * nothing in the state. Piles and relics each fill several kinds of packet, and overloads can't
 * differ by return type alone, so those methods carry the kind in their names.
 */
using System.Globalization;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Requests;

/// <summary>Stored things as they travel.</summary>
internal static class Packets
{
    /// <summary>
    /// The same id travels twice, as text and as a number: item 42 has the UID "42" and the TID 42.
    /// </summary>
    public static ItemDataPacket ToItemPacket(Pile item) => new() { UID = UniqueID(item.ID), TID = item.ID, Stack = item.Count };

    public static MonsterEssenceDataPacket ToEssencePacket(Pile essence) => new() { TID = essence.ID, Stack = essence.Count };

    public static RuneDataPacket ToRunePacket(Pile rune) => new() { TID = rune.ID, Stack = rune.Count };

    public static HeroDataPacket ToPacket(Hero hero) => new()
    {
        UID = UniqueID(hero.ID),
        TID = hero.ID,
        Level = hero.Level,
        Grade = hero.Grade,
        Stack = hero.Stack,
        CostumeID = hero.CostumeID,
        RuneID = hero.RuneID,
    };

    public static PetDataPacket ToPacket(Pet pet) => new() { TID = pet.ID, Level = pet.Level, Grade = pet.Grade, Stack = pet.Stack };

    public static RelicDataPacket ToPacket(Relic relic) => new() { GroupID = relic.ID, Level = relic.Level, Stack = relic.Stack };

    public static AncientRelicDataPacket ToAncientPacket(Relic relic) => new() { TID = relic.ID, Level = relic.Level, IsFix = relic.IsFixed };

    /// <summary>
    /// State tells only whether the reward was taken; a quest whose count is full but unrewarded
    /// still travels with 0.
    /// </summary>
    public static QuestDataPacket ToPacket(QuestLine quest) =>
        new() { TID = quest.QuestID, Current = quest.Count, State = (short)(quest.IsRewarded ? 1 : 0) };

    public static PassDataPacket ToPacket(Pass pass) =>
        new() { TID = pass.ID, Step1 = pass.FreeStep, Step2 = pass.PaidStep, Unlock = (byte)(pass.IsPaid ? 1 : 0) };

    // A player has each hero and item once, so its table id is unique.
    private static string UniqueID(long id) => id.ToString(CultureInfo.InvariantCulture);
}
