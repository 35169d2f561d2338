namespace Honeymoor.Game.Features.Economy.Shows;

/// <summary>Shows puppet plays, of which there is always another one.</summary>
public sealed class PuppetTheatre : IRewardedVideoService
{
    private PuppetShowPopup? _stage;

    public event Action<VideoEvent>? Raised;

    /// <summary>One play at a time.</summary>
    public bool IsRewardedVideoAvailable => Stage is { IsActive: false };

    private PuppetShowPopup? Stage => _stage.Exists() ? _stage : _stage = UIManager.Instance.RootCanvas?.Place<PuppetShowPopup>();

    public void Init(string appKey) { }

    public void LoadRewardedVideo() { }

    public void ShowRewardedVideo(string placementName)
    {
        if (Stage is not { IsActive: false } stage)
        {
            Raise(VideoMoment.ShowFailed, AdManager.NothingToShow, "The stage is taken.");
            return;
        }
        stage.SetData(isWatched =>
        {
            if (isWatched) Raise(VideoMoment.Ended);
            Raise(VideoMoment.Closed);
            // The reward comes last: it may bring the next play.
            if (isWatched) Raise(VideoMoment.Rewarded);
        });
        stage.OpenPopup();
        Raise(VideoMoment.Opened);
        Raise(VideoMoment.Started);
    }

    private void Raise(VideoMoment moment, int code = 0, string description = "") => Raised?.Invoke(new VideoEvent(moment, code, description));
}
