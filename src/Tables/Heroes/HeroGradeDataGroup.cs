namespace Shared.StaticData;

public sealed class HeroGradeDataGroup : StaticDataGroup<TableHeroGrade>
{
    private readonly Dictionary<int, List<int>> gradesOfPotentialSlots = [];
    private GroupedIndex<int, TableHeroGrade> byTier = GroupedIndex<int, TableHeroGrade>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        byTier = Rows.GroupRows(row => row.Tier);

        gradesOfPotentialSlots.Clear();
        foreach (var row in Rows)
        {
            if (!gradesOfPotentialSlots.TryGetValue(row.Tier, out var grades))
                gradesOfPotentialSlots.Add(row.Tier, grades = []);
            while (grades.Count < row.PotentialPowerSlot)
                grades.Add(row.Grade);
        }
    }

    public TableHeroGrade? FindTable(int tier, int grade) =>
        byTier.Find(tier).FirstWhere(grade, static (row, wanted) => row.Grade == wanted);

    /// <summary>The grade that opens each potential slot of a tier, by slot; null when the tier is absent.</summary>
    public List<int>? GetGradeByPotential(eDefineTier tier) => gradesOfPotentialSlots.GetValueOrDefault((int)tier);

    /// <summary>The grade of the tier's last row, which the data lists in ascending order.</summary>
    public int GetMaxGrade(int tier) => byTier.Find(tier)?[^1].Grade ?? 0;

    public int GetMaxPotentialSlot(int tier) => byTier.Find(tier)?[^1].PotentialPowerSlot ?? 0;
}
