using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Settings.Accounts;
using Honeymoor.Game.Service;
using Honeymoor.Game.Title;
using Honeymoor.Server.Platform;
using static Honeymoor.Play.Tests.Play;
using static Honeymoor.Play.Tests.Screen;

namespace Honeymoor.Play.Tests;

/// <summary>The way in past a publisher who has terms.</summary>
public sealed class TermsTests
{
    private static TitleScene? Title => GlobalManager.Instance.GetLastScene()?.Roots
        .Select(static root => root.GetComponentInChildren<TitleScene>()).FirstOrDefault(static title => title is not null);

    [Fact]
    public void Nobody_gets_in_without_the_terms_and_nobody_is_asked_twice()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        var platform = play.Server.Server.Platform;
        platform.Terms = TermsData.Read(Path.Combine(AppContext.BaseDirectory, "content", "platform", "terms.json"));

        // Somebody new says no, and may choose again how to come in.
        ZED5Manager.Instance.SignOut();
        GoToTitle(play);
        ChooseGuest(play);
        WaitForTerms(play);
        var signUps = CountSignUps(platform);
        play.Tap(FindButton(FindTerms(play)!, "Not now")!);
        ChooseGuest(play);
        WaitForTerms(play);
        Assert.Equal(signUps, CountSignUps(platform));
        play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "Terms.png"));
        Assert.False(FindButton(FindTerms(play)!, "Agree")!.IsEnabled);
        play.Tap(FindControl<Toggle>(FindTerms(play)!)!);
        play.Tap(FindButton(FindTerms(play)!, "Agree")!);
        Start(play);

        GoToTitle(play);
        Start(play);

        platform.Terms.All.Add(new Term("fair_play", true, new() { ["en"] = new TermText("Fair play") }));
        GoToTitle(play);
        WaitForTerms(play);
        var boxes = new List<Toggle>();
        for (var list = FindTerms(play)!; FindControl<Toggle>(list, box => !boxes.Contains(box)) is { } box;) boxes.Add(box);
        Assert.Equal([false, true, true, true, true, false], boxes.Select(static box => box.IsOn));
        play.Tap(boxes[^1]);
        play.Tap(FindButton(FindTerms(play)!, "Agree")!);
        Start(play);
    }

    private static int CountSignUps(PlatformServer platform) =>
        platform.Logs.Records.Count(static record => (record.GetProperty("I_LogId").GetInt32(), record.GetProperty("I_LogDetailId").GetInt32()) == (1, 5));

    private static Dialog? FindTerms(Play play) => play.Game.Runtime.ScreenParts.OfType<Canvas>().Select(static canvas => canvas.Root).OfType<Dialog>()
        .FirstOrDefault(static dialog => dialog.IsActive && dialog.Title.Text == "Before you play");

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
        play.Until(static () => Title is not null && Find<AccountChannelPopup>() is not null);
        play.Tap(FindControl<Button>(Find<AccountChannelPopup>()!.Control, static button => button.ParentControl is { Name: "guest" })!);
    }

    /// <summary>Taps the title once it is ready.</summary>
    private static void Start(Play play)
    {
        play.Until(static () => Title is { IsReady: true });
        play.Game.Host.Tap(540f, 960f);
        play.EnterField();
    }
}
