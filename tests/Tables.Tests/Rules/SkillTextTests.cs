/*
 * Compares the numbers that a skill's description tells with those that its rows produce. One side
 * formats the values in SkillDesc_Value; the other walks from the skill through its projectiles
 * and states, and follows buffs and mechanisms down to their values. Both sides end as strings
 * from Share and Plain, so they match only when rounded and written alike. The tables come from
 * the content that GameContentTests loads once.
 */
using System.Globalization;

namespace Honeymoor.Tables.Tests.Rules;

public sealed class SkillTextTests
{
    /// <summary>Placeholders before it are filled by the game itself.</summary>
    private const int FirstValue = 3;

    private static readonly StaticDataContext Tables = GameContentTests.Content.Value.Tables;

    [Fact]
    public void The_text_of_a_skill_tells_the_numbers_of_all_its_effects()
    {
        // The first value fills {3}, the next {4}. If a percent sign follows the placeholder, 25
        // is told as "25%", otherwise as "25". Sets are compared, so order and repetition don't
        // matter, but a number missing on either side is a fault.
        var wrong =
            from skill in GameContentTests.Content.Value.Rows<TableSkill>()
            where skill.SkillType != eDefineSkillType.Attack_Critical
            let text = GameContentTests.Content.Value.Original.FindText(skill.SkillDescTID)
            let told = skill.SkillDesc_Value.Select((value, index) => text.Contains($"{{{index + FirstValue}}}%") ? Share(value / 100) : Plain(value))
            let done = NumbersOf(skill)
            where !told.ToHashSet().SetEquals(done)
            select $"{skill.ID} tells {string.Join(", ", told)} and does {string.Join(", ", done)}: {text}";
        Assert.Empty(wrong);
    }

    /// <summary>
    /// Yields the number of hits, then the damage, then the numbers of the states on the shots and
    /// on the skill. For the damage, a SkillFactor of 15000 with three hits of 0.333 has parts of
    /// 0.999, rounded to 1, and gives "150%".
    /// </summary>
    private static IEnumerable<string> NumbersOf(TableSkill skill)
    {
        var shots = skill.ProjectileGroup.ConvertAll(static shot => Tables.Get<TableProjectile>(shot.ProjectileID)!);
        var hits = shots.Sum(static shot => shot.HitTiming.Count);
        // A single hit is taken for granted; only several have to be told.
        if (hits > 1) yield return Plain(hits);
        // Thirds don't add up to one.
        var parts = MathF.Round(shots.Sum(static shot => shot.FactorPercentage * shot.HitTiming.Count), 2);
        // Whoever only taunts has to hit as well, and hardly hurts.
        if (skill.SkillFactor > 100) yield return Share(skill.SkillFactor / 10000f * parts);
        foreach (var state in shots.SelectMany(static shot => shot.HitStateList))
        {
            foreach (var number in NumbersOf(state.Type, state.ID)) yield return number;
        }
        foreach (var state in skill.StateGroup)
        {
            foreach (var number in NumbersOf(state.StateType, state.StateID)) yield return number;
        }
    }

    /// <summary>
    /// Buffs and mechanisms lead to further states, so this calls itself and relies on buffs that
    /// don't contain themselves. A buff adds its duration after its states. A StatusDelta of 2500
    /// and one of 0.25 both give "25%", since amounts from 1 on are divided by 10000, and the sign
    /// is dropped. A repeated heal also tells its duration, rounded up: 5.9 becomes "6". Types
    /// without a case tell nothing.
    /// </summary>
    private static IEnumerable<string> NumbersOf(eDefineStateType type, long id) => type switch
    {
        eDefineStateType.AddBuff => Tables.Get<TableBuff>(id)!.States.SelectMany(static state => NumbersOf(state.Type, state.ID))
            .Append(Plain(Tables.Get<TableBuff>(id)!.DurationSec)),
        eDefineStateType.Mechanism => NumbersOf(eDefineStateType.StatusDelta, Tables.Get<Mechanism>(id)!.StatusDelta),
        // Rates are ten-thousandths.
        eDefineStateType.StatusDelta when Math.Abs(Tables.Get<StatusDelta>(id)!.Value) is >= 1 and var rate => [Share(rate / 10000)],
        eDefineStateType.StatusDelta => [Share(Math.Abs(Tables.Get<StatusDelta>(id)!.Value))],
        // The last of several helpings comes shortly before the end.
        eDefineStateType.Heal when Tables.Get<Heal>(id) is { Interval: > 0 } heal => [Share(heal.Value), Plain(MathF.Ceiling(heal.Duration))],
        eDefineStateType.Heal => [Share(Tables.Get<Heal>(id)!.Value)],
        eDefineStateType.DotDamage => [Share(Tables.Get<DotDamage>(id)!.Value)],
        eDefineStateType.Shield => [Share(Tables.Get<Shield>(id)!.Value)],
        eDefineStateType.Vampiric => [Share(Tables.Get<Vampiric>(id)!.Value)],
        eDefineStateType.Revival => [Share(Tables.Get<Revival>(id)!.HpRate)],
        eDefineStateType.Barrier => [Plain(Tables.Get<Barrier>(id)!.Count)],
        eDefineStateType.SkillCooldown when Tables.Get<SkillCooldown>(id) is { SkillCooldownType: eDefineSkillCooldownType.SkillCooldownType_Now_Value } wait =>
            [Plain(Math.Abs(wait.Value))],
        eDefineStateType.SkillCooldown => [Share(Tables.Get<SkillCooldown>(id)!.Value)],
        _ => [],
    };

    /// <summary>
    /// Keeps at most two decimals and drops trailing zeros: 0.125 gives "12.5%". The invariant
    /// culture makes the result the same on every machine.
    /// </summary>
    private static string Share(float value) => string.Create(CultureInfo.InvariantCulture, $"{value * 100:0.##}%");

    private static string Plain(float value) => string.Create(CultureInfo.InvariantCulture, $"{value:0.##}");
}
