namespace Shared.StaticData.Infos;

/// <summary>One enemy of one special dungeon level.</summary>
public sealed class TableSpecialDungeonEnemy : StaticInfoBase
{
    [RowRef(typeof(TableDungeonLevel))] public long LEVELID { get; set; }
    [RowRef(typeof(TableCharacter))] public long Character { get; set; }

    /// <summary>The enemy's spot in the dungeon's position group.</summary>
    public short Slot { get; set; }
}
