namespace Shared.Actor;

public sealed partial class Character
{
    private long _skillUseCount;
    private int _projectileCount;

    /// <summary>Seconds since the running skill began, scaled by the attack speed.</summary>
    private float _attackClock;

    /// <summary>The skill being played; set before <see cref="OnUseSkill"/> is raised.</summary>
    public TableSkill? RunningSkillTable { get; private set; }

    /// <summary>Seconds until each active skill is ready, by its number in the row's list.</summary>
    public List<(int SkillNum, float Remaining)> RemainActiveSkillCoolTimes { get; } = [];

    /// <summary>Starts every active skill's cool time anew, at a share of its length.</summary>
    public void ResetSkillCooltime(float ratio)
    {
        RemainActiveSkillCoolTimes.Clear();
        var skills = Info.ActiveSkillTables;
        for (var number = 0; number < skills.Count; number++)
        {
            if (skills[number].SkillType == eDefineSkillType.Skill_Active)
            {
                RemainActiveSkillCoolTimes.Add((number, skills[number].CoolTime * ratio));
            }
        }
    }

    /// <summary>The number of the ready active skill whose row has the lowest id, or -1.</summary>
    public int GetCoolTimeEnabledSkillNum()
    {
        var best = -1;
        var bestID = long.MaxValue;
        foreach (var (number, remaining) in RemainActiveSkillCoolTimes)
        {
            if (remaining <= 0 && Info.ActiveSkillTables[number].ID is var id && id < bestID)
            {
                best = number;
                bestID = id;
            }
        }
        return best;
    }

    /// <summary>0 without such a skill.</summary>
    public float GetSkillRange(eDefineSkillType skillType, int skillNum) =>
        Info.GetSkillTable(skillType, skillNum)?.SkillRange ?? 0;

    /// <summary>The attack speed in units of the percentage, for the speed of an animation.</summary>
    public static float GetAttackSpeed(float stat, float percentage) => stat / percentage;

    public void UseSkill(eDefineSkillType skillType, int skillNum)
    {
        CurrentType = BehaviorType.Attack;
        RunningSkillTable = Info.GetSkillTable(skillType, skillNum);
        if (RunningSkillTable is not { } skill) return;
        if (skillType == eDefineSkillType.Skill_Active)
        {
            RestartCoolTime(skillNum, (skill.CoolTime - Stat.SkillCooldownDelta) * Stat.SkillCooldownRate);
        }
        BeginSkill();
    }

    /// <summary>Fires a projectile; none without a row.</summary>
    /// <param name="depth">0 for a skill's own; one more for each hit that fired the next.</param>
    public void GenerateProjectile(
        long projectileID, eDefineRangeType rangeType, TableSkill? skill, Character? target, short depth)
    {
        var projectile = Context.ObjectFactory.Create<Projectile>(GetProjectileSerial(depth));
        projectile.Team = Team;
        projectile.SetTarget(target, _reservedTargetPosition);
        projectile.SetOwner(this);
        projectile.Init(Context, projectileID, rangeType, skill, depth);
        if (!projectile.IsRunning)
        {
            Context.ObjectFactory.Release(projectile);
            return;
        }
        Context.AddProjectile(projectile);
        OnCreateProjectile?.Invoke(projectile, skill);
    }

    /// <summary>The serial of the next projectile, which then counts as generated.</summary>
    public long GetProjectileSerial(short depth)
    {
        _projectileCount++;
        return Serial * 100_000_000 + depth * 100 + _skillUseCount * 1000 + _projectileCount;
    }

    /// <summary>Attaches a skill's states that begin after one moment of its clock and no later than another.</summary>
    public void AttachSkillState(
        TableSkill skill, Character? target, eDefineStateStartTiming timing, float before, float after)
    {
        foreach (var element in skill.StateGroup)
        {
            if (element.StateStartTiming != timing || !IsInWindow(element.StateStartTime, before, after)) continue;
            switch (element.StateTarget)
            {
                case eDefineStateApplyTarget.Team_All:
                    AttachToTeam(element);
                    break;
                case eDefineStateApplyTarget.Target:
                    target?.AttachState(element.StateType, element.StateID, this);
                    break;
                case eDefineStateApplyTarget.SkillUser:
                    AttachState(element.StateType, element.StateID);
                    break;
            }
        }
    }

    /// <summary>A window that starts at 0 includes 0.</summary>
    private static bool IsInWindow(float time, float before, float after) =>
        time > (before == 0 ? -1 : before) && time <= after;

    private void AttachToTeam(TableSkill.StateElement element)
    {
        if (Context.GetTeam(Team) is not { } team) return;
        for (var index = 0; index < team.Count; index++)
        {
            if (!team[index].IsDead) team[index].AttachState(element.StateType, element.StateID, this);
        }
    }

    private bool IsSkillForbidden() => RunningSkillTable?.SkillType switch
    {
        eDefineSkillType.Attack_Normal or eDefineSkillType.Attack_Critical => Stat.CheckCC(CCType.Attack),
        eDefineSkillType.Skill_Active => Stat.CheckCC(CCType.Skill),
        _ => false,
    };

    private void RestartCoolTime(int skillNum, float coolTime)
    {
        for (var index = 0; index < RemainActiveSkillCoolTimes.Count; index++)
        {
            if (RemainActiveSkillCoolTimes[index].SkillNum == skillNum)
            {
                RemainActiveSkillCoolTimes[index] = (skillNum, coolTime);
                return;
            }
        }
    }

    private void PlaySkill(float dt)
    {
        if (RunningSkillTable is not { } skill)
        {
            CurrentType = BehaviorType.Idle;
            return;
        }
        if (_attackClock > skill.SkillFrame)
        {
            if (skill.LinkSkill > 0) PlayLinkSkill(skill.LinkSkill);
            else CurrentType = BehaviorType.Idle;
            return;
        }
        var before = _attackClock;
        var after = before + Stat.GetStat(eDefineStatType.AttackSpeed) / RateUnit * dt;
        foreach (var element in skill.ProjectileGroup)
        {
            if (IsInWindow(element.ProjectileStartTime, before, after))
            {
                GenerateProjectile(element.ProjectileID, element.RangeType, skill, Target, 0);
            }
        }
        AttachSkillState(skill, Target, eDefineStateStartTiming.SkillUse, before, after);
        _attackClock = after;
    }

    private void PlayLinkSkill(long skillID)
    {
        RunningSkillTable = Context.Find<TableSkill>(skillID);
        if (RunningSkillTable is not null) BeginSkill();
    }

    private void BeginSkill()
    {
        _skillUseCount++;
        _projectileCount = 0;
        _attackClock = 0;
        OnUseSkill?.Invoke();
    }
}
