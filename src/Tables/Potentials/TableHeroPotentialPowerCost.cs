namespace Shared.StaticData.Infos;

/// <summary>One roll cost.</summary>
public sealed class TableHeroPotentialPowerCost : StaticInfoBase
{
    /// <summary>Number of fixed slots this cost applies to.</summary>
    public short SlotFixValue { get; set; }
    public long DiceCost { get; set; }
}
