namespace Shared.Actor;

public sealed partial class Character
{
    private const float SmallestHitRatio = 0.2f;
    private const float LargestMitigation = 0.7f;
    private const int RateRange = 10000;

    /// <summary>Whether a hit misses. Nothing is rolled where it can't, and at most 80 in 100 do.</summary>
    public bool IsMissDamage(float hit, float dodge, float hitConstant)
    {
        var ratio = MathF.Max(SmallestHitRatio, 1 - (dodge - hit) / hit / hitConstant);
        return ratio < 1 && (1 - ratio) * 100 > Random.Next(100);
    }

    /// <summary>Never without a critical attack or for skill 0.</summary>
    public bool IsCritical(Character? target, long skillID)
    {
        if (skillID == 0 || Info.CriticalSkillTable is null) return false;
        var rate = Stat.GetStat(eDefineStatType.CriticalRate, target, skillID);
        if (target is not null) rate -= target.Stat.GetStat(eDefineStatType.CriticalRateResist, this);
        return rate > Random.Next(RateRange);
    }

    public bool IsLethal() => Stat.GetStat(eDefineStatType.LethalRate) > Random.Next(RateRange);

    /// <summary>Asked of the one who is hit.</summary>
    public bool IsReduction() => Stat.GetStat(eDefineStatType.ReductionRate) > Random.Next(RateRange);

    /// <summary>What a hit of this combatant deals: 0 when it doesn't land, else at least 1.</summary>
    /// <param name="factor">The projectile's share of the damage.</param>
    public float GetTotalDamage(Character? target, TableSkill? skill, HitType hitType, float factor)
    {
        if (hitType is HitType.None or HitType.Miss or HitType.Block) return 0;
        if (hitType is HitType.Barrier || target is not { IsDead: false }) return 1;
        var skillID = skill?.ID ?? 0;
        var attack = Stat.GetStat(eDefineStatType.Attack, target, skillID);
        var damage = skill is null ? 0 : attack * skill.SkillFactor / RateUnit;
        if ((hitType & HitType.Critical) != 0) damage *= Stat.GetStat(eDefineStatType.CriticalFactor, target, skillID) / RateUnit;
        var mitigation = GetMitigation(attack, target.Stat.GetStat(eDefineStatType.Defense, this));
        damage = damage
            * (1 - mitigation)
            * (1 + Stat.GetStat(eDefineStatType.IncreaseDamage, target, skillID))
            * factor
            * (1 + target.Stat.GetStat(eDefineStatType.IncreasedDamageTaken, this));
        if ((hitType & HitType.Lethal) != 0) damage *= Context.Constants.LethalFactorConstant / RateUnit;
        if ((hitType & HitType.Reduction) != 0) damage *= Context.Constants.ReductionFactorConstant / RateUnit;
        return MathF.Max(1, damage);
    }

    /// <summary>What a raw amount, as of damage over time, deals to the target.</summary>
    public float GetTotalDamage(Character target, float damage)
    {
        var attack = Stat.GetStat(eDefineStatType.Attack, target);
        var mitigation = GetMitigation(attack, target.Stat.GetStat(eDefineStatType.Defense, this));
        return MathF.Max(
            1,
            (1 - mitigation)
            * damage
            * (1 + Stat.GetStat(eDefineStatType.IncreaseDamage, target))
            * (1 + target.Stat.GetStat(eDefineStatType.IncreasedDamageTaken, this)));
    }

    /// <summary>The share of a hit that defense takes. No attack against no defense takes nothing.</summary>
    private static float GetMitigation(float attack, float defense)
    {
        var whole = attack + (attack + defense);
        return whole == 0 ? 0 : MathF.Min(LargestMitigation, defense / whole);
    }
}
