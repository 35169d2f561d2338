using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Cook;

/// <summary>A dish of the day: eaten, next, or still in the oven.</summary>
public sealed class DailyCookStep : Control
{
    private const float SignSize = 60f;

    private readonly RewardCell _item = new() { FrameSize = 148f };
    private readonly Image _lockObj = Sign("lock");
    private readonly Image _completeObj = Sign("check");

    public DailyCookStep() : base("Step")
    {
        Add(_item);
        Add(_lockObj);
        Add(_completeObj);
    }

    /// <summary>Told with the number of the step.</summary>
    public Action<int>? OnSelection { get; set; }

    /// <param name="done">Steps that the player has had today.</param>
    /// <param name="isFree">The player needn't watch anything, so nothing is left to do.</param>
    public void SetData(TableADReward tableData, int done, bool isFree, bool isSelected)
    {
        if (TableManager.Instance.Get<TablePackage>(tableData.PackageID) is not { } package) return;
        _item.SetDataWithoutCount(package.GetMetaType(0), package.GetMetaID(0));
        _item.IsSelected = isSelected;
        _item.OnPick = () => OnSelection?.Invoke(tableData.Order);
        _completeObj.SetActive(isFree || done >= tableData.Order);
        _lockObj.SetActive(!isFree && done + 1 < tableData.Order);
        _item.IsGrey = _completeObj.ActiveSelf;
    }

    private static Image Sign(string icon) =>
        new(icon) { Width = SignSize, Height = SignSize, Floats = true, Anchor = Anchor.BottomRight, Offset = new(6f, 6f), TakesInput = false };
}
