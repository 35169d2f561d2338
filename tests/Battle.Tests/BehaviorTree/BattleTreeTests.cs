/*
 * Lets a hero with a behavior of its own meet an enemy without one, and compares the commands
 * raised by the battle, written as tick and name. Decide places and wires the hero, the test adds
 * the enemy, and the ticks then fill _acts. Tests that look at a later moment clear _acts after a
 * warm-up of ten ticks.
 */
using Shared.Actor;

namespace Honeymoor.Battle.Tests.BehaviorTree;

public sealed class BattleTreeTests
{
    private readonly Battlefield _field = new();
    private readonly List<string> _acts = [];

    /// <summary>What a hero decides in its first ticks. A target is named again only for another skill.</summary>
    [Theory]
    [InlineData(5, -1, "1 SetTarget, 1 UseSkill, 21 HitProjectile, 43 UseSkill")]
    [InlineData(5, 300, "1 SetTarget, 1 UseSkill, 21 HitProjectile, 43 SetTarget, 43 UseSkill")]
    [InlineData(50, -1, "1 SetTarget, 1 MoveToTarget")]
    public void A_hero_goes_near_and_attacks(float distance, long skill, string expected)
    {
        // The long cooldown keeps the hero from using this skill twice in the run, so the use at
        // tick 43 is of another skill and names the target again.
        _field.AddSkill(300, row => row.CoolTime = 100);
        var hero = Decide(_field.AddKind(kind => kind.ActiveSkill01 = skill));
        _field.Place(TeamType.Team2, distance);
        var used = new List<eDefineSkillType>();
        // The command text doesn't tell which skill was used, so its type is read while the skill
        // is running.
        hero.OnUseSkill = () => used.Add(hero.RunningSkillTable!.SkillType);

        _field.Run(45);

        Assert.Equal(expected, string.Join(", ", _acts));
        Assert.Equal(skill == 300, used.Contains(eDefineSkillType.Skill_Active));
    }

    [Fact]
    public void A_stunned_hero_stands_until_it_is_over()
    {
        _field.Add(new Infos.CrowdControl { ID = 2 });
        var hero = Decide(_field.AddKind());
        _field.Place(TeamType.Team2, 5);
        _field.Run(10);
        // The attack begun at tick 1 would hit at tick 21; the stun after tick 10 cuts it off, so
        // the list must stay empty.
        _acts.Clear();

        var stun = hero.AttachState(eDefineStateType.CrowdControl, 2);
        _field.Run(60);
        Assert.Equal(BehaviorType.Idle, hero.CurrentType);
        Assert.Empty(_acts);
        hero.DetachState(stun);
        // Tick 71 is 10 + 60 + 1: the hero acts in the first tick after the stun.
        _field.Run(1);

        Assert.Equal(["71 UseSkill"], _acts);
    }

    [Fact]
    public void A_death_is_announced_once_for_each_life()
    {
        var hero = Decide(_field.AddKind());
        _field.Place(TeamType.Team2, 5);
        _field.Run(10);
        _acts.Clear();

        hero.Stat.SetHp(0, false);
        _field.Run(5);
        hero.Stat.SetHp(10, false);
        hero.Revive();
        _field.Run(5);
        hero.Stat.SetHp(0, false);
        _field.Run(5);

        // The first death shows in tick 11, the revived hero attacks in 16 and the second death
        // shows in 21. The four other ticks of each death add nothing.
        Assert.Equal(["11 DeadCharacter", "16 UseSkill", "21 DeadCharacter"], _acts);
    }

    private Character Decide(TableCharacter kind)
    {
        var hero = _field.Place(TeamType.Team1, 0, 0, kind);
        // Subscribed before the behavior exists, so that no decision is missed.
        _field.Context.OnCommandRaised += command => _acts.Add($"{command.Tick} {command.CommandName}");
        hero.CreateBehavior();
        return hero;
    }
}
