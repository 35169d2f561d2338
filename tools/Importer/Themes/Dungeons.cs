/*
 * Builds the content of each dungeon in the modes document: its entry in the list, its boss, the
 * damage bonus that applies there, a row for every level and the boss's spawn. The public Import
 * numbers the dungeons by their order and hands each to the private one, which adds the boss first
 * because the list entry, the levels and the spawn all need his id. Bonus, mechanism and map go by
 * the dungeon's own id. Reward works out what a level pays, both for the level rows and for the
 * reward shown in the list.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The five dungeons with a key: one boss each who grows with the level, and a style that does better there.</summary>
public static class Dungeons
{
    private const long Lock = 107;

    /// <summary>Gold and experience are hunting rewards of 45 minutes at 20 kills a minute.</summary>
    private const double KillsPerVisit = 900;

    /// <summary>
    /// Each attack is followed by its critical hit, so 900112 and 900102 are in use as well.
    /// </summary>
    private const long MeleeAttack = 900111;
    private const long RangedAttack = 900101;
    private const long TooBigToStun = 910001;

    public static void Import(DesignFolder design, GameContent content)
    {
        var dungeons = design.Document("modes").Rows("dungeons");
        // A dungeon's place in the document, from 1, sets its type, its order in the list and its
        // ad group, so moving a row changes all three.
        for (var number = 1; number <= dungeons.Count; number++) Import(dungeons[number - 1], number, design, content);
    }

    private static void Import(SheetRow dungeon, int number, DesignFolder design, GameContent content)
    {
        // The dress rehearsal has a type in their midst, and no place in their list.
        var type = (eDefineDungeonType)(number < (int)eDefineDungeonType.Dungeon_Special ? number : number + 1);
        // A cast to an enum accepts any number, so a dungeon too many would otherwise get a type
        // without a name.
        if (!Enum.IsDefined(type))
            throw new InvalidDataException($"{dungeon["Name"]} needs a type of its own, the member {(int)type} of {nameof(eDefineDungeonType)}");
        // This also adds the text of the twist, which the level rows below name by its key.
        var boss = Boss(dungeon, design, content);
        var level = content.Texts.Add("Dungeon", "Text", "Level", "Level {0}");
        // The list shows what level 1 pays.
        var first = content.Packages.Of(Reward(dungeon, 1, design, content));
        // The ticket's name with a 1 behind it is read as a price, just to get the id of its
        // goods. The ad groups run from 301, one for each dungeon.
        content.Add(new TableDungeon
        {
            ID = dungeon.ID,
            DungeonOrder = number,
            DungeonBannerImage = AssetKey.Picture(dungeon["Room"]),
            DungeonBannerName = content.Texts.Add("Dungeon", "Name", dungeon.ID, dungeon["Name"]),
            DungeonBannerDesc = content.Texts.Add("Dungeon", "Desc", dungeon.ID, dungeon["Text"]),
            DungeonLevelDesc = level,
            DungeonType = type,
            DungeonMap = dungeon.ID,
            DungeonMaxLevel = dungeon.Int("MaxLevel"),
            DungeonBattleTime = dungeon.Int("Time"),
            MetaType = eDefineMetaType.Goods,
            MetaID = content.Packages.Price(dungeon["Ticket"] + " 1").Goods,
            Value = 1,
            DungeonTicketMaxChargeValue = design.Sheet("goods").Find("Key", dungeon["Ticket"]).Int("MaxRegen"),
            RefreshTime = eDefineRefreshTime.Daily,
            PackageID = first,
            ADRewardGroupID = 300 + number,
            ContentUnLockID = Lock,
            PortraitCharacter_1 = boss,
        });

        // The bonus goes in under the dungeon's id, which is what DungeonBuff names in every
        // level.
        AddTwist(dungeon, content);
        // Dungeon 101 has the level ids 101001, 101002 and so on. Level 1001 would get 102001, the
        // id of level 1 in dungeon 102, so MaxLevel must not go beyond 1000.
        content.AddAll(Enumerable.Range(1, dungeon.Int("MaxLevel")).Select(level => new TableDungeonLevel
        {
            ID = dungeon.ID * 1000 + level,
            DungeonID = dungeon.ID,
            DungeonType = type,
            DungeonLevel = level,
            DungeonBoss = boss,
            DungeonBuff = dungeon.ID,
            DungeonBuffDesc = TextBook.IdOf("Dungeon", "Twist", dungeon.ID),
            DungeonReward = content.Packages.Of(Reward(dungeon, level, design, content)),
            DungeonClearReward = content.Packages.Of(dungeon["FirstClear"]),
        }));
        content.Add(Maps.Spawn(
            Maps.SpawnGroup(dungeon.ID, eDefineUnitType.BossMonster), 0, dungeon.ID, eDefineUnitType.BossMonster, boss, dungeon.Int("MaxLevel")));
    }

    private static long Boss(SheetRow dungeon, DesignFolder design, GameContent content)
    {
        var boss = dungeon.Row("Boss");
        var (figure, skin, style) = (boss["Figure"], boss["Skin"], boss.Enum<eDefineKeyword>("Style"));
        // Dungeon 101 has the boss 1310101.
        var id = 1_300_000 + dungeon.ID * 100 + 1;
        // Styles 1 and 2 strike from close by; any other style shoots.
        var attack = style is eDefineKeyword.Keyword_CombatStyle_1 or eDefineKeyword.Keyword_CombatStyle_2 ? MeleeAttack : RangedAttack;
        content.Add(new TableCharacter
        {
            ID = id,
            Type = eDefineUnitType.BossMonster,
            NameTID = content.Texts.Add("Dungeon", "Boss", dungeon.ID, boss["Name"]),
            NPCDescriptionTID = content.Texts.Add("Dungeon", "Line", dungeon.ID, boss["Line"]),
            BossTooltip = content.Texts.Add("Dungeon", "Twist", dungeon.ID, Describe(dungeon.Row("Twist"), design)),
            Template = AssetKey.Figure(figure),
            Skin = skin,
            Icon = AssetKey.Portrait(figure, skin),
            PartyIcon = AssetKey.Portrait(figure, skin),
            Tier = 0,
            LevelLink = id,
            BasicSkill01 = attack,
            Critical = attack + 1,
            ActiveSkill01 = TooBigToStun,
            ActiveSkill02 = Skills.SenseOf(style),
            Keyword_Race = boss.Enum<eDefineKeyword>("Race"),
            Keyword_CombatStyle = style,
        });
        // Two rows share the boss's group: this one is level 0 and holds the factors of growth,
        // the next is level 1 and holds the stats they start from.
        content.Add(Characters.Growth(id, boss.Float("HealthGrowth"), boss.Float("AttackGrowth"), boss.Float("DefenseGrowth")));
        content.Add(Characters.Boss(id, 1, boss.Float("Health"), boss.Float("Attack"), boss.Float("Defense")));
        return id;
    }

    /// <summary>
    /// Puts the twist into words for the boss's tooltip. A Damage of 0.125 reads +12.5% and 0.3
    /// reads +30%, with a point on every machine because the culture is invariant. The side named
    /// in Of comes first; without it Against must be filled, as its name is looked up.
    /// </summary>
    private static string Describe(SheetRow twist, DesignFolder design)
    {
        var damage = FormattableString.Invariant($"+{twist.Float("Damage") * 100:0.#}%");
        return twist.Has("Of") ? $"{Name("Of")} deals {damage}" : $"Damage {damage} against {Name("Against")}";

        string Name(string side) => design.Sheet("keywords").Find("ID", twist[side])["Name"];
    }

    /// <summary>The heroes carry it: those of one style, or all against one race.</summary>
    private static void AddTwist(SheetRow dungeon, GameContent content)
    {
        var twist = dungeon.Row("Twist");
        // Damage is a share, so 0.3 is 30% more; Describe multiplies the same number by 100.
        content.Add(new StatusDelta { ID = dungeon.ID, Group = -1, StatType = eDefineStatType.IncreaseDamage, Value = twist.Float("Damage") });
        content.Add(new Mechanism
        {
            ID = dungeon.ID,
            MyKeyword = Keyword("Of"),
            EnemyKeyword = Keyword("Against"),
            StatusDelta = dungeon.ID,
        });

        // A side that the twist leaves out means everybody, so a twist with only Against helps all
        // heroes against that race.
        eDefineKeyword Keyword(string side) => twist.Has(side) ? twist.Enum<eDefineKeyword>(side) : eDefineKeyword.Keyword_All;
    }

    /// <summary>
    /// The key of the dungeon chooses the formula. Trinkets and relics use whole-number division:
    /// trinkets give 10 at level 1, 11 at levels 2 and 3, 12 at level 4, while relics gain one
    /// every third level. Pet experience grows by 4% a level from 104 at level 1, and a ticket
    /// comes with it. A new key needs a case here, or the import stops.
    /// </summary>
    private static IReadOnlyList<Reward> Reward(SheetRow dungeon, int level, DesignFolder design, GameContent content)
    {
        var ranks = design.Sheet("ranks");
        var pace = new HuntPace(design);
        return dungeon["Key"] switch
        {
            "gold" => [Goods(eDefineGoods.Gold, PerVisit("GoldPerKill"))],
            "exp" => [Goods(eDefineGoods.HeroExp, PerVisit("HeroExpPerKill"))],
            "trinket" => [Goods(eDefineGoods.AccessoryPiece, 10 + level / 2)],
            "relic" => [Goods(eDefineGoods.RelicPiece, 20 + level / 3)],
            "pet" => [Goods(eDefineGoods.PetExp, 100 * Math.Pow(1.04, level)), .. content.Packages.Parse("pet-ticket 1")],
            _ => throw new InvalidDataException($"The dungeon {dungeon["Key"]} has no reward"),
        };

        // The first levels lie before the first rank, so the rewards go on falling below it.
        double PerVisit(string column)
        {
            // Each level is worth two ranks: level 1 is rank -18, level 10 is rank 0, level 11 is
            // rank 2. Past the last rank the rank stays there, so higher levels pay no more.
            var rank = Math.Min(2 * level - 20, ranks.Count);
            // Below rank 1 the step from the first rank to the second is carried on backwards, so
            // the sheet needs at least two ranks. With 100 and 110 the step is 1.1, and rank 0
            // gives 100 / 1.1, about 90.9.
            var perKill = rank > 0 ? ranks[rank - 1].Double(column)
                : ranks[0].Double(column) * Math.Pow(ranks[1].Double(column) / ranks[0].Double(column), rank - 1);
            // Where the hunt brings more for a while, a level would else pay less than the one before.
            return perKill * Math.Min(pace.At(rank), pace.Last) * KillsPerVisit;
        }

        static Reward Goods(eDefineGoods goods, double amount) => new(eDefineMetaType.Goods, (long)goods, Numbers.RoundAmount(amount));
    }
}
