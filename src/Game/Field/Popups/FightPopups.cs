using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Field.Popups;

/// <summary>What any fight may bring, on the field or elsewhere: buffs and rewards.</summary>
internal static class FightPopups
{
    /// <summary>Popups that come up by themselves wait for each other, and for the banner of a new rank.</summary>
    public const int NewsGroup = 1;

    /// <summary>Rewards that need no more than to be shown, each with a popup of its own.</summary>
    private static readonly (GameEvent<RewardData> Event, HudPopup Popup)[] PlainRewards =
    [
        (GameEvents.MailReward, HudPopup.MailRewardPopup), (GameEvents.CollectionRewarded, HudPopup.CollectionRewardPopup),
        (GameEvents.BossRushWorldReward, HudPopup.BossRushRewardPopup), (GameEvents.GachaCostumeReward, HudPopup.GachaCostumeRewardPopup),
    ];

    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.BuffListPopup, static () => new BuffListPopup());
        hud.Hub.Add(HudPopup.BoxRewardPopup, static () => new BoxRewardPopup());
        hud.Hub.Add(HudPopup.SeasonPassRewardPopup, static () => new CommonRewardPopup());
        hud.Hub.Add(HudPopup.SuppressionQuickRewardPopup, static () => new CommonRewardPopup());
        foreach (var (kind, popup) in PlainRewards)
        {
            hud.Hub.Add(popup, static () => new CommonRewardPopup());
            hud.On(kind, reward => ShowReward(hud, popup, reward));
        }
        hud.On(GameEvents.PassRewarded, (reward, pass) =>
            ShowReward(hud, HudPopup.SeasonPassRewardPopup, new RewardData(reward), TableManager.Instance.Get<TablePass>(pass)?.TitleTID));
        hud.On(EventType.ShowBuffList, _ => hud.Hub.OpenUnlessOpen<BuffListPopup>(HudPopup.BuffListPopup));
        hud.On(GameEvents.GachaResult, (box, reward) => hud.Hub.Get<BoxRewardPopup>(HudPopup.BoxRewardPopup).SetData(box, reward));
    }

    /// <summary>What quickly beaten monsters have left.</summary>
    public static void ShowQuickReward(HudWidget hud, RewardResultPacket reward) => ShowReward(hud, HudPopup.SuppressionQuickRewardPopup, new RewardData(reward));

    public static void ShowReward(HudWidget hud, HudPopup id, RewardData reward, string? titleTID = null)
    {
        // Letters may have held nothing but words.
        if (reward.ToList().Count == 0) return;
        var popup = hud.Hub.Get<CommonRewardPopup>(id);
        if (titleTID is not null) popup.SetTitle(titleTID);
        popup.SetReward(reward);
        popup.OpenPopup();
    }

    /// <summary>A page shows its rewards itself. One that was left before the answer can't.</summary>
    public static void ShowRewardWithout(HudWidget hud, HudPopup page, RewardData reward, string titleTID)
    {
        if (!hud.Hub.IsPopupEnabled(page)) ShowReward(hud, HudPopup.RewardPopup, reward, titleTID);
    }
}
