namespace Honeymoor.Game.Features.Economy.Rewards;

public static class AutoClose
{
    /// <summary>Steps that close a popup once it could be read, and show when. They belong to the popup, so each showing has its full time.</summary>
    public static IEnumerator<Wait> CloseLater(this BasePopup popup)
    {
        var seconds = TableManager.Instance.TableConstant?.RewardPopupAutoCancelTime ?? 0f;
        popup.LightFuse(seconds);
        yield return ResourceManager.GetWaitForSeconds(seconds);
        popup.ClosePopup();
    }
}
