/*
 * Finds the summon row whose Level equals the one asked for.
 */
namespace Shared.StaticData;

public sealed class RelicGachaDataGroup : StaticDataGroup<TableRelicGacha>
{
    public TableRelicGacha? FindTable(int level) => Rows.FirstWhere(level, static (row, wanted) => row.Level == wanted);
}
