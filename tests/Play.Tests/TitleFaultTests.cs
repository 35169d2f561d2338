using System.Net;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Settings.Accounts;
using Honeymoor.Server;
using Honeymoor.Server.Platform;
using Korvath.Service;

namespace Honeymoor.Play.Tests;

/// <summary>Whatever the platform does on the way in, the player gets to read something, or to choose; the title never only waits.</summary>
public sealed class TitleFaultTests
{
    private static readonly Dictionary<string, Action<PlatformFaults>> Faults = new()
    {
        ["gone"] = static faults => faults.RefuseConnects = true,
        ["late"] = static faults => faults.Delay = TimeSpan.FromHours(1),
        ["refusing"] = static faults => (faults.Status, faults.Body) = (HttpStatusCode.Forbidden, """{"errorCode":1234,"errorMessage":"no"}"""u8.ToArray()),
        ["failing"] = static faults => (faults.Status, faults.Body) = (HttpStatusCode.InternalServerError, "<html>"u8.ToArray()),
        ["forgetful"] = static faults => faults.Body = """{"errorCode":0}"""u8.ToArray(),
    };

    /// <summary>What is asked on the way of a new guest, in its order; the last two of a player who comes back.</summary>
    public static TheoryData<string, string, bool> Places
    {
        get
        {
            var places = new TheoryData<string, string, bool>();
            foreach (var fault in Faults.Keys)
            {
                foreach (var place in (string[])["cdn.config", "ServerList", "constants", "promotion", "sign-up", "sign-in"]) places.Add(place, fault, false);
                foreach (var place in (string[])["sign-in", "withdraw/status"]) places.Add(place, fault, true);
            }
            return places;
        }
    }

    [Theory]
    [MemberData(nameof(Places))]
    public void Every_fault_ends_in_a_message_or_a_choice(string place, string fault, bool isBack)
    {
        using var play = isBack ? Begin() : Open();
        ServiceFactory.GetService().GetConfiguration().SetHttpTimeOutSec(1);
        var faults = play.Server.Server.Platform.Faults;
        faults.Place = place;
        Faults[fault](faults);
        if (isBack) GlobalManager.Instance.LoadScene(GlobalManager.TitleScene);
        else Title!.Splash.Skip();

        var hasChosen = false;
        play.Until(() =>
        {
            if (!hasChosen && Find<AccountChannelPopup>() is { } doors)
            {
                hasChosen = true;
                doors.Panel.OnClickGuest();
            }
            return Title is { IsReady: true } || Message is not null;
        });
        // What keeps nobody from playing is passed over, and who has nothing to say of an account's end has none to tell.
        Assert.Equal(place == "promotion" || (place, fault) is ("withdraw/status", "forgetful"), Title!.IsReady);
        if (Message is not { } message) return;
        Assert.NotNull(FindControl<Label>(message.Control, static label => label.Text.Length > 20));
        play.Tap(FindControl<Button>(message.Control)!);
        play.Until(() => play.Game.Runtime.QuitRequested || Find<AccountChannelPopup>() is not null || Message is not null);
    }

    public static TheoryData<string, Action<ServerFaults>, bool> GameServer => new()
    {
        { "nobody can connect", static faults => faults.RefuseConnects = true, false },
        { "no answer leaves", static faults => faults.IsSilent = true, false },
        { "the login is refused", static faults => faults.Refuse(nameof(ReqLoginWithKorvath), eErrorCode.IlligalAuthenticationLogin), false },
        { "the login's answer is cut", static faults => faults.CutAt(nameof(AnsLogin)), true },
        { "the list is refused", static faults => faults.Refuse(nameof(ReqBrevansList), eErrorCode.Failed), true },
        { "the list is cut", static faults => faults.CutAt(nameof(AnsBrevansList)), true },
        { "the new player is refused", static faults => faults.Refuse(nameof(ReqCreateBrevans), eErrorCode.Failed), true },
        { "the new player is cut", static faults => faults.CutAt(nameof(AnsCreateBrevans)), true },
    };

    /// <summary>What happens once only leaves a title that can be tapped again, or goes on by itself.</summary>
    [Theory]
    [MemberData(nameof(GameServer))]
    public void The_game_server_doesnt_leave_the_title_waiting_either(string name, Action<ServerFaults> fault, bool isPassing)
    {
        Assert.NotEmpty(name);
        using var play = Open();
        fault(play.Server.Server.Faults);
        Title!.Splash.Skip();
        var hasChosen = false;
        play.Until(() =>
        {
            if (!hasChosen && Find<AccountChannelPopup>() is { } doors)
            {
                hasChosen = true;
                doors.Panel.OnClickGuest();
            }
            if (!isPassing) return Message is not null;
            // Whoever is told something reads it and taps again.
            if (Message is { } message) message.OnClickConfirm();
            else if (Title is { IsReady: true } title) title.OnClickStart();
            return Client.IsInPlay;
        });
    }
}
