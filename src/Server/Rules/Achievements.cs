using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>What a player has reached, as quests ask for it.</summary>
internal static class Achievements
{
    /// <summary>The value that a quest or pass compares; null when only events can meet it.</summary>
    /// <param name="id">What it is about; below 1 for any.</param>
    /// <param name="valueType">A side of it, such as the stat that was trained; below 1 for any.</param>
    public static long? ValueOf(Turn turn, eDefineConditionType type, long id, long valueType = 0)
    {
        var player = turn.Player;
        return type switch
        {
            eDefineConditionType.OwnSpecificEssence => Largest(player.Essences, id, essence => essence.Count),
            eDefineConditionType.OwnSpecificItem => Largest(player.Items, id, item => item.Count),
            eDefineConditionType.LevelUpRank => id < 1 ? Climb.HighestRank(turn) : null,
            eDefineConditionType.LevelUpHero => Largest(player.Heroes, id, hero => hero.Level),
            eDefineConditionType.PromoteHero => Largest(player.Heroes, id, hero => hero.Grade),
            eDefineConditionType.AllHeroSum => player.Heroes.All.Sum(hero => hero.Level),
            eDefineConditionType.LevelUpInfluence => player.Trainings.All
                .Where(line => (id < 1 || line.Board == id) && (valueType < 1 || line.Stat == (eDefineStatType)valueType))
                .Select(line => (long)line.Level).DefaultIfEmpty().Max(),
            eDefineConditionType.LevelUpArtifact => Largest(player.Relics, id, relic => relic.Level),
            eDefineConditionType.LevelUpEssence => Largest(player.Research, id, research => research.Level),
            eDefineConditionType.LevelUpBrevans => player.Entity.Level,
            eDefineConditionType.FormationNumber => player.Formations.Find((long)eDefinePresetType.PresetField)?.List
                .Select(formation => (long)formation.Heroes.Count).DefaultIfEmpty().Max() ?? 0,
            eDefineConditionType.BuyCostume when id < 1 => player.Costumes.All.Count,
            eDefineConditionType.MasteryUnlock when id < 1 => player.Traits.All.Count,
            _ => null,
        };
    }

    private static long Largest<T>(Records<T> records, long id, Func<T, long> value) where T : class, IStored
    {
        if (id > 0) return records.Find(id) is { } row ? value(row) : 0;
        return records.All.Select(value).DefaultIfEmpty().Max();
    }
}
