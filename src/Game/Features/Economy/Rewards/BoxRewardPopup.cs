namespace Honeymoor.Game.Features.Economy.Rewards;

/// <summary>What was in a box that the player opened, or what came by itself.</summary>
public sealed class BoxRewardPopup : CommonRewardPopup
{
    private readonly RewardData _rewardData = new();

    /// <summary>Shows what the server gave, and opens. Without an answer there is nothing to show.</summary>
    /// <param name="itemTID">The box that it was taken out of; 0 for none.</param>
    public void SetData(long itemTID, RewardResultPacket? msg)
    {
        if (msg is null) return;
        nameTID = TableManager.Instance.Get<TableItem>(itemTID)?.ItemNameTID ?? "";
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
        (nameText as Control)?.SetActive(nameTID.Length > 0);
    }

    protected override Control CreateLayout() => CreateNamedDialog("UI_Reward_Title");
}
