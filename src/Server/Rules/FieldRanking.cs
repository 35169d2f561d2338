using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>The ranking of the field.</summary>
internal static class FieldRanking
{
    /// <summary>The place of the player or of a neighbour in the ranking of the field.</summary>
    public static int PlaceOf(Turn turn, long kID) => All(turn).First(entry => entry.KID == kID).Rank;

    /// <summary>The player among the neighbours, who stand about where heroes of their level get to. Grade is that of the whole party.</summary>
    public static IEnumerable<(long KID, int Rank, string Name, long Profile, long Frame, int Level, int FieldRank, int Grade)> All(Turn turn)
    {
        var entity = turn.Player.Entity;
        return Arena.Neighbours(turn, eDefineArenaType.Arena)
            .Select(neighbour => (KID: -neighbour.ID, Name: neighbour.BrevansName, Profile: neighbour.BrevansProfile, Frame: 0L, Level: neighbour.BrevansLevel,
                FieldRank: neighbour.ArenaBotData.Max(hero => hero.Level), Grade: neighbour.ArenaBotData.Sum(hero => hero.Grade)))
            .Append((KID: turn.Player.ID, entity.Name, Profile: entity.PortraitID, Frame: entity.FrameID, Level: (int)entity.Level,
                FieldRank: (int)Climb.HighestRank(turn), Grade: FormationBook.Selected(turn.Player, eDefinePresetType.PresetField).Sum(entry => entry.Hero.Grade)))
            .OrderByDescending(entry => entry.FieldRank).ThenByDescending(entry => entry.Grade)
            .Select((entry, index) => (entry.KID, index + 1, entry.Name, entry.Profile, entry.Frame, entry.Level, entry.FieldRank, entry.Grade));
    }
}
