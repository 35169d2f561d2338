/*
 * Pairs a picture with a grouped number; Show sets sizes and contents anew, so one instance can
 * serve one reward after another.
 */
namespace Honeymoor.Game.Features.Economy.Rewards;

/// <summary>The picture of something that is given, and how much of it beside.</summary>
public class RewardAmount : Control
{
    private readonly Image _picture = new();
    private readonly Label _amount = new();

    public RewardAmount() : base("Reward")
    {
        Add(new Row { Gap = 12f, ChildAnchor = Anchor.Middle, Children = [_picture, _amount] });
    }

    public Tint? Color { init => _amount.Color = value; }

    public void Show(IRewardDataElement reward, float pictureSize, float amountSize)
    {
        (_picture.Width, _picture.Height, _amount.Size) = (pictureSize, pictureSize, amountSize);
        // A reward that has no look gives a null path here.
        UIAssetHelper.LoadImageFromPath(_picture, RewardLook.Find(reward.MetaType, reward.TID)?.Picture);
        // 12500 becomes 12,500 in an English culture, without decimals.
        _amount.Text = reward.GetAmount().ToString("N0", Texts.Culture);
    }
}
