using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>What the player's traits and masteries add to rewards.</summary>
internal static class Traits
{
    /// <summary>Learned traits, chain by chain in their order: of each chain the game keeps the last one.</summary>
    public static AnsTraitMastery List(Turn turn) => new()
    {
        TIDs = [.. turn.World.Rows<TableTraitMastery>().Where(row => turn.Player.Traits.Find(row.ID) is not null)
            .OrderBy(row => row.Group).ThenBy(row => row.Index).Select(row => row.ID)],
    };

    /// <summary>1 plus all bonuses of a kind.</summary>
    public static double Factor(Turn turn, eDefineMasteryType type)
    {
        if (type == eDefineMasteryType.None) return 1;
        return 1 + Masteries.Share(turn, type) + turn.Player.Traits.All.Sum(trait =>
            turn.World.Tables.Get<TableTraitMastery>(trait.ID) is { } row && row.Type == type ? (double)row.Value : 0);
    }
}
