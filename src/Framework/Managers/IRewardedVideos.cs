namespace Honeymoor.Framework;

/// <summary>Short shows that pay. Whoever plays them puts itself under this type into the services of the running game.</summary>
public interface IRewardedVideos
{
    /// <summary>Plays a show, or pays at once to players who needn't watch any. When there is none it says so and calls nobody.</summary>
    /// <param name="onComplete">Told whether the player was spared the show.</param>
    void ShowRewardVideo(Action<bool> onComplete, Action? onFailed, long adRewardGroupID, int adRewardStep, string placementName);
}
