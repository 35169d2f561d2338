/*
 * Turns each line of the wanted sheet into a monster with its growth and boss values, a summon
 * entry, one reward row per summon level and the points where it appears. The wanted line's ID
 * runs through all of these tables and is what joins them. Health, attack and their growth come
 * from the requests row of the modes document and are the same for each wanted monster, while
 * defense is set by the constants here.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The requests: in each world one wanted monster whom the player calls into the field, stronger each time.</summary>
public static class Requests
{
    private const long Shows = 701;
    private const float Defense = 40;
    private const float DefenseGrowth = 1.35f;
    private const int DiceFromLevel = 10;

    public static void Import(DesignFolder design, GameContent content)
    {
        var mode = design.Document("modes").Row("requests");
        foreach (var wanted in design.Sheet("wanted"))
        {
            var monster = Characters.Create(wanted, eDefineUnitType.EventMonster, "Wanted", content);
            monster.Tier = 0;
            monster.Skin = wanted["Skin"];
            // The portrait is chosen by figure and skin, so Skin has to be set before this line,
            // and Icon before PartyIcon and the summon's portrait copy it below.
            monster.Icon = AssetKey.Portrait(wanted["Figure"], monster.Skin);
            monster.BossTooltip = content.Texts.Add("Wanted", "Hint", wanted.ID, wanted["Mechanic"]);
            monster.PartyIcon = monster.Icon;
            content.Add(monster);
            content.Add(Characters.Growth(wanted.ID, mode.Float("HealthGrowth"), mode.Float("AttackGrowth"), DefenseGrowth));
            content.Add(Characters.Boss(wanted.ID, 1, mode.Float("Health"), mode.Float("Attack"), Defense));

            content.Add(new TableEventSummon
            {
                ID = wanted.ID,
                TitleTID = monster.NameTID,
                MapGroupID = wanted.Long("World"),
                ADRewardGroupID = Shows,
                MetaType = eDefineMetaType.Goods,
                MetaID = (long)eDefineGoods.Request,
                Value = 1,
                AreaIcon = AssetKey.Icon("wanted"),
                EventSummonPortrait = monster.Icon,
            });
            // The number of levels comes from the game constants, so raising EventSummonMaxLevel
            // adds reward rows by itself. IDs leave two digits for the level, which therefore must
            // not pass 99.
            content.AddAll(Enumerable.Range(1, content.Constants.EventSummonMaxLevel).Select(level => new TableEventSummonLevel
            {
                ID = wanted.ID * 100 + level,
                EventSummonID = wanted.ID,
                EventSummonLevel = (short)level,
                EventSummonMonster = wanted.ID,
                EventSummonReward = content.Packages.Of(Reward(level)),
                EventSummonKillCount = 1,
            }));

            // The points at which the wanted appear carry the id of the request.
            var areas = design.Sheet("areas").Where(area => area["World"] == wanted["World"]);
            // The band is the area's position within this world, counted from 0 after the filter,
            // not its position in the whole sheet.
            content.AddAll(areas.Select((area, band) =>
            {
                var spawn = Maps.Spawn(wanted.ID, band, area.ID, eDefineUnitType.EventMonster, wanted.ID, area.Long("MaxRank"));
                spawn.isViewRankList = 0;
                return spawn;
            }));
        }
    }

    private static string Reward(int level)
    {
        // Grows by 12 percent a level: 224 at level 1 and about 621 at level 10, before rounding.
        var treats = Numbers.RoundAmount(200 * Math.Pow(1.12, level));
        // Packages.Of reads this text back, so it is formatted with the invariant culture and
        // doesn't change with the machine's regional settings. The dice join from level 10 on.
        var usual = FormattableString.Invariant($"pet-exp {treats}; roulette-ticket 3");
        return level >= DiceFromLevel ? usual + "; dice 3" : usual;
    }
}
