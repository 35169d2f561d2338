namespace Shared.Actor;

public sealed partial class Character
{
    private readonly List<(long Target, long State)> _auraStateSerials = [];
    private readonly List<long> _passiveStateSerials = [];

    /// <summary>The auras that act on this combatant, its own included.</summary>
    public List<(long SkillID, long SourceSerial)> AttachedAuraSkillList { get; } = [];

    /// <summary>Puts the states of the combatant's aura on its team. Of several aura skills the last one stays:
    /// each takes back what the one before has put.</summary>
    public void ApplyAura()
    {
        if (!IsActivate) return;
        foreach (var skill in Info.ActiveSkillTables)
        {
            if (skill.SkillType != eDefineSkillType.Skill_Aura) continue;
            ClearAura();
            if (Context.GetTeam(Team) is not { } team) continue;
            foreach (var member in team)
            {
                if (member.IsActivate) member.AttachedAuraSkillList.Add((skill.ID, Serial));
            }
            AttachAuraState(skill, team);
        }
    }

    /// <summary>Takes the combatant's aura back from everybody it was put on.</summary>
    public void ClearAura()
    {
        foreach (var (targetSerial, stateSerial) in _auraStateSerials)
        {
            if (Context.GetCharacter(targetSerial) is { } target)
            {
                target.DetachState(stateSerial);
                target.DropAurasOf(Serial);
            }
        }
        _auraStateSerials.Clear();
    }

    /// <summary>Attaches the lasting states that the combatant's passive skills give to itself.</summary>
    /// <param name="isReset">All anew; else only changes of stats, and the others run on.</param>
    public void ApplyPassiveSkill(bool isReset)
    {
        if (!IsActivate) return;
        for (var index = _passiveStateSerials.Count - 1; index >= 0; index--)
        {
            var serial = _passiveStateSerials[index];
            var state = FindState(serial);
            if (isReset || state is null || IsStatKind(state.StateType))
            {
                DetachState(serial);
                _passiveStateSerials.RemoveAt(index);
            }
        }
        foreach (var skill in Info.ActiveSkillTables)
        {
            if (skill.SkillType == eDefineSkillType.Skill_Passive) AttachPassiveState(skill, isReset);
        }
    }

    private static bool IsStatKind(eDefineStateType kind) =>
        kind is eDefineStateType.StatusDelta or eDefineStateType.Mechanism;

    private void AttachAuraState(TableSkill skill, List<Character> team)
    {
        foreach (var element in skill.StateGroup)
        {
            if (element.StateTarget != eDefineStateApplyTarget.Team_All) continue;
            foreach (var member in team)
            {
                if (member is { IsRunning: true, IsDead: false }
                    && member.AttachState(element.StateType, element.StateID, this) is var serial and not 0)
                {
                    _auraStateSerials.Add((member.Serial, serial));
                }
            }
        }
    }

    private void AttachPassiveState(TableSkill skill, bool isReset)
    {
        foreach (var element in skill.StateGroup)
        {
            if (element.StateTarget == eDefineStateApplyTarget.SkillUser
                && (isReset || IsStatKind(element.StateType))
                && AttachState(element.StateType, element.StateID) is var serial and not 0)
            {
                _passiveStateSerials.Add(serial);
            }
        }
    }

    private void DropAurasOf(long sourceSerial)
    {
        for (var index = AttachedAuraSkillList.Count - 1; index >= 0; index--)
        {
            if (AttachedAuraSkillList[index].SourceSerial == sourceSerial) AttachedAuraSkillList.RemoveAt(index);
        }
    }
}
