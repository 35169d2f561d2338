using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The chaos ruins: a king who can't fall hits harder with all the damage he has taken, while the styles take turns.</summary>
public static class ChaosRuins
{
    private const long Ruins = 1001;
    private const long Map = 5101;
    private const long King = 1705101;
    private const long Lock = 125;
    private const long Shows = 801;
    private const long FirstBuff = 5101;
    private const double Defense = 60;

    /// <summary>Each style has its turn for half of the time between two turns.</summary>
    private const float TurnSeconds = 20;
    private const float TurnDamage = 0.3f;

    private static readonly string[] Styles = ["Guard", "Blade", "Aim", "Charm"];

    public static void Import(DesignFolder design, GameContent content)
    {
        var mode = design.Document<ModeBook>("modes").ChaosRuins;
        content.Add(new TableCharacter
        {
            ID = King,
            Type = eDefineUnitType.ChaosRuinsBossMonster,
            NameTID = content.Texts.Add("Chaos", "Name", "King", mode.Boss),
            NPCDescriptionTID = content.Texts.Add("Chaos", "Line", "King", mode.Text),
            Template = AssetKey.Figure(mode.Figure),
            Icon = AssetKey.Portrait(mode.Figure),
            PartyIcon = AssetKey.Portrait(mode.Figure),
            Tier = 0,
            LevelLink = King,
            BasicSkill01 = 900111,
            Critical = 900112,
            ActiveSkill01 = 910001,
            Keyword_CombatStyle = eDefineKeyword.Keyword_All,
        });
        content.Add(Characters.Boss(King, 1, mode.BossHealth, mode.BossAttack, Defense));

        content.Add(new TableChaosRuins
        {
            ID = Ruins,
            NameTID = content.Texts.Add("Chaos", "Name", Ruins, mode.Name),
            MetaType = eDefineMetaType.Goods,
            MetaID = (long)eDefineGoods.ChaosRuinsTicket,
            Value = 1,
            ADRewardGroupID = Shows,
            BaseRewardID = content.Packages.Of("ancient-piece 10"),
            ChangeWeekCount = 1,
            ChangeNextID = Ruins,
            ContentUnLockID = Lock,
            BattleTime = mode.Time,
            MapID = Map,
            SpawnGroupID = 1,
            MonsterInfo = [new TableChaosRuins.SpawnInfo { MonsterID = King, ThumbnailScale = 1, SpawnGroupID = 1 }],
            ChaosRuinsBuff = [.. Styles.Select((style, turn) => new TableChaosRuins.BuffInfo
            {
                BuffTarget = eDefineUnitType.Hero,
                BuffTargetKeywordID = turn + 1,
                BuffID = FirstBuff + turn,
                StanbyTime = TurnSeconds * (turn + 1),
                RepeatTime = TurnSeconds * Styles.Length,
            })],
        });
        AddTurns(content);

        content.AddAll(mode.Levels.Select((band, index) => new TableChaosRuinsLevel
        {
            ID = index + 1,
            MinLevel = band.MinLevel,
            MaxLevel = band.MaxLevel,
            RequireBossDamageValue = band.RequireBossDamageValue,
            AddLevelRequireBossDamageWeight = band.AddLevelRequireBossDamageWeight,
            LevelUpMonster =
            [
                new TableChaosRuinsLevel.LevelUpInfo
                {
                    MonsterID = King,
                    StatusType = eDefineStatType.Attack,
                    StatusWeight = Numbers.Round(band.BossAttackGainPerLevel * band.MinLevel),
                    AddLevelStatusWeight = band.BossAttackGainPerLevel,
                },
            ],
        }));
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

    private static void AddTurns(GameContent content)
    {
        content.Add(new StatusDelta { ID = FirstBuff, Group = -1, StatType = eDefineStatType.IncreaseDamage, Value = TurnDamage });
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
            States = [new StateTable { Type = eDefineStateType.StatusDelta, ID = FirstBuff }],
        }));
    }
}
