/*
 * Generates the arena tables from the "arena" part of the modes document and the sheets of tier
 * names, neighbours and heroes. Import walks the tiers from 1 upwards and adds for each its score
 * range, a season and a weekly reward, and a few bots; one season row for each of the two boards
 * follows. Bot picks a name and scores, and Party chooses the heroes. Nothing is random: all
 * choices follow from the tier and the bot's number, so equal design data gives equal rows.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The arena: its tiers, seasons and rewards, and the neighbours who fill the lists of opponents.</summary>
public static class Arena
{
    private const int TiersPerName = 3;

    /// <summary>Both sides have four times the health, so that a fight lasts longer than a sneeze.</summary>
    private const float HealthFactor = 4;

    private const long WeeklyMail = 3;
    private const long SeasonMail = 4;

    /// <summary>
    /// Bot ids are tier * 10 + number, so more than ten bots a tier would collide with the next
    /// tier.
    /// </summary>
    private const int BotsPerTier = 4;
    /// <summary>
    /// Reached at tier 42, where 3 + 42 / 6 is 10.
    /// </summary>
    private const int MaxPartySize = 10;
    /// <summary>
    /// Reached at tier 50, as the grade is a fifth of the tier, rounded down.
    /// </summary>
    private const int MaxGrade = 10;

    /// <summary>What the arena's own plus button sells.</summary>
    private const long TicketProduct = 16009;

    public static void Import(DesignFolder design, GameContent content)
    {
        var mode = design.Document("modes").Row("arena");
        var (tiers, startScore, scorePerTier) = (mode.Int("Tiers"), mode.Int("StartScore"), mode.Int("ScorePerTier"));
        var names = design.Sheet("arena-names");
        // All tiers, and both sides within each, hold this same list, so a change to it through
        // one row would show in all.
        List<TableArenaTier.StatRate> calibration = [new() { Stat = eDefineStatType.Health, Value = HealthFactor }];
        for (var tier = 1; tier <= tiers; tier++)
        {
            // Tiers 1 to 3 take row 0, tiers 4 to 6 row 1, so the sheet needs a row for every
            // three tiers begun.
            var name = names[(tier - 1) / TiersPerName];
            var floor = startScore + (tier - 1) * scorePerTier;
            // With a start of 1000 and 100 a tier, tier 3 has its floor at 1200 and resets to
            // 1100, half of the way back to the start. Its display rating is 1, while tier 1 shows
            // 3. The three tiers of a name share one text id, which works because their text is
            // the same.
            content.Add(new TableArenaTier
            {
                ID = tier,
                MatchingType = (int)eDefineMatchingType.MatchingType_All,
                MatchingGroup = (tier - 1) / TiersPerName + 1,
                // Neighbours share their limit: scores have fractions, and of two tiers the higher one counts.
                ArenaTierScoreMin = tier == 1 ? 0 : floor,
                ArenaTierScoreMax = tier == tiers ? int.MaxValue : floor + scorePerTier,
                ArenaTierName = content.Texts.Add("Arena", "Tier", (tier - 1) / TiersPerName + 1, name["Rank"] + " {0}"),
                ArenaTierIcon = AssetKey.Icon(name["Icon"]),
                ArenaTierResetScore = startScore + (floor - startScore) / 2,
                PackageID = content.Packages.Of("ruby 50"),
                DisplayRating = TiersPerName - (tier - 1) % TiersPerName,
                MyStatCalibrate = calibration,
                EnemyStatCalibrate = calibration,
            });
            // Who ends a season on the highest steps may frame it.
            var frame = tier > tiers - TiersPerName ? "; frame-hall 1" : "";
            // Tier 2 gives 100 + 40 * 2 = 180 ruby and 2 hero tickets. The keys in these texts
            // must exist in the package book, or parsing throws.
            content.Add(Reward(eDefineArenaRewardType.ArenaReward_Season, tier, SeasonMail,
                FormattableString.Invariant($"ruby {100 + 40 * tier}; hero-ticket {tier}{frame}"), content));
            content.Add(Reward(eDefineArenaRewardType.ArenaReward_Weekly, tier, WeeklyMail,
                FormattableString.Invariant($"arena-token {50 + 10 * tier}"), content));
            // The bots' scores lie at 1/8, 3/8, 5/8 and 7/8 of the tier's range, so none sits on a
            // limit shared with a neighbour.
            content.AddAll(Enumerable.Range(0, BotsPerTier).Select(number => Bot(tier, number, floor, scorePerTier, design)));
        }
        // The enum value of the board serves as the row id; apart from that and the type, both
        // boards get the same values.
        content.AddAll(new[] { eDefineArenaType.Arena, eDefineArenaType.ArenaOther }.Select(board => new TableArenaSeason
        {
            ID = (long)board,
            ArenaType = board,
            ArenaRewardWin = content.Packages.Of(mode["WinReward"]),
            ArenaRewardLose = content.Packages.Of(mode["LoseReward"]),
            ArenaRewardGoodsID = (long)eDefineGoods.GladiatorToken,
            ArenaRewardGoodsMax = mode.Int("TokensPerDay"),
            ProductID = TicketProduct,
        }));
    }

    /// <summary>
    /// The id stays unique only while there are fewer than 100 tiers.
    /// </summary>
    private static TableArenaReward Reward(eDefineArenaRewardType type, int tier, long mail, string reward, GameContent content) => new()
    {
        ID = (int)type * 100 + tier,
        ArenaRewardType = type,
        ArenaTier = (eDefineArenaTier)tier,
        MailDataID = mail,
        PackageID = content.Packages.Of(reward),
    };

    /// <summary>A neighbour's party grows with the tier: more heroes, higher levels and grades, rarer faces.</summary>
    private static TableArenaBot Bot(int tier, int number, int floor, int scores, DesignFolder design)
    {
        var names = design.Sheet("neighbours");
        // Numbers the bots through all tiers without a gap: tier 1 has turns 4 to 7, tier 2 has 8
        // to 11.
        var turn = tier * BotsPerTier + number;
        // The quotient keeps a first name from meeting the same last name again on the next round.
        // With 20 names, turn 3 pairs first name 3 with last name 15, and turn 23 pairs it with
        // 16.
        return new TableArenaBot
        {
            ID = tier * 10 + number,
            ArenaType = eDefineArenaType.Arena,
            BrevansName = $"{names[turn % names.Count]["First"]} {names[(turn / names.Count + turn * 5) % names.Count]["Last"]}",
            BrevansProfile = 3 + turn % 10,
            BrevansLevel = 5 + 2 * tier,
            ArenaTierScore = floor + scores * (number + 0.5) / BotsPerTier,
            ArenaBotData = [.. Party(tier, turn, design).Select((hero, slot) => new TableArenaBot.Element
            {
                Character = hero.ID,
                Level = 15 + 6 * tier,
                Slot = (short)slot,
                Grade = (short)Math.Min(tier / 5, MaxGrade),
            })],
        };
    }

    /// <summary>Heroes of all four styles in turn, no better than the tier allows, Guards and Blades in front.</summary>
    private static IEnumerable<SheetRow> Party(int tier, int turn, DesignFolder design)
    {
        // The limit starts at 2 and rises by one every 13 tiers, until Tier_5 caps it.
        var bestHeroTier = Math.Min(2 + tier / 13, (int)eDefineTier.Tier_5);
        var styles = design.Sheet("heroes")
            .Where(hero => hero.Int("Tier") <= bestHeroTier)
            .GroupBy(hero => hero.Int("Style"))
            .OrderBy(style => style.Key)
            .Select(style => style.OrderByDescending(hero => hero.Int("Tier")).ToList())
            .ToList();
        var size = Math.Min(3 + tier / 6, MaxPartySize);
        // Places deal the styles out in turn. The final sort by style then decides the slots,
        // since Bot numbers the heroes in the order they arrive.
        return Enumerable.Range(0, size)
            .Select(place =>
            {
                var style = styles[place % styles.Count];
                // With four styles, place 5 is the second pick from style 1 and takes the hero
                // after the one at place 1. Picks stay distinct while a style has as many heroes
                // as places to fill, at most three in a party of ten.
                return style[(turn + place / styles.Count) % style.Count];
            })
            .OrderBy(hero => hero.Int("Style"));
    }
}
