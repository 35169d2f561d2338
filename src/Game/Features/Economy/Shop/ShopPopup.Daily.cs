/*
 * Shows the reward panel on the daily tab only, and fills it with the days reached, the list of
 * rewards and the countdown to the end of the current schedule.
 */
using System.Globalization;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>The rewards for the days on which the player bought something in the daily shop.</summary>
public sealed partial class ShopPopup
{
    private void RefreshDailyShop()
    {
        _dailyReward.SetActive(_currentShopType == eDefineShopType.Daily);
        if (_currentShopType != eDefineShopType.Daily) return;
        var shop = Player.GetShopDataList(eDefineShopType.Daily)?.FirstOrDefault();
        var days = shop is null ? null : TableManager.Instance.Group<DailyShopDataGroup>()?.GetDailyShopList(shop.ShopID);
        var last = days?.LastOrDefault()?.RequestPurchaseDay ?? 0;
        // Capped at the last day that has a reward: 9 days of 7 read as 7/7. Without a shop it
        // reads 0/0.
        _accruePurchaseDayText.Text = string.Create(CultureInfo.InvariantCulture, $"{Math.Min(shop?.CurrentPurchaseDay ?? 0, last)}/{last}");
        // Without a shop the comparison with null is false, so the mark stays hidden.
        _dailyRewardCompleteObj.SetActive(shop?.ReceivedPurchaseDay >= last);
        _dailyShopScroller.SetData(shop?.ShopID ?? 0);
        var schedule = shop is null ? null : TableManager.Instance.Group<DailyShopScheduleDataGroup>()?.FindSchedule(shop.ShopID, Player.CurrentServerTime);
        _refreshDailyProductTime.CountMinutes("UI_Shop_DailyShop_2", schedule?.DailyShopEndDay);
    }
}
