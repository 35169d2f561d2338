namespace Shared.StaticData.Infos;

/// <summary>One portrait on a collection banner.</summary>
public sealed class TableCollectionImage : StaticInfoBase
{
    [RowRef(typeof(TableCollection))] public long CollectionID { get; set; }
    [AssetKey] public string Portrait { get; set; } = "";

    /// <summary>Drawing order on the banner.</summary>
    public int Order { get; set; }
    public float PositionX { get; set; }
    public float PositionY { get; set; }
    public float Scale { get; set; } = 1;

    /// <summary>Mirror the portrait (half a turn about the vertical axis).</summary>
    public bool IsReverse { get; set; }

    /// <summary>The hero or pet whose ownership sets the portrait's tint.</summary>
    public long TargetID { get; set; }
}
