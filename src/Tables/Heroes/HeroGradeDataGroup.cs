namespace Shared.StaticData;

public sealed class HeroGradeDataGroup : StaticDataGroup<TableHeroGrade>
{
    private readonly Dictionary<int, List<int>> _gradesOfPotentialSlots = [];
    private GroupedIndex<int, TableHeroGrade> _byTier = GroupedIndex<int, TableHeroGrade>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byTier = Rows.GroupRows(row => row.Tier);

        _gradesOfPotentialSlots.Clear();
        foreach (var row in Rows)
        {
            if (!_gradesOfPotentialSlots.TryGetValue(row.Tier, out var grades)) _gradesOfPotentialSlots.Add(row.Tier, grades = []);
            while (grades.Count < row.PotentialPowerSlot) grades.Add(row.Grade);
        }
    }

    public TableHeroGrade? FindTable(int tier, int grade) =>
        _byTier.Find(tier).FirstWhere(grade, static (row, wanted) => row.Grade == wanted);

    /// <summary>The grade that opens each potential slot of a tier, by slot; null when the tier is absent.</summary>
    public List<int>? GetGradeByPotential(eDefineTier tier) => _gradesOfPotentialSlots.GetValueOrDefault((int)tier);

    /// <summary>The grade of the tier's last row, which the data lists in ascending order.</summary>
    public int GetMaxGrade(int tier) => _byTier.Find(tier)?[^1].Grade ?? 0;

    public int GetMaxPotentialSlot(int tier) => _byTier.Find(tier)?[^1].PotentialPowerSlot ?? 0;
}
