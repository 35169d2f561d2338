/*
 * Checks how a shown character reacts to what its simulated counterpart goes through: blows,
 * stealth, states, auras, heals and cool times. xUnit makes a new instance for each test, so each
 * one starts with a Battlefield of its own, which Dispose takes down. Some tests call the view's
 * handlers directly, others change the simulated record and let the view read it, and a few let
 * the host run so that effects can play out. What is visible is measured by CountEffects.
 */
using Honeymoor.Game.View.Effects;
using Shared.Actor;
using Character = Orv.Character;

namespace Honeymoor.Game.Tests.View.Characters;

public sealed class ReactionTests : IDisposable
{
    private readonly Battlefield _field = new();

    [Fact]
    public void A_fight_is_seen_as_it_is_fought()
    {
        var (hero, monster) = (_field.AddHero(Battlefield.Bram, level: 5), _field.AddMonster(x: 40f));
        var skills = 0;
        hero.OnUseSkillEvent += () => skills++;
        _field.Fight(4f);

        Assert.True(skills > 0);
        // A monster that has lost its simulated counterpart passes too, since four seconds may be
        // enough to beat it.
        Assert.True(monster.SimulationCharacter is null || monster.HealthPt < monster.GetStat(eDefineStatType.Health));
        Assert.True(hero.FaceDirectionIsRight);
        Assert.Empty(_field.Game.Host.Errors);
    }

    [Fact]
    public void Who_strikes_unseen_isnt_struck_back()
    {
        var (hero, monster) = (_field.AddHero(Battlefield.Bram), _field.AddMonster());
        // The unseen blow has to come first: once Attacker is set, the check for null could no
        // longer pass.
        hero.SimulationCharacter!.Stat.Stealth = true;
        monster.SimulationCharacter!.OnDamage!(hero.SimulationCharacter, HitType.Hit, 5);
        Assert.Null(monster.Attacker);

        hero.SimulationCharacter.Stat.Stealth = false;
        monster.SimulationCharacter.OnDamage!(hero.SimulationCharacter, HitType.Hit, 5);
        Assert.Same(hero, monster.Attacker);
    }

    [Fact]
    public void The_developers_protection_keeps_heroes_alive()
    {
        var hero = _field.AddHero(Battlefield.Bram);
        Battlefield.Characters.EnableInvincibility = true;
        var whole = hero.GetStat(eDefineStatType.Health);

        // Half of the health is asked for and 90 % remains. It isn't a plain floor, though: from
        // there, a value half a point lower is taken as it is.
        hero.SetHealth(whole / 2f);
        Assert.Equal(whole * 0.9f, hero.HealthPt, 1);
        hero.SetHealth(whole * 0.9f - 0.5f);
        Assert.Equal(whole * 0.9f - 0.5f, hero.HealthPt, 1);
    }

    [Fact]
    public void A_state_shows_one_effect_until_its_last_end()
    {
        var hero = _field.AddHero(Battlefield.Bram);
        // The row needs an effect and an animation, otherwise there would be nothing to count and
        // no Stun to see.
        var state = (eDefineStateType.CrowdControl,
            TableManager.Instance.Rows<CrowdControl>().First(static row => row.EffectID != 0 && row.AniName.Length > 0).ID);
        // Attached twice, the state still shows one effect. The first detach leaves it and the
        // second ends it, so a detach must not be taken for the end of the state.
        hero.OnAttachedState(state);
        hero.OnAttachedState(state);
        Assert.Equal((Orv.CharacterActionType.Stun, 1), (hero.ActionType, CountEffects(hero)));

        hero.OnDetachedState(state);
        Assert.Equal(1, CountEffects(hero));
        hero.OnDetachedState(state);
        Assert.Equal(0, CountEffects(hero));
    }

