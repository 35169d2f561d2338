/*
 * Checks the rules that Context applies to a whole battle: who is targeted, where attackers stand,
 * who wins, how a replay runs and what Clear leaves behind, plus the clamping of Rect. Fighters
 * placed through Battlefield have no behavior, so tests set health, states and keywords by hand
 * and mostly ask Context directly; ticks run only where time matters. PlaceFour is the common
 * scene of the targeting tests, whose expected indices follow its list of enemies.
 */
using Shared.Actor;
using Shared.Command;
using Shared.Util;

namespace Honeymoor.Battle.Tests;

public sealed class ContextTests
{
    /// <summary>
    /// xUnit creates the class anew for each case, so no rows or fighters carry over.
    /// </summary>
    private readonly Battlefield _field = new();

    /// <summary>Enemies at the given places; who is chosen, by place in the list.</summary>
    [Theory]
    [InlineData("nearest", new[] { eDefineTargetingCondition.Enemy_All }, 2)]
    [InlineData("none within the range", new[] { eDefineTargetingCondition.SkillRange_Enemy_All }, null)]
    [InlineData("weakest", new[] { eDefineTargetingCondition.Enemy_LowestHP }, 1)]
    [InlineData("unhurt friends need nothing", new[] { eDefineTargetingCondition.Team_LowestHP }, null)]
    [InlineData("the next condition helps", new[] { eDefineTargetingCondition.Team_LowestHP, eDefineTargetingCondition.Enemy_All }, 2)]
    public void A_skill_chooses_its_target(string why, eDefineTargetingCondition[] conditions, int? expected)
    {
        var (hero, enemies) = PlaceFour();
        // Health is now 1000, 500, 700 and 1000 at distances 90, 60, 20 and 40: index 1 is the
        // weakest and index 2 the nearest. Nobody stands within the range of 10, and the hero is
        // unhurt.
        enemies[1].Stat.SetHp(500, false);
        enemies[2].Stat.SetHp(700, false);
        // The conditions are tried in their order; the next one counts only when the one before
        // finds nobody.
        var skill = new TableSkill { SkillRange = 10, TargetingCondition = [.. conditions] };

        var target = _field.Context.FindTarget(hero, skill, false);

        Assert.True(target == (expected is { } index ? enemies[index] : null), why);
    }

    [Fact]
    public void A_keyword_comes_before_nearness()
    {
        var (hero, enemies) = PlaceFour();
        // The marked enemy stands at 40, behind the nearest at 20, so distance alone would not
        // choose it.
        enemies[3].ChangeKeywords(eDefineKeyword.Keyword_Race_1, 0, 0, 0);
        var skill = new TableSkill
        {
            TargetingCondition = [eDefineTargetingCondition.Enemy_All],
            TargetingKeyword = eDefineKeyword.Keyword_Race_1,
        };
        Assert.Same(enemies[3], _field.Context.FindTarget(hero, skill, false));

        // Stealth takes the marked enemy out of the choice, and the skill falls back to the
        // nearest instead of finding nobody.
        enemies[3].Stat.Stealth = true;
        Assert.Same(enemies[2], _field.Context.FindTarget(hero, skill, false));
    }

    [Fact]
    public void A_taunt_comes_before_everything_for_enemy_skills()
    {
        var (hero, enemies) = PlaceFour();
        // The taunter is the farthest enemy, at 90, and the attack has no range set, so only the
        // taunt can make it the target.
        hero.TauntTarget = enemies[0];
        var attack = new TableSkill { TargetingCondition = [eDefineTargetingCondition.SkillRange_Enemy_All] };
        var heal = new TableSkill { TargetingCondition = [eDefineTargetingCondition.Team_All] };

        Assert.Same(enemies[0], _field.Context.FindTarget(hero, attack, false));
        // A skill for the own team ignores the taunt, and the hero is the only member of that
        // team.
        Assert.Same(hero, _field.Context.FindTarget(hero, heal, false));
        enemies[0].Stat.SetHp(0, false);
        // A dead taunter no longer binds, and without it nobody is in range.
        Assert.Null(_field.Context.FindTarget(hero, attack, false));
    }

