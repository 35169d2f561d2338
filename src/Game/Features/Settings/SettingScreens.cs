using Honeymoor.Game.Features.Settings.Accounts;
using Honeymoor.Game.Features.Settings.Help;
using Honeymoor.Game.Features.Settings.News;
using Honeymoor.Game.Features.Settings.Options;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Settings;

/// <summary>Options, the help book and the notice board on the field's screen.</summary>
internal static class SettingScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.OptionPopup, () =>
        {
            var options = new OptionPopup();
            options.LogOutClicked += () => hud.Hub.Own<AccountLogOutPopup>().OpenPopup();
            options.DeleteClicked += () => hud.Hub.Own<AccountDeletePopup>().OpenPopup();
            return options;
        });
        hud.Hub.Add(HudPopup.NoticePopup, static () => new NoticePopup());
        hud.Hub.Add(HudPopup.HelpPopup, static () => new HelpPopup());
        hud.On(EventType.AccountLinkConfirmPopup, _ => hud.Hub.Own<AccountLinkConfirmPopup>().OpenPopup());
        hud.On(EventType.AccountDeleteConfirmPopup, _ =>
        {
            // However it is closed, there is nobody left to play here.
            var popup = hud.Hub.Own<AccountDeleteConfirmPopup>();
            popup.OnClosed += AccountScreens.GoToTitle;
            popup.OpenPopup();
        });
        // Both lie above the screen that asked for them and close nothing.
        hud.On(EventType.ShowNotice, _ => hud.Hub.OpenUnlessOpen<NoticePopup>(HudPopup.NoticePopup));
        hud.On(GameEvents.ShowHelp, id => hud.Hub.OpenUnlessOpen<HelpPopup>(HudPopup.HelpPopup)?.SetData(id));
    }
}
