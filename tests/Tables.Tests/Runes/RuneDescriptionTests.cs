/*
 * Checks how a rune joins the descriptions of its effects into one text, with a line for each.
 * Names come from the tables and texts, while the formatted amount comes from a function that the
 * caller passes in.
 */
namespace Honeymoor.Tables.Tests.Runes;

public sealed class RuneDescriptionTests
{
    [Fact]
    public void Effects_are_described_one_a_line_and_those_without_rows_left_out()
    {
        var rune = new TableRune
        {
            ID = 1,
            RuneEffect =
            [
                new() { Type = eDefineStateType.StatusDelta, ID = 122, RuneDesc = "Stat" },
                new() { Type = eDefineStateType.StatusDelta, ID = 0, RuneDesc = "Stat" },
                new() { Type = eDefineStateType.Block, ID = 9, RuneDesc = "Block" },
                new() { Type = eDefineStateType.Mechanism, ID = 3, RuneDesc = "Against" },
                new() { Type = eDefineStateType.CrowdControl, ID = 5, RuneDesc = "Plain" },
            ],
        };
        // No row is loaded for StatusDelta 0 or Block 9, and both lines drop out. CrowdControl 5
        // has no row either, yet its text without placeholders stays.
        var context = TestTables.Load(
            rune, new StatusDelta { ID = 122, StatType = eDefineStatType.Attack }, new TableStat { ID = (long)eDefineStatType.Attack, NameTID = "Attack" },
            new Mechanism { ID = 3, StatusDelta = 122, EnemyKeyword = eDefineKeyword.Keyword_Race_1 },
            new TableKeyword { ID = (long)eDefineKeyword.Keyword_Race_1, KeywordName = "Moths" });
        var texts = new TextTableData();
        texts.AddJson("""
            {"TableText": [
              {"ID": "Stat", "Text": "{0} {1}"}, {"ID": "Block", "Text": "Blocks {0}"}, {"ID": "Against", "Text": "{1} {2} against {0}"},
              {"ID": "Plain", "Text": "Never dizzy"}, {"ID": "Attack", "Text": "attack"}, {"ID": "Moths", "Text": "moths"}]}
            """);

        // A plain stat fills {0} with its name and {1} with the amount. A mechanism puts the
        // keyword of the enemy first, so "{1} {2} against {0}" gives "attack +5 % against moths".
        Assert.Equal("attack +5 %\nattack +5 % against moths\nNever dizzy", rune.GetTotalDescription(context, texts, _ => "+5 %"));
    }
}
