/*
 * Loads and saves formations, and reports the largest field formation to the quests after either.
 * A successful save stores nothing from the answer, so Player must hold the new formation by then.
 * After a refused save everything is loaded again through ReqPreset and AnsPreset.
 */
namespace Network;

/// <summary>The formations of all modes.</summary>
public sealed partial class Client
{
    /// <summary>Asks for all formations, for when the game's own may differ from the server's.</summary>
    public bool ReqPreset() => Send(new ReqPreset { KID = KID });

    /// <summary>
    /// The number is sent twice, for the message and for its one entry. ReqSaveFieldPreset numbers
    /// its entries by place instead: number 2 with three formations sends 2, and entries 0, 1 and
    /// 2.
    /// </summary>
    public bool ReqSavePreset(eDefinePresetType type, int number, string name, List<(long HeroTID, short Slot)> formation) =>
        Send(new ReqSavePreset { Type = (int)type, PresetNumber = (short)number, Presets = [((short)number, name, formation)] });

    /// <summary>Saves all formations of the field at once.</summary>
    public bool ReqSaveFieldPreset(int number, IReadOnlyList<FormationData> formation) => Send(new ReqSavePreset
    {
        Type = (int)eDefinePresetType.PresetField,
        PresetNumber = (short)number,
        Presets = [.. formation.Select(static (preset, place) => ((short)place, preset.Name, preset.ToSlotList()))],
    });

    private void AnsPreset(AnsPreset message)
    {
        // Cleared first, so that formations missing from the answer don't survive.
        Player.ClearFormationData();
        foreach (var preset in message.Presets) Player.AddFormationData(preset);
        Raise(EventType.FormationUpdate);
        ReportLargestFormation();
    }

    private void AnsSavePreset(AnsSavePreset message)
    {
        if (message.err != eErrorCode.Succeed)
        {
            ShowError(message.err);
            // The game may now show a formation the server refused. The full list replaces it, and
            // its handler makes the report skipped here.
            ReqPreset();
            return;
        }
        ReportLargestFormation();
    }

    private static void ReportLargestFormation() =>
        Quests.UpdateQuest(eDefineConditionType.FormationNumber, 0, 1, Player.GetLargestFieldFormation(), overwrite: true);
}