    /// <summary>
    /// The angle is 0 along +Z and grows towards +X: (0.5, 0.866) gives 30. The rows hold 89 and
    /// 271 for the X axis itself; 89 is also the first place in the test of spreading attackers.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 0)]
    [InlineData(0, 0, -1, 180)]
    [InlineData(0.5f, 0, 0.866f, 30)]
    [InlineData(-0.5f, 0, 0.866f, 330)]
    [InlineData(0.866f, 0, -0.5f, 120)]
    [InlineData(1, 0, 0, 89)]
    [InlineData(-1, 0, 0, 271)]
    public void A_direction_has_its_angle(float x, float y, float z, int expected) =>
        Assert.Equal(expected, Context.GetArrivedAngle(new Vector3(x, y, z)));

    /// <summary>
    /// Places step by 20 degrees to alternating sides of the straight line: 89, 89 + 20, 89 - 20,
    /// 89 + 40. Team2 begins with the other side.
    /// </summary>
    [Theory]
    [InlineData(TeamType.Team1, new[] { 89, 109, 69, 129 })]
    [InlineData(TeamType.Team2, new[] { 89, 69, 109, 49 })]
    public void Attackers_spread_around_their_target(TeamType team, int[] expected)
    {
        var kind = _field.AddKind();
        var target = _field.Place(team == TeamType.Team1 ? TeamType.Team2 : TeamType.Team1, 20, 0, kind);
        Character[] attackers = [.. Enumerable.Range(0, 4).Select(_ => _field.Place(team, 0, 0, kind))];

        // The query is lazy: the places are asked for in order, once each, when ToArray runs.
        // Enumerating it again would ask for attackers that already have a place.
        var angles = attackers.Select(attacker => AngleOf(_field.Context.GetTargetPosition(target, attacker, 10)));
        Assert.Equal(expected, angles.ToArray());

        // Taking the target and dropping it gives the first place free, so the latecomer gets 89.
        attackers[0].SetTarget(target);
        attackers[0].SetTarget(null);
        var late = _field.Place(team, 0, 0, kind);
        Assert.Equal(89, AngleOf(_field.Context.GetTargetPosition(target, late, 10)));

        // Measures the direction from the place to the target at x = 20, z = 0, with 0 along +Z as
        // in GetArrivedAngle. Rounding removes the float error.
        int AngleOf(Vector3 place) =>
            (int)MathF.Round(MathF.Atan2(20 - place.X, -place.Z) * 180 / MathF.PI);
    }

    /// <summary>From the second call on the range is cut to a whole number.</summary>
    [Fact]
    public void A_kept_place_has_a_whole_range()
    {
        var target = _field.Place(TeamType.Team2, 0, 20);
        var attacker = _field.Place(TeamType.Team1, 0, 0);

        float[] distances =
        [
            .. Enumerable.Range(0, 2).Select(_ => 20 - _field.Context.GetTargetPosition(target, attacker, 5.75f).Z),
        ];

        // The place lies 1 inside the range: 5.75 - 1 = 4.75 at first, then 5 - 1 = 4 once the
        // range is cut.
        Assert.Equal([4.75f, 4f], distances);
    }

    [Fact]
    public void Who_will_revive_has_not_lost_yet()
    {
        _field.Add(new Infos.Revival { ID = 1, WaitTime = 1, HpRate = 0.5f });
        _field.Place(TeamType.Team1, 0);
        var fallen = _field.Place(TeamType.Team2, 0);
        var revival = fallen.AttachState(eDefineStateType.Revival, 1);
        fallen.Stat.SetHp(0, false);
        // No tick runs, so the revival is still waiting and its team counts as alive.
        Assert.Equal(TeamType.None, _field.Context.GetWinTeam());

        fallen.DetachState(revival);
        Assert.Equal(TeamType.Team1, _field.Context.GetWinTeam());
    }

