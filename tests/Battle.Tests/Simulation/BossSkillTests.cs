/*
 * Compares bosses in battle with what their tables and texts say, using the game's own data.
 * FindHidden runs one long fight for a boss and names the active skills that he never used or that
 * hit nobody. The other test attaches one debuff of each name to a single boss and compares what
 * he refuses with the text of his skill.
 */
using Shared.Actor;
using Shared.Command;
using Shared.Simulation;
using Shared.Util;

namespace Honeymoor.Battle.Tests.Simulation;

/// <summary>Players are told what each boss can do, so whoever challenges him meets all of it, however far away the party stays.</summary>
public sealed class BossSkillTests
{
    /// <summary>As long as a fight against a boss may be.</summary>
    private const int BossTicks = 2400;

    private const long Guard = 1100601, Blade = 1101301, Archer = 1101501, Gunner = 1101101, Mage = 1100901, Healer = 1101201, Mosshulk = 1305101;

    [Theory]
    [InlineData(Guard, Blade, Archer, Mage, Healer)]
    [InlineData(Archer, Gunner, Mage, Healer)]
    public void Every_boss_shows_all_he_can(params long[] party)
    {
        var bosses = GameData.Tables.GetGroup<TableCharacter>()!.GetList().Where(static row => row.Type == eDefineUnitType.BossMonster);
        // The joined text puts the findings for all bosses into one failure message. FindHidden is
        // an iterator, so its battles run only while Join reads.
        Assert.Empty(string.Join('\n', bosses.SelectMany(boss => FindHidden(boss, party))));
    }

    /// <summary>He is too big for some ill effects, and his skill names them; all others take hold.</summary>
    [Fact]
    public void A_boss_refuses_what_he_says_and_nothing_else()
    {
        const string kindPrefix = "Buff_Name_";
        const long tooBig = 910001;
        var told = GameData.Texts.FindText(GameData.Tables.Get<TableSkill>(tooBig)!.SkillDescTID);
        var context = new Context(GameData.Tables, seed: 1);
        context.SetMapRect(Battlefield.Area);
        context.AddCharacter(TeamType.Team2, Mosshulk, 1, 0, 0, 0, Vector3.Zero);
        context.RunCommands();
        context.ApplyAuraAndPassiveSkills();
        var boss = context.GetTeam(TeamType.Team2)!.Single();
        var illEffects = GameData.Tables.GetGroup<TableBuff>()!.GetList()
            .Where(static buff => buff is { Category: (int)eDefineBuffCategory.DeBuff, States.Count: > 0 })
            .DistinctBy(static buff => buff.NameTID).ToArray();

        // Assert.All passes on an empty list, so without this line the test could check nothing.
        Assert.NotEmpty(illEffects);
        Assert.All(illEffects, buff =>
        {
            var isRefused = false;
            // One refused state is enough for the whole buff. The assignment replaces the handler
            // of the buff before, so each round writes only its own flag.
            boss.OnDamage = (_, hitType, _) => isRefused |= hitType == HitType.Immune;
            foreach (var state in buff.States) boss.AttachState(state.Type, state.ID);
            // The name key without its prefix must appear in the text in the same case. Both
            // mismatches fail: an effect refused but not told, and one told that takes hold.
            Assert.Equal(told.Contains(buff.NameTID[kindPrefix.Length..], StringComparison.Ordinal), isRefused);
        });
    }

    /// <summary>Lets them fight without an end.</summary>
    /// <returns>The skills that the boss never used, and those that met nobody.</returns>
    private static IEnumerable<string> FindHidden(TableCharacter boss, long[] party)
    {
        var simulator = new LocalSimulator(GameData.Tables, seed: 1);
        var context = simulator.Context;
        simulator.Prepare(new Rect(Top: -40, Bottom: -120, Left: 0, Right: 200));
        (eDefineStatType, float)[] harmless = [(eDefineStatType.Health, 1e6f), (eDefineStatType.Attack, 1e-6f)];
        // The party stands 60 away from the boss in x, in a row from z -94 in steps of 7; a fifth
        // hero is at -66, still inside the rect.
        for (var place = 0; place < party.Length; place++)
            context.AddCharacter(TeamType.Team1, party[place], 100, 0, 0, 0, new Vector3(50, 0, -94 + place * 7), statCelibrate: harmless);
        var serial = context.AddCharacter(TeamType.Team2, boss.ID, 1, 0, 0, 0, new Vector3(110, 0, -80));
        var (used, landed) = (new HashSet<int>(), new HashSet<long>());
        context.OnCommandRaised += command =>
        {
            if (command is UseSkill { SkillType: eDefineSkillType.Skill_Active } use && use.Serial == serial) used.Add(use.SkillNum);
        };
        context.OnDamaged += (_, attacker, _, _, skill) =>
        {
            if (attacker?.Serial == serial) landed.Add(skill);
        };
        simulator.Begin(delaySkills: false);
        simulator.RunToEnd(BossTicks);
        // The index in ActiveSkillTables is compared with SkillNum, whereas hits are reported by
        // skill ID; hence two sets with different keys.
        foreach (var (number, skill) in boss.ActiveSkillTables.Index())
        {
            if (skill.SkillType != eDefineSkillType.Skill_Active) continue;
            // A skill without projectiles only has to be used, not to hit.
            if (!used.Contains(number)) yield return $"{boss.ID} never uses {skill.ID}";
            else if (skill.ProjectileGroup.Count > 0 && !landed.Contains(skill.ID)) yield return $"{boss.ID} hits nobody with {skill.ID}";
        }
    }
}
