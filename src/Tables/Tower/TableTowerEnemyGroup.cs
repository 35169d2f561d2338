/*
 * Rows that share a GroupID form a formation, which TableTowerEnemyGroupGroup indexes by Slot.
 */
namespace Shared.StaticData.Infos;

/// <summary>One enemy of one formation.</summary>
public sealed class TableTowerEnemyGroup : StaticInfoBase
{
    public long GroupID { get; set; }
    [RowRef(typeof(TableCharacter))] public long Character { get; set; }
    public int Slot { get; set; }
}
