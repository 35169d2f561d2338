using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>Feats that the whole world hears of, as rows of <see cref="TableBoasting"/>.</summary>
internal static class Boasts
{
    /// <summary>Rows below tell of players, those from here on of neighbours.</summary>
    public const long FirstOfNeighbours = 101;

    private const long Legend = 1, Mythic = 2, LastLord = 3;

    /// <summary>Crews cheer at every rank that ends with so many.</summary>
    private const long RoundRank = 10;

    /// <summary>The player has a hero for the first time.</summary>
    public static void OfHero(Turn turn, long id)
    {
        var tier = (eDefineTier)(turn.World.Tables.Get<TableCharacter>(id)?.Tier ?? 0);
        if (tier is eDefineTier.Tier_4 or eDefineTier.Tier_5) Tell(turn, tier == eDefineTier.Tier_4 ? Legend : Mythic);
    }

    /// <summary>The player has beaten the lord of a rank.</summary>
    public static void OfRank(Turn turn, long rank)
    {
        if (rank == Climb.LastRank(turn.World)) Tell(turn, LastLord);
        if (rank % RoundRank != 0) return;
        foreach (var crew in new Crews(turn).Joined()) Gossip.Cheer(turn, crew);
    }

    private static void Tell(Turn turn, long id) =>
        ChatLog.TellWorld(turn, ChatLog.MakeBoast(id, turn.Player.ID, turn.Player.Entity.Name, turn.Now));
}
