namespace Shared.StaticData.Infos;

/// <summary>The setup of one boss rush.</summary>
public sealed class TableBossRush : StaticInfoBase
{
    [RowRef(typeof(TableMap))] public long MapType { get; set; }

    /// <summary>The battle's time limit in milliseconds (the battle timer shows it divided by 1000 as seconds).</summary>
    public long BattleTime { get; set; }

    /// <summary>The walkable rectangle of the battle model: lowest X.</summary>
    public float LocationLimitValue_X_Min { get; set; }
    public float LocationLimitValue_X_Max { get; set; }

    /// <summary>Lowest depth coordinate (the map's Z axis).</summary>
    public float LocationLimitValue_Y_Min { get; set; }

    /// <summary>Highest depth coordinate.</summary>
    public float LocationLimitValue_Y_Max { get; set; }

    /// <summary>The group of the bosses.</summary>
    [RowRef(typeof(TableBossRushMonster), nameof(TableBossRushMonster.GroupID))] public long MonsterGID { get; set; }

    /// <summary>The group of the phase rewards.</summary>
    [RowRef(typeof(TableBossRushReward), nameof(TableBossRushReward.GroupID))] public long RewardGID { get; set; }

    /// <summary>The group of the world score rewards.</summary>
    [RowRef(typeof(TableBossRushScoreReward), nameof(TableBossRushScoreReward.GroupID))] public long ScoreRewardGID { get; set; }
    public eDefineMetaType CostMetaType { get; set; }

    /// <summary>The entry cost's id; for Goods an eDefineGoods value (the ticket shown in the lobby).</summary>
    [MetaRef(nameof(CostMetaType))] public long CostMetaID { get; set; }
    public long CostValue { get; set; }

    /// <summary>The rewarded-video reward group of the mode.</summary>
    [RowRef(typeof(TableADReward), nameof(TableADReward.ADRewardGroupID))] public long ADRewardGroupID { get; set; }
}
