/*
 * Adds the push switches to the settings page and keeps them in step with the service.
 * CreatePushView builds them once and hidden; RefreshPushes, called by each ReloadData, asks the
 * service whether to show them and which are on. The two answers touch different things, so their
 * order doesn't matter.
 */
using Honeymoor.Game.Service;
using Korvath.Service;

namespace Honeymoor.Game.Features.Settings.Options;

// Which messages the player gets while the game is closed. Devices that show none have no switches for them.
public sealed partial class OptionPopup
{
    private readonly Column _pushView = new("Pushes") { Gap = RowGap };
    private readonly Dictionary<PushType, Toggle> _pushButtons = [];

    private Column CreatePushView()
    {
        foreach (var (pushType, icon) in ((PushType, string)[])[(PushType.Notice, "bell"), (PushType.Game, "mail"), (PushType.Night, "lantern")])
        {
            var button = _pushButtons[pushType] = new Toggle { Name = pushType.ToString() };
            // SetSilently goes along as the callback, so that the service can set the switch
            // without raising Changed and starting another request.
            button.Changed += isOn => ZED5Manager.Instance.SetPushAllow(pushType, isOn ? AllowType.On : AllowType.Off, button.SetSilently);
            _pushView.Add(Setting(ZED5Manager.GetPushName(pushType), button, icon));
        }
        _pushView.SetActive(false);
        return _pushView;
    }

    private void RefreshPushes()
    {
        var service = ZED5Manager.Instance;
        service.GetNotificationSetting(setting => _pushView.SetActive(setting != NotificationSetting.None));
        service.GetPushAllow(allowed =>
        {
            // Sets each switch, so a type that is missing from the answer is turned off.
            foreach (var (pushType, button) in _pushButtons) button.SetSilently(allowed.Contains(pushType));
        });
    }
}
