namespace Shared.StaticData.Infos;

public sealed class TableLoadingTip : StaticInfoBase
{
    /// <summary>Only tips with this set are drawn from when a loading screen picks a tip.</summary>
    public bool IsViewList { get; set; }
    [TextId] public string LoadingTipTID { get; set; } = "";
}
