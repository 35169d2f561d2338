/*
 * Shows a finished purchase, with the product's name as the title and its rewards below. SetTitle
 * comes before SetText, which builds the description from nameTID.
 */
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Shop.Purchase;

/// <summary>What the player has just bought.</summary>
public sealed class ShopPurchaseResultPopup : CommonRewardPopup
{
    public void SetData(long productID, RewardData? rewards)
    {
        // For an unknown product the title, text and rewards stay untouched.
        if (TableManager.Instance.Get<TableShopProduct>(productID) is not { } row) return;
        SetTitle(row.ProductName ?? "");
        SetText();
        SetReward(rewards);
    }

    public override void SetText()
    {
        SetDescriptionText(Texts.Format("UI_ShopRewardPopup_Text_1", Texts.Find(nameTID)));
        base.SetText();
    }
}
