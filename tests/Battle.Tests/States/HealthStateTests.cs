/*
 * Checks the states that change health: healing, damage over time, shields, life steal, undying
 * and revival. Combatants start with 1000 health and 100 attack unless a test changes their kind,
 * and the expected numbers follow from that. Effects that take time are checked by running ticks
 * just short of and just past the moment, where one second is about 40 ticks.
 */
using Shared.Actor;

namespace Honeymoor.Battle.Tests.States;

public sealed class HealthStateTests
{
    private readonly Battlefield _field = new();

    /// <summary>Health after given ticks of healing from 500.</summary>
    [Theory]
    [InlineData(0, 1, 3, 1, 600)]
    [InlineData(0, 1, 3, 42, 700)]
    [InlineData(0, 1, 3, 200, 800)]
    [InlineData(1, 1, 0.5f, 30, 500)]
    [InlineData(1, 1, 0.5f, 200, 600)]
    [InlineData(0, -1, -1, 200, 600)]
    public void Healing_comes_in_steps(float startTime, float interval, float duration, int ticks, float health)
    {
        _field.Add(new Infos.Heal
        {
            ID = 1, StartTime = startTime, Interval = interval, IsPercent = true, Value = 0.1f, Duration = duration,
        });
        var hero = _field.Place(TeamType.Team1, 0);
        hero.Stat.SetHp(500, false);

        hero.AttachState(eDefineStateType.Heal, 1);
        _field.Run(ticks);

        Assert.Equal(health, hero.Stat.CurrentHealth, 0.01f);
    }

    [Theory]
    [InlineData(eDefineValueType.Constant, 10.2f, 11)]
    [InlineData(eDefineValueType.User_ATK_Percent, 0.5f, 50)]
    [InlineData(eDefineValueType.User_HP_Percent, 0.1f, 200)]
    [InlineData(eDefineValueType.Target_HP_Percent, 0.1f, 100)]
    public void Damage_over_time_is_rounded_up(eDefineValueType valueType, float value, float damage)
    {
        _field.Add(new Infos.DotDamage { ID = 1, Interval = 1, StartTime = 0, ValueType = valueType, Value = value });
        // The source has twice the target's health, so the rows tell whose health is used: 0.1 *
        // 2000 = 200 against 0.1 * 1000 = 100. The constant 10.2 becomes 11.
        var source = _field.Place(TeamType.Team2, 5, 0, _field.AddKind(changeStats: stats => stats.Health = 2000));
        var target = _field.Place(TeamType.Team1, 0);

        target.AttachState(eDefineStateType.DotDamage, 1, source);
        _field.Run(1);
        Assert.Equal(1000 - damage, target.Stat.CurrentHealth);
        // A further 43 ticks reach the second step but not the third.
        _field.Run(43);
        Assert.Equal(1000 - 2 * damage, target.Stat.CurrentHealth);
    }

    /// <summary>With its source gone, damage goes on as it was.</summary>
    [Fact]
    public void Damage_over_time_outlives_its_source()
    {
        _field.Add(new Infos.DotDamage { ID = 1, Interval = 1, ValueType = eDefineValueType.User_ATK_Percent, Value = 1 });
        var source = _field.Place(TeamType.Team2, 5);
        var target = _field.Place(TeamType.Team1, 0);
        target.AttachState(eDefineStateType.DotDamage, 1, source);

        // The source leaves before the first step, which must still deal its full attack of 100.
        _field.Context.RemoveCharacter(source.Serial);
        _field.Run(1);

        Assert.Equal(900, target.Stat.CurrentHealth);
    }

