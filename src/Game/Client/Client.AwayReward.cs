namespace Network;

/// <summary>What came in while the player was away.</summary>
public sealed partial class Client
{
    /// <summary>The server was asked what there is, and hasn't answered yet.</summary>
    public bool IsAwayRewardComing { get; private set; }

    /// <summary>Asks what there is; nothing is granted yet.</summary>
    public bool ReqAfkPrevReward() => IsAwayRewardComing = Send(new ReqAfkPrevReward());

    public bool ReqAfkReward() => SendOnce<AnsAfkReward>(new ReqAfkReward());

    /// <summary>Takes it with the bonus for an advertisement.</summary>
    public bool ReqAfkAdvReward() => SendOnce<AnsAfkAdvReward>(new ReqAfkAdvReward());

    private void AnsAfkPrevReward(AnsAfkPrevReward message)
    {
        IsAwayRewardComing = false;
        // What it names has been taken since.
        if (IsOpen<AnsAfkReward>() || IsOpen<AnsAfkAdvReward>()) return;
        GameEvents.AfkPopup.Raise(message.AfkMin, message.Reward);
    }

    private void AnsAfkReward(AnsAfkReward message) => Marketing?.ReceiveRewards(message.Reward.Rewards);

    private void AnsAfkAdvReward(AnsAfkAdvReward message)
    {
        Marketing?.ReceiveRewards(message.Reward.Rewards);
        GameEvents.AdvRewared.Raise(Tables.Constants.ADRewardID_AFKReward, 1, message.Reward);
        Player.OnAdRemovePackageRecommandCondition();
    }
}