    /// <summary>Health left and whole of fighters of the first, second and third team.</summary>
    [Theory]
    [InlineData(500, 600, 0, TeamType.Team2)]
    [InlineData(600, 600, 600, TeamType.Team1)]
    [InlineData(0, 0, 0, TeamType.Team1)]
    [InlineData(0, 500, 500, TeamType.Team2)]
    public void Time_decides_by_health_left(float first, float second, float third, TeamType expected)
    {
        var kind = _field.AddKind();
        // The teams join in reverse, so a tie that goes to the lower team can't come from the
        // order of joining.
        _field.Place(TeamType.Team3, 0, 0, kind).Stat.SetHp(third, false);
        _field.Place(TeamType.Team2, 0, 0, kind).Stat.SetHp(second, false);
        _field.Place(TeamType.Team1, 0, 0, kind).Stat.SetHp(first, false);

        Assert.Equal(expected, _field.Context.GetWinTeamByDecision());
    }

    [Fact]
    public void Who_has_more_health_wins_no_more_by_it()
    {
        var kind = _field.AddKind();
        var (grown, plain) = (_field.Place(TeamType.Team1, 0, 0, kind), _field.Place(TeamType.Team2, 0, 0, kind));
        grown.Stat.AttachStatusDelta(eDefineStatType.Health, 1, isMultiply: true);
        // The bonus doubles the health to 2000, and 40% of it is 800 points against 500. Team2
        // still wins, because 50% is the larger share.
        grown.Stat.SetHp(grown.Stat.GetStat(eDefineStatType.Health) * 0.4f, false);
        plain.Stat.SetHp(plain.Stat.MaxHealth * 0.5f, false);

        Assert.Equal(TeamType.Team2, _field.Context.GetWinTeamByDecision());
    }

    /// <summary>The bonus of the fallen ends with them; one of two is half of the health all the same.</summary>
    [Fact]
    public void Who_has_fallen_counts_with_all_the_health_they_had()
    {
        // The value 2 is added to the base: 1000 becomes 3000.
        _field.Add(new Infos.StatusDelta { ID = 1, StatType = eDefineStatType.Health, CalculationType = eDefineCalculationType.Multiple, Value = 2 });
        var kind = _field.AddKind();
        Character[] grown = [.. Enumerable.Range(0, 2).Select(_ => _field.Place(TeamType.Team1, 0, 0, kind))];
        foreach (var hero in grown)
        {
            hero.AttachState(eDefineStateType.StatusDelta, 1);
            hero.Stat.SetHp(3000, false);
        }
        _field.Place(TeamType.Team2, 0, 0, kind).Stat.SetHp(600, false);

        // The damage exceeds the 3000 health, so this hero falls for certain.
        grown[0].Stat.DamageHp(4000, grown[0], null, HitType.Hit, 0);
        // These ticks let the state of the fallen end: its stat drops back to 1000, while
        // FullHealth keeps 3000.
        _field.Run(2);

        Assert.Equal((1000, 3000), (grown[0].Stat.GetStat(eDefineStatType.Health), grown[0].Stat.FullHealth));
        // Team1 has 3000 of 6000, a share of 0.5 against 0.6. Counting the fallen with 1000 would
        // give 3000 of 4000 and the win to Team1.
        Assert.Equal(TeamType.Team2, _field.Context.GetWinTeamByDecision());
    }

    [Fact]
    public void A_replay_runs_its_commands_at_their_ticks()
    {
        var ran = new List<(long, string)>();
        // A context of its own, because the play mode and the saved commands have to be set before
        // Start.
        var context = new Context(_field.Tables)
        {
            PlayMode = Context.PlayModeType.Replay,
            SavedCommands = new Queue<ICommand>(
            [
                new Idle(), new DeadCharacter(), new Idle { Tick = 3 }, new Idle { Tick = 2 }, new Idle { Tick = 4 },
            ]),
        };
        context.OnCommandRaised += command => ran.Add((context.Tick, command.CommandName));

        context.Start();
        // Leaves no trace: a replay raises only saved commands, so neither the list below nor the
        // queue grows.
        context.AppendCommand(new Idle());
        for (var tick = 0; tick < 6; tick++) context.Update(Context.UPDATE_INTERVAL);
        Assert.Equal([(0, "Idle"), (0, "DeadCharacter"), (3, "Idle")], ran);
        // Only the head of the queue is looked at. The command for tick 2 comes up after tick 3
        // has run, is never due again and holds back the one for tick 4.
        Assert.Equal(2, context.SavedCommands.Count);
    }

