/*
 * Runs the game with a double of the phone's Android service and reads the notifications that it
 * has been asked to plan. Losing the focus plans them and regaining it clears them, so the test
 * moves between Leave and Return and looks at the phone's list. It then switches off the game's
 * kind of push in the options, first with the platform refusing connections and then with it
 * answering, and expects leaving to plan nothing any more.
 */
using Honeymoor.Engine.Ui.Lists;
using Honeymoor.Game.Features.Settings.Options;
using Honeymoor.Service.Tests;
using Korvath.Service;

namespace Honeymoor.Play.Tests;

/// <summary>Players on a phone hear from the game while they are away.</summary>
public sealed class PushTests
{
    [Fact]
    public void A_phone_calls_back_who_wants_it()
    {
        var phone = new PhoneDouble();
        using var play = Begin(isHunting: true, equip: runtime => runtime.Services.Add<IAndroid>(phone));
        play.EnterField();
        // Registration finishes some time after the field has been entered, and leaving is tried
        // only once it has.
        play.Until(static () => ServiceFactory.GetService().GetPush().IsRegistered());
        Leave();
        play.Until(() => phone.Planned.Count == 4);
        var full = TableManager.Instance.Constants.MaxAfkMinute * 60;
        // The third and fourth parts of a plan are compared. The times are in seconds: the longest
        // absence in minutes times 60, then one, two and seven days, as 2 × 86400 = 172800.
        Assert.Equal([$"1001|{full}", "1002|86400", "1002|172800", "1002|604800"], phone.Planned.Values.Select(static plan => string.Join('|', plan.Split('|')[2..4])));
        Assert.All(phone.Planned.Values, static plan => Assert.DoesNotContain("", plan.Split('|')[..2]));
        Return();
        Assert.Empty(phone.Planned);

        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.OnClickOption();
        play.Game.Host.RunSeconds(1f);
        var options = Find<OptionPopup>()!;
        play.Tap(FindControl<Tab>(options.Control, static tab => tab.Text == "Game")!);
        var scroll = FindControl<ScrollView>(options.Control)!;
        scroll.ScrollPosition = 1d;
        play.Game.Host.Run(2);
        var button = FindControl<Toggle>(options.Control, static toggle => toggle.Name == nameof(PushType.Game))!;
        play.Until(() => button.IsOn);

        // Without the publisher's word the switch goes back.
        play.Server.Server.Platform.Faults.RefuseConnects = true;
        play.Tap(button);
        play.Until(() => button.IsOn);
        play.Server.Server.Platform.Faults.RefuseConnects = false;
        play.Tap(button);
        // Stays null until the first answer arrives. The question is asked again on each round, so
        // an answer from before the change only leads to another round.
        AllowTypes? agreed = null;
        play.Until(() =>
        {
            ServiceFactory.GetService().GetPush().GetPushAllow((_, allowed) => agreed = allowed);
            return agreed is { Game: AllowType.Off };
        });
        Assert.Equal(new AllowTypes(AllowType.On, AllowType.Off, AllowType.On), agreed);
        Assert.False(button.IsOn);
        play.Until(() =>
        {
            Leave();
            return phone.Planned.Count == 0;
        });

        void Leave() => play.Game.Runtime.TellFocus(false);

        void Return() => play.Game.Runtime.TellFocus(true);
    }
}
