/*
 * Looks up the enemies of a special dungeon level in an index by level, which PostProcess builds
 * from the rows; until it has run, lookups go to an empty index.
 */
namespace Shared.StaticData;

public sealed class SpecialDungeonEnemyDataGroup : StaticDataGroup<TableSpecialDungeonEnemy>
{
    private GroupedIndex<long, TableSpecialDungeonEnemy> _byLevel = GroupedIndex<long, TableSpecialDungeonEnemy>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byLevel = Rows.GroupRows(row => row.LEVELID);
    }

    public List<TableSpecialDungeonEnemy>? FindDatas(long levelID) => _byLevel.Find(levelID);
}
