using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>Feats that the whole world hears of, as rows of <see cref="TableBoasting"/>.</summary>
internal static class Boasts
{
    private const long Legend = 1, Mythic = 2, LastLord = 3;

    private const int SystemLine = 1;
    private const short Boast = 2;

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
    }

    private static void Tell(Turn turn, long id) => turn.World.Say(turn, new ChatDataPacket
    {
        World = 1,
        Type = SystemLine,
        ChatSubType = Boast,
        KID = turn.Player.ID,
        Name = turn.Player.Entity.Name,
        MetaTID = id,
        Value = 1,
        ChatTime = turn.Now,
    }, static _ => true);
}
