namespace Shared.StaticData.Infos;

/// <summary>Applies a stat change against enemies of a keyword.</summary>
public sealed class Mechanism : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.Mechanism;

    public eDefineKeyword MyKeyword { get; set; }
    public eDefineKeyword EnemyKeyword { get; set; }
    [RowRef(typeof(StatusDelta))] public long StatusDelta { get; set; }
    [RowRef(typeof(TableSkill))] public long SkillID { get; set; }
}
