/*
 * Checks the numbers behind a combatant: health, shield, barriers and the stats that result from
 * base values and attached changes. Most tests take the StatController of a placed combatant,
 * whose defaults are 1000 health and 100 attack, change it directly and read the result. Changes
 * are attached under a serial, which is needed later to modify or detach them. One test uses the
 * class with no battle at all, and only the regeneration test lets time pass.
 */
using Shared.Actor;

namespace Honeymoor.Battle.Tests.Actor;

public sealed class StatControllerTests
{
    private readonly Battlefield _field = new();

    /// <summary>A hit above the pool is lowered by all of it, but the pool stays: peers compute it so.</summary>
    [Theory]
    [InlineData(100, 30, 1000, 70, -70)]
    [InlineData(100, 100, 1000, 0, 0)]
    [InlineData(100, 130, 970, 100, 30)]
    [InlineData(0, 30, 970, 0, 30)]
    public void The_shield_takes_damage_first(float shield, float hit, float health, float shieldLeft, float reported)
    {
        var stat = _field.Place(TeamType.Team1, 0).Stat;
        // Begins as NaN because 0 is a valid report, as the second case shows; a callback that
        // never came would otherwise go unnoticed.
        var told = float.NaN;
        stat.OnHpChanged = (_, _, _, damage) => told = damage;
        stat.AddShield(shield);

        stat.DamageHp(hit, stat.OwnerCharacter, null, HitType.Hit, 0);

        Assert.Equal((health, shieldLeft, reported), (stat.CurrentHealth, stat.CurrentShield, told));
    }

    /// <summary>
    /// A miss is reported to the context with damage 0, whatever damage was passed in, while the
    /// other three types are not reported at all. None of the four may call OnHpChanged.
    /// </summary>
    [Theory]
    [InlineData(HitType.Miss, true)]
    [InlineData(HitType.Block, false)]
    [InlineData(HitType.None, false)]
    [InlineData(HitType.Barrier, false)]
    public void What_does_not_land_leaves_health_alone(HitType hitType, bool isReported)
    {
        var target = _field.Place(TeamType.Team1, 0);
        var attacker = _field.Place(TeamType.Team2, 5);
        var reports = new List<float>();
        _field.Context.OnDamaged += (_, _, damage, _, _) => reports.Add(damage);
        target.Stat.OnHpChanged = (_, _, _, _) => Assert.Fail("health did not change");

        target.Stat.DamageHp(50, target, attacker, hitType, 0);

        Assert.Equal(1000, target.Stat.CurrentHealth);
        Assert.Equal(isReported ? [0f] : [], reports);
    }

    /// <summary>
    /// The report is capped at the health that was left, 1000 of 1500, but the health itself isn't:
    /// it falls to -500. Code that looks for the dead must therefore not compare with exactly 0.
    /// </summary>
    [Fact]
    public void Overkill_is_not_reported()
    {
        var target = _field.Place(TeamType.Team1, 0);
        var reported = 0f;
        _field.Context.OnDamaged += (_, _, damage, _, _) => reported = damage;

        target.Stat.DamageHp(1500, target, _field.Place(TeamType.Team2, 5), HitType.Hit, 0);

        Assert.Equal((1000, -500), (reported, target.Stat.CurrentHealth));
    }

    /// <summary>
    /// The first argument identifies the barrier and the second is its number of charges. Adding 8
    /// again with 9 charges changes nothing, since two decreases use it up. Barrier 7 is older and
    /// stays untouched.
    /// </summary>
    [Fact]
    public void The_newest_barrier_is_used_up_first()
    {
        var stat = _field.Place(TeamType.Team1, 0).Stat;
        stat.IncreaseBarrier(7, 2);
        stat.IncreaseBarrier(8, 2);
        stat.IncreaseBarrier(8, 9);

        stat.DecreaseBarrier();
        Assert.True(stat.HasBarrier(8));
        stat.DecreaseBarrier();

        Assert.Equal((true, false), (stat.HasBarrier(7), stat.HasBarrier(8)));
    }

