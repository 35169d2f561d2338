namespace Shared.StaticData.Infos;

/// <summary>One band of ranks at which one monster stands at the spawn points of one region group.</summary>
public sealed class TableRegionRank : StaticInfoBase
{
    /// <summary>The region rank group; a spawn point names the group it draws from.</summary>
    public long GroupID { get; set; }
    [RowRef(typeof(TableMap))] public long MapID { get; set; }

    /// <summary>The character kind, an eDefineUnitType value held in 16 bits (2 normal monster, 4 boss, 5 event monster).</summary>
    public short UnitType { get; set; }

    /// <summary>The monster; 0 or less spawns nothing.</summary>
    [RowRef(typeof(TableCharacter))] public long MobID { get; set; }

    /// <summary>The highest rank (or, on dungeon maps, dungeon level) of the band, inclusive.</summary>
    public long RankMax { get; set; }

    /// <summary>Display flag for the rank list.</summary>
    public short isViewRankList { get; set; }
}
