namespace Honeymoor.Game.Features.Economy.Rewards;

/// <summary>A reward that a tap claims when it is time, and explains until then and after.</summary>
public sealed class ClaimCell : RewardCell
{
    /// <summary>False when there is nothing to claim.</summary>
    public Func<bool>? Claim { get; set; }

    /// <summary>A bright line around the frame: a tap would claim it.</summary>
    public bool IsReady { set => Frame.IsReady = value; }

    public override void OnClickReward()
    {
        if (Claim?.Invoke() != true) base.OnClickReward();
    }
}
