/*
 * Copies the level, area, away price and language sheets into table rows, with one pass per sheet.
 * Rows store ids instead of content: rewards go through content.Packages and titles through
 * content.Texts, which hand back the id to keep. ContentAccess reads the modes document instead of
 * a sheet and yields its rows lazily, so they come into being as the caller enumerates them.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The Keeper's levels and the small tables around the player: ranking steps, prices of time, languages.</summary>
public static class Progress
{
    public static void Import(DesignFolder design, GameContent content)
    {
        content.AddAll(design.Sheet("keeper-levels").Select(level => new TableBrevansLevel
        {
            ID = level.Long("Level"),
            TotalEXP = level.Long("TotalEXP"),
            CompleteReward = [new TableBrevansLevel.Packs { PackageID = content.Packages.Of(level["Reward"]) }],
        }));

        // The area's ID doubles as its order, so renumbering areas also reorders them. The reward
        // is the same package for every area.
        content.AddAll(design.Sheet("areas").Select(area => new TableFieldRankReward
        {
            ID = area.ID,
            Order = (int)area.ID,
            RequireFieldRank = area.Long("StartRank"),
            TitleTID = content.Texts.Add("Ranking", "Title", "Step", "Map rank {0} to {1}"),
            Reward = content.Packages.Of("gold-capsule 1; exp-capsule 1"),
        }));

        // IDs come from the position in the sheet, starting at 1, so a line inserted in the middle
        // shifts the IDs of those below it.
        content.AddAll(design.Sheet("away-prices").Select((price, index) => new TableAFKRubyCost
        {
            ID = index + 1,
            TotalTime = price.Long("UpToMinutes"),
            RubyCost = price.Long("Rubies"),
        }));

        foreach (var language in design.Sheet("languages"))
        {
            content.Add(new TableLanguage
            {
                ID = language.ID,
                Code = language["Code"],
                Name = language["Name"],
                Option = true,
            });
            // The world list row takes the language's ID both as its own ID and as LanguageID,
            // which ties the two tables together. The ID has to fit in a short.
            content.Add(new TableWorldList
            {
                ID = language.ID,
                LanguageID = (short)language.ID,
                SeverListNumber = 1,
                MaxAccountValue = int.MaxValue,
            });
        }
        content.AddAll(ContentAccess(design));
    }

    /// <summary>What a quick match asks the server for. All of it is open; dungeons are told apart by their ids.</summary>
    private static IEnumerable<TableContentAccess> ContentAccess(DesignFolder design)
    {
        var dungeons = design.Document("modes").Rows("dungeons");
        foreach (var content in Enum.GetValues<eDefineContentsType>().Where(content => content != eDefineContentsType.None))
        {
            // Most content types use their enum number as the row ID, while dungeons use their own
            // IDs in the same table. A dungeon ID must therefore differ from the numbers of the
            // other content types.
            if (content != eDefineContentsType.Dungeon) yield return new TableContentAccess { ID = (long)content, ContentType = content };
            else
            {
                foreach (var dungeon in dungeons)
                    yield return new TableContentAccess { ID = dungeon.ID, ContentType = content, ContentSubType = dungeon.ID };
            }
        }
    }
}
