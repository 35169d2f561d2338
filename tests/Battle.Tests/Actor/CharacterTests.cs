/*
 * Checks a combatant's skills, movement, buffs, auras, passives and crowd controls in a small
 * simulated battle. A test first adds the table rows it needs to the battlefield, then places
 * combatants of a kind made from them, acts on them, and lets time pass with Run, whose argument
 * counts ticks of 0.025 seconds. The rows have to exist before the combatant uses them. Expected
 * values rest on the battlefield's defaults, such as an attack of 100.
 */
using Shared.Actor;

namespace Honeymoor.Battle.Tests.Actor;

public sealed class CharacterTests
{
    /// <summary>
    /// xUnit creates a new instance of the class for every test case, so rows with the same id,
    /// such as skill 300, don't meet those of another test.
    /// </summary>
    private readonly Battlefield _field = new();

    /// <summary>
    /// The answer is a slot index, not an id: skill 200 sits in slot 1 and skill 300 in slot 0, so
    /// 1 is expected first. Once slot 1 cools down, slot 0 is the one left.
    /// </summary>
    [Fact]
    public void The_ready_skill_with_the_lowest_id_comes_first()
    {
        _field.AddSkill(300);
        _field.AddSkill(200, skill => skill.CoolTime = 10);
        var hero = _field.Place(
            TeamType.Team1, 0, 0, _field.AddKind(kind => (kind.ActiveSkill01, kind.ActiveSkill02) = (300, 200)));
        hero.Stat.SkillCooldownDelta = 2;
        hero.Stat.SkillCooldownRate = 0.5f;
        Assert.Equal(1, hero.GetCoolTimeEnabledSkillNum());

        hero.UseSkill(eDefineSkillType.Skill_Active, 1);

        // The delta is subtracted before the rate applies: (10 - 2) * 0.5 = 4 seconds. The other
        // order would give 10 * 0.5 - 2 = 3.
        Assert.Equal([(0, 0f), (1, 4f)], hero.RemainActiveSkillCoolTimes);
        Assert.Equal(0, hero.GetCoolTimeEnabledSkillNum());
    }

    /// <summary>
    /// The serial packs several numbers into decimal places: the combatant's serial from the ninth
    /// digit up, the uses of skills in thousands, the argument in hundreds, and a running count in
    /// the last two digits.
    /// </summary>
    [Fact]
    public void A_projectile_is_numbered_by_its_skill_use()
    {
        var hero = _field.Place(TeamType.Team1, 0);
        for (var use = 0; use < 5; use++) hero.UseSkill(eDefineSkillType.Attack_Normal, 0);
        hero.GetProjectileSerial(0);
        hero.GetProjectileSerial(0);

        // Five uses give 5000, the argument 1 gives 100, and this is the third serial asked for,
        // which gives 3. The two calls before it passed 0, so the count runs on across different
        // arguments.
        Assert.Equal(hero.Serial * 100_000_000 + 5 * 1000 + 100 + 3, hero.GetProjectileSerial(1));
    }

    [Fact]
    public void For_a_paused_combatant_no_time_passes()
    {
        _field.AddSkill(300, skill => skill.CoolTime = 10);
        _field.Add(new TableBuff { ID = 1, DurationSec = 1 });
        var hero = _field.Place(TeamType.Team1, 0, 0, _field.AddKind(kind => kind.ActiveSkill01 = 300));
        hero.ResetSkillCooltime(1);
        hero.AttachBuff(_field.Context.InstantiateBuff(1, hero, hero)!);
        hero.Paused = true;
        // A hundred ticks are 2.5 seconds, longer than the buff's one second, so a buff that
        // ignored the pause would be gone by now.
        _field.Run(100);
        Assert.Equal([(0, 10f)], hero.RemainActiveSkillCoolTimes);
        Assert.Equal(0, Assert.Single(hero.Buffs).RunningTime);

        hero.Paused = false;
        _field.Run(100);
        // The same 2.5 seconds now count: 10 - 2.5 = 7.5 remain, and the buff has run out. The
        // tolerance allows for the rounding of a hundred small float steps.
        Assert.Equal(7.5f, hero.RemainActiveSkillCoolTimes[0].Remaining, 0.001f);
        Assert.Empty(hero.Buffs);
    }

