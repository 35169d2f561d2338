/*
 * Turns the chaosRuins row of the modes document and the chaos-rewards sheet into the content rows
 * of a boss mode that moves on each week. Import adds the helper, then one set of ruins for each
 * ruler, then the four style buffs, and last the level bands and the rank rewards. Ruler and
 * helper both get their looks from Fighter and their stats from Characters.Boss. The rows find
 * each other only by ids computed from the constants plus a week's or a style's index, so an
 * offset changed in one place must change wherever that id is named.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>
/// The chaos ruins: a ruler who can't fall hits harder with all the damage he has taken, while the styles take turns. Each
/// week another one rules.
/// </summary>
public static class ChaosRuins
{
    private const long FirstRuins = 1001;
    private const long Map = 5101;
    private const long FirstRuler = 1705101;
    /// <summary>
    /// The rulers count up from 1705101, so 100 weeks fit before a ruler would take this id.
    /// </summary>
    private const long Helper = 1705201;
    /// <summary>
    /// The spawn group of the helpers and the base of their place ids. The ruler is in group 1, so
    /// this has to stay a different number.
    /// </summary>
    private const long HelperPlaces = 2;
    private const long Lock = 125;
    private const long Shows = 801;
    private const long FirstBuff = 5101;
    private const long FirstTurnSkill = 920001;
    private const double Defense = 60;

    /// <summary>Each style has its turn for half of the time between two turns.</summary>
    private const float TurnSeconds = 20;
    /// <summary>
    /// The buffs' description states this as 30% in fixed words, so the two change together.
    /// </summary>
    private const float TurnDamage = 0.3f;

    /// <summary>The king's company comes in behind him, on both sides.</summary>
    private const float HelperX = 145;
    /// <summary>
    /// Each depth makes one place for a helper; a third number here would add a third place in slot
    /// 2.
    /// </summary>
    private static readonly float[] HelperDepths = [-66, -94];

    /// <summary>
    /// The order counts: index + 1 is the keyword id that a turn's buff aims at, and the index is
    /// added to FirstBuff and FirstTurnSkill. The names are also keys of the buffs' texts.
    /// </summary>
    private static readonly string[] Styles = ["Guard", "Blade", "Aim", "Charm"];

    public static void Import(DesignFolder design, GameContent content)
    {
        var mode = design.Document("modes").Row("chaosRuins");
        var rulers = mode.Rows("Rulers");
        AddHelper(mode.Row("Helper"), content);
        for (var week = 0; week < rulers.Count; week++) AddRuins(week, mode, content);
        AddTurns(content);

        // Each band lists every ruler, with the ids that AddRuins gives them. The attack gain
        // starts at what the levels up to MinLevel add together: with a gain of 0.5 per level and
        // a MinLevel of 100 it is 50, and each further level adds 0.5.
        content.AddAll(mode.Rows("Levels").Select((band, index) => new TableChaosRuinsLevel
        {
            ID = index + 1,
            MinLevel = band.Int("MinLevel"),
            MaxLevel = band.Int("MaxLevel"),
            RequireBossDamageValue = band.Long("RequireBossDamageValue"),
            AddLevelRequireBossDamageWeight = band.Float("AddLevelRequireBossDamageWeight"),
            LevelUpMonster =
            [
                .. rulers.Select((_, week) => new TableChaosRuinsLevel.LevelUpInfo
                {
                    MonsterID = FirstRuler + week,
                    StatusType = eDefineStatType.Attack,
                    StatusWeight = Numbers.Round(band.Float("BossAttackGainPerLevel") * band.Int("MinLevel")),
                    AddLevelStatusWeight = band.Float("BossAttackGainPerLevel"),
                }),
            ],
        }));
        // Ids and text keys follow the order of the sheet, so a row put in the middle moves those
        // of the rows after it.
        content.AddAll(design.Sheet("chaos-rewards").Select((reward, index) => new TableChaosRuinsRankReward
        {
            ID = index + 1,
            DescTID = content.Texts.Add("Chaos", "Place", index + 1, reward["Name"]),
            RankConditionMin = reward.Int("From"),
            RankConditionMax = reward.Int("To"),
            RankWeightConditionMin = reward.Float("FromShare"),
            RankWeightConditionMax = reward.Float("ToShare"),
            RewardID = content.Packages.Of(reward["Reward"]),
        }));
    }

    /// <summary>The ruins of a week: the same place with another ruler, who has the styles on stage in another order.</summary>
    private static void AddRuins(int week, SheetRow mode, GameContent content)
    {
        // Week 0 gives ruins 1001 with ruler 1705101, week 1 gives 1002 with 1705102.
        var (id, rulerID) = (FirstRuins + week, FirstRuler + week);
        var rulers = mode.Rows("Rulers");
        var ruler = rulers[week];
        // The critical hit is 900112, since Fighter takes the skill after the normal attack. The
        // text keys count from Ruler1, although weeks count from 0.
        var row = Fighter(rulerID, eDefineUnitType.ChaosRuinsBossMonster, "Ruler" + (week + 1), ruler["Name"], ruler["Text"], ruler["Figure"], 900111, content);
        // The same skill that Dungeons gives its bosses as TooBigToStun.
        row.ActiveSkill01 = 910001;
        row.BossTooltip = row.NPCDescriptionTID;
        content.Add(row);
        // The group must be the ruler's own id, because Fighter sets LevelLink to it.
        content.Add(Characters.Boss(rulerID, 1, mode.Float("BossHealth"), mode.Float("BossAttack"), Defense));
        // ChangeNextID links the weeks into a ring: three rulers go 1001, 1002, 1003 and back to
        // 1001. A single ruler follows himself. All weeks add their name under the same text key
        // with the same words.
        content.Add(new TableChaosRuins
        {
            ID = id,
            NameTID = content.Texts.Add("Chaos", "Name", "Ruins", mode["Name"]),
            MetaType = eDefineMetaType.Goods,
            MetaID = (long)eDefineGoods.ChaosRuinsTicket,
            Value = 1,
            ADRewardGroupID = Shows,
            BaseRewardID = content.Packages.Of("ancient-piece 10"),
            ChangeWeekCount = 1,
            ChangeNextID = week + 1 < rulers.Count ? id + 1 : FirstRuins,
            ContentUnLockID = Lock,
            BattleTime = mode.Int("Time"),
            MapID = Map,
            SpawnGroupID = 1,
            MonsterInfo =
            [
                new TableChaosRuins.SpawnInfo { MonsterID = rulerID, ThumbnailScale = 1, SpawnGroupID = 1 },
                new TableChaosRuins.SpawnInfo { MonsterID = Helper, ThumbnailScale = 1, SpawnGroupID = HelperPlaces },
            ],
            ChaosRuinsBuff = [.. Enumerable.Range(0, Styles.Length).Select(turn => Turn(turn, (turn + week) % Styles.Length))],
        });
    }

    /// <summary>
    /// The first wait is 20 seconds times the place in the order, and each turn comes back after
    /// 80, so turns start at 20, 40, 60, 80 and then 100 for the first again. AddRuins shifts the
    /// style by the week: in week 1, turn 0 has style 1, Blade, with keyword 2 and buff 5102, and
    /// turn 3 wraps round to Guard.
    /// </summary>
    private static TableChaosRuins.BuffInfo Turn(int turn, int style) => new()
    {
        BuffTarget = eDefineUnitType.Hero,
        BuffTargetKeywordID = style + 1,
        BuffID = FirstBuff + style,
        StanbyTime = TurnSeconds * (turn + 1),
        RepeatTime = TurnSeconds * Styles.Length,
    };

    /// <param name="attack">His normal attack; the next skill is his critical hit.</param>
    private static TableCharacter Fighter(
        long id, eDefineUnitType type, string key, string name, string line, string figure, long attack, GameContent content) => new()
    {
        ID = id,
        Type = type,
        NameTID = content.Texts.Add("Chaos", "Name", key, name),
        NPCDescriptionTID = content.Texts.Add("Chaos", "Line", key, line),
        TargetTextID = TextBook.IdOf("Character", "Target", "Nearest"),
        Template = AssetKey.Figure(figure),
        Icon = AssetKey.Portrait(figure),
        PartyIcon = AssetKey.Portrait(figure),
        Tier = 0,
        LevelLink = id,
        BasicSkill01 = attack,
        Critical = attack + 1,
        Keyword_CombatStyle = eDefineKeyword.Keyword_All,
    };

    private static void AddHelper(SheetRow helper, GameContent content)
    {
        // Unlike the ruler, the helper gets no active skill and no tooltip. His critical hit is
        // 900092.
        content.Add(Fighter(Helper, eDefineUnitType.ChaosRuinsNormalMonster, "Helper", helper["Name"], helper["Text"], helper["Figure"], 900091, content));
        content.Add(Characters.Boss(Helper, 1, helper.Float("Health"), helper.Float("Attack"), helper.Float("Defense")));
        // The two depths become slots 0 and 1 with the ids 2000 and 2001. They share one X and
        // differ only in Z.
        content.AddAll(HelperDepths.Select((depth, slot) => new TableChaosRuinsPosition
        {
            ID = HelperPlaces * 1000 + slot,
            Team = (int)ISlotPosition.EnemySide,
            Slot = slot,
            SpawnGroupID = HelperPlaces,
            Position_X = HelperX,
            Position_Z = depth,
            SpawnRepeatTime = helper.Float("Every"),
        }));
    }

    /// <summary>Each style's turn is a buff, and a skill that explains it to those who tap the buff.</summary>
    private static void AddTurns(GameContent content)
    {
        // IdOf only names the texts; their words are added with the buffs below, under the same
        // keys. Here and there the index counts styles, not places in a week's order.
        content.AddAll(Styles.Select((style, turn) => new TableSkill
        {
            ID = FirstTurnSkill + turn,
            SkillType = eDefineSkillType.Skill_Passive,
            SkillNameTID = TextBook.IdOf("Chaos", "Turn", style),
            SkillDescTID = TextBook.IdOf("Chaos", "TurnText", style),
            SkillIcon = AssetKey.Icon("rally"),
        }));
        // One bonus serves all four buffs; which fighters get it is decided by the keyword in
        // Turn.
        content.Add(new StatusDelta { ID = FirstBuff, Group = -1, StatType = eDefineStatType.IncreaseDamage, Value = TurnDamage });
        // The ids 5101 to 5104 are those that Turn names. Each buff lasts 10 seconds of the 20
        // until the next turn, so no two styles have the stage at once.
        content.AddAll(Styles.Select((style, turn) => new TableBuff
        {
            ID = FirstBuff + turn,
            GroupID = FirstBuff,
            OrderID = 1,
            NameTID = content.Texts.Add("Chaos", "Turn", style, $"{style} has the stage"),
            DescriptionTID = content.Texts.Add("Chaos", "TurnText", style, $"{style} fighters deal 30% more damage."),
            BuffIcon = AssetKey.Icon("rally"),
            Category = (int)eDefineBuffCategory.Buff,
            MaxStack = 1,
            DurationSec = TurnSeconds / 2,
            SkillID = FirstTurnSkill + turn,
            SkillStateIndex = 1,
            States = [new StateTable { Type = eDefineStateType.StatusDelta, ID = FirstBuff }],
        }));
    }
}
