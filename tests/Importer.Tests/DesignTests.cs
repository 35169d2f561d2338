/*
 * Changes one piece of the design at a time and watches what the importer makes of it: a new
 * number in the content, or a refusal that names file, line and reason. Import does the work for
 * most tests, on a temporary copy of the design's data, so the repository's own files stay as they
 * are. The test of unread sheets builds a tiny design by hand instead, because it asks the
 * DesignFolder directly.
 */
using Honeymoor.Importer.Design;

namespace Honeymoor.Importer.Tests;

/// <summary>What a change of the design does to the content.</summary>
public sealed class DesignTests
{
    /// <summary>Each of these numbers stands in one place, and all that shows or keeps it follows.</summary>
    [Theory]
    [InlineData("goods.csv", "Somebody wants something gone.,99,3,", "Somebody wants something gone.,99,4,", "tables/TableConstant.json", "\"EventSummonCount\": 4")]
    [InlineData("modes.json", "{\"Against\": 110, \"Damage\": 0.3}", "{\"Against\": 110, \"Damage\": 0.4}", "texts/en/TableText.Dungeon.json", "Damage +40% against Crock")]
    [InlineData("constants.csv", "EventSummonMaxLevel,30,", "EventSummonMaxLevel,31,", "tables/TableEventSummonLevel.json", "\"EventSummonLevel\":31")]
    public void A_number_reaches_all_who_read_it(string file, string old, string changed, string content, string expected) =>
        Assert.Contains(expected, Import(file, old, changed)[content]);

    /// <summary>Nothing stands in the design from which nothing follows, and nothing that can't be read.</summary>
    [Theory]
    [InlineData("areas.csv", ",Note", ",Mood", "nobody reads Mood")]
    [InlineData("modes.json", "\"Floors\": 300,", "\"Floors\": 300, \"Doors\": 2,", "nobody reads Doors")]
    [InlineData("modes.json", "{\"Rank\": 21,", "{\"Rank\": 21, \"Look\": \"green\",", "nobody reads Look")]
    [InlineData("summon.json", "\"GachaLevel\": 2,", "\"GachaLevel\": 2, \"Luck\": 1,", "nobody reads Luck")]
    [InlineData("skills.json", "\"Owner\": 0,", "\"Owner\": 0, \"Colour\": 1,", "'Colour'")]
    [InlineData("heroes.csv", ",Band,", ",Group,", "no Band")]
    [InlineData("heroes.csv", ",guardian,", ",juggler,", "\"juggler\" has no attack")]
    [InlineData("heroes.csv", "wim,Wim,0,", "wim,Wim,", "cells")]
    [InlineData("goods.csv", ",9999999,", ",plenty,", "\"plenty\"")]
    [InlineData("constants.csv", "ReturnDistance,30", "ReturnWay,30", "no constant ReturnWay")]
    [InlineData("constants.csv", "ReturnDistance,30", "ReturnDistance,far", "invalid")]
    [InlineData("constants.csv", "ReturnSpeedupDistance,40", "ReturnDistance,40", "ReturnDistance stands here a second time")]
    [InlineData("shop.csv", ",ruby 3", ",rubble 3", "\"rubble 3")]
    [InlineData("modes.json", "\"WinReward\": \"arena-token", "\"WinReward\": \"applause", "\"applause 12\" is no reward")]
    [InlineData("modes.json", "\"Boss\": \"Grumbark\"", "\"Boss\": \"Nobody\"", "'Nobody'")]
    [InlineData("festivals.csv", "17103,70,14,", "17103,71,14,", "days 71 to 84 lie outside the cycle, which has the days 0 to 83")]
    [InlineData("visits.csv", "Today,28,", "Today,29,", "season has only 28 days")]
    [InlineData("summon.json", "{\"Count\": 30, \"Order\": 2", "{\"Count\": 20, \"Order\": 2", "button summons 20 at once")]
    [InlineData("modes.json", "\"Of\": 1, \"Damage\": 0.3}}", "\"Of\": 1, \"Damage\": 0.3}}, {\"ID\": 4007, \"Name\": \"The Pantry\"}", "The Pantry needs a type of its own, the member 7 of eDefineDungeonType")]
    [InlineData("modes.json", "\"tower\": {", "\"tower\": {{", "invalid")]
    [InlineData("skills.json", "\"Owner\": 0,", "\"Owner\": 0;", "invalid")]
    [InlineData("skills.json", "\"projectiles\": [\n  {\"ID\": 9000111, \"Shape\": \"Single\"", "\"projectiles\":[{ \"ID\":9000111, \"Shape\": \"Circle\"", "make it a Single")]
    public void A_fault_is_named_with_its_line(string file, string old, string changed, string reason)
    {
        var text = File.ReadAllText(Path.Combine(RepositoryFolder.Path, "design", "data", file));
        var line = 1 + text[..text.IndexOf(old, StringComparison.Ordinal)].Count(static letter => letter == '\n');

        var refusal = Assert.Throws<InvalidDataException>(() => Import(file, old, changed)).Message;

        // The message must open with the place and stay on a single line, so that each fault reads
        // as one entry.
        Assert.StartsWith($"{file}, line {line}: ", refusal, StringComparison.Ordinal);
        Assert.Contains(reason, refusal, StringComparison.Ordinal);
        Assert.DoesNotContain('\n', refusal);
    }