    /// <summary>
    /// The sums are (100) * 1.2 = 120 without an opponent, (100 + 10) * 1.2 = 132 against one of
    /// Race_1, and (100 + 10 + 100) * 1.2 = 252 when the key 5 is given too. The 1000 for Race_2
    /// must never appear.
    /// </summary>
    [Fact]
    public void Bonuses_against_a_keyword_add_before_multipliers()
    {
        var owner = _field.Place(TeamType.Team1, 0);
        var kind = _field.Context.StaticDataContext.Get<TableCharacter>(owner.Info.ID)!;
        kind.Keyword_Race = eDefineKeyword.Keyword_Race_1;
        // The row was changed after the owner was placed, so the keywords have to be taken from it
        // again.
        owner.InitKeywords();
        owner.Stat.AttachStatusDelta(eDefineStatType.Attack, 0.2f, isMultiply: true);
        owner.Stat.AttachKeywordStatusDelta(eDefineKeyword.Keyword_Race_1, 0, eDefineStatType.Attack, 10);
        owner.Stat.AttachKeywordStatusDelta(eDefineKeyword.Keyword_Race_2, 0, eDefineStatType.Attack, 1000);
        owner.Stat.AttachKeywordStatusDelta(eDefineKeyword.Keyword_All, 5, eDefineStatType.Attack, 100);

        // The owner also serves as the opponent in the next two calls, which is why the keyword is
        // set on its own row.
        Assert.Equal(120, owner.Stat.GetStat(eDefineStatType.Attack), 0.001f);
        Assert.Equal(132, owner.Stat.GetStat(eDefineStatType.Attack, owner), 0.001f);
        Assert.Equal(252, owner.Stat.GetStat(eDefineStatType.Attack, owner, 5), 0.001f);
    }

    /// <summary>Two that cancel each other leave no trace of a multiplier, not even in the last bit.</summary>
    [Fact]
    public void Detached_changes_leave_the_stat_as_it_was()
    {
        var stat = _field.Place(TeamType.Team1, 0).Stat;
        long[] serials =
        [
            stat.AttachStatusDelta(eDefineStatType.Attack, 0.1f, true),
            stat.AttachStatusDelta(eDefineStatType.Attack, -0.1f, true),
            stat.AttachStatusDelta(eDefineStatType.Attack, 50, false),
        ];
        // Replaces the amount of 50 by 25 and doesn't add to it: 125 is expected, not 175.
        stat.ModifyStatusDelta(serials[2], 25);
        Assert.Equal(125, stat.GetStat(eDefineStatType.Attack), 0.001f);

        // The second pass detaches serials that are already gone, which must have no effect. The
        // check afterwards has no tolerance, so even a rounding remainder would fail.
        Array.ForEach(serials, stat.DetachStatusDelta);
        Array.ForEach(serials, stat.DetachStatusDelta);

        Assert.Equal(100, stat.GetStat(eDefineStatType.Attack));
    }

    /// <summary>
    /// The change raises the maximum from 1000 to 1500 and health fills it. Detaching the change
    /// has to pull the health down with the maximum, or it would stay above it.
    /// </summary>
    [Fact]
    public void Health_follows_a_lowered_maximum()
    {
        var stat = _field.Place(TeamType.Team1, 0).Stat;
        var serial = stat.AttachStatusDelta(eDefineStatType.Health, 500, false);
        stat.SetHp(1500, false);

        stat.DetachStatusDelta(serial);

        Assert.Equal(1000, stat.CurrentHealth);
    }

    /// <summary>
    /// Each rank above the monster's level of 10 multiplies attack by 1.1: rank 12 gives 100 * 1.1
    /// * 1.1 = 121, and rank 250 gives 100 * 1.1^240, about 8.6e11. The tolerance is relative
    /// because of this range.
    /// </summary>
    [Theory]
    [InlineData(10, 100)]
    [InlineData(11, 110)]
    [InlineData(12, 121)]
    [InlineData(250, 8.6e11)]
    public void Monsters_grow_with_the_rank_of_the_map(long rank, float attack)
    {
        var kind = _field.AddKind(changeStats: stats => stats.Level = 10);
        // The row with level 0 in the kind's own level group holds the growth factors, not the
        // stats of a level.
        _field.Add(new TableLevel { ID = 77, GroupID = kind.LevelLink, Level = 0, Attack = 1.1f });
        _field.Context.SetMapRank(0, rank);

        var monster = _field.Place(TeamType.Team2, 0, 0, kind);

        Assert.Equal(attack, monster.Stat.Attack, attack * 0.002f);
        // A new rank also reaches monsters already placed. Rank 1 is below their level and leaves
        // the base value; it doesn't shrink it.
        _field.Context.SetMapRank(0, 1);
        Assert.Equal(100, monster.Stat.Attack, 0.001f);
    }

