namespace Shared.StaticData.Infos;

/// <summary>One spot of the special dungeon.</summary>
public sealed class TableSpecialDungeonPosition : StaticInfoBase
{
    public long PositionGroup { get; set; }

    /// <summary>The side, a TeamType value held in 8 bits.</summary>
    public byte Team { get; set; }
    public short Slot { get; set; }

    /// <summary>X of the spot, in whole map units.</summary>
    public int Position_X { get; set; }

    /// <summary>Z of the spot, in whole map units.</summary>
    public int Position_Z { get; set; }
}
