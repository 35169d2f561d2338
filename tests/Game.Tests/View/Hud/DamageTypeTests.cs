/*
 * Checks which single DamageType comes out of a hit's flags and the isMine switch.
 */
using Honeymoor.Game.View.Hud;
using Shared.Actor;

namespace Honeymoor.Game.Tests.View.Hud;

public sealed class DamageTypeTests
{
    /// <summary>
    /// Lethal and Reduction change nothing beside Hit, whereas Critical wins over isMine. Lethal
    /// without Hit says nothing at all, hence None.
    /// </summary>
    [Theory]
    [InlineData(HitType.Hit, false, DamageType.EnemyDamage)]
    [InlineData(HitType.Hit, true, DamageType.MyDamage)]
    [InlineData(HitType.Hit | HitType.Lethal, false, DamageType.EnemyDamage)]
    [InlineData(HitType.Hit | HitType.Critical, true, DamageType.CriticalDamage)]
    [InlineData(HitType.Hit | HitType.Reduction, true, DamageType.MyDamage)]
    [InlineData(HitType.Miss, false, DamageType.MissDamage)]
    [InlineData(HitType.Block, false, DamageType.Block)]
    [InlineData(HitType.Barrier, false, DamageType.Guard)]
    [InlineData(HitType.Immune, false, DamageType.Resist)]
    [InlineData(HitType.Heal, true, DamageType.Heal)]
    [InlineData(HitType.Lethal, false, DamageType.None)]
    public void Each_hit_says_one_thing(HitType hit, bool isMine, DamageType said) => Assert.Equal(said, DamageTypes.Of(hit, isMine));
}
