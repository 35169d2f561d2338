/*
 * Writes the tables of the labyrinth: monster strength by bands of floors, which monsters and
 * layouts appear where, two NPCs with the trader's wares, and the reward boxes. Import reads the
 * mode's bands first, since their number also tells ImportFloors how many worlds share the floors.
 * Floors are given as ranges from FloorMin to FloorMax, where AllFloors leaves the end open.
 * Traders and boxes split the depth at DeepFloor instead of by world.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>
/// The labyrinth. All monsters of the field may stand in it, at a strength that its floors set; every tenth floor has a guard.
/// A map names its layouts after <see cref="Layouts"/> and its spawn points after the groups below.
/// </summary>
public static class Labyrinth
{
    /// <summary>
    /// Each band is written once under this group and once under the guards' group, so that the two
    /// can differ in strength on the same floors.
    /// </summary>
    public const long MonsterLevels = 1;
    public const long GuardLevels = 2;

    private const long Map = 5301;
    /// <summary>
    /// Written as FloorMax, this means that the range has no last floor.
    /// </summary>
    private const int AllFloors = -1;
    private const int GuardEvery = 10;
    /// <summary>
    /// The last floor of the first group of wares and boxes; other groups start at 21.
    /// </summary>
    private const int DeepFloor = 20;
    /// <summary>
    /// Factors on the band's own health and attack, not absolute values.
    /// </summary>
    private const float GuardHealth = 6;
    private const float GuardAttack = 1.5f;
    private const double NpcHealth = 1000;

    /// <summary>Whoever sees them can talk to them.</summary>
    private const float NpcReach = 90;

    private const long TraderNpc = 1753011;
    private const long PortalNpc = 1753012;

    /// <summary>Which of the player's heroes that is, the server says.</summary>
    private const string HeroForHire = "hero-for-hire 1";

    /// <summary>
    /// The position is part of the spawn row's ID, so new layouts belong at the end; more than nine
    /// would need a wider ID.
    /// </summary>
    private static readonly string[] Layouts = ["hedge-ring", "hedge-lane", "hedge-corner"];

    public static void Import(DesignFolder design, GameContent content)
    {
        var mode = design.Document("modes").Row("labyrinth");
        var bands = mode.Rows("Bands");
        for (var index = 0; index < bands.Count; index++)
        {
            // Ordinary monsters take the band as it is, hence the two factors of 1.
            content.Add(Levels(MonsterLevels, index, bands[index], 1, 1));
            content.Add(Levels(GuardLevels, index, bands[index], GuardHealth, GuardAttack));
        }
        ImportFloors(design, mode.Int("Floors"), bands.Count, content);
        ImportTraders(design, content);
        ImportBoxes(design, content);
    }

    /// <summary>
    /// The first band of the guards gets ID 201. Only health and attack are multiplied; defense and
    /// the three weights are the band's own for both groups.
    /// </summary>
    private static TableLabyrinthMonsterLevel Levels(long group, int index, SheetRow band, float health, float attack) => new()
    {
        ID = group * 100 + index + 1,
        GroupID = group,
        Level = 1,
        MinFloorCount = band.Int("MinFloorCount"),
        MaxFloorCount = band.Int("MaxFloorCount"),
        Health = band.Float("Health") * health,
        Attack = band.Float("Attack") * attack,
        Defense = band.Float("Defense"),
        HealthWeight = band.Float("HealthWeight"),
        AttackWeight = band.Float("AttackWeight"),
        DefenseWeight = band.Float("DefenseWeight"),
        AttackSpeed = 9500,
        MoveSpeed = 14,
        Hit = 100,
        Dodge = 95,
        CriticalRate = 300,
        CriticalFactor = 15000,
        HealthRegen = 0,
        SearchRadius = 60,
    };

    /// <summary>Each band of floors belongs to a world, the last one to all that follow.</summary>
    private static void ImportFloors(DesignFolder design, int floors, int worlds, GameContent content)
    {
        // Whole-number division; the last world takes the rest. With 50 floors and 4 worlds it is
        // 12 each, and world 4 starts at 37 and stays open.
        var floorsPerWorld = floors / worlds;
        // The group numbers come from Maps.SpawnGroup, by map and unit type. From the bosses only
        // those of kind "guard" are taken.
        AddGroup(Maps.SpawnGroup(Map, eDefineUnitType.NormalMonster), design.Sheet("monsters"));
        AddGroup(Maps.SpawnGroup(Map, eDefineUnitType.BossMonster), design.Sheet("bosses").Where(boss => boss["Kind"] == "guard"));

        // Floors with a guard have no other layout, so the ordinary ones lie between them.
        for (var floor = 1; floor <= floors + 1; floor += GuardEvery)
        {
            // With 50 floors the ranges are 1-9, 11-19 and so on to 41-49, then 51 without an end.
            // The loop runs to floors + 1 to reach that last one, so ordinary layouts go on below
            // the deepest guard.
            var isLast = floor + GuardEvery > floors + 1;
            content.AddAll(Layouts.Select((layout, index) => new TableLabyrinthSpawn
            {
                ID = floor * 10 + index + 1,
                FloorMin = floor,
                FloorMax = isLast ? AllFloors : floor + GuardEvery - 2,
                SpawnPointGroupTemplate = layout,
            }));
        }
        // One row for each tenth floor, with the same first and last floor. IDs from 101 fit
        // between those of the first range, 11 to 13, and the second, 111 to 113, for up to ten
        // guards.
        content.AddAll(Enumerable.Range(1, floors / GuardEvery).Select(guard => new TableLabyrinthSpawn
        {
            ID = 100 + guard,
            FloorMin = guard * GuardEvery,
            FloorMax = guard * GuardEvery,
            SpawnPointGroupTemplate = "hedge-gate",
        }));

        // Worlds count from 1. At 10 floors each, the monsters of world 2 stand on floors 11 to
        // 20, and those of the last world from its first floor on without end.
        void AddGroup(long group, IEnumerable<SheetRow> monsters) => content.AddAll(monsters.Select((monster, index) => new TableLabyrinthFloor
        {
            ID = group * 100 + index + 1,
            GroupID = group,
            FloorMin = (monster.Int("World") - 1) * floorsPerWorld + 1,
            FloorMax = monster.Int("World") == worlds ? AllFloors : monster.Int("World") * floorsPerWorld,
            SpawnRate = 1,
            MobID = monster.ID,
        }));
    }

    private static void ImportTraders(DesignFolder design, GameContent content)
    {
        // AddNpc has already passed this row to content, so the skin and portrait set below change
        // that same object and reach the output only while content holds on to it.
        var trader = AddNpc(TraderNpc, eDefineNPCType.LabyrinthShop, "snailor", "Trader", "Slow Sally", "Carries her shop on her back. Closes when it rains.",
            "No hurry. I never am.", content);
        trader.Skin = "sally";
        // Replaces the plain portrait that AddNpc chose with the one for the skin.
        trader.Icon = AssetKey.Portrait("snailor", trader.Skin);
        AddNpc(PortalNpc, eDefineNPCType.LabyrinthPortal, "glimmer", "Guide", "Way Out", "Glows in the direction of the next floor. Usually.",
            "This way. Or that way. Downwards, in any case.", content);
        var wares = design.Sheet("maze-wares");
        // One trader row for each group of wares, all with the same NPC. Group 1 serves floors 1
        // to 20; any other number serves from 21 on, so a third group would share those floors
        // with the second.
        foreach (var group in wares.Select(ware => ware.Int("Group")).Distinct())
        {
            content.Add(new TableLabyrinthTrader
            {
                ID = group,
                NPCID = TraderNpc,
                FloorMin = group == 1 ? 1 : DeepFloor + 1,
                FloorMax = group == 1 ? DeepFloor : AllFloors,
                TraderType = 1,
                TraderPoportion = 1,
                TraderItemGroup = [group],
            });
        }
        // IDs run on through the groups; what ties a ware to its trader is the group number.
        content.AddAll(wares.Select((ware, index) =>
        {
            // The hero for hire must be written exactly like the constant. He gets ID 0, as no
            // particular hero is known here. From other cells only the first reward is used, so a
            // ware is one thing.
            var gives = ware["Ware"] == HeroForHire ? new Reward(eDefineMetaType.LabyrinthHero, 0, 1) : content.Packages.Parse(ware["Ware"])[0];
            var (goods, price) = content.Packages.Price(ware["Price"]);
            return new TableLabyrinthTraderItem
            {
                ID = index + 1,
                TraderItemGroup = ware.Int("Group"),
                TraderItemPoportion = ware.Int("Weight"),
                TraderItemType = gives.Type,
                TraderItemID = gives.ID,
                TraderItemValue = gives.Count,
                LabyrinthPriceType = goods,
                PriceValue = price,
            };
        }));
    }

    /// <summary>
    /// Files the level row and the character under the same id, which LevelLink needs to find the
    /// stats. The key only tells the texts apart, so it must differ between NPCs.
    /// </summary>
    private static TableCharacter AddNpc(
        long id, eDefineNPCType type, string figure, string key, string name, string line, string speech, GameContent content)
    {
        var level = Characters.Boss(id, 1, NpcHealth, 1, 1);
        // Set before the row is added, in place of the radius that came with the boss level.
        level.SearchRadius = NpcReach;
        content.Add(level);
        var npc = new TableCharacter
        {
            ID = id,
            Type = eDefineUnitType.NPC,
            NPCType = type,
            NameTID = content.Texts.Add("Maze", "Name", key, name),
            NPCDescriptionTID = content.Texts.Add("Maze", "Line", key, line),
            DialogString01 = content.Texts.Add("Maze", "Speech", key, speech),
            Template = AssetKey.Figure(figure),
            Icon = AssetKey.Portrait(figure),
            Tier = 0,
            LevelLink = id,
        };
        content.Add(npc);
        return npc;
    }

    private static void ImportBoxes(DesignFolder design, GameContent content)
    {
        var rewards = design.Sheet("maze-boxes");
        // One box row for each group, with the same split at floor 20 as the traders.
        content.AddAll(rewards.Select(reward => reward.Int("Group")).Distinct().Select(group => new TableLabyrinthBox
        {
            ID = group,
            BoxTemplate = AssetKey.Icon("chest"),
            FloorMin = group == 1 ? 1 : DeepFloor + 1,
            FloorMax = group == 1 ? DeepFloor : AllFloors,
            BoxPoportion = 1,
            RewardGroupID = [group],
        }));
        // Price is used here only to turn the name of the goods into its ID. It expects a name
        // with an amount, so " 1" is appended and the amount ignored; what the box really gives
        // lies between Min and Max.
        content.AddAll(rewards.Select((reward, index) => new TableLabyrinthBoxReward
        {
            ID = index + 1,
            RewardGroup = reward.Int("Group"),
            RewardPoportion = reward.Int("Weight"),
            RewardType = eDefineMetaType.Goods,
            RewardID = (int)content.Packages.Price(reward["Goods"] + " 1").Goods,
            RewardMinValue = reward.Int("Min"),
            RewardMaxValue = reward.Int("Max"),
            DropBundleValue = 1,
        }));
    }
}
