namespace Shared.StaticData;

public sealed class PetGradeDataGroup : StaticDataGroup<TablePetGrade>
{
    private GroupedIndex<eDefineTier, TablePetGrade> _byTier = GroupedIndex<eDefineTier, TablePetGrade>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byTier = Rows.GroupRows(row => row.Tier);
    }

    public TablePetGrade? FindTable(eDefineTier tier, int grade) =>
        _byTier.Find(tier).FirstWhere(grade, static (row, wanted) => row.Grade == wanted);

    /// <summary>The grade of the tier's last row, which the data lists in ascending order.</summary>
    public int GetMaxGrade(eDefineTier tier) => _byTier.Find(tier)?[^1].Grade ?? 0;
}
