using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Cook;

/// <summary>What a puppet show has paid.</summary>
public sealed class DailyCookRewardPopup : CommonRewardPopup
{
    private readonly Label _noticeText;

    public DailyCookRewardPopup()
    {
        _noticeText = Paragraph("UI_DailyCook_Served");
    }

    /// <param name="groupID">The ladder that the reward belongs to; that of the cook has a word of its own.</param>
    public void SetData(long groupID, RewardResultPacket? reward)
    {
        if (reward is not { Rewards.Count: > 0 }) return;
        _noticeText.SetActive(groupID == TableManager.Instance.Constants.ADRewardID_DailyCook);
        SetReward(new RewardData(reward));
        OpenPopup();
    }

    protected override Control CreateLayout() => CreateDialog([_noticeText], []);
}
