using Shared.StaticData.Infos;

namespace Honeymoor.Framework;

public static class RewardedVideos
{
    /// <summary>Plays the show that a step of a ladder of rewards asks for.</summary>
    public static void Show(Runtime runtime, TableADReward step, Action<bool> onComplete) => Show(runtime, step.ADRewardGroupID, step, onComplete);

    /// <param name="step">None for a ladder that has no steps.</param>
    public static void Show(Runtime runtime, long ladder, TableADReward? step, Action<bool> onComplete)
    {
        if (runtime.Services.Find<IRewardedVideos>() is { } videos)
            videos.ShowRewardVideo(onComplete, null, ladder, step?.Order ?? 0, step?.Your_placement_name ?? "");
        else ToastMessage.Show("UI_NoAdWarning_Message_1");
    }
}