    [Fact]
    public void Auras_show_how_strongly_they_act()
    {
        var (hero, combatant) = AddWithRecord();
        var aura = TableManager.Instance.Rows<TableAuraEffect>().First(static row => row.TargetLevelEffectIDs.Count > 0);
        var skill = Tests.Player.PlayerGame.Add(new TableSkill { ID = 991, AuraEffectID = aura.ID });
        // Three serials, 100 to 102, of one skill must share a single effect, and a second call of
        // ShowAuraEffect must not add another.
        for (var serial = 100; serial < 103; serial++) combatant.AttachedAuraSkillList.Add((skill.ID, serial));
        hero.ShowAuraEffect();
        hero.ShowAuraEffect();

        Assert.Equal(1, CountEffects(hero));
        combatant.AttachedAuraSkillList.Clear();
        // An emptied list ends the effect when ShowAuraEffect compares it again.
        hero.ShowAuraEffect();
        Assert.Equal(0, CountEffects(hero));
    }

    [Fact]
    public void An_aura_is_seen_for_as_long_as_it_acts()
    {
        var (hero, combatant) = AddWithRecord();
        var aura = TableManager.Instance.Rows<TableAuraEffect>()[0];
        var skill = Tests.Player.PlayerGame.Add(new TableSkill { ID = 992, AuraEffectID = aura.ID });
        combatant.AttachedAuraSkillList.Add((skill.ID, 100));
        hero.ShowAuraEffect();
        _field.Game.Host.RunSeconds(60f);

        Assert.Equal(1, CountEffects(hero));
    }

    [Fact]
    public void A_heal_shows_until_its_effect_has_played()
    {
        var (hero, combatant) = AddWithRecord();
        // Leaves room for the heal, so that a gain can be told from full health.
        hero.SetHealth(1f);
        combatant.AttachState(eDefineStateType.Heal, TableManager.Instance.Rows<Heal>().First(static row => row.Interval < 0f).ID);
        // Read before any frame runs: the heal has to act at once, while its effect is still there
        // after 0.4 seconds and gone after 1.4.
        var healed = hero.HealthPt;
        _field.Game.Host.RunSeconds(0.4f);

        Assert.Equal(1, CountEffects(hero));
        _field.Game.Host.RunSeconds(1f);
        Assert.Equal(0, CountEffects(hero));
        Assert.True(healed > 1f);
    }

    [Fact]
    public void The_end_of_a_state_leaves_the_effects_of_others_alone()
    {
        var (healed, other) = (_field.AddHero(Battlefield.Bram), _field.AddHero(Battlefield.Wim));
        var heal = TableManager.Instance.Rows<Heal>()[0];
        healed.OnAttachedState((eDefineStateType.Heal, heal.ID));
        _field.Game.Host.RunSeconds(1f);
        // The same object serves somebody else by now.
        other.PlayEffect(heal.EffectID);
        // The healed hero may still remember the effect object that it was given. Ending its state
        // must not switch that object off for its new user.
        healed.OnDetachedState((eDefineStateType.Heal, heal.ID));

        Assert.Equal(1, CountEffects(other));
    }

    [Theory]
    [InlineData(0f, 1f)]
    [InlineData(0.25f, 0.75f)]
    [InlineData(2f, 0f)]
    public void The_gauge_of_a_skill_fills_as_its_cool_time_runs_out(float remaining, float shown)
    {
        var (hero, combatant) = AddWithRecord();
        var skill = hero.CharacterTable!.GetSkillTable(eDefineSkillType.Skill_Active, 0)!;
        combatant.Stat.SkillCooldownRate = 0.5f;
        // At a rate of 0.5 the whole wait is half of CoolTime, and remaining is a share of that:
        // 0.25 leaves the gauge at 0.75. With the rate left out it would show 0.875. A share of 2
        // would give -1 and is held at 0.
        combatant.RemainActiveSkillCoolTimes[0] = (0, skill.CoolTime * 0.5f * remaining);

        Assert.Equal(shown, hero.GetSkillCooltimeRatio(), 4);
    }

    public void Dispose() => _field.Dispose();

    private static int CountEffects(Character character)
    {
        List<Effect> effects = [];
        character.EffectView!.CollectComponents(effects);
        // An effect object that is switched off can still hang under the view, so its mere
        // presence doesn't count.
        return effects.Count(static effect => effect.Object.IsActive);
    }

    /// <summary>
    /// Gives both sides of one hero, the shown and the simulated, so that a test can change one and
    /// look at the other.
    /// </summary>
    private (Character, Shared.Actor.Character) AddWithRecord()
    {
        var hero = _field.AddHero(Battlefield.Bram);
        return (hero, hero.SimulationCharacter!);
    }
}
