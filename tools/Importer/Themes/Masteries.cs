/*
 * Fills the mastery table from the sheet "mastery-tree". Import groups the choices by line and
 * walks the steps, taking the lines in turn and starting over when they run out, while Choice
 * turns one sheet row into one table row. Each return to a line is a new round, which raises the
 * value and picks the numeral.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>
/// The Keeper's masteries: every few levels offer a choice of three. Fighting and hunting take turns, and each time a line
/// comes back it gives more.
/// </summary>
public static class Masteries
{
    private const long FirstID = 8300;
    private const int Steps = 12;
    private const int LevelsPerStep = 10;
    private const int RubiesPerLevel = 5;
    private static readonly string[] Numerals = ["I", "II", "III", "IV", "V", "VI"];

    public static void Import(DesignFolder design, GameContent content)
    {
        var lines = design.Sheet("mastery-tree").GroupBy(choice => choice.Int("Line")).Select(line => line.ToList()).ToList();
        for (var step = 0; step < Steps; step++)
        {
            var (round, line) = Math.DivRem(step, lines.Count);
            // Ids advance by ten per step, from 8301 and then 8311, so a line has room for ten
            // choices.
            content.AddAll(lines[line].Select((choice, place) => Choice(choice, FirstID + step * LevelsPerStep + place + 1, step, round, content)));
        }
    }

    private static TableMastery Choice(SheetRow choice, long id, int step, int round, GameContent content)
    {
        var type = choice.Enum<eDefineMasteryType>("Type");
        // Growth is linear: a sheet value of 0.02 becomes 0.06 in round 2 and reads "+6%".
        var value = Numbers.Round(choice.Float("Value") * (round + 1));
        var level = (step + 1) * LevelsPerStep;
        return new TableMastery
        {
            ID = id,
            RequireLevel = level,
            RequireRuby = level * RubiesPerLevel,
            Type = type,
            Value = value,
            LinkID = choice.Long("LinkID"),
            Field = true,
            Arena = type == eDefineMasteryType.StatusDelta,
            Labyrinth = type == eDefineMasteryType.StatusDelta,
            IconLink = AssetKey.Icon(choice["Icon"]),
            MasteryTitleTID = content.Texts.Add("Mastery", "Choice", id, $"{choice["Name"]} {Numerals[round]}"),
            MasteryDescriptionTID = content.Texts.Add("Mastery", "Gives", id, FormattableString.Invariant($"{choice["Text"]} +{value * 100:0.#}%")),
        };
    }
}
