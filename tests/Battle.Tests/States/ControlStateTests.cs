/*
 * Attaches states that control, move, hide or otherwise change a combatant, and checks what they
 * do while attached and what remains after they end. Each test first adds the rows that its states
 * look up by ID, then places combatants, attaches states and, where an effect needs time, runs
 * ticks. AttachState returns a serial, with which DetachState ends exactly that state, even if
 * others of the same kind are attached. CheckCC answers true when the given action is prevented.
 */
using Shared.Actor;

namespace Honeymoor.Battle.Tests.States;

public sealed class ControlStateTests
{
    private readonly Battlefield _field = new();

    [Fact]
    public void Controls_add_up()
    {
        // CanSkill exempts skills, so this control prevents moving alone.
        _field.Add(new Infos.CrowdControl { ID = 2, CanSkill = true });
        var hero = _field.Place(TeamType.Team1, 0);
        long[] stuns = [hero.AttachState(eDefineStateType.CrowdControl, 2), hero.AttachState(eDefineStateType.CrowdControl, 2)];

        // Two stuns hold the hero, so one that ends must leave the other in force.
        hero.DetachState(stuns[0]);
        Assert.Equal((true, false), (hero.Stat.CheckCC(CCType.Move), hero.Stat.CheckCC(CCType.Skill)));
        Assert.False(hero.Stat.HealHp(false, 1, hero, null, false));
        hero.DetachState(stuns[1]);

        Assert.False(hero.Stat.CheckCC(CCType.Move));
    }

    /// <summary>Every peer counts so: a control that found its carrier dead still lowers the counts at its end, if there are any.</summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_control_on_the_dead_lowers_the_counts(bool wasControlled, bool isControlled)
    {
        _field.Add(new Infos.CrowdControl { ID = 2 });
        var hero = _field.Place(TeamType.Team1, 0);
        // One control that comes and goes leaves a count of 0 behind, which is different from
        // having no count at all.
        if (wasControlled) hero.DetachState(hero.AttachState(eDefineStateType.CrowdControl, 2));
        hero.Stat.SetHp(0, false);
        // The dead carrier's count isn't raised, but the end of the control lowers it if it
        // exists: from 0 to -1. Without an earlier control there is nothing to lower.
        hero.DetachState(hero.AttachState(eDefineStateType.CrowdControl, 2));
        hero.Stat.SetHp(100, false);

        // After an earlier control this one only raises the count from -1 to 0, so the hero stays
        // free. Otherwise it goes to 1 and holds.
        hero.AttachState(eDefineStateType.CrowdControl, 2);

        Assert.Equal(isControlled, hero.Stat.CheckCC(CCType.Move));
    }

    [Theory]
    [InlineData(100, 50, true)]
    [InlineData(0, 50, false)]
    public void Damage_behind_the_shield_breaks_a_sleep(float shield, float hit, bool sleepsOn)
    {
        _field.Add(new Infos.CrowdControl { ID = 2, HitRemove = true });
        var hero = _field.Place(TeamType.Team1, 0);
        // A shield of 100 swallows the hit of 50, so no health is lost and the sleep goes on. With
        // a shield of 0 the hit reaches health and ends it.
        hero.Stat.AddShield(shield);
        hero.AttachState(eDefineStateType.CrowdControl, 2);

        hero.Stat.DamageHp(hit, hero, null, HitType.Hit, 0);

        Assert.Equal(sleepsOn, hero.Stat.CheckCC(CCType.Move));
    }

    /// <summary>
    /// The push covers 40 * 0.25 = 10, away from the source at 0: a hero at 10 ends at 20. In the
    /// second row both stand on the same point, which gives no direction, and the push goes along
    /// positive x.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 20, 0)]
    [InlineData(0, 0, 10, 0)]
    public void A_knockback_pushes_away(float x, float z, float expectedX, float expectedZ)
    {
        _field.Add(new Infos.Knockback { ID = 1, Duration = 0.25f, Speed = 40 });
        var source = _field.Place(TeamType.Team2, 0);
        var hero = _field.Place(TeamType.Team1, x, z);

        hero.AttachState(eDefineStateType.Knockback, 1, source);
        _field.Run(30);

        // The tolerance on x allows for the push lasting about a tick more or less than its
        // duration; z must not drift.
        Assert.Equal(expectedX, hero.Transform.Position.X, 1.1f);
        Assert.Equal(expectedZ, hero.Transform.Position.Z, 0.001f);
    }

