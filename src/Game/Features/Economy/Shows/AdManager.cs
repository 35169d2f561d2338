using System.Globalization;
using Honeymoor.Game.Field;
using Honeymoor.Game.Service;
using Korvath.Service;
using Network;

namespace Honeymoor.Game.Features.Economy.Shows;

/// <summary>
/// Pays players for watching a short video. Those with a seat in the front row needn't watch. While one plays, the world
/// holds still and other sounds make room, until it is over in whatever way.
/// </summary>
public sealed class AdManager : PersistentManager<AdManager>
{
    /// <summary>Codes of failures. With the first one there was nothing to fail; with the others the player had been promised something.</summary>
    public const int NothingToShow = 509;
    private const int ShowTimedOut = 1055;
    private const int ShowNotReady = 1056;

    private (Action<bool> OnComplete, Action? OnFailed)? _pending;
    private string _placementName = "";
    private bool _isHeld;
    private IRewardedVideoService? _service;
    private AudioFocus? _focus;

    private IRewardedVideoService Service
    {
        get
        {
            if (_service is not null) return _service;
            _service = Runtime.Services.Find<IRewardedVideoService>() ?? new PuppetTheatre();
            _service.Raised += OnRaised;
            return _service;
        }
    }

    /// <summary>What the latest show has earned; none before the first one.</summary>
    public OwedRequest? Reward { get; set; }

    /// <summary>Registers the game with the service.</summary>
    public void Init() => Service.Init((Runtime.Services.Find<BuildSettings>() ?? new BuildSettings()).AOSAppKey);

    /// <summary>Plays a show, or pays at once to players who needn't watch any. When there is none it says so and calls nobody.</summary>
    /// <param name="onComplete">Told whether the player was spared the show.</param>
    public void ShowRewardVideo(Action<bool> onComplete, Action? onFailed, long adRewardGroupID, int adRewardStep, string placementName)
    {
        var isSpared = DataManager.Instance.GetADRemoveData() is not null;
        ZED5Manager.Instance.SendGameLog(
            12, 2, ("BrevansLv", ZED5Manager.PlayerLevel), ("BrevansID", ZED5Manager.PlayerID), ("AdRewardGroupID", adRewardGroupID),
            ("AdRewardStep", adRewardStep), ("AdPlacementName", placementName), ("AdRemovePackageEnabled", isSpared ? 1 : 0));
        if (!isSpared && !Service.IsRewardedVideoAvailable)
        {
            ToastMessage.Show("UI_NoAdWarning_Message_1");
            Service.LoadRewardedVideo();
            return;
        }
        (_pending, _placementName) = ((onComplete, onFailed), placementName);
        if (isSpared)
        {
            CheckRewardComplete(isAdRemove: true);
            return;
        }
        Hold(true);
        Service.ShowRewardedVideo(placementName);
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (Runtime.Services.Find<IAndroid>() is { } android) _focus = new AudioFocus(android, Runtime.Log);
    }

    private void OnRaised(VideoEvent raised)
    {
        // Every end lets the game go on.
        if (raised.Moment is VideoMoment.Closed or VideoMoment.Rewarded or VideoMoment.ShowFailed) Hold(false);
        switch (raised.Moment)
        {
            case VideoMoment.Opened or VideoMoment.Closed or VideoMoment.Clicked:
                Tell($"RewardedVideoAd{raised.Moment}Event");
                break;
            case VideoMoment.AvailabilityChanged:
                Tell($"RewardedVideoAvailabilityChangedEvent {raised.Description}");
                break;
            case VideoMoment.Rewarded:
                Tell("RewardedVideoAdRewardedEvent");
                CheckRewardComplete(isAdRemove: false);
                break;
            case VideoMoment.ShowFailed:
                OnShowFailed(raised.Code, raised.Description);
                break;
        }
    }

    private void OnShowFailed(int code, string description)
    {
        var errorCode = code.ToString(CultureInfo.InvariantCulture);
        ZED5Manager.Instance.ReportCustomLog(
            "AdManager::RewardedVideoAdShowFailedEvent", $"Code:{errorCode} ErrorCode:{errorCode} Descripotion:{description}");
        Tell("RewardedVideoAdShowFailedEvent", errorCode, description);
        // Whoever hears of it may ask for the next video.
        var failed = _pending?.OnFailed;
        if (code is NothingToShow or ShowTimedOut or ShowNotReady) _pending = null;
        if (code is ShowTimedOut or ShowNotReady) failed?.Invoke();
    }

    /// <summary>The callback is taken out first: it may ask for the next video.</summary>
    private void CheckRewardComplete(bool isAdRemove)
    {
        if (_pending is not { } pending)
        {
            ZED5Manager.Instance.ReportCustomLog("AdManager::CheckRewardComplete", "OnRewardComplete is null");
            return;
        }
        (_pending, _placementName) = (null, "");
        pending.OnComplete(isAdRemove);
        NetworkManager.Instance.Client.ReqAdWatched();
        if (!isAdRemove) DataManager.Instance.AccuCountData.AddCount(eDefineAccuCountDataType.SpecialConditionADCount, 1);
    }

    private void Tell(string eventName, string errorCode = "", string errorDescription = "") =>
        ZED5Manager.Instance.SendAdvEventGameLog(eventName, errorCode, errorDescription, _placementName);

    private void Hold(bool isHeld)
    {
        if (_isHeld == isHeld) return;
        _isHeld = isHeld;
        WorldManager.InstanceOrNone?.SetPause(isHeld);
        if (isHeld) _focus?.Request();
        else _focus?.Abandon();
    }
}