    /// <summary>
    /// Using skill 300 once has to start 301 without a second call, and the hero has to return to
    /// idle after it.
    /// </summary>
    [Fact]
    public void A_linked_skill_follows()
    {
        _field.AddSkill(300, skill => (skill.SkillFrame, skill.LinkSkill) = (0.2f, 301));
        _field.AddSkill(301, skill => skill.SkillFrame = 0.2f);
        var hero = _field.Place(TeamType.Team1, 0, 0, _field.AddKind(kind => kind.ActiveSkill01 = 300));
        var used = new List<long>();
        // The callback reads the running skill's row, so that row must already be set when
        // OnUseSkill is called, for the linked skill too.
        hero.OnUseSkill = () => used.Add(hero.RunningSkillTable!.ID);

        hero.UseSkill(eDefineSkillType.Skill_Active, 0);
        // Both skills last 0.2 seconds, or 8 ticks, so 40 ticks leave ample time for the two and
        // the return to idle.
        _field.Run(40);

        Assert.Equal([300, 301], used);
        Assert.Equal(BehaviorType.Idle, hero.CurrentType);
    }

    /// <summary>The walk ends exactly on the place that the context gave.</summary>
    [Fact]
    public void A_walk_ends_where_the_skill_reaches()
    {
        var hero = _field.Place(TeamType.Team1, -20);
        var target = _field.Place(TeamType.Team2, 20);
        hero.SetTarget(target);
        hero.ReservedSkillType = eDefineSkillType.Attack_Normal;
        hero.MoveToTarget();

        _field.Run(100);

        var place = _field.Context.GetTargetPosition(target, hero, 10);
        Assert.Equal(place, hero.Transform.Position);
        // The place lies one unit inside the reach of 10 that was passed in, so the walker stops
        // at 9 and not at the very edge.
        Assert.Equal(9, Vector3.Distance(place, target.Transform.Position), 0.001f);
    }

    /// <summary>
    /// The lower OrderID outranks the higher, and on a tie the newcomer wins. The remaining order
    /// is therefore 2 in all three cases, and only the id tells which buff stayed.
    /// </summary>
    [Theory]
    [InlineData(2, 3, 2)]
    [InlineData(3, 2, 2)]
    [InlineData(2, 2, 2)]
    public void A_buff_replaces_its_group_unless_it_is_outranked(long runningOrder, long newOrder, long expectedOrder)
    {
        _field.Add(
            new TableBuff { ID = 1, GroupID = 5, OrderID = runningOrder, DurationSec = -1 },
            new TableBuff { ID = 2, GroupID = 5, OrderID = newOrder, DurationSec = -1 },
            new TableBuff { ID = 3, GroupID = 6, DurationSec = -1 });
        var hero = _field.Place(TeamType.Team1, 0);
        // Buff 3 belongs to another group and comes between the two rivals, which shows that the
        // replacement looks for the group and not just for the latest buff.
        foreach (var id in new long[] { 1, 3, 2 })
        {
            hero.AttachBuff(_field.Context.InstantiateBuff(id, hero, hero)!);
            _field.Run(1);
        }
        // Only a strictly lower running order keeps buff 1; with 2 against 2 the expected id is 2.
        var expected = runningOrder < newOrder ? 1 : 2;
        Assert.Equal(2, hero.Buffs.Count);
        Assert.Contains(hero.Buffs, buff => buff.GetTableData().ID == expected && buff.Order == expectedOrder);
    }

    /// <summary>A teammate has the aura's states and loses them with its source.</summary>
    [Theory]
    [InlineData("dies")]
    [InlineData("leaves")]
    public void An_aura_ends_with_its_source(string end)
    {
        _field.Add(new Infos.StatusDelta { ID = 1, Group = -1, StatType = eDefineStatType.Attack, Value = 50 });
        _field.AddSkill(300, skill =>
        {
            skill.SkillType = eDefineSkillType.Skill_Aura;
            skill.StateGroup =
            [
                new()
                {
                    StateTarget = eDefineStateApplyTarget.Team_All,
                    StateType = eDefineStateType.StatusDelta,
                    StateID = 1,
                },
            ];
        });
        // The mate's kind has no aura of its own, so whatever its attack gains can come only from
        // the source.
        var plain = _field.AddKind();
        var source = _field.Place(TeamType.Team1, 0, 0, _field.AddKind(kind => kind.ActiveSkill01 = 300));
        var mate = _field.Place(TeamType.Team1, 5, 0, plain);

        // Applied after both are placed: the base attack of 100 plus 50 makes 150 for the source
        // as well as the mate, since Team_All includes the user of the skill.
        _field.Context.ApplyAuraAndPassiveSkills();
        Assert.Equal((150, 150), (source.Stat.Attack, mate.Stat.Attack));
        Assert.Equal([(300, source.Serial)], mate.AttachedAuraSkillList);

        if (end == "dies") source.Stat.SetHp(0, false);
        else _field.Context.RemoveCharacter(source.Serial);
        _field.Run(2);
        Assert.Equal(100, mate.Stat.Attack);
        Assert.Empty(mate.AttachedAuraSkillList);
    }

