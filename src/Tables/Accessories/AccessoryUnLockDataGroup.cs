namespace Shared.StaticData;

public sealed class AccessoryUnLockDataGroup : StaticDataGroup<TableAccessoryUnLock>
{
    private Dictionary<(eDefineTier, eDefineAccessoryType), int> _grades = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _grades = Rows.MapFirstRows(row => (row.HeroTier, row.AccessoryType), row => row.HeroGrade);
    }

    /// <summary>The hero grade that opens a slot; -1 when heroes of the tier have no such slot.</summary>
    public int FindData(eDefineTier tier, eDefineAccessoryType accessoryType) =>
        _grades.GetValueOrDefault((tier, accessoryType), -1);
}
