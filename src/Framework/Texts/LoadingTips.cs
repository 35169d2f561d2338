using Shared.StaticData.Infos;

namespace Honeymoor.Framework;

/// <summary>Advice for players who wait.</summary>
public sealed class LoadingTips
{
    private Random? _random;

    /// <summary>The text id of one of them, by chance; empty when there are none.</summary>
    public string Next(Clock clock)
    {
        var tips = TableManager.Instance.GetGroup<TableLoadingTip>()?.GetList().Where(static row => row.IsViewList).ToList();
        if (tips is not { Count: > 0 }) return "";
        _random ??= new Random((int)clock.Frame);
        return tips[_random.Next(tips.Count)].LoadingTipTID;
    }
}
