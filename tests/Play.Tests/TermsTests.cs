/*
 * Goes through the title against a platform that has terms, or that wants proof of who the player
 * is. The terms have to be agreed to once, a term added later is asked for by itself, and a
 * platform in trouble lets the player in and asks on a later visit. GiveTerms enters the field
 * first and only then sets the terms, so they matter from the next visit to the title. From there
 * a test goes through GoToTitle, ChooseGuest when signed out, the terms dialog and Start, each
 * waiting for what it needs before it taps.
 */
using System.Net;
using System.Text;
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Settings.Accounts;
using Honeymoor.Game.Service;
using Honeymoor.Game.Title;
using Honeymoor.Server.Platform;
using Korvath.Service;

namespace Honeymoor.Play.Tests;

/// <summary>The way in past a publisher who has terms.</summary>
public sealed class TermsTests
{
    /// <summary>
    /// Looked up afresh on each use, since loading the title again brings another scene; null while
    /// there is none.
    /// </summary>
    private static TitleScene? Title => GlobalManager.Instance.GetLastScene()?.Roots
        .Select(static root => root.GetComponentInChildren<TitleScene>()).FirstOrDefault(static title => title is not null);

    [Fact]
    public void Nobody_gets_in_without_the_terms_and_nobody_is_asked_twice()
    {
        using var play = Begin(isHunting: true);
        var platform = GiveTerms(play);

        // Somebody new says no, and may choose again how to come in.
        ZED5Manager.Instance.SignOut();
        GoToTitle(play);
        ChooseGuest(play);
        WaitForTerms(play);
        // Counted while the terms are already showing. The same count after "Not now" and a second
        // choice of guest proves that turning back and trying again signs nobody up twice.
        var signUps = CountSignUps(platform);
        play.Tap(FindButton(FindTerms(play)!, "Not now")!);
        ChooseGuest(play);
        WaitForTerms(play);
        Assert.Equal(signUps, CountSignUps(platform));
        play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "Terms.png"));
        Assert.False(FindButton(FindTerms(play)!, "Agree")!.IsEnabled);
        // The first box stands for the whole list: this one tap enables "Agree", and the later
        // visit finds the four boxes below it ticked.
        play.Tap(FindControl<Toggle>(FindTerms(play)!)!);
        play.Tap(FindButton(FindTerms(play)!, "Agree")!);
        Start(play);

        GoToTitle(play);
        // Start answers no dialog, so it gets through only if the terms aren't asked for again.
        Start(play);

        platform.Terms.All.Add(new Term("fair_play", true, new() { ["en"] = new TermText("Fair play") }));
        GoToTitle(play);
        WaitForTerms(play);
        var boxes = new List<Toggle>();
        // Each turn finds the first box not yet in the list, which gathers them in the order of
        // the search and ends when none is left.
        for (var list = FindTerms(play)!; FindControl<Toggle>(list, box => !boxes.Contains(box)) is { } box;) boxes.Add(box);
        // The four terms agreed to before are still ticked. The new one at the end is not, and so
        // neither is the first box, which speaks for them all.
        Assert.Equal([false, true, true, true, true, false], boxes.Select(static box => box.IsOn));
        play.Tap(boxes[^1]);
        play.Tap(FindButton(FindTerms(play)!, "Agree")!);
        Start(play);
    }

    [Theory]
    [InlineData("gone")]
    [InlineData("silent")]
    [InlineData("unreadable")]
    [InlineData("broken")]
    public void A_server_in_trouble_keeps_nobody_out_and_asks_later(string trouble)
    {
        using var play = Begin(isHunting: true);
        var platform = GiveTerms(play);
        var faults = platform.Faults;
        // The place stays the same for the four cases, and each sets one fault there while the
        // others keep null or false.
        faults.Place = "/terms/";
        faults.RefuseConnects = trouble == "gone";
        if (trouble == "silent")
        {
            // The answer is held back for an hour, so the timeout of one second is what ends the
            // wait.
            ServiceFactory.GetService().GetConfiguration().SetHttpTimeOutSec(1);
            faults.Delay = TimeSpan.FromHours(1);
        }
        faults.Body = trouble == "unreadable" ? "<html>"u8.ToArray() : null;
        faults.Status = trouble == "broken" ? HttpStatusCode.InternalServerError : null;
        ZED5Manager.Instance.SignOut();
        GoToTitle(play);
        ChooseGuest(play);
        if (trouble == "silent") play.Until(static () => FindControl<Label>(Title!.Control, static label => label is { IsActive: true, Text: "Logging in …" }) is not null);
        Start(play);
        // The fault still holds on this second visit, and the player has to get in unasked again.
        GoToTitle(play);
        Start(play);

        // Moves the fault away from the terms. Agree waits for the dialog, so the test fails if
        // the entries without terms had been taken for consent.
        faults.Place = "nowhere";
        GoToTitle(play);
        Agree(play);
        Start(play);
    }

    /// <summary>The page in the browser says nothing to the game, so the player does; and may leave it.</summary>
    [Fact]
    public void Whoever_has_to_prove_who_they_are_can_also_turn_back()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        // Keeps the data folder of the old device, but its callback only says true.
        play.Game.Runtime.Services.Add(new Device(play.Game.Runtime.Services.Get<Device>().DataFolder, static _ => true));
        var (service, faults) = (ServiceFactory.GetService(), play.Server.Server.Platform.Faults);
        var constants = service.GetVexa2().GetExtension();
        constants.SetConstants("useSelfCertification", "true");
        constants.SetConstants("identityUrlv2", "https://platform.honeymoor.invalid/identity");
        ((IPlayerSetter)service.GetPlayer()).SetAccount(service.GetPlayer().GetPlayerId(), "KR", "", "", 0, null);
        (faults.Place, faults.Status) = ("/identity", HttpStatusCode.OK);
        Answer(isProved: false);

        var signIn = SignInManager.Instance;
        signIn.RunAuthStep(SignInManager.EAuthStep.AUTH_CHECKIDENTITYVERIFICATION);
        play.Until(() => FindDialog(play, "Proof of identity") is not null);
        // Closing the dialog must end the step as cancelled by the user and not leave it waiting.
        Assert.True(service.CloseLastUi());
        play.Until(() => signIn.AuthStep == SignInManager.EAuthStep.FAILED);
        Assert.Equal(ErrorType.USER_CANCELED, signIn.FailedResult!.TotalCode);

        signIn.RunAuthStep(SignInManager.EAuthStep.AUTH_CHECKIDENTITYVERIFICATION);
        play.Until(() => FindDialog(play, "Proof of identity") is not null);
        play.Game.Host.RunSeconds(0.5f);
        // Has to come before "Done" is tapped, as until now the platform's answer says not proved.
        Answer(isProved: true);
        play.Tap(FindButton(FindDialog(play, "Proof of identity")!, "Done")!);
        play.Until(() => signIn.AuthStep == SignInManager.EAuthStep.SUCCESS);

        // With three dollar signs, single and double braces are plain JSON and only triple ones
        // are filled in. The words are written out because a C# bool would print as "True", which
        // isn't JSON.
        void Answer(bool isProved) => faults.Body = Encoding.UTF8.GetBytes(
            $$$"""{"errorCode":0,"resultData":{"result":{{{(isProved ? "true" : "false")}}},"redirectUrl":"https://platform.honeymoor.invalid/pages/support"}}""");
    }

    /// <summary>The publisher begins to ask while somebody plays.</summary>
    private static PlatformServer GiveTerms(Play play)
    {
        play.EnterField();
        var platform = play.Server.Server.Platform;
        platform.Terms = TermsData.Read(Path.Combine(AppContext.BaseDirectory, "content", "platform", "terms.json"));
        return platform;
    }

    private static int CountSignUps(PlatformServer platform) =>
        platform.Logs.Records.Count(static record => (record.GetProperty("I_LogId").GetInt32(), record.GetProperty("I_LogDetailId").GetInt32()) == (1, 5));

    private static Dialog? FindTerms(Play play) => FindDialog(play, "Before you play");

    /// <summary>
    /// Matches the exact title among active dialogs that are the root of a canvas, and gives null
    /// if there is none, so it can serve as a condition to wait for.
    /// </summary>
    internal static Dialog? FindDialog(Play play, string title) => play.Game.Runtime.ScreenParts.OfType<Canvas>().Select(static canvas => canvas.Root).OfType<Dialog>()
        .FirstOrDefault(dialog => dialog.IsActive && dialog.Title.Text == title);

    /// <summary>Waits for the terms, reads them and agrees.</summary>
    internal static void Agree(Play play, TimeSpan reading = default)
    {
        WaitForTerms(play);
        // Moves the server's clock only; by default by nothing.
        play.Server.Clock.Advance(reading);
        play.Tap(FindControl<Toggle>(FindTerms(play)!)!);
        play.Tap(FindButton(FindTerms(play)!, "Agree")!);
    }

    /// <summary>Until they have sprung open.</summary>
    private static void WaitForTerms(Play play)
    {
        play.Until(() => FindTerms(play) is not null);
        play.Game.Host.RunSeconds(0.5f);
    }

    private static void GoToTitle(Play play)
    {
        GlobalManager.Instance.LoadScene(GlobalManager.TitleScene);
        play.Until(static () => Title is not null);
    }

    private static void ChooseGuest(Play play)
    {
        // The title can be there before the choice of accounts, so both are awaited. The guest
        // button is known by the name of its parent.
        play.Until(static () => Title is not null && Find<AccountChannelPopup>() is not null);
        play.Tap(FindControl<Button>(Find<AccountChannelPopup>()!.Control, static button => button.ParentControl is { Name: "guest" })!);
    }

    /// <summary>Taps the title once it is ready.</summary>
    private static void Start(Play play)
    {
        // A title that never gets ready fails here, before the tap.
        play.Until(static () => Title is { IsReady: true });
        play.Game.Host.Tap(540f, 960f);
        play.EnterField();
    }
}
