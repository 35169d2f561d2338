using Network;

namespace Honeymoor.Game.Features.Economy.Shows;

/// <summary>Pays players for watching a puppet show. Those with a seat in the front row needn't watch.</summary>
public sealed class AdManager : PersistentManager<AdManager>, IRewardedVideos
{
    private PuppetShowPopup? _stage;

    public void ShowRewardVideo(Action<bool> onComplete, Action? onFailed, long adRewardGroupID, int adRewardStep, string placementName)
    {
        if (DataManager.Instance.GetADRemoveData() is not null)
        {
            Complete(onComplete, isAdRemove: true);
            return;
        }
        if (!_stage.Exists()) _stage = UIManager.Instance.RootCanvas?.Place<PuppetShowPopup>();
        if (_stage is null or { IsActive: true })
        {
            ToastMessage.Show("UI_NoAdWarning_Message_1");
            return;
        }
        _stage.SetData(() => Complete(onComplete, isAdRemove: false));
        _stage.OpenPopup();
    }

    protected override void OnBecameInstance() => Runtime.Services.Add<IRewardedVideos>(this);

    private static void Complete(Action<bool> onComplete, bool isAdRemove)
    {
        onComplete(isAdRemove);
        NetworkManager.Instance.Client.ReqAdWatched();
        if (!isAdRemove) DataManager.Instance.AccuCountData.AddCount(eDefineAccuCountDataType.SpecialConditionADCount, 1);
    }
}
