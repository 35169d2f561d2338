/*
 * Checks whom projectiles hit, when they hit, and what becomes of them when a combatant dies or is
 * replaced. A test describes projectile 50 by a row, fires it through Fire and lets ticks pass.
 * The tests of shapes go through FireAt, which sets up a fixed group of enemies and names those
 * who lost health. The others place their own combatants and watch callbacks or the context's list
 * of projectiles.
 */
using Shared.Actor;

namespace Honeymoor.Battle.Tests.Actor;

public sealed class ProjectileTests
{
    /// <summary>
    /// Belongs to one test case alone, since xUnit makes an instance for each; the tests can
    /// therefore all define projectile 50 in their own way.
    /// </summary>
    private readonly Battlefield _field = new();

    /// <summary>Enemies stand at the given distances and angles from an attacker who looks to the right.</summary>
    [Theory]
    [InlineData(eDefineCircleType.CircleType_0, "ahead wide behind")]
    [InlineData(eDefineCircleType.CircleType_1, "ahead wide")]
    [InlineData(eDefineCircleType.CircleType_2, "ahead")]
    public void A_circle_hits_its_part(eDefineCircleType circleType, string expected)
    {
        _field.AddProjectile(50, row => (row.Radius, row.CircleType) = (10, circleType));

        Assert.Equal(expected, FireAt(eDefineRangeType.SkillUser));
    }

    /// <summary>
    /// Width runs along the line of sight and Length across it: 20 ahead takes in the enemies at 3
    /// and 18, while the one standing 5 to the side is outside a length of 2.
    /// </summary>
    [Fact]
    public void A_rectangle_reaches_ahead()
    {
        _field.AddProjectile(50, row => (row.Width, row.Length) = (20, 2));

        Assert.Equal("ahead far", FireAt(eDefineRangeType.SkillUser));
    }

    /// <summary>
    /// Within the radius of 10 the distances are 3 for ahead, about 5.8 for wide and 7 for behind.
    /// Rank 4 exceeds these three and gives the nearest again. The NPC at 2 is nearer than all of
    /// them but isn't counted.
    /// </summary>
    [Theory]
    [InlineData(1, "ahead")]
    [InlineData(2, "wide")]
    [InlineData(3, "behind")]
    [InlineData(4, "ahead")]
    public void A_ranked_hit_takes_the_nth_nearest(long rank, string expected)
    {
        _field.AddProjectile(50, row => (row.Radius, row.HitType, row.Parameter) = (10, eDefineHitType.MultiTarget, [rank]));

        Assert.Equal(expected, FireAt(eDefineRangeType.SkillUser));
    }

    /// <summary>Each time is the wait before its hit; waits run at the attack speed of the owner.</summary>
    [Theory]
    [InlineData(10000, new[] { 1L, 22L })]
    [InlineData(20000, new[] { 1L, 12L })]
    public void Hits_keep_their_timing(float attackSpeed, long[] expected)
    {
        // At normal speed 0.5 seconds are 20 ticks, and at double speed 10. The second hit comes
        // one tick after that wait: 1 + 20 + 1 = 22, or 1 + 10 + 1 = 12.
        _field.AddProjectile(50, row => row.HitTiming = [0, 0.5f]);
        var attacker = _field.Place(TeamType.Team1, 0, 0, _field.AddKind(changeStats: stats => stats.AttackSpeed = attackSpeed));
        var ticks = new List<long>();
        attacker.OnHitProjectile = (_, _, _) => ticks.Add(_field.Context.Tick);

        Fire(attacker, _field.Place(TeamType.Team2, 5), eDefineRangeType.Target);
        _field.Run(60);

        Assert.Equal(expected, ticks);
        // A projectile with no hits left must have removed itself from the context.
        Assert.Empty(_field.Context.ProjectileList);
    }

