namespace Shared.StaticData.Infos;

/// <summary>One attack or skill.</summary>
public sealed class TableSkill : StaticInfoBase
{
    public string AniName { get; set; } = "AttackA";
    public string? AniNameLoop { get; set; }
    public string? AniNameShot { get; set; }

    /// <summary>Length of the loop part.</summary>
    public float LoopTime { get; set; }
    public float SkillRange { get; set; } = 1;
    public float CoolTime { get; set; }

    /// <summary>Damage factor in percent.</summary>
    public int SkillFactor { get; set; } = 100;
    [TextId] public string SkillNameTID { get; set; } = "";
    [TextId] public string SkillDescTID { get; set; } = "";
    public eDefineKeyword SkillDesc_Keyword { get; set; }

    /// <summary>Values filled into the description.</summary>
    public List<float> SkillDesc_Value { get; set; } = [];
    [AssetKey] public string SkillIcon { get; set; } = "";

    /// <summary>Skill frame length used for the attack speed.</summary>
    public float SkillFrame { get; set; }
    [RowRef(typeof(TableAuraEffect))] public long AuraEffectID { get; set; }
    public bool RangeIndicator { get; set; }
    public eDefineSkillType SkillType { get; set; }
    public List<eDefineTargetingCondition> TargetingCondition { get; set; } = [];
    public eDefineKeyword TargetingKeyword { get; set; }
    public List<ProjectileElement> ProjectileGroup { get; set; } = [];
    public List<StateElement> StateGroup { get; set; } = [];

    /// <summary>The skill that follows (a chain that ends at an id of 0 or less).</summary>
    [RowRef(typeof(TableSkill))] public long LinkSkill { get; set; }
    public string StateName { get; set; } = "";
    public long StateName_Value { get; set; }
    public string StateDesc { get; set; } = "";

    /// <summary>Values filled into the state description.</summary>
    public List<float> StateDesc_Value { get; set; } = [];
    [AssetKey] public string StateIcon { get; set; } = "";

    /// <summary>Whether the skill looks for its targets among its user's own side.</summary>
    public bool IsTeamTargetingSkill { get; private set; }

    public override void PostProcess(StaticDataContext context) => IsTeamTargetingSkill = TargetingCondition.Exists(condition =>
        condition is eDefineTargetingCondition.Team_All or eDefineTargetingCondition.Team_LowestHP
            or eDefineTargetingCondition.SkillRange_Team_All or eDefineTargetingCondition.SkillRange_Team_LowestHP);

    public override bool Verify(StaticDataContext context) =>
        StateGroup.TrueForAll(state => StateHelper.HasState(context, state.StateID, state.StateType))
        && ProjectileGroup.TrueForAll(shot => context.Has<TableProjectile>(shot.ProjectileID));

    public sealed class ProjectileElement
    {
        public eDefineProjectileType ProjectileType { get; set; }

        /// <summary>Where the range is measured from (SkillUser or Target).</summary>
        public eDefineRangeType RangeType { get; set; }

        /// <summary>Time from the skill's start to the shot.</summary>
        public float ProjectileStartTime { get; set; }
        [RowRef(typeof(TableProjectile))] public long ProjectileID { get; set; }
    }

    public sealed class StateElement
    {
        public eDefineStateStartTiming StateStartTiming { get; set; }
        public float StateStartTime { get; set; }
        public eDefineStateApplyTarget StateTarget { get; set; }
        public eDefineStateType StateType { get; set; }
        [StateRef(nameof(StateType))] public long StateID { get; set; }
    }
}
