namespace Shared.StaticData.Infos;

/// <summary>One level of one hero tier.</summary>
public sealed class TableHeroTier : StaticInfoBase
{
    public int Tier { get; set; } = 1;

    /// <summary>The hero level this row describes.</summary>
    public int Level { get; set; } = 1;

    /// <summary>Names the row of the next level, not the level.</summary>
    [RowRef(typeof(TableHeroTier))] public int NextLevel { get; set; } = 1;

    /// <summary>Hero experience (the goods HeroExp) that the level-up from this level costs.</summary>
    public long HeroExpCost { get; set; }

    /// <summary>Copies of the hero that the level-up from this level needs.</summary>
    public long HeroCost { get; set; }

    /// <summary>Goods paid to reset the hero's level at this level.</summary>
    public eDefineGoods LevelResetType { get; set; }
    public long LevelResetValue { get; set; }
}
