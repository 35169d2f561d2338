/*
 * Runs all import steps over one design folder and returns the finished files, or fails with a
 * message that names a place in the design data. Import hands the same GameContent to each step
 * and turns it into files at the end. Run wraps whatever goes wrong on the way, then refuses the
 * result if some of the design data was never asked for.
 */
using System.Text.RegularExpressions;
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;
using Honeymoor.Importer.Themes;

namespace Honeymoor.Importer;

/// <summary>Turns the design data into the tables and texts that the game loads.</summary>
public static class ContentImport
{
    /// <summary>Every file by its path below the content folder.</summary>
    /// <exception cref="InvalidDataException">Something can't be read or nothing follows from it; the message says where it stands.</exception>
    public static IReadOnlyDictionary<string, string> Run(DesignFolder design)
    {
        IReadOnlyDictionary<string, string> files;
        try
        {
            files = Import(design);
        }
        catch (Exception error)
        {
            // Errors in documents count lines in their own way.
            throw new InvalidDataException($"{design.Place}: {Regex.Replace(error.Message, " (Path|LineNumber):.*", "")}", error);
        }
        // This can only be asked after all steps have run, since each of them marks what it reads.
        // Taking out the only step that reads a sheet therefore makes the import fail here.
        var unread = design.Unread().ToList();
        return unread.Count == 0 ? files : throw new InvalidDataException(string.Join("; ", unread));
    }

    private static IReadOnlyDictionary<string, string> Import(DesignFolder design)
    {
        // The steps share this object and add to it in turn, so check what a step takes from
        // earlier ones before moving it.
        var content = new GameContent(design);
        Constants.Import(design, content);
        Stats.Import(design, content);
        Effects.Import(design, content);
        Skills.Import(design, content);
        Heroes.Import(design, content);
        Costumes.Import(design, content);
        Monsters.Import(design, content);
        Neighbours.Import(design, content);
        Research.Import(design, content);
        Maps.Import(design, content);
        Hunting.Import(design, content);
        Training.Import(design, content);
        Items.Import(design, content);
        Quests.Import(design, content);
        Progress.Import(design, content);
        Story.Import(design, content);
        Summons.Import(design, content);
        Shops.Import(design, content);
        Offers.Import(design, content);
        Festivals.Import(design, content);
        Company.Import(design, content);
        Relics.Import(design, content);
        Traits.Import(design, content);
        Masteries.Import(design, content);
        Equipment.Import(design, content);
        Pets.Import(design, content);
        Albums.Import(design, content);
        Runes.Import(design, content);
        // This step gets no design folder, only what is in the content.
        Formation.Import(content);
        Requests.Import(design, content);
        Dungeons.Import(design, content);
        SpecialDungeon.Import(design, content);
        Tower.Import(design, content);
        Arena.Import(design, content);
        BossRush.Import(design, content);
        ChaosRuins.Import(design, content);
        Labyrinth.Import(design, content);
        Practice.Import(design, content);
        return content.ToFiles();
    }
}
