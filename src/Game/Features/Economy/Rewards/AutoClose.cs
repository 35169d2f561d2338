namespace Honeymoor.Game.Features.Economy.Rewards;

public static class AutoClose
{
    /// <summary>Steps that close a popup once it could be read. They belong to the popup, so each showing has its full time.</summary>
    public static IEnumerator<Wait> CloseLater(this BasePopup popup)
    {
        yield return ResourceManager.GetWaitForSeconds(TableManager.Instance.TableConstant?.RewardPopupAutoCancelTime ?? 0f);
        popup.ClosePopup();
    }
}
