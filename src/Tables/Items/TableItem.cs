namespace Shared.StaticData.Infos;

/// <summary>One inventory item.</summary>
public sealed class TableItem : StaticInfoBase
{
    /// <summary>Kind of item; decides what LinkID names.</summary>
    public eDefineItemType ItemType { get; set; }
    /// <summary>Sort key of the table (PostProcess) and of lists.</summary>
    public int ListOrder { get; set; } = -1;
    /// <summary>Cool-down category shared by items.</summary>
    public int GlobalCoolCategory { get; set; } = -1;
    /// <summary>Cool-down of the category.</summary>
    public int GlobalCoolTime { get; set; }
    public bool Stackability { get; set; } = true;
    public long MaxStack { get; set; } = 1;
    public int Tier { get; set; } = 1;
    public int LinkID { get; set; }
    [TextId] public string ItemNameTID { get; set; } = "";
    [TextId] public string ItemDescriptionTID { get; set; } = "";
    [AssetKey] public string EffectLink { get; set; } = "";
    [AssetKey] public string IconLink { get; set; } = "";
    /// <summary>Shows the probability button (boxes).</summary>
    public bool IsViewProbBtn { get; set; }
}
