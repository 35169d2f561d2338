namespace Shared.StaticData.Infos;

public sealed class TableTowerFloor : StaticInfoBase
{
    /// <summary>The floor number; also the level at which the floor's enemies fight.</summary>
    public int Floor { get; set; }

    /// <summary>The group of the floor's enemies.</summary>
    [RowRef(typeof(TableTowerEnemyGroup), nameof(TableTowerEnemyGroup.GroupID))] public long EnemyGroupID { get; set; }
    [RowRef(typeof(TablePackage))] public long RewardPackageID { get; set; }
    [RowRef(typeof(TableMap))] public long MapID { get; set; }

    /// <summary>The battle's time limit in seconds (the battle runs at most the matching number of 0.025-second ticks, rounded up).</summary>
    public int BattleTime { get; set; }
    [RowRef(typeof(TableCharacter))] public long PortraitCharacter_1 { get; set; }
    [RowRef(typeof(TableCharacter))] public long PortraitCharacter_2 { get; set; }
    [RowRef(typeof(TableCharacter))] public long PortraitCharacter_3 { get; set; }
}