    [Fact]
    public void A_shield_takes_back_only_its_own()
    {
        _field.Add(new Infos.Shield { ID = 1, Value = 50 });
        var hero = _field.Place(TeamType.Team1, 0);
        var first = hero.AttachState(eDefineStateType.Shield, 1);
        var second = hero.AttachState(eDefineStateType.Shield, 1);
        hero.DetachState(first);
        // Ending the same shield twice takes its 50 away just once; otherwise the second shield's
        // amount would go too.
        hero.DetachState(first);
        Assert.Equal(50, hero.Stat.CurrentShield);

        hero.AttachState(eDefineStateType.Shield, 1);
        hero.Stat.DamageHp(70, hero, null, HitType.Hit, 0);
        Assert.Equal(30, hero.Stat.CurrentShield);
        // Of 100, the hit left 30. The end of this shield takes them all, though the third is
        // still attached, and the sum stops at 0 instead of 30 - 50 = -20.
        hero.DetachState(second);
        Assert.Equal(0, hero.Stat.CurrentShield);
    }

    [Fact]
    public void Life_steal_heals_once_by_what_was_dealt()
    {
        _field.Add(new Infos.Vampiric { ID = 1, Value = 0.5f });
        var hero = _field.Place(TeamType.Team1, 0);
        var target = _field.Place(TeamType.Team2, 5);
        hero.Stat.SetHp(100, false);
        hero.AttachState(eDefineStateType.Vampiric, 1);

        target.Stat.DamageHp(60, target, hero, HitType.Hit, 0);
        target.Stat.DamageHp(40, target, hero, HitType.Hit, 0);
        // Both hits fall before this tick and count together: (60 + 40) * 0.5 = 50. The state is
        // then spent, so the later hit of 40 adds nothing and health stays at 150.
        _field.Run(1);
        target.Stat.DamageHp(40, target, hero, HitType.Hit, 0);
        _field.Run(1);

        Assert.Equal(150, hero.Stat.CurrentHealth);
    }

    [Fact]
    public void Undying_holds_off_death_for_its_time()
    {
        _field.Add(new Infos.Undying { ID = 1, Duration = 1 });
        var hero = _field.Place(TeamType.Team1, 0);
        var fired = 0;
        hero.Stat.OnUndying = () => fired++;
        hero.AttachState(eDefineStateType.Undying, 1);
        // Waits for longer than the duration of 1, which shows that the time starts to run with
        // the deadly hit and not with the attachment.
        _field.Run(100);

        hero.Stat.DamageHp(5000, hero, null, HitType.Hit, 0);
        hero.Stat.DamageHp(5000, hero, null, HitType.Hit, 0);
        // Even a heal is refused while death is held off.
        Assert.False(hero.Stat.HealHp(true, 1, hero, null, false));
        _field.Run(39);
        Assert.Equal((1, 1), (fired, hero.Stat.CurrentHealth));
        _field.Run(3);

        Assert.True(hero.IsDead);
    }

    /// <summary>Buffs are left behind. Who can't be healed any more after an undying comes back with nothing.</summary>
    [Theory]
    [InlineData(false, 400)]
    [InlineData(true, 0)]
    public void A_revival_comes_after_its_wait(bool hadUndying, float health)
    {
        _field.Add(new Infos.Revival { ID = 1, WaitTime = 1, HpRate = 0.4f }, new TableBuff { ID = 1, DurationSec = -1 });
        var hero = _field.Place(TeamType.Team1, 0);
        hero.AttachBuff(_field.Context.InstantiateBuff(1, hero, hero)!);
        hero.AttachState(eDefineStateType.Revival, 1);
        // Two seconds pass before the death, so a wait counted from the attachment would already
        // be over.
        _field.Run(80);
        hero.Stat.ActivateUndying = hadUndying;
        hero.Stat.SetHp(0, false);
        // At 0 health the hero still counts as active and its team as the winner, because a
        // revival is pending.
        Assert.Equal((true, TeamType.Team1), (hero.IsActivate, _field.Context.GetWinTeam()));

        _field.Run(38);
        Assert.Equal(0, hero.Stat.CurrentHealth);
        Assert.Single(hero.Buffs);
        _field.Run(4);

        // Health comes back as 0.4 * 1000 = 400, or stays at 0 when ActivateUndying blocks the
        // healing; the revival is used up in both cases.
        Assert.Equal((health, false), (hero.Stat.CurrentHealth, hero.HasRevivalState));
        Assert.Empty(hero.Buffs);
    }
}
