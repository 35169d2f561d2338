/*
 * Builds the description of a rune by turning each effect into one line and joining the lines that
 * aren't empty. Describe picks the rows to read by the effect's state type and fills their names
 * and values into the effect's own text. An empty string is its sign that a line is to be left
 * out.
 */
using System.Text;

namespace Shared.StaticData;

public static class RuneDescription
{
    /// <summary>The effects of a rune, one a line. An effect whose rows are missing is left out.</summary>
    /// <param name="displayValue">Words a stat change as the screens do, with its sign or percent sign.</param>
    public static string GetTotalDescription(
        this TableRune rune, StaticDataContext context, TextTableData texts, Func<StatusDelta, string> displayValue)
    {
        var description = new StringBuilder();
        foreach (var effect in rune.RuneEffect)
        {
            // An effect with id 0 gives no line, whatever its type.
            var line = effect.ID == 0 ? "" : Describe(effect, context, texts, displayValue);
            if (line.Length == 0) continue;
            // The break goes before each line but the first, so the result neither begins nor ends
            // with one.
            if (description.Length > 0) description.Append('\n');
            description.Append(line);
        }
        return description.ToString();
    }

    private static string Describe(
        TableRune.Element effect, StaticDataContext context, TextTableData texts, Func<StatusDelta, string> displayValue)
    {
        switch (effect.Type)
        {
            case eDefineStateType.Block:
                return context.Get<Block>(effect.ID) is { } block && KeywordName(block.BlockKeyword) is { } blocked
                    ? texts.FormatText(effect.RuneDesc, blocked)
                    : "";
            case eDefineStateType.Mechanism:
                // Needs the mechanism, its stat change and the enemy keyword; if one is missing
                // the whole line is dropped. Placeholder 0 is the keyword, 1 the stat name and 2
                // the worded value.
                return context.Get<Mechanism>(effect.ID) is { } mechanism
                    && context.Get<StatusDelta>(mechanism.StatusDelta) is { } change
                    && KeywordName(mechanism.EnemyKeyword) is { } enemy
                        ? texts.FormatText(effect.RuneDesc, enemy, StatName(change), displayValue(change))
                        : "";
            case eDefineStateType.StatusDelta:
                return context.Get<StatusDelta>(effect.ID) is { } delta
                    ? texts.FormatText(effect.RuneDesc, StatName(delta), displayValue(delta))
                    : "";
            // Other types show their text unformatted, and no row is looked up for the id.
            default:
                return texts.FindText(effect.RuneDesc);
        }
        // Null when the keyword has no row, which makes the callers drop the line.
        string? KeywordName(eDefineKeyword keyword) =>
            context.Get<TableKeyword>((long)keyword) is { } row ? texts.FindText(row.KeywordName) : null;

        // Unlike a missing keyword, a missing stat row doesn't drop the line; the text lookup then
        // gets null.
        string StatName(StatusDelta change) => texts.FindText(context.Get<TableStat>((long)change.StatType)?.NameTID);
    }
}
