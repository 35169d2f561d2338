using Shared.Simulation;
using Shared.Util;

namespace Honeymoor.Battle.Tests.Simulation;

public sealed class DuelTests
{
    /// <summary>
    /// Both see each other 20 apart, walk half a unit per tick to within 10 and strike half a second later. One attack
    /// follows the other after 42 ticks: one starts it, 40 or, for the rounding, 41 pass, and the next one chooses anew.
    /// </summary>
    [Fact]
    public void Every_act_has_its_tick()
    {
        var field = new Battlefield();
        var strong = field.AddKind();
        var weak = field.AddKind(changeStats: stats => stats.Health = 250);
        var simulator = new LocalSimulator(field.Tables);
        var acts = new List<string>();
        simulator.Context.OnCommandRaised += command => acts.Add($"{simulator.Context.Tick} {command.CommandName}");

        simulator.Init(
            Battlefield.Area,
            [new HeroEntry(strong.ID, 1, 0, 0, 0, null, -10, 0)],
            null,
            [new HeroEntry(weak.ID, 1, 0, 0, 0, null, 10, 0)],
            null);
        var winner = simulator.RunToEnd();
        simulator.Update();

        Assert.Equal(TeamType.Team1, winner);
        Assert.Equal(
            [
                "0 InitCharacterCommand", "0 InitCharacterCommand",
                "1 SetTarget", "1 MoveToTarget", "1 SetTarget", "1 MoveToTarget",
                "12 UseSkill", "12 UseSkill", "32 HitProjectile", "32 HitProjectile",
                "54 UseSkill", "54 UseSkill", "74 HitProjectile", "74 HitProjectile",
                "96 UseSkill", "96 UseSkill", "116 HitProjectile", "116 HitProjectile",
                "117 DeadCharacter",
            ],
            acts);
    }

    [Fact]
    public void Prepared_line_ups_stand_ready()
    {
        var simulator = new LocalSimulator(GameData.Tables);
        simulator.InitTest(1);
        Assert.All(simulator.Context.GetTeam(TeamType.Team1)!, hero => Assert.Equal(1, hero.Grade));

        simulator.InitTest(new BattleRandom());
        Assert.All(simulator.Context.GetTeam(TeamType.Team1)!, hero => Assert.Equal(0, hero.Grade));
        Assert.NotEqual(TeamType.None, simulator.RunToEnd());
    }
}
