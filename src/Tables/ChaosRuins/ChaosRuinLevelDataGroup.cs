/*
 * Finds the band of a damage level and chains the bands together.
 */
namespace Shared.StaticData;

public sealed class ChaosRuinLevelDataGroup : StaticDataGroup<TableChaosRuinsLevel>
{
    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        // The chain follows the position in Rows and compares no levels; past the last row, At
        // gives null.
        for (var i = 0; i < Rows.Count; i++) Rows[i].NextLevelData = Rows.At(i + 1);
    }

    /// <summary>The band that holds a damage level.</summary>
    public TableChaosRuinsLevel? FindLevelData(long level) =>
        Rows.FirstWhere(level, static (row, wanted) => row.MinLevel <= wanted && wanted <= row.MaxLevel);
}
