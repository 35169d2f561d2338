/*
 * Checks how hero grades are grouped by tier and how a grade answers for its stat bonuses.
 */
namespace Honeymoor.Tables.Tests.Heroes;

public sealed class HeroGradeDataGroupTests
{
    [Fact]
    public void Potential_slots_know_the_grade_that_opens_them()
    {
        var context = TestTables.Load(Grade(1, 0), Grade(2, 1), Grade(3, 1), Grade(4, 2));
        context.PostProcess();
        var grades = context.Group<HeroGradeDataGroup>()!;

        // The slots run 0, 1, 1, 2 over grades 1 to 4; only grades 2 and 4 raise the number, so
        // grade 3 is left out.
        Assert.Equal([2, 4], grades.GetGradeByPotential(eDefineTier.Tier_3));
        Assert.Null(grades.GetGradeByPotential(eDefineTier.Tier_1));
        Assert.Equal((4, 2, 0), (grades.GetMaxGrade(3), grades.GetMaxPotentialSlot(3), grades.GetMaxGrade(1)));
    }

    [Fact]
    public void The_later_bonus_of_a_stat_counts_and_only_for_stats_that_grades_raise()
    {
        var grade = Grade(1, 0);
        grade.TableData =
        [
            new() { GradeStatusType = eDefineStatType.Attack, GradeStatusWeight = 0.1f },
            new() { GradeStatusType = eDefineStatType.SearchRange, GradeStatusWeight = 0.2f },
            new() { GradeStatusType = eDefineStatType.Attack, GradeStatusWeight = 0.3f },
        ];
        TestTables.Load(grade);
        // Attack gives the later 0.3, not the sum 0.4. SearchRange gives 0 although the row holds
        // 0.2 for it.
        Assert.Equal((0.3f, 0f, 0f),
            (grade.GetStat(eDefineStatType.Attack), grade.GetStat(eDefineStatType.SearchRange), grade.GetStat(eDefineStatType.LethalRate)));
    }

    /// <summary>
    /// The grade doubles as the ID, so grades within one test must differ.
    /// </summary>
    private static TableHeroGrade Grade(int grade, int slots) => new() { ID = grade, Tier = 3, Grade = grade, PotentialPowerSlot = slots };
}
