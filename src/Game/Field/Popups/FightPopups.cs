using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Field.Popups;

/// <summary>What any fight may bring, on the field or elsewhere: buffs, levels and rewards.</summary>
internal static class FightPopups
{
    /// <summary>Popups that come up by themselves wait for each other, and for the banner of a new rank.</summary>
    public const int NewsGroup = 1;

    /// <summary>Rewards that need no more than to be shown, each with a popup of its own.</summary>
    private static readonly (EventType Event, HudPopup Popup)[] PlainRewards =
    [
        (EventType.MailReward, HudPopup.MailRewardPopup), (EventType.CollectionRewarded, HudPopup.CollectionRewardPopup),
        (EventType.BossRushWorldReward, HudPopup.BossRushRewardPopup), (EventType.GachaCostumeReward, HudPopup.GachaCostumeRewardPopup),
    ];

    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.AccountLevelUpPopup, static () => new AccountLevelUpPopup());
        hud.Hub.Add(HudPopup.AccountSlotOpenPopup, static () => new AccountSlotOpenPopup());
        hud.Hub.Add(HudPopup.BuffListPopup, static () => new BuffListPopup());
        hud.Hub.Add(HudPopup.QuestRewardPopup, static () => new QuestRewardPopup { GroupID = NewsGroup });
        hud.Hub.Add(HudPopup.BoxRewardPopup, static () => new BoxRewardPopup());
        hud.Hub.Add(HudPopup.SeasonPassRewardPopup, static () => new CommonRewardPopup());
        hud.Hub.Add(HudPopup.SuppressionQuickRewardPopup, static () => new CommonRewardPopup());
        foreach (var (type, popup) in PlainRewards)
        {
            hud.Hub.Add(popup, static () => new CommonRewardPopup());
            hud.On(type, data => ShowReward(hud, popup, data.Get<RewardData>(0)));
        }
        hud.On(EventType.PassRewarded,
            data => ShowReward(hud, HudPopup.SeasonPassRewardPopup, new RewardData(data.Get<RewardResultPacket>(0)),
                TableManager.Instance.Get<TablePass>(data.Get<long>(1))?.TitleTID));
        hud.On(EventType.OpenAccountSlotOpenPopup, _ => hud.TellNews(() => hud.Hub.Get(HudPopup.AccountSlotOpenPopup)?.OpenPopup()));
        hud.On(EventType.ShowBuffList, _ => hud.Hub.OpenUnlessOpen<BuffListPopup>(HudPopup.BuffListPopup));
        hud.On(EventType.GachaResult,
            data => hud.Hub.Get<BoxRewardPopup>(HudPopup.BoxRewardPopup)?.SetData(data.Get<long>(0), data.Get<RewardResultPacket>(1)));
        hud.On(EventType.BrevanLevelUp, data =>
        {
            var (before, after, reward) = (data.Get<long>(0), data.Get<long>(1), data.Get<RewardResultPacket>(2));
            hud.TellNews(() =>
            {
                if (hud.Hub.Get<AccountLevelUpPopup>(HudPopup.AccountLevelUpPopup) is not { } popup) return;
                popup.SetData(before, after, reward);
                popup.OpenPopup();
            });
        });
        hud.On(EventType.QuestReward, data =>
        {
            foreach (var (tID, count) in data.Get<IReadOnlyList<(long TID, int Count)>>(0))
                hud.Hub.Get<QuestRewardPopup>(HudPopup.QuestRewardPopup)?.AppendData(tID, count);
        });
    }

    /// <summary>What quickly beaten guests of the field have left.</summary>
    public static void ShowQuickReward(HudWidget hud, RewardResultPacket reward) => ShowReward(hud, HudPopup.SuppressionQuickRewardPopup, new RewardData(reward));

    private static void ShowReward(HudWidget hud, HudPopup id, RewardData reward, string? titleTID = null)
    {
        // Letters may have held nothing but words.
        if (reward.ToList().Count == 0 || hud.Hub.Get<CommonRewardPopup>(id) is not { } popup) return;
        if (titleTID is not null) popup.SetTitle(titleTID);
        popup.SetReward(reward);
        popup.OpenPopup();
    }
}