    [Theory]
    [InlineData(false, "flies on and hits nobody")]
    [InlineData(true, "ends")]
    public void A_missile_outlives_its_target_but_not_necessarily_its_owner(bool killOwner, string expected)
    {
        _field.AddProjectile(50, row => (row.ShotSpeed, row.RemoveWhenOwnerDying) = (20, true));
        var attacker = _field.Place(TeamType.Team1, 0);
        var target = _field.Place(TeamType.Team2, 20);
        attacker.SetTarget(target);
        Fire(attacker, target, eDefineRangeType.Target);
        _field.Run(10);
        (killOwner ? attacker : target).Stat.SetHp(0, false);
        _field.Run(10);

        // Read ten ticks after the death, while the missile is still on its way; after forty more
        // it must be gone in either case, so the later check couldn't tell the two apart.
        var flies = _field.Context.ProjectileList.Count == 1;
        _field.Run(40);

        Assert.Equal(expected, flies ? "flies on and hits nobody" : "ends");
        Assert.Empty(_field.Context.ProjectileList);
        // The dead target stays at exactly 0, so the arriving missile took nothing more from it.
        // If the owner died, the target keeps its full 1000.
        Assert.Equal(killOwner ? 1000 : 0, target.Stat.CurrentHealth);
    }

    /// <summary>A released combatant comes back as somebody else, who isn't the one the missile was meant for.</summary>
    [Fact]
    public void A_missile_does_not_turn_to_whoever_reuses_its_target()
    {
        _field.AddProjectile(50, row => row.ShotSpeed = 20);
        var kind = _field.AddKind();
        var attacker = _field.Place(TeamType.Team1, 0, 0, kind);
        var target = _field.Place(TeamType.Team2, 20, 0, kind);
        attacker.SetTarget(target);
        Fire(attacker, target, eDefineRangeType.Target);
        _field.Run(1);
        _field.Context.RemoveCharacter(target.Serial);
        _field.Run(1);

        var other = _field.Place(TeamType.Team2, 20, 0, kind);
        _field.Run(60);

        // Confirms that the same object really was reused. Otherwise the untouched health below
        // would say nothing about a missile that still holds a reference to it.
        Assert.Same(target, other);
        Assert.Null(attacker.Target);
        Assert.Equal(1000, other.Stat.CurrentHealth);
    }

    /// <summary>
    /// Projectile 50 reaches both enemies, and both hits launch projectile 51 at the one who was
    /// hit. The depth rises from 0 to 1 with this step.
    /// </summary>
    [Fact]
    public void A_hit_fires_the_next_projectile_at_each_target()
    {
        _field.AddProjectile(50, row => (row.Radius, row.HitProjectileID) = (10, 51));
        _field.AddProjectile(51);
        var attacker = _field.Place(TeamType.Team1, 0);
        Character[] targets = [_field.Place(TeamType.Team2, 2), _field.Place(TeamType.Team2, 4)];
        var depths = new List<short>();
        // Set before Fire, because the first projectile with depth 0 has to be recorded too.
        attacker.OnCreateProjectile = (projectile, _) => depths.Add(projectile.Depth);

        Fire(attacker, targets[0], eDefineRangeType.SkillUser);
        _field.Run(3);

        Assert.Equal([0, 1, 1], depths);
        // Two hits of 100 for each enemy, one from either projectile: 1000 - 200 = 800.
        Assert.All(targets, target => Assert.Equal(800, target.Stat.CurrentHealth));
    }

    /// <summary>
    /// Fires at enemies around an attacker at the origin and returns the names of the harmed, in
    /// the order of the entries below and separated by spaces. The expected strings depend on that
    /// order. "far" lies outside a radius of 10, and "npc" shows that its team is spared.
    /// </summary>
    private string FireAt(eDefineRangeType rangeType)
    {
        var attacker = _field.Place(TeamType.Team1, 0);
        var kind = _field.AddKind();
        var enemies = new Dictionary<string, Character>
        {
            ["ahead"] = _field.Place(TeamType.Team2, 3, 0, kind),
            ["wide"] = _field.Place(TeamType.Team2, 3, 5, kind),
            ["behind"] = _field.Place(TeamType.Team2, -7, 0, kind),
            ["far"] = _field.Place(TeamType.Team2, 18, 0, kind),
            ["npc"] = _field.Place(TeamType.TeamNPC, 2, 0, kind),
        };
        Fire(attacker, enemies["ahead"], rangeType);
        _field.Run(1);
        return string.Join(' ', enemies.Where(enemy => enemy.Value.Stat.CurrentHealth < 1000).Select(enemy => enemy.Key));
    }

    /// <summary>
    /// Fires projectile 50 with the normal attack's skill row, so a test has to add that
    /// projectile's row first.
    /// </summary>
    private void Fire(Character attacker, Character target, eDefineRangeType rangeType) => attacker.GenerateProjectile(
        50, rangeType, _field.Tables.Get<TableSkill>(Battlefield.Attack), target, 0);
}
