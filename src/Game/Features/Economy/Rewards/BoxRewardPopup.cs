namespace Honeymoor.Game.Features.Economy.Rewards;

/// <summary>What was in a box that the player opened.</summary>
public sealed class BoxRewardPopup : CommonRewardPopup
{
    private readonly RewardData _rewardData = new();

    /// <summary>Shows what the server took out of a box, and opens. Without an answer there is nothing to show.</summary>
    public void SetData(long itemTID, RewardResultPacket? msg)
    {
        if (msg is null) return;
        if (TableManager.Instance.Get<TableItem>(itemTID) is { } item) SetTitle(item.ItemNameTID);
        _rewardData.Clear();
        _rewardData.Add(msg);
        SetReward(_rewardData);
        SetText();
        OpenPopup();
    }

    public override void SetText()
    {
        base.SetText();
        nameText?.Text = Texts.Format("UI_Box_Reward_1", Texts.Find(nameTID));
    }

    protected override Control CreateLayout() => CreateNamedDialog("UI_Reward_Title");
}
