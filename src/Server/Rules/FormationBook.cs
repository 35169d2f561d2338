/*
 * Keeps the numbered hero formations that a player saves for each mode, and works out which one
 * applies. Save checks a whole request against a copy of the mode's list and stores the list only
 * at the end. Get reads one back, with the field's chosen formation and then FirstFormation as
 * fallbacks; Selected builds on it to join heroes with their slots. Show gives the same for
 * display, but takes neighbours from the arena table instead.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>The formations of every mode.</summary>
internal static class FormationBook
{
    /// <summary>
    /// Numbers run from 0 to 19; both Get and Save refuse others.
    /// </summary>
    private const int MostFormations = 20;
    private const int LongestName = 32;

    /// <summary>Everybody begins with the first hero alone on the field.</summary>
    public static Formation FirstFormation { get; } = new("1", [new Place(TableCharacter.FirstHero, 0)]);

    /// <summary>Stands for those before one that was saved.</summary>
    private static readonly Formation Unsaved = new("", []);

    public static AnsPreset List(Player player) => new()
    {
        Presets = [.. player.Formations.All.Select(mode => new PresetDataPacket
        {
            Type = (int)mode.ID,
            PresetNumber = mode.Selected,
            Preset = [.. mode.List.Select(formation =>
                (formation.Name, formation.Heroes.Select(place => (place.Hero, place.Slot)).ToList()))],
        })],
    };

    /// <summary>The formation of a mode by its number. One that was never saved is the field's chosen one.</summary>
    /// <exception cref="Refusal">There is none of this number.</exception>
    public static Formation Get(Player player, eDefinePresetType type, int number)
    {
        if (number is < 0 or >= MostFormations) throw new Refusal(eErrorCode.PresetCountErr);
        // Three steps, the first hit wins: the mode's own entry, the field's selected entry, then
        // the lone first hero. The result is therefore never null.
        return Saved(player.Formations.Find((long)type), number)
            ?? (player.Formations.Find((long)eDefinePresetType.PresetField) is { } field ? Saved(field, field.Selected) : null)
            ?? FirstFormation;

        // An entry with neither name nor heroes is the padding that Save puts in, so it counts as
        // never saved. A name alone is enough to make it real.
        static Formation? Saved(Formations? mode, int number) =>
            mode?.List.ElementAtOrDefault(number) is { } formation && (formation.Name.Length > 0 || formation.Heroes.Count > 0) ? formation : null;
    }

    /// <summary>The heroes of a mode's chosen formation.</summary>
    public static IEnumerable<(Hero Hero, short Slot)> Selected(Player player, eDefinePresetType type)
    {
        // A mode without any record asks for number 0, which sends Get on to its fallbacks.
        var heroes = Get(player, type, player.Formations.Find((long)type)?.Selected ?? 0).Heroes;
        // A hero that the player lacks is shown as a new one with that ID, so a fallback formation
        // still yields an entry for each place.
        return heroes.Select(place => (player.Heroes.Find(place.Hero) ?? new Hero(place.Hero), place.Slot));
    }

    /// <summary>The formation of the player or of a neighbour; neighbours go by the negative of their number.</summary>
    public static IEnumerable<FieldFormationDataPacket.Formation> Show(Turn turn, long playerID, eDefinePresetType type)
    {
        // Table keys are positive, so neighbour -7 is looked up as row 7.
        if (turn.World.Tables.Get<TableArenaBot>(-playerID) is { } neighbour)
        {
            return neighbour.ArenaBotData.Select(hero =>
                new FieldFormationDataPacket.Formation { TID = hero.Character, Slot = hero.Slot, Level = hero.Level, Grade = hero.Grade });
        }
        // Past this point only the player's own formation can be asked for.
        if (playerID != turn.Player.ID) throw new Refusal(eErrorCode.IlligalNotRanker);
        return Selected(turn.Player, type).Select(entry => new FieldFormationDataPacket.Formation
        {
            TID = entry.Hero.ID,
            Slot = entry.Slot,
            Level = (int)entry.Hero.Level,
            Grade = entry.Hero.Grade,
            CostumeTID = entry.Hero.CostumeID,
        });
    }

    /// <exception cref="Refusal">A hero isn't the player's own or stands twice, or too many do.</exception>
    public static void Save(Turn turn, ReqSavePreset request)
    {
        var type = (eDefinePresetType)request.Type;
        if (type == eDefinePresetType.None || !Enum.IsDefined(type)) throw new Refusal(eErrorCode.PresetTypeErr);
        // Works on a copy, so a refusal halfway through the request leaves the stored formations
        // as they were.
        var list = turn.Player.Formations.Find(request.Type)?.List.ToList() ?? [];
        foreach (var (number, name, heroes) in request.Presets)
        {
            if (number is < 0 or >= MostFormations || !Names.IsFit(name, LongestName)) throw new Refusal(eErrorCode.PresetCountErr);
            Check(turn, type, heroes);
            while (list.Count <= number) list.Add(Unsaved);
            // The list is padded first so that the index exists: saving number 3 into an empty
            // list makes four entries, of which 0 to 2 are Unsaved.
            list[number] = new Formation(name, [.. heroes.Select(place => new Place(place.HeroTID, place.Slot))]);
        }
        // Checked after the loop because the request itself may lengthen the list. A padded entry
        // may be selected; an empty list has nothing to select and is refused.
        if (request.PresetNumber < 0 || request.PresetNumber >= list.Count) throw new Refusal(eErrorCode.PresetCountErr);
        turn.Player.Formations.Set(new Formations(request.Type, request.PresetNumber, list));
    }

    private static void Check(Turn turn, eDefinePresetType type, List<(long HeroTID, short Slot)> heroes)
    {
        // The field's limit comes from the player's climb, that of the other modes from a
        // constant.
        var most = type == eDefinePresetType.PresetField ? Climb.TeamCapacity(turn) : turn.World.Constants.FormationHeroCount;
        if (heroes.Count > most) throw new Refusal(eErrorCode.PresetCountErr);
        if (heroes.Exists(place => turn.Player.Heroes.Find(place.HeroTID) is null)) throw new Refusal(eErrorCode.PresetIllialTID);
        if (heroes.DistinctBy(place => place.HeroTID).Count() < heroes.Count) throw new Refusal(eErrorCode.PresetDuplicateTID);
        // Slots count from 0 across the grid, so 3 rows of 3 columns would allow 0 to 8.
        var slots = turn.World.Constants.FormationRowCount * turn.World.Constants.FormationColCount;
        if (heroes.Exists(place => place.Slot < 0 || place.Slot >= slots)) throw new Refusal(eErrorCode.PresetSlotErr);
        if (heroes.DistinctBy(place => place.Slot).Count() < heroes.Count) throw new Refusal(eErrorCode.PresetSlotErr);
    }
}
