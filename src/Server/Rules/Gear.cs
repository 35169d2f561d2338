/*
 * Builds the answers that list each hero's accessories and potential lines from the player's
 * state, changing nothing in it.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>What all heroes carry, as the game takes it at the start.</summary>
internal static class Gear
{
    public static AnsHeroAccessories ListAccessories(Turn turn)
    {
        var answer = new AnsHeroAccessories();
        foreach (var hero in turn.Player.Accessories.All.GroupBy(accessory => accessory.Hero))
        {
            // An accessory without a row for its type and level becomes 0 and keeps its position.
            var worn = hero.Select(accessory => turn.World.Group<AccessoryDataGroup>().FindData(accessory.Type, accessory.Level)?.ID ?? 0).ToList();
            // The packet has four places: with two accessories the last two are 0, and a fifth
            // would be left out.
            answer.AccessoryTIDs.Add((hero.Key,
                worn.ElementAtOrDefault(0), worn.ElementAtOrDefault(1), worn.ElementAtOrDefault(2), worn.ElementAtOrDefault(3)));
        }
        return answer;
    }

    public static AnsHeroPotential ListPotentials(Player player)
    {
        var answer = new AnsHeroPotential();
        foreach (var hero in player.Potentials.All)
            answer.Potentials.Add(hero.ID, [.. hero.Lines.Select(line => (line.Option, line.IsFixed))]);
        return answer;
    }
}
