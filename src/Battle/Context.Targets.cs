using Shared.Actor;
using Shared.Util;

namespace Shared;

public sealed partial class Context
{
    /// <summary>Cosines of 180 to 359 degrees, ascending from -1.</summary>
    public static ReadOnlySpan<float> CosineList => ApproachSlots.CosineList;

    /// <summary>Entry d is +Z turned by d degrees towards +X.</summary>
    public static ReadOnlySpan<Vector3> RotationList => ApproachSlots.RotationList;

    /// <summary>Whole degrees from +Z towards +X.</summary>
    public static int GetArrivedAngle(Vector3 direction) => ApproachSlots.GetArrivedAngle(direction);

    /// <summary>Where the attacker should stand to use a skill of the range; attackers of one target spread.</summary>
    public Vector3 GetTargetPosition(Character? target, Character? attacker, float skillRange) =>
        target is null || attacker is null
            ? Vector3.Zero
            : _approachSlots.GetTargetPosition(target, attacker, skillRange);

    /// <summary>Frees every place around a target.</summary>
    public void RemoveTarget(long targetSerial) => _approachSlots.RemoveTarget(targetSerial);

    /// <summary>Frees the attacker's place around a target.</summary>
    public void RemoveTarget(long targetSerial, long attackerSerial) =>
        _approachSlots.RemoveTarget(targetSerial, attackerSerial);

    /// <summary>
    /// Whom a skill would hit. Its conditions are tried in order; one whose candidate has the skill's keyword decides,
    /// else the first candidate of any.
    /// </summary>
    /// <param name="searchRangeEnabled">Conditions without a range of their own look only as far as the combatant sees.</param>
    public Character? FindTarget(Character? character, TableSkill? skillTable, bool searchRangeEnabled)
    {
        if (character is null || skillTable is null) return null;
        Character? first = null;
        foreach (var condition in skillTable.TargetingCondition)
        {
            var candidate = FindTarget(character, skillTable, condition, searchRangeEnabled, out var isDecided);
            if (isDecided) return candidate;
            first ??= candidate;
        }
        return first;
    }

    private Character? FindTarget(
        Character character,
        TableSkill skill,
        eDefineTargetingCondition condition,
        bool searchRangeEnabled,
        out bool isDecided)
    {
        isDecided = false;
        var isEnemy = condition
            is eDefineTargetingCondition.Enemy_All
            or eDefineTargetingCondition.Enemy_LowestHP
            or eDefineTargetingCondition.SkillRange_Enemy_All
            or eDefineTargetingCondition.SkillRange_Enemy_LowestHP;
        if (isEnemy && character.TauntTarget is { IsDead: false } taunting)
        {
            isDecided = true;
            return taunting;
        }
        var pool = isEnemy ? GetEnemyTeam(character.Team) : GetTeam(character.Team);
        if (pool is null) return null;
        var limit = searchRangeEnabled ? character.Stat.GetStat(eDefineStatType.SearchRange) : float.PositiveInfinity;
        switch (condition)
        {
            case eDefineTargetingCondition.Enemy_All or eDefineTargetingCondition.Team_All:
                return FindNearest(character, pool, skill.TargetingKeyword, limit, out isDecided);
            case eDefineTargetingCondition.SkillRange_Enemy_All or eDefineTargetingCondition.SkillRange_Team_All:
                return FindNearest(character, pool, skill.TargetingKeyword, skill.SkillRange, out isDecided);
            case eDefineTargetingCondition.Enemy_LowestHP or eDefineTargetingCondition.Team_LowestHP:
                return FindWeakest(character, pool, skill.TargetingKeyword, limit, out isDecided);
            case eDefineTargetingCondition.SkillRange_Enemy_LowestHP
                or eDefineTargetingCondition.SkillRange_Team_LowestHP:
                return FindWeakest(character, pool, skill.TargetingKeyword, skill.SkillRange, out isDecided);
            default:
                return null;
        }
    }

    /// <summary>The nearest member closer than the reach, one with the keyword first. The earlier of equals stays.</summary>
    private static Character? FindNearest(
        Character character, List<Character> pool, eDefineKeyword keyword, float reach, out bool hasKeyword)
    {
        Character? nearest = null;
        Character? nearestWithKeyword = null;
        var nearestDistance = MathF.Min(reach * reach, float.MaxValue);
        var keywordDistance = nearestDistance;
        var position = character.Transform.Position;
        foreach (var member in pool)
        {
            if (!IsEligible(character, member)) continue;
            var distance = VectorMath.SquaredDistance(member.Transform.Position, position);
            if (distance < nearestDistance) (nearest, nearestDistance) = (member, distance);
            if (distance < keywordDistance && CheckKeyword(member, keyword)) (nearestWithKeyword, keywordDistance) = (member, distance);
        }
        hasKeyword = nearestWithKeyword is not null;
        return nearestWithKeyword ?? nearest;
    }

    /// <summary>The wounded member with the smallest share of its health, one with the keyword first.</summary>
    private static Character? FindWeakest(
        Character character, List<Character> pool, eDefineKeyword keyword, float reach, out bool hasKeyword)
    {
        Character? weakest = null;
        Character? weakestWithKeyword = null;
        var smallestRatio = 1f;
        var keywordRatio = 1f;
        var position = character.Transform.Position;
        foreach (var member in pool)
        {
            if (!IsEligible(character, member)
                || VectorMath.SquaredDistance(member.Transform.Position, position) > reach * reach)
            {
                continue;
            }
            var ratio = member.Stat.CurrentHpRatio;
            if (ratio < smallestRatio) (weakest, smallestRatio) = (member, ratio);
            if (ratio < keywordRatio && CheckKeyword(member, keyword)) (weakestWithKeyword, keywordRatio) = (member, ratio);
        }
        hasKeyword = weakestWithKeyword is not null;
        return weakestWithKeyword ?? weakest;
    }

    private static bool IsEligible(Character character, Character member) =>
        !member.IsDead && (member.Team == character.Team || !member.Stat.Stealth);
}