    /// <summary>
    /// The state sits on the carrier but moves its source, to the carrier's place less the offset
    /// of 2 along the source's own direction: 10 - 2 = 8 when facing 1, and 10 + 2 = 12 when facing
    /// -1.
    /// </summary>
    [Theory]
    [InlineData(1, 8)]
    [InlineData(-1, 12)]
    public void A_teleport_brings_its_cause_behind_the_carrier(float facing, float expectedX)
    {
        _field.Add(new Infos.Teleport { ID = 1, Position_X = 2, ApplyTargetDirection = false });
        var source = _field.Place(TeamType.Team1, -50);
        var carrier = _field.Place(TeamType.Team2, 10);
        source.Transform.Direction = new Vector3(facing, 0, 0);

        carrier.AttachState(eDefineStateType.Teleport, 1, source);

        Assert.Equal(new Vector3(expectedX, 0, 0), source.Transform.Position);
        Assert.Equal(10, carrier.Transform.Position.X);
    }

    [Fact]
    public void The_first_taunt_to_end_frees_the_carrier()
    {
        var hero = _field.Place(TeamType.Team1, 0);
        var first = hero.AttachState(eDefineStateType.Taunt, 0, _field.Place(TeamType.Team2, 5));
        hero.AttachState(eDefineStateType.Taunt, 0, _field.Place(TeamType.Team2, 9));
        // The latest taunt sets the target.
        Assert.Equal(9, hero.TauntTarget!.Transform.Position.X);

        // Ending the older taunt clears the target although the newer one is still attached; the
        // target doesn't fall back to the source at 9.
        hero.DetachState(first);

        Assert.Null(hero.TauntTarget);
    }

    [Fact]
    public void A_team_is_never_hidden_as_a_whole()
    {
        var kind = _field.AddKind();
        Character[] team = [.. Enumerable.Range(0, 3).Select(place => _field.Place(TeamType.Team1, place, 0, kind))];
        team[0].AttachState(eDefineStateType.Stealth, 0);
        team[1].AttachState(eDefineStateType.Stealth, 0);
        _field.Run(5);
        // Two of three may stay hidden as long as one member can be seen.
        Assert.Equal([true, true, false], team.Select(member => member.Stat.Stealth));

        team[2].AttachState(eDefineStateType.Stealth, 0);
        // With the last member hidden too, the next tick uncovers the whole team, not just the one
        // who came last.
        _field.Run(1);

        Assert.All(team, member => Assert.False(member.Stat.Stealth));
    }

    /// <summary>
    /// From a cool time of 10, a rate of 0.2 leaves 8 and a value of 3 leaves 7. The Max types
    /// apply this when the skill is used next and leave the running time alone; the Now types
    /// shorten the running time once, and the next use starts at 10 again.
    /// </summary>
    [Theory]
    [InlineData(eDefineSkillCooldownType.SkillCooldownType_Max_Rate, 0.2f, 8, 10)]
    [InlineData(eDefineSkillCooldownType.SkillCooldownType_Max_Value, 3, 7, 10)]
    [InlineData(eDefineSkillCooldownType.SkillCooldownType_Now_Rate, 0.2f, 10, 8)]
    [InlineData(eDefineSkillCooldownType.SkillCooldownType_Now_Value, 3, 10, 7)]
    public void Cool_times_shrink_for_later_uses_or_at_once(
        eDefineSkillCooldownType type, float value, float nextUse, float running)
    {
        _field.Add(new Infos.SkillCooldown { ID = 1, SkillCooldownType = type, Value = value });
        _field.AddSkill(300, skill => skill.CoolTime = 10);
        var hero = _field.Place(TeamType.Team1, 0, 0, _field.AddKind(kind => kind.ActiveSkill01 = 300));
        // The first use starts a cool time of 10, so there is a running one for the state to
        // shorten.
        hero.UseSkill(eDefineSkillType.Skill_Active, 0);

        var state = hero.AttachState(eDefineStateType.SkillCooldown, 1);
        Assert.Equal(running, hero.RemainActiveSkillCoolTimes[0].Remaining);
        // Using the skill directly works while it cools down and starts the time anew, which shows
        // the length that now applies.
        hero.UseSkill(eDefineSkillType.Skill_Active, 0);
        Assert.Equal(nextUse, hero.RemainActiveSkillCoolTimes[0].Remaining);
        hero.DetachState(state);
        hero.UseSkill(eDefineSkillType.Skill_Active, 0);

        Assert.Equal(10, hero.RemainActiveSkillCoolTimes[0].Remaining);
    }

