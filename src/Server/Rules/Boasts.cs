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

    /// <summary>The player has a hero for the first time, or has raised them to the last grade.</summary>
    /// <param name="grade">0 for a new one.</param>
    public static void OfHero(Turn turn, long id, int grade = 0)
    {
        var tier = TierOf(id);
        if (!Tell(turn, eDefineMetaType.Hero, id, grade, tier) || grade > 0) return;
        // The first of their kind are worth another word.
        if (turn.Player.Heroes.All.Count(hero => TierOf(hero.ID) == tier) == 1) Tell(turn, tier == eDefineTier.Tier_4 ? Legend : Mythic);

        eDefineTier TierOf(long hero) => (eDefineTier)(turn.World.Tables.Get<TableCharacter>(hero)?.Tier ?? 0);
    }

    /// <inheritdoc cref="OfHero"/>
    public static void OfPet(Turn turn, long id, int grade = 0)
    {
        // Everybody begins with one.
        if (turn.Player.Pets.All.Count > 1 || grade > 0) Tell(turn, eDefineMetaType.Pet, id, grade, turn.World.Tables.Get<TablePet>(id)?.Tier ?? 0);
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

    /// <summary>Of the others nobody wants to hear.</summary>
    private static bool Tell(Turn turn, eDefineMetaType type, long id, int grade, eDefineTier tier)
    {
        if (tier < eDefineTier.Tier_4) return false;
        ChatLog.TellWorld(turn, ChatLog.MakeFind(type, id, grade, turn.Player.ID, turn.Player.Entity.Name, turn.Now));
        return true;
    }
}
