/*
 * Finds the skills whose English text promises an effect "each second" and checks, at four frame
 * rates, that it happens as many times as the text gives seconds. FindSkills fills in the
 * description and reads the seconds from it. CountTimes attaches the skill's states to a target
 * and counts his hits and heals while the context runs. Place creates user and target without a
 * behavior.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Shared.Actor;

namespace Honeymoor.Battle.Tests.Simulation;

/// <summary>What burns, poisons or heals "each second, 5 s long" does so five times, however long a frame takes.</summary>
public sealed partial class EachSecondTests
{
    private const long Hero = 1100601;

    /// <param name="framesPerSecond">The last one is the slowest that a battle meets, at the worst: a second takes eleven of its frames.</param>
    [Theory]
    [InlineData(60)]
    [InlineData(40)]
    [InlineData(30)]
    [InlineData(10.01f)]
    public void Skills_act_as_often_as_they_say(float framesPerSecond)
    {
        var skills = FindSkills().ToArray();

        Assert.NotEmpty(skills);
        // Both sides are texts with the skill's ID, so a failure names the skill.
        Assert.Equal(
            skills.Select(static told => $"{told.Skill.ID}: {told.Seconds}"),
            skills.Select(told => $"{told.Skill.ID}: {CountTimes(told.Skill, told.Seconds, 1 / framesPerSecond)}"));
    }

    private static IEnumerable<(TableSkill Skill, int Seconds)> FindSkills()
    {
        foreach (var skill in GameData.Tables.GetGroup<TableSkill>()!.GetList())
        {
            // The skill's own values fill the placeholders from {3} on; the zeros take {0} to {2}.
            object[] values = [0, 0, 0, .. skill.SkillDesc_Value];
            var text = string.Format(CultureInfo.InvariantCulture, GameData.Texts.FindText(skill.SkillDescTID), values);
            if (!text.Contains("each second", StringComparison.Ordinal)) continue;
            // If a text says "each second" but doesn't fit the pattern, group 1 is empty and
            // int.Parse throws, so the skill can't slip by unchecked.
            yield return (skill, int.Parse(EachSecond().Match(text).Groups[1].ValueSpan, CultureInfo.InvariantCulture));
        }
    }

    /// <summary>Attaches all that the skill brings to one who outlasts it.</summary>
    private static int CountTimes(TableSkill skill, int seconds, float frame)
    {
        var context = new Context(GameData.Tables, seed: 1);
        context.SetMapRect(Battlefield.Area);
        var (user, target) = (Place(context, TeamType.Team1), Place(context, TeamType.Team2));
        var times = 0;
        // The handlers are set before any state is attached, so an effect at the moment of
        // attaching counts as well.
        target.OnDamage = (_, _, _) => times++;
        target.Stat.OnHeal = _ => times++;
        foreach (var element in skill.StateGroup) target.AttachState(element.StateType, element.StateID, user);
        foreach (var shot in skill.ProjectileGroup)
        {
            foreach (var element in GameData.Tables.Get<TableProjectile>(shot.ProjectileID)!.HitStateList) target.AttachState(element.Type, element.ID, user);
        }
        // Three more seconds than stated reveal an effect that goes on too long: one of 5 seconds
        // would be counted a sixth time.
        for (var time = 0f; time < seconds + 3; time += frame) context.Update(frame);
        return times;
    }

    private static Character Place(Context context, TeamType team)
    {
        var character = context.ObjectFactory.Create<Character>();
        character.Team = team;
        Assert.True(character.Init(context, Hero, new SharedTransform(), createBehavior: false));
        Assert.True(character.SetLevel(1, 0));
        character.Stat.ApplyStatCalibrate(eDefineStatType.Health, 1e6f);
        character.Stat.SetHp(1e6f, false);
        context.AddCharacter(character);
        return character;
    }

    [GeneratedRegex("each second, ([0-9]+) s long")]
    private static partial Regex EachSecond();
}
