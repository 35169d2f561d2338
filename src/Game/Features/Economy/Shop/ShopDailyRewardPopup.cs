/*
 * Shows the rewards claimed for a number of purchase days. The number is stored before SetText
 * runs, because the description is built from the field.
 */
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>What a number of days of shopping has brought.</summary>
public sealed class ShopDailyRewardPopup : CommonRewardPopup
{
    private short _purchaseDay;

    public void SetData(short purchaseDay, RewardData? rewards)
    {
        _purchaseDay = purchaseDay;
        SetText();
        SetReward(rewards);
    }

    public override void SetText()
    {
        SetDescriptionText(Texts.Format("UI_Shop_DailyShop_6", _purchaseDay));
        base.SetText();
    }
}