    [Fact]
    public void Clearing_keeps_serials_growing()
    {
        var first = _field.Place(TeamType.Team1, 0);
        // Copied now, because the same object comes back below with a new serial.
        var serial = first.Serial;
        // Fails the test if Clear leaves the handler attached, since the damage further down would
        // call it.
        _field.Context.OnDamaged += (_, _, _, _, _) => Assert.Fail("nobody listens any more");
        _field.Context.Clear();

        // Takes the row made by the first Place; without a kind, Place would add another.
        var kind = _field.Tables.GetGroup<TableCharacter>()!.GetList()[0];
        var again = _field.Place(TeamType.Team1, 0, 0, kind);
        again.Stat.DamageHp(1, again, again, HitType.Hit, 0);

        Assert.Same(first, again);
        Assert.True(again.Serial > serial);
        Assert.Equal((0, 1, 1), (_field.Context.Tick, _field.Context.Characters.Count, _field.Context.GetTeam(TeamType.Team1)!.Count));
    }

    /// <summary>A view that answers an event of the tick with a new combatant doesn't disturb it.</summary>
    [Fact]
    public void Combatants_may_come_and_go_inside_a_tick()
    {
        var kind = _field.AddKind(changeStats: stats => stats.HealthRegen = 1);
        var wounded = _field.Place(TeamType.Team1, 0, 0, kind);
        wounded.Stat.SetHp(1, false);
        // With the regeneration due at once, the health changes inside the next tick, while the
        // context is going through its characters.
        wounded.Stat.SetHealthRegenTime(0);
        wounded.Stat.OnHpChanged = (_, _, _, _) =>
        {
            // The handler detaches itself first, so it answers only one change.
            wounded.Stat.OnHpChanged = null;
            _field.Context.RemoveCharacter(wounded.Serial);
            _field.Place(TeamType.Team2, 5, 0, kind);
        };

        // The second tick shows that the battle goes on with the newcomer alone.
        _field.Run(2);

        Assert.Equal((1, TeamType.Team2), (_field.Context.Characters.Count, _field.Context.GetWinTeam()));
    }

    /// <summary>
    /// The whole circle has to fit: with radius 1 the centre stays between 1 and 9, so x = 12
    /// becomes 9. A point that is moved gets height 0, while one already inside keeps its height of
    /// 3.
    /// </summary>
    [Theory]
    [InlineData(12, 3, 5, 1, 9, 0, 5)]
    [InlineData(5, 3, 5, 1, 5, 3, 5)]
    [InlineData(-4, 0, -4, 0, 0, 0, 0)]
    public void An_area_holds_who_is_in_it(float x, float y, float z, float radius, float insideX, float insideY, float insideZ)
    {
        var area = new Rect(Top: 10, Bottom: 0, Left: 0, Right: 10);

        Assert.Equal(new Vector3(insideX, insideY, insideZ), area.GetInsidePoint(new Vector3(x, y, z), radius));
    }

    private (Character Hero, Character[] Enemies) PlaceFour()
    {
        var kind = _field.AddKind();
        var hero = _field.Place(TeamType.Team1, 0, 0, kind);
        // The enemies are not sorted by distance, so the first in the list is never the nearest.
        // All share one kind and thus the same full health.
        return (hero, [.. new float[] { 90, 60, 20, 40 }.Select(x => _field.Place(TeamType.Team2, x, 0, kind))]);
    }
}
