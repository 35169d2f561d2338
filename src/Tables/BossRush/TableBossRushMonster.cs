namespace Shared.StaticData.Infos;

/// <summary>One boss of one phase.</summary>
public sealed class TableBossRushMonster : StaticInfoBase
{
    public long GroupID { get; set; }
    public int Phase { get; set; }
    [RowRef(typeof(TableCharacter))] public long MonsterID { get; set; }

    /// <summary>The slot of the enemy side (Team3) in TableBossRushPosition where it stands.</summary>
    public long PositionID { get; set; }
}