    /// <summary>
    /// The period is 5 seconds, or 200 ticks. Nothing has come after exactly 200, the first 10 are
    /// there by tick 205, and only one more portion by tick 410.
    /// </summary>
    [Fact]
    public void Health_regenerates_once_in_a_period()
    {
        var kind = _field.AddKind(changeStats: stats => stats.HealthRegen = 10);
        var stat = _field.Place(TeamType.Team1, 0, 0, kind).Stat;
        stat.SetHp(500, false);

        _field.Run(200);
        Assert.Equal(500, stat.CurrentHealth);
        _field.Run(5);
        Assert.Equal(510, stat.CurrentHealth);
        _field.Run(205);
        Assert.Equal(520, stat.CurrentHealth);
    }

    /// <summary>The same class tells the strength of a hero who is in no battle.</summary>
    [Fact]
    public void Works_without_an_owner()
    {
        var stat = new StatController();
        // Before Init a base stat reads as 1 instead of failing on the missing level row.
        Assert.Equal(1, stat.GetSrcStat(eDefineStatType.Attack));
        var grade = new TableHeroGrade
        {
            TableData = [new() { GradeStatusType = eDefineStatType.Attack, GradeStatusWeight = 0.5f }],
        };
        grade.PostProcess(new StaticDataContext());

        stat.Init(new TableLevel { Attack = 100 }, grade, null, 0);
        stat.AttachStatusDelta(eDefineStatType.Attack, 1, true);

        // The grade's weight and the attached multiplier are applied one after the other: 100 *
        // 1.5 * 2 = 300. Adding them up first would give 100 * 2.5 = 250.
        Assert.Equal(300, stat.GetStat(eDefineStatType.Attack));
    }

    /// <summary>
    /// Rates are summed first and fixed values come last, without being multiplied: 100 * (1 + 0.1
    /// + 0.2) + 7 = 137. With the first rate raised to 0.3 it is 100 * 1.5 + 7 = 157.
    /// </summary>
    [Fact]
    public void Influences_add_up_per_kind_and_grow()
    {
        var stat = _field.Place(TeamType.Team1, 0).Stat;
        var rate = new Influence(eDefineCalculationType.Rate, 0.1f);
        IInfluence[] all = [rate, new Influence(eDefineCalculationType.Rate, 0.2f), new Influence(eDefineCalculationType.Value, 7)];

        stat.ApplyInfluence(all);
        Assert.Equal(137, stat.Attack, 0.001f);
        rate.ApplyStat = 0.3f;
        // Changing ApplyStat alone tells nobody, so the test reports it. The whole list is passed
        // along with the changed influence, as the total of a kind depends on all its members.
        stat.OnInfluenceLevelChanged(rate, all);
        Assert.Equal(157, stat.Attack, 0.001f);
        // An application replaces the previous one, so an empty list brings back the base value.
        stat.ApplyInfluence([]);
        Assert.Equal(100, stat.Attack, 0.001f);
    }

    /// <summary>
    /// A plain influence on attack whose amount can be changed after creation; it never calls
    /// OnLevelChanged itself.
    /// </summary>
    private sealed class Influence(eDefineCalculationType calculationType, float applyStat) : IInfluence
    {
        public eDefineStatType StatType => eDefineStatType.Attack;

        public eDefineCalculationType CalculationType => calculationType;

        public float ApplyStat { get; set; } = applyStat;

        public Action<IInfluence>? OnLevelChanged { get; set; }
    }
}
