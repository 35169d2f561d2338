using Honeymoor.Game.Features.Economy.Shows;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.Common;

/// <summary>The puppet shows that bring keys or requests to those who have none left.</summary>
/// <param name="Next">What the next show pays; none when there are no shows at all.</param>
public readonly record struct PuppetShowOffer(TableADReward? Next, int Watched, int Total)
{
    public bool IsAvailable => Next is not null && Watched < Total;

    /// <summary>How many are left of how many.</summary>
    public string Text => Texts.Format("UI_Common_WatchAD_Count_1", Math.Max(0, Total - Watched), Total);

    public static PuppetShowOffer Of(long groupID)
    {
        var steps = TableManager.Instance.Group<AdRewardDataGroup>()?.FindData(groupID) ?? [];
        var watched = DataManager.Instance.GetAdvData(groupID).Step;
        return new PuppetShowOffer(steps.Find(step => step.Order == Math.Max(1, watched)), watched, steps.LastOrDefault()?.Order ?? 0);
    }

    /// <summary>Plays the next show and asks for what it pays.</summary>
    public void Watch()
    {
        if (Next is not { } step) return;
        if (!IsAvailable)
        {
            ToastMessage.Show("UI_Common_WatchAD_Warning_1");
            return;
        }
        PuppetShowRewards.Earn(step);
    }
}
