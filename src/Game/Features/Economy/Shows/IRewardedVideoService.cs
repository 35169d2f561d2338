namespace Honeymoor.Game.Features.Economy.Shows;

public enum VideoMoment
{
    Opened,
    Started,
    Ended,

    /// <summary>It is off the screen, whether it was watched to its end or not.</summary>
    Closed,

    /// <summary>It was watched to its end.</summary>
    Rewarded,
    Clicked,
    ShowFailed,
    AvailabilityChanged,
}

/// <param name="Code">Why it failed; 0 else.</param>
/// <param name="Description">The same in words, or whether there is a video now.</param>
public readonly record struct VideoEvent(VideoMoment Moment, int Code = 0, string Description = "");

/// <summary>Whoever has short videos to show. On a desktop that is the puppet theatre; another host may put its own into the services of the running game.</summary>
public interface IRewardedVideoService
{
    event Action<VideoEvent>? Raised;

    bool IsRewardedVideoAvailable { get; }

    void Init(string appKey);

    void LoadRewardedVideo();

    void ShowRewardedVideo(string placementName);
}
