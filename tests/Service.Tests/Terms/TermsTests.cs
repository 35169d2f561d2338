/*
 * Follows answers about terms from the dialog through the game's files to the server, and checks
 * what the caller hears on the way. Show and ShowOne ask a question, collect the calls in a Heard
 * and return once it is open or over; the test then clicks, and End waits for the end and gives
 * the whole history as text, such as "OPENED 0, CLOSED 0". Since the history is compared as a
 * whole, a missing or doubled call fails too. Faults are set on the server's platform or the web
 * engine between questions.
 */
using System.Net;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Server.Platform;

namespace Honeymoor.Service.Tests;

/// <summary>What players agree to, from the dialog to the server and back.</summary>
public sealed class TermsTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance for each test and each row of data, so none of them
    /// sees another's server, files or player.
    /// </summary>
    private readonly TermsGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AnswersWaitForTheAccountAndStayWithIt()
    {
        var heard = Show(out var response);
        // Box 0 stands for all; the others follow the order of the terms: terms of service,
        // privacy, news, surveys.
        var (boxes, confirm) = (_game.All<Toggle>(), _game.Find<Button>(static button => button.Text == "Agree"));
        Assert.Equal("-----", Ticks(boxes));
        // With nothing ticked this click must do nothing: the dialog stays, and the history below
        // has a single end.
        confirm.Click();
        boxes[1].Click();
        Assert.False(confirm.IsEnabled);
        boxes[2].Click();
        // The two required terms are enough.
        Assert.True(confirm.IsEnabled);
        boxes[0].Click();
        Assert.Equal("xxxxx", Ticks(boxes));
        // Taking back one answer also unticks the box for all, but leaves the others.
        boxes[4].Click();
        Assert.Equal("-xxx-", Ticks(boxes));
        confirm.Click();
        Assert.Equal("OPENED 0, CLOSED 0", End(heard));
        // The second value tells whether the server has the answers. Nobody is signed in yet, so
        // they are only kept by the game.
        Assert.Equal(("terms_of_service:Y privacy:Y news:Y surveys:N", false), Answers(response()));
        Assert.Equal($"2026.12.23: {_game.Service.GetDeviceInfo().GetBundleName()} may send you news.", _game.Notice);

        // Before the sign-in nothing proves who sends them.
        Assert.True(_game.Game.Wait<IResult>(_game.Service.GetChannelManager().SignUp).IsSuccess);
        Assert.Equal(30057113, _game.Game.Wait<IResult>(_game.Terms.PostAgreementMultiple).TotalCode);
        _game.SignIn();
        Assert.True(_game.Game.Wait<IResult>(_game.Terms.PostAgreementMultiple).IsSuccess);
        // The log is sorted and without repeats, so the order in which its batches arrive doesn't
        // matter.
        _game.Game.Until(() => _game.Log == "AGREE_MULTI:news AGREE_MULTI:privacy AGREE_MULTI:surveys AGREE_MULTI:terms_of_service");

        // A new server on the same database file: what it knows now was really stored.
        _game.Restart(withServer: true);
        _game.SignIn();
        Assert.True(_game.Game.Wait<IResult>(_game.Terms.PostAgreementMultiple).IsSuccess);
        // Without "OPENED" no dialog was shown. Surveys were refused and still aren't asked about
        // again, so a "no" to optional terms counts as an answer.
        Assert.Equal("CLOSED 10017101", End(Show(out response)));
        Assert.Equal(("terms_of_service:Y privacy:Y news:Y surveys:N", true), Answers(response()));

        _game.Server.Platform.Terms.All.Add(new Term("fair_play", true, new() { ["en"] = new TermText("Fair play") }));
        heard = Show(out response);
        // A new required term brings the dialog back with the earlier answers filled in: surveys
        // stay off, and the new term is the last box, at index 5.
        Assert.Equal("-xxx--", Ticks(_game.All<Toggle>()));
        _game.All<Toggle>()[5].Click();
        _game.Press("Agree");
        Assert.Equal("OPENED 0, CLOSED 0", End(heard));
        _game.Game.Until(() => _game.Log.Contains("AGREE_MULTI:fair_play", StringComparison.Ordinal));
        Assert.Equal("CLOSED 10017101", End(Show(out _)));
    }

    [Fact]
    public void OneOfTheTermsIsReadAndAnsweredAlone()
    {
        _game.SignIn();
        var heard = ShowOne();
        var page = _game.Web.Pages[^1];
        Assert.Equal($"{TermsGame.Host}/pages/terms/news?KVLanguage=en", page.Url);
        _game.Press("Not now");
        // Declining ends with the same code as closing the window, and stores nothing: the next
        // question opens again.
        Assert.Equal("OPENED 0, CLOSED 30017214", End(heard));
        Assert.True(page.IsDisposed);

        heard = ShowOne();
        _game.Press("Agree");
        Assert.Equal("OPENED 0, CLOSED 0", End(heard));
        _game.Game.Until(() => _game.Log == "AGREE_SINGLE:news");
        // Already answered, so it closes without opening. Posting the same answer once more still
        // succeeds.
        Assert.Equal("CLOSED 10017201", End(ShowOne()));
        Assert.True(_game.Game.Wait<IResult>(listener => _game.Terms.PostAgreement("news", listener)).IsSuccess);
        // Neither code opens a page, but an empty one ends as FAILED and an unknown one as CLOSED.
        Assert.Equal("FAILED 30047216", End(ShowOne("")));
        Assert.Equal("CLOSED 30057209", End(ShowOne("unknown")));
    }

    /// <summary>The page of one that is asked about alone, and the one behind a line of the list.</summary>
    [Fact]
    public void LongTermsShowHowLongTheyAre()
    {
        Show(out _);
        _game.Find<RoundButton>(static button => button.Name == "Detail").Click();
        // The pattern asks for exactly one page, and that one with a scroll bar. The list itself
        // opens none.
        _game.Game.Until(() => _game.Web.Pages is [{ UseScrollBar: true }]);
        _game.Service.CloseLastUi();
        _game.Service.CloseLastUi();
        _game.SignIn();
        ShowOne();
        Assert.True(_game.Web.Pages[^1].UseScrollBar);
        // Closed pages stay in the list, so the detail page still counts.
        Assert.Equal(2, _game.Web.Pages.Count);
    }

    /// <summary>Where no page can be shown there is no question; where it doesn't come, the player may try again or leave.</summary>
    [Fact]
    public void APageThatDoesNotComeKeepsNobody()
    {
        _game.Web.IsAvailable = false;
        Assert.Equal("FAILED 10020000", End(ShowOne()));
        _game.Web.IsAvailable = true;
        _game.Web.FindTitle = static _ => null;
        var heard = ShowOne();
        // Kept in a variable because Find sees active controls only, and the button hides as soon
        // as the page has come.
        var retry = _game.Find<Button>(static button => button.Text == "Try again");
        _game.Web.FindTitle = static url => url;
        retry.Click();
        _game.Game.Until(() => !retry.IsActive);
        // A page that was there and is lost brings the button back.
        _game.Web.Pages[^1].Lose();
        _game.Game.Until(() => retry.IsActive);
        retry.Click();
        _game.Game.Until(() => !retry.IsActive);
        // One question, three attempts to load, but two pages.
        Assert.Equal(2, _game.Web.Pages.Count);
        _game.Service.CloseLastUi();
        Assert.Equal("OPENED 0, CLOSED 30017214", End(heard));
    }

    [Fact]
    public void ServersInTroubleEndTheQuestionAtOnce()
    {
        // One fault at a time: it is taken back before the next is set, so a code belongs to a
        // single cause. None of these questions gets as far as "OPENED".
        var faults = _game.Server.Platform.Faults;
        faults.RefuseConnects = true;
        Assert.Equal("FAILED 20017107", End(Show(out _)));
        faults.RefuseConnects = false;
        faults.Body = "nonsense"u8.ToArray();
        Assert.Equal("FAILED 40047108", End(Show(out _)));
        // The same broken answer gives each kind of question a code of its own.
        Assert.Equal("FAILED 40047208", End(ShowOne()));
        faults.Body = null;
        faults.Status = HttpStatusCode.InternalServerError;
        Assert.Equal("FAILED 30057109", End(Show(out _)));
        faults.Status = null;
        // No terms at all is a regular end: CLOSED, with an empty list.
        _game.Server.Platform.Terms = new TermsData();
        Assert.Equal("CLOSED 30057115", End(Show(out var response)));
        Assert.Equal([], response().Data!);
    }

    /// <summary>A failed post is made good by the next start.</summary>
    [Fact]
    public void AnswersOutliveAFailedPost()
    {
        _game.SignIn();
        var heard = Show(out _);
        _game.All<Toggle>()[0].Click();
        // Only now, as the question itself needs the server to open.
        _game.Server.Platform.Faults.RefuseConnects = true;
        _game.Press("Agree");
        // The dialog closes although the post failed, with the error as its code. The answers are
        // kept, and the post below sends them.
        Assert.Equal("OPENED 0, CLOSED 20017111", End(heard));
        _game.Server.Platform.Faults.RefuseConnects = false;
        Assert.True(_game.Game.Wait<IResult>(_game.Terms.PostAgreementMultiple).IsSuccess);
        Assert.Equal("CLOSED 10017101", End(Show(out _)));
    }

    /// <summary>However a question is interrupted, it ends once, and the next one can be asked.</summary>
    [Theory]
    [InlineData("terms", "OPENED 0, FAILED 30017114")]
    [InlineData("one", "OPENED 0, CLOSED 30017214")]
    [InlineData("birthday", "OPENED 0, FAILED 30017607")]
    [InlineData("parents", "OPENED 0, FAILED 30017607")]
    [InlineData("refusal", "CLOSED 30047608")]
    public void InterruptedQuestionsEndOnce(string question, string expected)
    {
        _game.SignIn();
        ((IPlayerSetter)_game.Service.GetPlayer()).SetCountryCode("DE");
        // Closing comes a second time to show that a question also works after one that a change
        // of scene has ended.
        foreach (var interrupt in (Action[])[() => _game.Service.CloseLastUi(), () => _game.Game.Host.Runtime.Scenes.Load("Next"), () => _game.Service.CloseLastUi()])
        {
            var heard = Ask();
            // Waits for the dialog and not for "OPENED", which the refusal never tells.
            _game.Game.Until(() => _game.Service.ContainsUi());
            _game.Game.Host.Run(3);
            // Asked while the first is still open. The other kinds have no second question, and
            // the check below then compares the expected text with itself.
            Heard? second = question is "terms" or "one" ? Ask() : null;
            interrupt();
            _game.Game.Until(() => heard.IsOver);
            // Gives a second ending time to arrive, which would show in the history.
            _game.Game.Host.Run(5);
            Assert.Equal(expected, heard.ToString());
            Assert.Equal("FAILED 10030000", second?.ToString() ?? "FAILED 10030000");
            Assert.False(_game.Service.ContainsUi());
        }

        Heard Ask()
        {
            var heard = new Heard();
            var more = _game.Terms.GetExtension();
            switch (question)
            {
                case "terms":
                    _game.Terms.Show((result, _, state) => heard.Hear(result, state));
                    break;
                case "one":
                    _game.Terms.ShowIndividual("news", (result, _, state) => heard.Hear(result, state));
                    break;
                case "birthday":
                    more.ShowCoppaAge(isCoppaCountry: true, isAgeGateCountry: false, heard.Hear);
                    break;
                case "parents":
                    more.ShowCoppaEmail(16, isFromAgeView: false, heard.Hear);
                    break;
                default:
                    more.ShowCoppaParentCancel(heard.Hear);
                    break;
            }
            return heard;
        }
    }

    [Fact]
    public void TheGameMayAskInItsOwnWay()
    {
        // The game's own way has to call both: open, then close with the answers. Here it agrees
        // to what is required and nothing else, so news and surveys come back as N.
        _game.Terms.GetExtension().OverrideShowDialogMethod(static (request, open, close) =>
        {
            open();
            close(new(true, Array.ConvertAll(request.Items, static item => item with { Agree = item.Data.Required })));
        });
        Assert.Equal("OPENED 0, CLOSED 0", End(Show(out var response)));
        Assert.Equal(("terms_of_service:Y privacy:Y news:N surveys:N", false), Answers(response()));
    }

    private static string Ticks(Toggle[] boxes) => string.Concat(boxes.Select(static box => box.IsOn ? 'x' : '-'));

    private static (string, bool) Answers(TermsOfServiceShowCloseResponse response) =>
        (string.Join(' ', response.Data!.Select(static agreement => $"{agreement.Type}:{agreement.AgreeRawData}")), response.AppliedServer);

    /// <summary>
    /// Over means that anything but OPENED was heard. Without that, the wait gives up after a
    /// minute and fails the test.
    /// </summary>
    private string End(Heard heard)
    {
        _game.Game.Until(() => heard.IsOver);
        return heard.ToString();
    }

    /// <summary>Asks, and waits until the dialog is open or it is over.</summary>
    private Heard Show(out Func<TermsOfServiceShowCloseResponse> response)
    {
        // The listener and the returned function share this variable, so the function gives the
        // latest response. Call it after End, or it may still hold the one from the opening.
        var (heard, last) = (new Heard(), default(TermsOfServiceShowCloseResponse));
        _game.Terms.Show((result, told, state) =>
        {
            last = told;
            heard.Hear(result, state);
        });
        response = () => last;
        return Wait(heard);
    }

    private Heard ShowOne(string code = "news")
    {
        var heard = new Heard();
        _game.Terms.ShowIndividual(code, (result, _, state) => heard.Hear(result, state));
        return Wait(heard);
    }

    private Heard Wait(Heard heard)
    {
        // Some questions end without opening, so waiting for the open dialog alone would never
        // finish for them.
        _game.Game.Until(() => heard.IsOpen || heard.IsOver);
        _game.Game.Host.Run(3);
        return heard;
    }
}