    /// <summary>
    /// Doubling one guest's row asks for one visit more than the cycle holds. The days 0 to 83 are
    /// taken, so the extra fourteen days would be 84 to 97.
    /// </summary>
    [Fact]
    public void Guests_find_room_in_the_cycle() => Assert.Equal(
        "guests.csv, line 8: The days 84 to 97 lie outside the cycle, which has the days 0 to 83",
        Assert.Throws<InvalidDataException>(() => Import("guests.csv", "1103101,ada", "1103101,ada\n1103101,ada")).Message);

    [Fact]
    public void A_sheet_that_nobody_reads_is_a_fault()
    {
        var folder = Directory.CreateTempSubdirectory("honeymoor-design-");
        // DesignFolder is given the parent folder and looks for its sheets in the subfolder named
        // data.
        var data = folder.CreateSubdirectory("data").FullName;
        File.WriteAllText(Path.Combine(data, "pace.csv"), "Rank,Days\n1,2\n");
        // What systems and open programs leave there isn't.
        foreach (var file in (string[])[".~lock.pace.csv#", "~$pace.csv", "._pace.csv", "pace.csv~", ".DS_Store"]) File.WriteAllText(Path.Combine(data, file), "");
        var design = new DesignFolder(folder.FullName);

        // As long as nobody has asked for the sheet, the file as a whole is reported, and its
        // columns aren't listed.
        Assert.Equal(["pace.csv, line 1: nobody reads this file"], design.Unread());
        // Reading a cell is what marks its column as read; opening the sheet isn't enough.
        // Afterwards Days is settled and Rank alone is left to report.
        _ = design.Sheet("pace")[0]["Days"];
        Assert.Equal(["pace.csv, line 1: nobody reads Rank"], design.Unread());

        folder.Delete(recursive: true);
    }

    /// <summary>
    /// Runs the whole import on a copy of the design's data in which the old text has been
    /// replaced, and returns the written files by their path. Faults in the design come out as the
    /// importer's exception, which the callers catch.
    /// </summary>
    private static IReadOnlyDictionary<string, string> Import(string file, string old, string changed)
    {
        var folder = Directory.CreateTempSubdirectory("honeymoor-design-");
        // Many callers expect the import to throw, so the temporary folder is removed in the
        // finally block, after the result has been computed.
        try
        {
            var data = folder.CreateSubdirectory("data").FullName;
            foreach (var source in Directory.GetFiles(Path.Combine(RepositoryFolder.Path, "design", "data")))
                File.Copy(source, Path.Combine(data, Path.GetFileName(source)));
            var text = File.ReadAllText(Path.Combine(data, file));
            // If the design has moved on and the old text is gone, the replacement would change
            // nothing. This stops the test here with a clear cause.
            Assert.Contains(old, text);
            // Replaces every occurrence, so the old text should be long enough to be found only
            // where the change is meant.
            File.WriteAllText(Path.Combine(data, file), text.Replace(old, changed, StringComparison.Ordinal));
            return ContentImport.Run(new DesignFolder(folder.FullName));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
