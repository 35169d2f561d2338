/*
 * Turns the tower design into table rows. Import first adds a tower twin for the monsters and
 * lords, then walks the floors from 1 upwards, carrying one running growth factor that compounds
 * from floor to floor. For each floor it picks a party and hands it to ImportFloor, which writes
 * the level rows, the enemy group and the floor row with its reward.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>
/// The tower. Its floors share the strength of a floor among those who stand on it, so each fighter has a level row for every
/// floor he appears on.
/// </summary>
public static class Tower
{
    private const long Map = 5001;
    private const int LordEvery = 10;
    private const int RuneEvery = 25;
    private const double AttackGrowthPower = 0.85;
    private const double DefensePerAttack = 3.6;

    /// <summary>A lord brings two helpers and most of the health.</summary>
    private const double LordShare = 0.7;

    public static void Import(DesignFolder design, GameContent content)
    {
        var mode = design.Document("modes").Row("tower");
        var monsters = design.Sheet("monsters").GroupBy(monster => monster.Int("World")).Select(world => world.ToList()).ToList();
        var lords = design.Sheet("bosses").Where(boss => boss["Kind"] == "lord").ToList();
        foreach (var monster in monsters.SelectMany(world => world)) content.Add(Fighter(monster, "Monster", content));
        foreach (var lord in lords) content.Add(Fighter(lord, "Boss", content));
        // Integer division, so Floors must be a multiple of the number of worlds: 100 floors over
        // 3 worlds gives 33 each, and floor 100 would index a fourth world.
        var floorsPerWorld = mode.Int("Floors") / monsters.Count;
        var growth = 1.0;
        for (var floor = 1; floor <= mode.Int("Floors"); floor++)
        {
            // Floor 1 keeps growth 1. First takes the earliest matching step, so the Growth rows
            // must ascend by UpToFloor and the last must reach the top floor.
            if (floor > 1) growth *= mode.Rows("Growth").First(step => floor <= step.Int("UpToFloor")).Double("PerFloor");
            var world = (floor - 1) / floorsPerWorld;
            var isLordFloor = floor % LordEvery == 0;
            // The floor number shifts the starting monster, so neighbouring floors differ; a world
            // with fewer monsters than the party size repeats some.
            var party = Enumerable.Range(0, isLordFloor ? 2 : PartySize(floor)).Select(place => monsters[world][(floor + place) % monsters[world].Count]);
            // Floor 10 takes the first lord, floor 20 the second, and the list wraps when it runs
            // out.
            if (isLordFloor) party = party.Append(lords[(floor / LordEvery - 1) % lords.Count]);
            // False sorts before true and the sort is stable, so ranged fighters take the last
            // slots and the rest keep their order.
            ImportFloor(mode, floor, growth, [.. party.OrderBy(fighter => fighter["Reach"] == "ranged")], design.Sheet("runes"), content);
        }
    }

    private static int PartySize(int floor) => floor switch
    {
        <= 20 => 3,
        <= 60 => 4,
        <= 150 => 5,
        _ => 6,
    };

    private static TableCharacter Fighter(SheetRow original, string theme, GameContent content)
    {
        var row = Characters.Twin(original, Characters.Mode.Tower, eDefineUnitType.TowerMonster, theme, content);
        row.Tier = 0;
        return row;
    }

    private static void ImportFloor(SheetRow mode, int floor, double growth, List<SheetRow> party, Sheet runes, GameContent content)
    {
        var lord = party.Find(fighter => fighter["Kind"] == "lord");
        var attack = mode.Double("AttackOfOneEnemy") * Math.Pow(growth, AttackGrowthPower);
        for (var slot = 0; slot < party.Count; slot++)
        {
            // Shares add up to 1: four equals get 0.25 each, while a lord gets 0.7 and his two
            // helpers 0.15 each. Only health is split; attack is per enemy.
            var share = lord is null ? 1.0 / party.Count : party[slot] == lord ? LordShare : (1 - LordShare) / (party.Count - 1);
            var twin = Twin(party[slot]);
            var level = Characters.Level(party[slot], floor, twin);
            level.Health = Numbers.Round(mode.Double("TotalHealth") * growth * share);
            level.Attack = Numbers.Round(attack);
            level.Defense = Numbers.Round(attack * DefensePerAttack);
            content.Add(level);
            // Floor 12, slot 3 becomes ID 123; IDs stay unique while a party has at most ten
            // fighters.
            content.Add(new TableTowerEnemyGroup { ID = floor * 10 + slot, GroupID = floor, Character = twin, Slot = slot });
        }
        // A lord moves to the first portrait. Three faces are read below, so a party needs at
        // least three fighters.
        var faces = party.OrderByDescending(fighter => fighter == lord).Take(3).Select(Twin).ToList();
        content.Add(new TableTowerFloor
        {
            ID = floor,
            Floor = floor,
            EnemyGroupID = floor,
            RewardPackageID = content.Packages.Of(Reward(floor, runes)),
            MapID = Map,
            BattleTime = mode.Int("Time"),
            PortraitCharacter_1 = faces[0],
            PortraitCharacter_2 = faces[1],
            PortraitCharacter_3 = faces[2],
        });

        static long Twin(SheetRow fighter) => Characters.TwinID(fighter.ID, Characters.Mode.Tower);
    }

    /// <summary>
    /// Floor 50 is both a lord and a rune floor: the second rune comes first, then the lord's
    /// extras, then the usual dice and accessory-piece 22 (10 + 50 / 4, rounded down).
    /// </summary>
    private static string Reward(int floor, Sheet runes)
    {
        var usual = FormattableString.Invariant($"dice 3; accessory-piece {10 + floor / 4}");
        var reward = floor % LordEvery == 0 ? "ruby 100; hero-ticket 5; " + usual : usual;
        return floor % RuneEvery == 0 ? $"{runes[floor / RuneEvery - 1]["Name"]} 1; {reward}" : reward;
    }
}
