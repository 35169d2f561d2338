/*
 * Checks how a hit is decided and how much damage it does. Two tests ask the attacker directly for
 * a damage or a miss, and two fire a projectile, run one tick and read the hit type from
 * OnHitProjectile. Rates are in ten-thousandths, so 10000 makes a roll certain and keeps the
 * results free of chance; only the miss test relies on statistics.
 */
using Shared.Actor;

namespace Honeymoor.Battle.Tests.Actor;

public sealed class HitTests
{
    private readonly Battlefield _field = new();

    /// <summary>
    /// A barrier, like a hit with no attack, still yields 1, while None, Miss and Block yield 0.
    /// Critical doubles the damage, Lethal multiplies that by 1.3 (200 becomes 260), and Reduction
    /// halves it. A defense equal to the attack of 100 leaves two thirds, and a defense of 1000
    /// leaves 30.
    /// </summary>
    [Theory]
    [InlineData(HitType.None, 100, 0, 0)]
    [InlineData(HitType.Miss, 100, 0, 0)]
    [InlineData(HitType.Block, 100, 0, 0)]
    [InlineData(HitType.Barrier, 100, 0, 1)]
    [InlineData(HitType.Hit, 100, 0, 100)]
    [InlineData(HitType.Hit, 100, 100, 66.6667f)]
    [InlineData(HitType.Hit, 100, 1000, 30)]
    [InlineData(HitType.Hit, 0, 0, 1)]
    [InlineData(HitType.Critical, 100, 0, 200)]
    [InlineData(HitType.Critical | HitType.Lethal, 100, 0, 260)]
    [InlineData(HitType.Hit | HitType.Reduction, 100, 0, 50)]
    public void Damage_follows_from_the_stats_and_the_hit(HitType hitType, float attack, float defense, float expected)
    {
        var attacker = Place(TeamType.Team1, stats => stats.Attack = attack);
        var target = Place(TeamType.Team2, stats => stats.Defense = defense);
        var skill = _field.Tables.Get<TableSkill>(Battlefield.Attack);

        Assert.Equal(expected, attacker.GetTotalDamage(target, skill, hitType, 1), 0.001f);
    }

    /// <summary>How many of a hundred hits miss.</summary>
    [Theory]
    [InlineData(100, 100, 2, 0)]
    [InlineData(100, 20, 2, 0)]
    [InlineData(100, 150, 2, 25)]
    [InlineData(100, 1000, 1, 80)]
    public void Hits_miss_as_often_as_dodge_exceeds_hit(float hit, float dodge, int hitConstant, int expected)
    {
        var attacker = Place(TeamType.Team1);

        // Twenty thousand rolls divided by 200 give a percentage. At 25 percent its standard
        // deviation is about 0.3, so the margin of 1.5 is some five deviations wide and chance
        // hardly ever fails the test.
        var misses = Enumerable.Range(0, 20000).Count(_ => attacker.IsMissDamage(hit, dodge, hitConstant));

        Assert.InRange(misses / 200.0, expected - 1.5, expected + 1.5);
    }

    /// <summary>
    /// With a critical rate of 10000 the normal attack still gives a plain Hit, while skill 300
    /// turns critical. A resistance of the same 10000 cancels the rate entirely.
    /// </summary>
    [Theory]
    [InlineData(Battlefield.Attack, 0, HitType.Hit)]
    [InlineData(Battlefield.CriticalAttack, 0, HitType.Critical)]
    [InlineData(300, 0, HitType.Critical)]
    [InlineData(300, 10000, HitType.Hit)]
    public void Only_skills_roll_for_a_critical_hit(long skillID, float resistance, HitType expected)
    {
        _field.AddSkill(300);
        var attacker = Place(TeamType.Team1, stats => stats.CriticalRate = 10000);
        var hits = new List<HitType>();
        attacker.OnHitProjectile = (_, _, damage) => hits.Add(damage.HitType);
        attacker.SetTarget(Place(TeamType.Team2, stats => stats.CriticalRateResist = resistance));

        // The projectile row is the same in all cases; only the skill row differs, so the hit type
        // can depend on nothing else but the resistance.
        attacker.GenerateProjectile(
            Battlefield.Attack, eDefineRangeType.Target, _field.Tables.Get<TableSkill>(skillID), attacker.Target, 0);
        _field.Run(1);

        Assert.Equal([expected], hits);
    }

    /// <summary>A block is found before a barrier, and both before any further roll.</summary>
    [Theory]
    [InlineData(false, false, HitType.Hit | HitType.Lethal | HitType.Reduction)]
    [InlineData(true, false, HitType.Barrier)]
    [InlineData(true, true, HitType.Block)]
    public void Protection_ends_the_rolling(bool hasBarrier, bool hasBlock, HitType expected)
    {
        // Lethal and Reduction are both certain here, so a result without them proves that their
        // rolls were skipped and not merely lost.
        var attacker = Place(
            TeamType.Team1,
            stats => stats.LethalRate = 10000,
            kind => kind.Keyword_CombatStyle = eDefineKeyword.Keyword_CombatStyle_3);
        var target = Place(TeamType.Team2, stats => stats.ReductionRate = 10000);
        // A block needs the attacker's own combat style as its keyword. Keyword_All serves as the
        // value that blocks nothing, as the first two cases show.
        target.BlockKeyword = hasBlock ? eDefineKeyword.Keyword_CombatStyle_3 : eDefineKeyword.Keyword_All;
        if (hasBarrier) target.Stat.IncreaseBarrier(1, 1);
        // Starts as null so that a projectile that never hits fails the test instead of passing
        // for some hit type.
        HitType? hit = null;
        attacker.OnHitProjectile = (_, _, damage) => hit = damage.HitType;
        attacker.GenerateProjectile(
            Battlefield.Attack, eDefineRangeType.Target, _field.Tables.Get<TableSkill>(Battlefield.Attack), target, 0);
        _field.Run(1);

        Assert.Equal(expected, hit);
    }

    /// <summary>
    /// Makes a new kind for every combatant, so changed stats of one side never reach the other.
    /// Team1 stands at 0 and any other team at 5.
    /// </summary>
    private Character Place(
        TeamType team, Action<TableLevel>? changeStats = null, Action<TableCharacter>? changeKind = null) =>
        _field.Place(team, team == TeamType.Team1 ? 0 : 5, 0, _field.AddKind(changeKind, changeStats));
}
