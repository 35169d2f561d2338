/*
 * Groups the summon levels by summon line; PostProcess must fill the index before either lookup
 * can find a row.
 */
namespace Shared.StaticData;

public sealed class GachaLevelDataGroup : StaticDataGroup<TableGachaLevel>
{
    private GroupedIndex<eDefineGachaType, TableGachaLevel> _byLine = GroupedIndex<eDefineGachaType, TableGachaLevel>.Empty;

    public override void PostProcess(StaticDataContext context) => _byLine = Rows.GroupRows(row => row.DefineGachaType);

    public List<TableGachaLevel>? GetLevelList(eDefineGachaType gachaType) => _byLine.Find(gachaType);

    /// <summary>
    /// The level must match exactly: one without a row gives null, not the nearest level.
    /// </summary>
    public TableGachaLevel? GetLevelData(eDefineGachaType gachaType, int level) =>
        _byLine.Find(gachaType).FirstWhere(level, static (row, wanted) => row.GachaLevel == wanted);
}
