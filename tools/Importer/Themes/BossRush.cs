/*
 * Generates the boss rush tables from the "bossRush" part of the modes document and the sheets of
 * bosses and score rewards. Import adds the one rush, its seasons, then for each phase a lord with
 * its level, its place in the queue and its reward, and last the rewards for total score. The
 * monster, reward and score rows all carry group 1, to which the rush row points. The map rows
 * must be in the content before Import runs, because the limits of the ground are copied from
 * them.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The boss rush: all lords in one queue, a season at a time.</summary>
public static class BossRush
{
    private const long Map = 5201;
    private const long Shows = 901;
    private const int MillisecondsPerSecond = 1000;

    /// <summary>After three quarters of a season the lords rest until it ends; on the first day of that the scores are counted.</summary>
    private static readonly int PlayDays = Calendar.SeasonDays * 3 / 4;
    private const int CountDays = 1;

    /// <summary>
    /// The first phase whose reward has a third package.
    /// </summary>
    private const int GoldenTicketFromPhase = 5;

    public static void Import(DesignFolder design, GameContent content)
    {
        var mode = design.Document("modes").Row("bossRush");
        // Rows throws if no map has been added yet, and Single if this map is missing or there
        // twice.
        var ground = content.Rows<TableMap>().Single(map => map.ID == Map);
        // The rush describes its ground in two dimensions, so the map's Z limits become the Y
        // limits here. The time is read in seconds and stored in milliseconds.
        content.Add(new TableBossRush
        {
            ID = 1,
            MapType = Map,
            BattleTime = mode.Int("Time") * MillisecondsPerSecond,
            LocationLimitValue_X_Min = ground.ServerLocationLimitValue_X_Min,
            LocationLimitValue_X_Max = ground.ServerLocationLimitValue_X_Max,
            LocationLimitValue_Y_Min = ground.ServerLocationLimitValue_Z_Min,
            LocationLimitValue_Y_Max = ground.ServerLocationLimitValue_Z_Max,
            MonsterGID = 1,
            RewardGID = 1,
            ScoreRewardGID = 1,
            CostMetaType = eDefineMetaType.Goods,
            CostMetaID = (long)eDefineGoods.BossRushTicket,
            CostValue = 1,
            ADRewardGroupID = Shows,
        });
        // Integer division counts whole seasons only; days left over at the end of the calendar
        // get none.
        content.AddAll(Enumerable.Range(0, Calendar.Days / Calendar.SeasonDays).Select(season => Season(season)));

        // Phases name their boss, so names must be unique in the sheet and spelt alike in both
        // places.
        var lords = design.Sheet("bosses").ToDictionary(boss => boss["Name"]);
        foreach (var phase in mode.Rows("Phases"))
        {
            var (number, boss) = (phase.Int("Phase"), lords[phase["Boss"]]);
            var lord = Characters.Twin(boss, Characters.Mode.BossRush, eDefineUnitType.BossMonster, "Boss", content);
            lord.Tier = 0;
            content.Add(lord);
            // The level row is built for the lord's id, then its health, attack and defense are
            // replaced by the phase's own numbers, rounded to six digits: 1234567 becomes 1234570.
            var level = Characters.Level(boss, 1, lord.ID);
            level.Health = Numbers.Round(phase.Double("Health"));
            level.Attack = Numbers.Round(phase.Double("Attack"));
            level.Defense = Numbers.Round(phase.Double("Defense"));
            content.Add(level);
            content.Add(new TableBossRushMonster
            {
                ID = number,
                GroupID = 1,
                Phase = number,
                MonsterID = lord.ID,
                PositionID = Formation.Centre,
            });
            // Phase 5 gives 25 ancient-clue, 50 ruby and the first pickup-hero. Before that the
            // third id is 0, the same value the package book gives for an empty reward.
            content.Add(new TableBossRushReward
            {
                ID = number,
                GroupID = 1,
                Phase = number,
                Score = phase.Long("Score"),
                PackageID_1 = content.Packages.Of(FormattableString.Invariant($"ancient-clue {5 * number}")),
                PackageID_2 = content.Packages.Of(FormattableString.Invariant($"ruby {10 * number}")),
                PackageID_3 = number >= GoldenTicketFromPhase ? content.Packages.Of("pickup-hero 1") : 0,
            });
        }
        // Ids and order follow the position in the sheet, so a row inserted in the middle
        // renumbers those after it.
        content.AddAll(design.Sheet("rush-rewards").Select((reward, index) => new TableBossRushScoreReward
        {
            ID = index + 1,
            GroupID = 1,
            Order = index + 1,
            NeedScore = reward.Long("Score"),
            PackageID = content.Packages.Of(reward["Reward"]),
        }));
    }

    private static TableBossRushSeason Season(int number)
    {
        // If a season had 28 days, PlayDays would be 21 and season 1 would start at day 28, rest
        // from 49, reset at 50 and end at 56, which is also the start of the next one.
        var first = number * Calendar.SeasonDays;
        return new TableBossRushSeason
        {
            ID = number + 1,
            BossRushID = 1,
            StartDay = Calendar.Day(first),
            RestDay = Calendar.Day(first + PlayDays),
            ResetDay = Calendar.Day(first + PlayDays + CountDays),
            EndDay = Calendar.Day(first + Calendar.SeasonDays),
        };
    }
}
