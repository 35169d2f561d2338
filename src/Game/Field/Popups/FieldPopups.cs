/*
 * Registers the field's popups with the HUD and opens two of them in answer to events. Join gives
 * the hub a factory for each key and subscribes to the away reward and to cut scenes.
 * ShowAwayReward fills its popup before opening it, while PlayCutscene opens first, because
 * CutscenePopup.SetData starts playing at once.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Economy.Unlocks;
using Honeymoor.Game.Hud;
using Shared.StaticData;

namespace Honeymoor.Game.Field.Popups;

/// <summary>The popups that only the field has, and what they answer to.</summary>
internal static class FieldPopups
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.AfkPopup, static () => new ConnectionPopup());
        hud.Hub.Add(HudPopup.GameOverPopup, static () => new GameOverPopup());
        hud.Hub.Add(HudPopup.RankControlPopup, static () => new RankControlPopup());
        hud.Hub.Add(HudPopup.QuickMenuPopup, static () => new QuickMenuPopup());
        hud.Hub.Add(HudPopup.QuickSlotSelectPopup, static () => new QuickSlotSelectPopup());
        hud.Hub.Add(HudPopup.AccountLevelUpPopup, static () => new AccountLevelUpPopup());
        hud.Hub.Add(HudPopup.AccountSlotOpenPopup, static () => new AccountSlotOpenPopup());
        hud.Hub.Add(HudPopup.QuestRewardPopup, static () => new QuestRewardPopup());
        hud.Hub.Add(HudPopup.ContentsOpenPopup, static () => new ContentsOpenPopup { GroupID = FightPopups.NewsGroup });
        hud.Hub.Add(HudPopup.RewardPopup, static () => new CommonRewardPopup());
        hud.Hub.Add(HudPopup.CutscenePopup, static () => new CutscenePopup());
        // The same class under a key of its own, so event stories get a separate popup.
        hud.Hub.Add(HudPopup.EventCutscenePopup, static () => new CutscenePopup());
        hud.On(GameEvents.AfkPopup, (minutes, reward) => ShowAwayReward(hud, minutes, reward));
        hud.On(FrameworkEvents.CutscenePopup, story => PlayCutscene(hud, story));
    }

    private static void ShowAwayReward(HudWidget hud, int minutes, RewardResultPacket reward)
    {
        // A reward that comes while the popup is open is not shown. Without the constants the
        // comparison with null is false, and no minimum applies.
        if (hud.Hub.IsPopupEnabled(HudPopup.AfkPopup) || minutes < TableManager.Instance.TableConstant?.MinAfkMinute) return;
        var popup = hud.Hub.Get<ConnectionPopup>(HudPopup.AfkPopup);
        popup.SetData(TimeSpan.FromMinutes(minutes), reward);
        popup.OpenPopup();
    }

    private static void PlayCutscene(HudWidget hud, long gid)
    {
        // The first row's Type chooses the popup for the whole story: 0 for the story's own,
        // anything else for the event one.
        const int story = 0;
        if (TableManager.Instance.Context.Group<CutSceneDataGroup>()?.FindTableListByGID(gid).FirstOrDefault() is not { } first)
        {
            // Whatever waits for the end of this story would wait for ever.
            UIManager.Instance.EndDialogEvent();
            return;
        }
        // When the hub gives no popup, SetData is passed over.
        hud.Hub.OpenUnlessOpen<CutscenePopup>(first.Type == story ? HudPopup.CutscenePopup : HudPopup.EventCutscenePopup)?.SetData(gid);
    }
}
