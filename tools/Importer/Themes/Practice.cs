/*
 * Turns each row of the sheet "practice" into one side of a test fight, with a table row for every
 * fighter, placed in a line facing the other team.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The line-ups that developers let fight each other.</summary>
public static class Practice
{
    private const float Spacing = 8;
    private const float MiddleZ = -80;

    public static void Import(DesignFolder design, GameContent content)
    {
        foreach (var side in design.Sheet("practice"))
        {
            var team = side.Enum<TeamType>("Team");
            var fighters = side.Longs("Fighters");
            // The line is centred on MiddleZ: three fighters stand at -88, -80 and -72, two at -84
            // and -76. Dividing by 2f keeps the half step for even numbers. Ids have one digit for
            // the place, so a side holds ten at most.
            content.AddAll(fighters.Select((fighter, place) => new TableTestSimulation
            {
                ID = (side.Long("Group") * 10 + (int)team) * 10 + place,
                GroupID = side.Long("Group"),
                TeamType = team,
                CharacterID = fighter,
                Level = side.Long("Level"),
                X = team == TeamType.Team1 ? 75 : 125,
                Z = MiddleZ + Spacing * (place - (fighters.Length - 1) / 2f),
            }));
        }
    }
}
