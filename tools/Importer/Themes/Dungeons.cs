using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The five dungeons with a key: one boss each who grows with the level, and a style that does better there.</summary>
public static class Dungeons
{
    private const long Lock = 107;
    private const int KeysPerDay = 3;

    /// <summary>Gold and experience are hunting rewards of 45 minutes at 20 kills a minute.</summary>
    private const double KillsPerVisit = 900;

    private const long MeleeAttack = 900111;
    private const long RangedAttack = 900101;
    private const long TooBigToStun = 910001;

    public static void Import(DesignFolder design, GameContent content)
    {
        var dungeons = design.Document<ModeBook>("modes").Dungeons;
        for (var number = 1; number <= dungeons.Count; number++) Import(dungeons[number - 1], number, design, content);
    }

    private static void Import(ModeBook.Dungeon dungeon, int number, DesignFolder design, GameContent content)
    {
        var type = (eDefineDungeonType)number;
        var boss = Boss(dungeon, design, content);
        var level = content.Texts.Add("Dungeon", "Text", "Level", "Level {0}");
        var first = content.Packages.Of(Reward(dungeon, 1, design, content));
        content.Add(new TableDungeon
        {
            ID = dungeon.ID,
            DungeonOrder = number,
            DungeonBannerImage = AssetKey.Picture(dungeon.Room),
            DungeonBannerName = content.Texts.Add("Dungeon", "Name", dungeon.ID, dungeon.Name),
            DungeonBannerDesc = content.Texts.Add("Dungeon", "Desc", dungeon.ID, dungeon.Text),
            DungeonLevelDesc = level,
            DungeonType = type,
            DungeonMap = dungeon.ID,
            DungeonMaxLevel = dungeon.MaxLevel,
            DungeonBattleTime = dungeon.Time,
            MetaType = eDefineMetaType.Goods,
            MetaID = content.Packages.Price(dungeon.Ticket + " 1").Goods,
            Value = 1,
            DungeonTicketMaxChargeValue = KeysPerDay,
            RefreshTime = eDefineRefreshTime.Daily,
            PackageID = first,
            ADRewardGroupID = 300 + number,
            ContentUnLockID = Lock,
            PortraitCharacter_1 = boss,
        });

        AddTwist(dungeon, content);
        content.AddAll(Enumerable.Range(1, dungeon.MaxLevel).Select(level => new TableDungeonLevel
        {
            ID = dungeon.ID * 1000 + level,
            DungeonID = dungeon.ID,
            DungeonType = type,
            DungeonLevel = level,
            DungeonBoss = boss,
            DungeonBuff = dungeon.ID,
            DungeonBuffDesc = TextBook.IdOf("Dungeon", "Twist", dungeon.ID),
            DungeonReward = content.Packages.Of(Reward(dungeon, level, design, content)),
            DungeonClearReward = content.Packages.Of(dungeon.FirstClear),
        }));
        content.Add(Maps.Spawn(
            Maps.SpawnGroup(dungeon.ID, eDefineUnitType.BossMonster), 0, dungeon.ID, eDefineUnitType.BossMonster, boss, dungeon.MaxLevel));
    }

    private static long Boss(ModeBook.Dungeon dungeon, DesignFolder design, GameContent content)
    {
        var boss = dungeon.Boss;
        var id = 1_300_000 + dungeon.ID * 100 + 1;
        var attack = boss.Style is eDefineKeyword.Keyword_CombatStyle_1 or eDefineKeyword.Keyword_CombatStyle_2 ? MeleeAttack : RangedAttack;
        content.Add(new TableCharacter
        {
            ID = id,
            Type = eDefineUnitType.BossMonster,
            NameTID = content.Texts.Add("Dungeon", "Boss", dungeon.ID, boss.Name),
            NPCDescriptionTID = content.Texts.Add("Dungeon", "Line", dungeon.ID, boss.Line),
            BossTooltip = content.Texts.Add("Dungeon", "Twist", dungeon.ID, Describe(dungeon.Twist, design)),
            Template = AssetKey.Figure(boss.Figure),
            Skin = boss.Skin,
            Icon = AssetKey.Portrait(boss.Figure, boss.Skin),
            PartyIcon = AssetKey.Portrait(boss.Figure, boss.Skin),
            Tier = 0,
            LevelLink = id,
            BasicSkill01 = attack,
            Critical = attack + 1,
            ActiveSkill01 = TooBigToStun,
            ActiveSkill02 = Skills.SenseOf(boss.Style),
            Keyword_Race = boss.Race,
            Keyword_CombatStyle = boss.Style,
        });
        content.Add(Characters.Growth(id, boss.HealthGrowth, boss.AttackGrowth, boss.DefenseGrowth));
        content.Add(Characters.Boss(id, 1, boss.Health, boss.Attack, boss.Defense));
        return id;
    }

    private static string Describe(ModeBook.DungeonTwist twist, DesignFolder design)
    {
        var damage = FormattableString.Invariant($"+{twist.Damage * 100:0.#}%");
        return twist.Against == eDefineKeyword.Keyword_All ? $"{Name(twist.Of)} deals {damage}" : $"Damage {damage} against {Name(twist.Against)}";

        string Name(eDefineKeyword keyword) => design.Sheet("keywords").Single(row => row.ID == (long)keyword)["Name"];
    }

    /// <summary>The heroes carry it.</summary>
    private static void AddTwist(ModeBook.Dungeon dungeon, GameContent content)
    {
        content.Add(new StatusDelta { ID = dungeon.ID, Group = -1, StatType = eDefineStatType.IncreaseDamage, Value = dungeon.Twist.Damage });
        content.Add(new Mechanism
        {
            ID = dungeon.ID,
            MyKeyword = dungeon.Twist.Of,
            EnemyKeyword = dungeon.Twist.Against,
            StatusDelta = dungeon.ID,
        });
    }

    private static IReadOnlyList<Reward> Reward(ModeBook.Dungeon dungeon, int level, DesignFolder design, GameContent content)
    {
        var ranks = design.Sheet("ranks");
        var pace = design.Document<ModeBook>("modes").Hunt;
        return dungeon.Key switch
        {
            "gold" => [Goods(eDefineGoods.Gold, PerVisit("GoldPerKill"))],
            "exp" => [Goods(eDefineGoods.HeroExp, PerVisit("HeroExpPerKill"))],
            "trinket" => [Goods(eDefineGoods.AccessoryPiece, 10 + level / 2)],
            "relic" => [Goods(eDefineGoods.RelicPiece, 20 + level / 3)],
            "pet" => [Goods(eDefineGoods.PetExp, 100 * Math.Pow(1.04, level)), .. content.Packages.Parse("pet-ticket 1")],
            _ => throw new InvalidDataException($"The dungeon {dungeon.Key} has no reward"),
        };

        // The first levels lie before the first rank, so the rewards go on falling below it.
        double PerVisit(string column)
        {
            var rank = Math.Min(2 * level - 20, ranks.Count);
            var perKill = rank > 0 ? ranks[rank - 1].Double(column)
                : ranks[0].Double(column) * Math.Pow(ranks[1].Double(column) / ranks[0].Double(column), rank - 1);
            // Where the hunt brings more for a while, a level would else pay less than the one before.
            return perKill * Math.Min(pace.At(rank), pace.Steps[^1].Times) * KillsPerVisit;
        }

        static Reward Goods(eDefineGoods goods, double amount) => new(eDefineMetaType.Goods, (long)goods, Numbers.RoundAmount(amount));
    }
}
