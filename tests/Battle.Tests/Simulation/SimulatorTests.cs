/*
 * Drives a Simulator frame by frame, as a view would, and checks when ticks pass and that
 * combatants without a behavior of their own obey direct calls. Create places a combatant whose
 * transform is a View, so the tests can read positions from the object they handed in. Nothing
 * advances until Start is called, and each later Update is one step.
 */
using Shared.Actor;
using Shared.Simulation;

namespace Honeymoor.Battle.Tests.Simulation;

/// <summary>The field as the view uses it: it creates the combatants, is their transform and steers them itself.</summary>
public sealed class SimulatorTests
{
    private const float Frame = 1 / 60f;

    private readonly Battlefield _field = new();
    private readonly Simulator _simulator = new(seed: 1);

    [Fact]
    public void A_frame_is_a_tick_unless_the_world_stands()
    {
        _simulator.Update(Frame, isWorldPaused: false);
        Assert.Equal(0, _simulator.Context.Tick);

        _simulator.Start();
        _simulator.Update(Frame, isWorldPaused: false);
        _simulator.Update(Frame, isWorldPaused: true);
        // Five seconds still make a single tick: with the first frame counted and the paused one
        // skipped, the total is 2.
        _simulator.Update(5, isWorldPaused: false);
        Assert.Equal(2, _simulator.Context.Tick);

        // Init stops the ticking again until the next Start, but leaves the count at 2.
        _simulator.Init();
        _simulator.Update(Frame, isWorldPaused: false);
        Assert.Equal(2, _simulator.Context.Tick);
    }

    [Fact]
    public void The_view_steers_its_combatants()
    {
        var (hero, heroView) = Create(TeamType.Team1, 0);
        var (monster, monsterView) = Create(TeamType.Team2, 8);
        var projectiles = 0;
        var hits = new List<(long, HitType)>();
        // Only projectiles of the basic attack count, so another skill fired by the hero would not
        // hide a missing one.
        hero.OnCreateProjectile = (_, skill) => projectiles += skill!.ID == Battlefield.Attack ? 1 : 0;
        hero.OnHitProjectile = (_, target, damage) => hits.Add((target.Serial, damage.HitType));
        _simulator.Start();

        var target = _simulator.Context.FindTarget(hero, hero.Info.BasicSkillTable, searchRangeEnabled: true);
        hero.SetTarget(target);
        hero.UseSkill(eDefineSkillType.Attack_Normal, 0);
        // Forty frames leave time for the projectile to be fired and to cover the distance of 8.
        for (var frame = 0; frame < 40; frame++) _simulator.Update(Frame, isWorldPaused: false);
        Assert.Same(monster, target);
        Assert.Equal(1, projectiles);
        Assert.Equal([(monster.Serial, HitType.Hit)], hits);
        // One hit of 100 from a health of 1000.
        Assert.Equal(900, monster.Stat.CurrentHealth);
        Assert.Equal((0, 8), (heroView.Position.X, monsterView.Position.X));

        _simulator.Context.RemoveCharacter(monster.Serial);
        // The hero lets go of a removed target during the next step, so the check needs one more
        // update.
        _simulator.Update(Frame, isWorldPaused: false);
        Assert.Null(hero.Target);
        Assert.Equal(1, _simulator.Context.Characters.Count);
    }

    private (Character Character, View View) Create(TeamType team, float x)
    {
        var kind = _field.AddKind();
        // The kind is added first, so the tables handed over here contain it; the second call
        // hands them over again with the second kind.
        _simulator.Context.SetStaticDataContext(_field.Tables);
        _simulator.Context.SetMapRect(Battlefield.Area);
        var view = new View { Position = new Vector3(x, 0, 0) };
        var character = _simulator.Context.ObjectFactory.Create<Character>();
        character.Team = team;
        // Without a behavior the character chooses no target or skill itself, which leaves both to
        // the test.
        character.Init(_simulator.Context, kind.ID, view, createBehavior: false);
        character.SetLevel(1, 0);
        _simulator.Context.AddCharacter(character);
        return (character, view);
    }

    private sealed class View : ITransform
    {
        public Vector3 Position { get; set; }

        public Vector3 Direction { get; set; } = Vector3.UnitX;

        public void SetPosition(Vector3 position, Context? context) => Position = position;
    }
}