    /// <summary>A buff that holds off death can be taken away only once it does, and then lets its carrier die.</summary>
    [Fact]
    public void Removing_buffs_spares_an_undying_that_waits()
    {
        _field.Add(new Infos.Undying { ID = 1, Duration = 100 }, new Infos.Shield { ID = 1, Value = 50 });
        _field.Add(
            Buff(1, eDefineBuffCategory.Buff, eDefineStateType.Undying),
            Buff(2, eDefineBuffCategory.Buff, eDefineStateType.Shield),
            Buff(3, eDefineBuffCategory.DeBuff, eDefineStateType.Shield),
            Buff(4, eDefineBuffCategory.Unremovable, eDefineStateType.Shield));
        var hero = _field.Place(TeamType.Team1, 0);
        // Each buff has a group of its own, and its ID tells it apart in the checks below.
        for (var id = 1; id <= 4; id++) hero.AttachState(eDefineStateType.AddBuff, id);
        _field.Run(1);
        hero.AttachState(eDefineStateType.RemoveBuff, 0);
        // Buffs marked for removal leave the list during a tick, so the list is read after one.
        _field.Run(1);
        // Only the shield of buff 2 goes: the undying isn't holding off death yet, 3 is a debuff,
        // and 4 can't be removed.
        Assert.Equal([1, 3, 4], hero.Buffs.Select(buff => buff.GetTableData().ID));

        hero.AttachState(eDefineStateType.RemoveDebuff, 0);
        // The damage far exceeds health and shields together, so the undying begins to hold off
        // death and can be removed from now on.
        hero.Stat.DamageHp(5000, hero, null, HitType.Hit, 0);
        hero.AttachState(eDefineStateType.RemoveBuff, 0);
        _field.Run(1);

        Assert.Equal([4], hero.Buffs.Select(buff => buff.GetTableData().ID));
        Assert.True(hero.IsDead);

        static TableBuff Buff(long id, eDefineBuffCategory category, eDefineStateType state) => new()
        {
            ID = id,
            GroupID = id,
            Category = (int)category,
            DurationSec = -1,
            States = [new() { Type = state, ID = 1 }],
        };
    }

    [Fact]
    public void A_mechanism_acts_between_keywords()
    {
        const eDefineKeyword Guard = eDefineKeyword.Keyword_CombatStyle_1;
        const eDefineKeyword Blade = eDefineKeyword.Keyword_CombatStyle_2;
        _field.Add(new Infos.StatusDelta { ID = 1, Group = -1, StatType = eDefineStatType.IncreaseDamage, Value = 0.2f });
        _field.Add(new Infos.Mechanism { ID = 1, MyKeyword = Guard, EnemyKeyword = Blade, StatusDelta = 1 });
        var guard = _field.Place(TeamType.Team1, 0, 0, _field.AddKind(kind => kind.Keyword_CombatStyle = Guard));
        var blade = _field.Place(TeamType.Team2, 5, 0, _field.AddKind(kind => kind.Keyword_CombatStyle = Blade));
        guard.AttachState(eDefineStateType.Mechanism, 1);
        // Blade carries the mechanism too but lacks its MyKeyword, so it gains nothing from it.
        blade.AttachState(eDefineStateType.Mechanism, 1);

        // The bonus depends on the opponent passed to GetStat: 0.2 against Blade, 0 against a
        // combatant with the Guard keyword.
        Assert.Equal(0.2f, guard.Stat.GetStat(eDefineStatType.IncreaseDamage, blade));
        Assert.Equal(0, guard.Stat.GetStat(eDefineStatType.IncreaseDamage, guard));
        Assert.Equal(0, blade.Stat.GetStat(eDefineStatType.IncreaseDamage, guard));

        _field.Add(new Infos.KeywordChange { ID = 1, Keyword_CombatStyle = Guard });
        // The result is dropped, so the read matters only for what the getter does. It stands
        // after the new row is added and before the state that looks the row up.
        _ = _field.Tables;
        blade.AttachState(eDefineStateType.KeywordChange, 1);
        // While its keyword is changed to Guard, the opponent no longer matches EnemyKeyword. The
        // answer follows the present keyword, so the bonus returns when the change ends.
        Assert.Equal(0, guard.Stat.GetStat(eDefineStatType.IncreaseDamage, blade));
        blade.DetachState(eDefineStateType.KeywordChange);
        Assert.Equal(0.2f, guard.Stat.GetStat(eDefineStatType.IncreaseDamage, blade));
    }
}
