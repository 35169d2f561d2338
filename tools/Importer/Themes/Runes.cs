/*
 * Writes a rune row for each line of the runes sheet, together with the state that the rune refers
 * to. The two are joined by the StateID column: AddState creates the state under that ID, and the
 * rune's effect names the same type and ID. The state type decides which tables are filled and how
 * the Value column is read.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The runes, each with the one state it attaches. The tower keeps them on every 25th floor.</summary>
public static class Runes
{
    public static void Import(DesignFolder design, GameContent content)
    {
        foreach (var rune in design.Sheet("runes"))
        {
            var state = rune.Enum<eDefineStateType>("StateType");
            AddState(rune, state, content);
            content.Add(new TableRune
            {
                ID = rune.ID,
                RuneType = rune.Enum<eDefineRuneType>("RuneType"),
                RuneTier = rune.Enum<eDefineTier>("Tier"),
                RuneName = content.Texts.Add("Rune", "Name", rune.ID, rune["Name"]),
                RuneIcon = AssetKey.Icon(rune["Icon"]),
                RuneEffect =
                [
                    new TableRune.Element
                    {
                        Type = state,
                        ID = rune.Long("StateID"),
                        RuneDesc = content.Texts.Share("Rune", "Text", rune.ID, rune["Text"]),
                    },
                ],
            });
        }
    }

    private static void AddState(SheetRow rune, eDefineStateType state, GameContent content)
    {
        // The sheet chooses the state's ID, so two runes with the same StateID would add the same
        // ID twice.
        var id = rune.Long("StateID");
        // For an immunity, Value is the ID of the crowd control state it guards against, not an
        // amount. It needs no status change, so the method ends here.
        if (state == eDefineStateType.Immune)
        {
            content.Add(new Immune
            {
                ID = id,
                ImmuneInfos = [new Immune.ImmuneStateInfo { StateType = eDefineStateType.CrowdControl, StateID = rune.Long("Value") }],
            });
            return;
        }
        // Any type other than Immune gets this row, with Value read as a decimal amount.
        content.Add(new StatusDelta
        {
            ID = id,
            Group = -1,
            StatType = rune.Enum<eDefineStatType>("StatType"),
            CalculationType = rune.Enum<eDefineCalculationType>("CalculationType"),
            Value = rune.Float("Value"),
        });
        // A mechanism needs both rows: it names the enemy keyword and points to the status change
        // just added. They share one ID because they live in different tables.
        if (state == eDefineStateType.Mechanism)
            content.Add(new Mechanism { ID = id, EnemyKeyword = rune.Enum<eDefineKeyword>("Enemy"), StatusDelta = id });
    }
}
