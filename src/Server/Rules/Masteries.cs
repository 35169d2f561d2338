using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>
/// Masteries come level by level, and of each level the player chooses one. The choices stand in presets, of which every
/// content uses the one that it was given or else the selected one.
/// </summary>
internal static class Masteries
{
    public static T Describe<T>(Player player) where T : AnsMasterys, new() => new()
    {
        Level = player.Entity.MasteryLevel,
        SelectedType = player.Entity.MasteryPreset,
        Masterys = [.. player.MasteryPresets.All.Select(preset => new MasteryDataPacket
        {
            Type = preset.ID,
            Name = preset.Name,
            Members = [.. preset.Choices.Select(choice => (choice.Level, choice.Mastery))],
        })],
    };

    /// <summary>The preset that each content uses.</summary>
    public static AnsMasteryPresets ListUses(Player player) => new()
    {
        Presets = [.. Enum.GetValues<eContentsType>().Where(static content => content != eContentsType.None).Select(content => (content, PresetOf(player, content)))],
    };

    /// <summary>Buys the next level, which the player must have reached.</summary>
    public static void Unlock(Turn turn, long level)
    {
        var entity = turn.Player.Entity;
        var group = turn.World.Group<MasteryDataGroup>();
        if (group.FindNextLevel(entity.MasteryLevel) is not { } next) throw new Refusal(eErrorCode.IlligalMasteryEndLevel);
        if (level != next) throw new Refusal(eErrorCode.IlligalMasteryNextLevel);
        if (entity.Level < next) throw new Refusal(eErrorCode.IlligalMasteryOverLevel);
        turn.Purse.Pay(eDefineGoods.Ruby, group.GetPrice(next), eErrorCode.IlligalMasteryRubyCost);
        turn.Player.Entity = entity with { MasteryLevel = next };
    }

    /// <summary>Keeps the presets that are named and selects one; the others stay.</summary>
    public static void Save(Turn turn, long selected, List<MasteryDataPacket> presets)
    {
        CheckPreset(selected);
        foreach (var preset in presets)
        {
            CheckPreset(preset.Type);
            if (!Names.IsFit(preset.Name, TableMastery.LongestPlanName)) throw new Refusal(eErrorCode.MasteryErrors);
            var choices = preset.Members.Select(member => new MasteryChoice(member.Level, member.TID)).OrderBy(choice => choice.Level).ToList();
            CheckChoices(turn, choices);
            turn.Player.MasteryPresets.Set(new MasteryPreset(preset.Type, preset.Name, choices));
        }
        turn.Player.Entity = turn.Player.Entity with { MasteryPreset = selected };
    }

    /// <summary>Gives contents their own presets.</summary>
    public static void Assign(Turn turn, List<(eContentsType Content, long Preset)> uses)
    {
        foreach (var (content, preset) in uses)
        {
            if (content == eContentsType.None || !Enum.IsDefined(content)) throw new Refusal(eErrorCode.IlligalMasteryType);
            CheckPreset(preset);
            turn.Player.MasteryUses.Set(new MasteryUse((long)content, preset));
        }
    }

    /// <summary>The masteries that are chosen for a content and work there.</summary>
    public static IEnumerable<TableMastery> Chosen(World world, Player player, eContentsType content)
    {
        return (player.MasteryPresets.Find(PresetOf(player, content))?.Choices ?? [])
            .Select(choice => world.Tables.Get<TableMastery>(choice.Mastery)).OfType<TableMastery>().Where(row => row.IsAllowable(content));
    }

    /// <summary>What the chosen masteries add to rewards of the field, as a share.</summary>
    public static double Share(Turn turn, eDefineMasteryType type) =>
        Chosen(turn.World, turn.Player, eContentsType.Field).Where(row => row.Type == type).Sum(row => (double)row.Value);

    private static long PresetOf(Player player, eContentsType content) =>
        player.MasteryUses.Find((long)content)?.Preset ?? player.Entity.MasteryPreset;

    private static void CheckPreset(long number)
    {
        if (number is < 1 or > TableMastery.PlanCount) throw new Refusal(eErrorCode.IlligalMasteryMaxPreset);
    }

    /// <summary>One mastery of each level, from the lowest up to one that the player has.</summary>
    private static void CheckChoices(Turn turn, List<MasteryChoice> choices)
    {
        var levels = turn.World.Group<MasteryDataGroup>().GetLevels();
        for (var i = 0; i < choices.Count; i++)
        {
            if (i >= levels.Count || choices[i].Level != levels[i]) throw new Refusal(eErrorCode.IlligalMasteryLevelSequence);
            if (choices[i].Level > turn.Player.Entity.MasteryLevel) throw new Refusal(eErrorCode.IlligalMasteryOverLevel);
            if (turn.World.Tables.Get<TableMastery>(choices[i].Mastery)?.RequireLevel != choices[i].Level)
                throw new Refusal(eErrorCode.IlligalMasteryLevelMember);
        }
    }
}