    /// <summary>A refresh makes changes of stats anew and lets the rest run on.</summary>
    [Fact]
    public void Passives_are_refreshed_or_reset()
    {
        _field.Add(new Infos.StatusDelta { ID = 1, Group = -1, StatType = eDefineStatType.Attack, Value = 50 });
        _field.Add(new Infos.Shield { ID = 1, Value = 100 });
        _field.AddSkill(300, skill =>
        {
            skill.SkillType = eDefineSkillType.Skill_Passive;
            skill.StateGroup =
            [
                new() { StateTarget = eDefineStateApplyTarget.SkillUser, StateType = eDefineStateType.StatusDelta, StateID = 1 },
                new() { StateTarget = eDefineStateApplyTarget.SkillUser, StateType = eDefineStateType.Shield, StateID = 1 },
            ];
        });
        var hero = _field.Place(TeamType.Team1, 0, 0, _field.AddKind(kind => kind.ActiveSkill01 = 300));
        hero.ApplyPassiveSkill(isReset: true);
        // The hit of 60 is absorbed by the shield of 100 and leaves 40, a value that tells a
        // shield that runs on from a new one.
        hero.Stat.DamageHp(60, hero, null, HitType.Hit, 0);

        // Attack stays at 150 and doesn't become 200, so the old change is taken back before it is
        // made anew. The shield keeps its 40.
        hero.ApplyPassiveSkill(isReset: false);
        Assert.Equal((150, 40), (hero.Stat.Attack, hero.Stat.CurrentShield));
        // A reset replaces the shield too: 100 is expected, not 40 + 100.
        hero.ApplyPassiveSkill(isReset: true);
        Assert.Equal((150, 100), (hero.Stat.Attack, hero.Stat.CurrentShield));
    }

    /// <summary>
    /// A repeated stiffening reports again but doesn't pile up, so one state runs after two calls.
    /// Once control 2 runs, a further call neither reports nor displaces it, which leaves the count
    /// at 2.
    /// </summary>
    [Fact]
    public void A_heavy_hit_stiffens_until_an_animated_control_takes_over()
    {
        _field.Add(
            new Infos.CrowdControl { ID = 1, AniName = "Stiff", CanSkill = true, CanRecovery = true },
            new Infos.CrowdControl { ID = 2, AniName = "Stun" });
        var hero = _field.Place(TeamType.Team1, 0);
        var stiffened = 0;
        hero.OnStiff = () => stiffened++;

        hero.AttachStiff(null);
        hero.AttachStiff(null);
        Assert.Single(hero.FindAllState(eDefineStateType.CrowdControl), state => state.IsRunning);
        hero.AttachState(eDefineStateType.CrowdControl, 2);
        hero.AttachStiff(null);

        Assert.Equal(2, stiffened);
        Assert.Equal(2, Assert.Single(hero.FindAllState(eDefineStateType.CrowdControl), state => state.IsRunning).TID);
    }

    /// <summary>
    /// Both attempts name a row that doesn't exist, yet a single warning is expected. The handler
    /// is subscribed before the first attempt, or the only warning would be missed.
    /// </summary>
    [Fact]
    public void A_missing_row_keeps_a_combatant_out_and_is_told_once()
    {
        var warnings = new List<string>();
        _field.Context.OnWarning += warnings.Add;

        _field.Context.AddCharacter(TeamType.Team1, 4711, 1, 0, 0, 0, default);
        _field.Context.AddCharacter(TeamType.Team1, 4711, 1, 0, 0, 0, default);
        // The count is read after a tick, so a combatant who joined late would be noticed as well.
        _field.Run(1);

        Assert.Contains("TableCharacter 4711", Assert.Single(warnings));
        Assert.Equal(0, _field.Context.Characters.Count);
    }
}
