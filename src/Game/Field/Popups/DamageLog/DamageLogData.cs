using Shared.Actor;
using Character = Orv.Character;

namespace Honeymoor.Game.Field.Popups;

public enum ESortType
{
    AttackDamage = 0,
    ReceiveDamage = 1,
    HitCount = 2,
    TotalHeal = 3,
}

public enum ESortDamage
{
    TotalDamage = 0,
    NormalDamage = 1,
    CriticalDamage = 2,
    SkillDamage = 3,
}

/// <summary>What one hero has dealt, taken and healed; without a character it is the sum of all.</summary>
public sealed class DamageLogCellData(int slot, Character? character)
{
    /// <summary>0 for the sum, then the heroes in the order of their formation.</summary>
    public int Slot { get; } = slot;

    public Character? Character { get; } = character;

    public float TotalDamage { get; private set; }

    public float NormalDamage { get; private set; }

    public float CriticalDamage { get; private set; }

    public float SkillDamage { get; private set; }

    public float ReceiveDamage { get; set; }

    /// <summary>Attacks that did damage.</summary>
    public int HitCount { get; private set; }

    /// <summary>Attacks with those that missed.</summary>
    public int AttackCount { get; private set; }

    public float TotalHeal { get; set; }

    public float HitRate => HitCount / (float)Math.Max(AttackCount, 1);

    /// <summary>Damage counts for one of three kinds: a skill's, a critical hit's or a plain one's.</summary>
    public void CountAttack(float damage, HitType hitType, bool isSkill)
    {
        AttackCount++;
        if (hitType == HitType.Miss) return;
        HitCount++;
        TotalDamage += damage;
        if (isSkill) SkillDamage += damage;
        else if ((hitType & HitType.Critical) != 0) CriticalDamage += damage;
        else if ((hitType & HitType.Hit) != 0) NormalDamage += damage;
    }

    public void ResetData()
    {
        (TotalDamage, NormalDamage, CriticalDamage, SkillDamage, ReceiveDamage, TotalHeal) = (0f, 0f, 0f, 0f, 0f, 0f);
        (HitCount, AttackCount) = (0, 0);
    }

    /// <summary>The figure that is asked for; a rate for hits.</summary>
    public float Figure(ESortType type, ESortDamage damage) => type switch
    {
        ESortType.ReceiveDamage => ReceiveDamage,
        ESortType.HitCount => HitRate,
        ESortType.TotalHeal => TotalHeal,
        _ => damage switch
        {
            ESortDamage.NormalDamage => NormalDamage,
            ESortDamage.CriticalDamage => CriticalDamage,
            ESortDamage.SkillDamage => SkillDamage,
            _ => TotalDamage,
        },
    };
}
