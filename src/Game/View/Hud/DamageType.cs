using Shared.Actor;

namespace Honeymoor.Game.View.Hud;

/// <summary>The kinds of numbers over a fighter.</summary>
public enum DamageType
{
    None = -1,
    CriticalDamage = 0,
    EnemyDamage = 1,
    MissDamage = 2,
    MyDamage = 3,
    Heal = 4,
    Block = 5,
    Guard = 6,
    Resist = 7,
    Reduction = 8,
}

public static class DamageTypes
{
    /// <summary>What a hit says over its target.</summary>
    /// <param name="isMine">The target fights on the player's side.</param>
    public static DamageType Of(HitType hit, bool isMine) => hit switch
    {
        HitType.Miss => DamageType.MissDamage,
        _ when (hit & HitType.Critical) != 0 => DamageType.CriticalDamage,
        HitType.Block => DamageType.Block,
        HitType.Barrier => DamageType.Guard,
        HitType.Immune => DamageType.Resist,
        HitType.Heal => DamageType.Heal,
        _ when (hit & HitType.Hit) == 0 => DamageType.None,
        _ => isMine ? DamageType.MyDamage : DamageType.EnemyDamage,
    };
}
