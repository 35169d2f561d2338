/*
 * Serves two HTML pages, one to sign in or sign up and one to change an account, each under GET
 * and POST. Answer does what both need: it checks the origin, reads query and form into an Asked,
 * calls the page's handler and adds headers to its response. The handlers pick the work by the
 * form's "action", leave it to MailAccounts, and draw the page again with a notice if something
 * was refused. A sign-in that came with a game code ends in a redirect that carries the tokens to
 * the game. No state stays here between requests, so the query has to bring device, game and
 * access token each time.
 */
using System.Collections.Specialized;
using System.Globalization;
using System.Net;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Platform.Mail;

/// <summary>The pages on which players sign in by e-mail, make an account, and change it. They show in the game, which hears of a sign-in by a link.</summary>
internal sealed class MailPages(MailAccounts accounts, PageRoutes pages)
{
    /// <summary>The only pages that take what players type.</summary>
    public const string Folder = $"{PageRoutes.Folder}emailauth/";

    /// <summary>
    /// Each value names a form when it is drawn and is compared with the posted "action"
    /// afterwards, so both sides have to use the same constant.
    /// </summary>
    private const string SignIn = "sign-in", SignUp = "sign-up", SetPassword = "password", SetSecond = "second";

    public void AddTo(PlatformServer server)
    {
        // Both methods share a handler: without a form no action matches, and the page is merely
        // drawn.
        foreach (var method in (string[])["GET", "POST"])
        {
            server.Add($"{method} {Folder}login", (request, stop) => Answer(request, AnswerLogin, stop));
            server.Add($"{method} {Folder}manage", (request, stop) => Answer(request, AnswerManage, stop));
        }
    }

    /// <summary>
    /// Handlers get an Asked whose form is never null: a GET has an empty one, and a POST that
    /// can't be read is refused before the handler runs.
    /// </summary>
    private async Task<HttpResponseMessage> Answer(HttpRequestMessage request, Func<Asked, CancellationToken, Task<HttpResponseMessage>> answer, CancellationToken stop)
    {
        // Another site's form could sign the player in as somebody else.
        if (request.Headers.TryGetValues("Origin", out var origins) && string.Concat(origins) != request.RequestUri!.GetLeftPart(UriPartial.Authority))
            return PlatformAnswer.Refuse(HttpStatusCode.Forbidden, "This form belongs to another page.");
        var query = MailForm.ReadQuery(request);
        var form = request.Method == HttpMethod.Post ? await MailForm.Read(request, stop).ConfigureAwait(false) : [];
        if (form is null) return MailForm.Refuse();
        var given = await answer(new Asked(query, form, pages.Begin(query["language"])), stop).ConfigureAwait(false);
        // Set on whatever the handler returns, the redirect included, whose Location holds both
        // tokens.
        given.Headers.TryAddWithoutValidation("Cache-Control", "no-store");
        // The address may open an account. Forms still tell their own page where they come from.
        given.Headers.TryAddWithoutValidation("Referrer-Policy", "same-origin");
        return given;
    }

    private async Task<HttpResponseMessage> AnswerLogin(Asked asked, CancellationToken stop)
    {
        // The address loses blanks at its ends, which IsAddress would refuse; the password stays
        // as typed, since a blank may belong to it.
        var (action, address, password, page) = (asked.Form["action"], asked["address"].Trim(), asked["password"], asked.Page);
        // A sign-up with two different passwords misses its arm and reaches the last one, so
        // MailAccounts is not asked and no refusal comes back. The notice for it therefore goes by
        // the action.
        var (tokens, refusal) = action switch
        {
            SignIn => await accounts.SignIn(address, password, asked.Device, stop).ConfigureAwait(false),
            SignUp when password == asked["repeated"] => await accounts.SignUp(address, password, asked.Device, stop).ConfigureAwait(false),
            _ => (null, MailRefusal.None),
        };
        if (tokens is not null && asked.Game.Length > 0) return LeadBack(asked.Game, tokens);
        page.FrameTitle("Page_Mail_SignIn");
        // The key is made from the enum member's name: WrongPassword looks up
        // Page_Mail_WrongPassword. Whoever renames or adds a member has to see to its text as
        // well.
        if (refusal != MailRefusal.None) page.Notice(page.Find($"Page_Mail_{refusal}"), isGood: false);
        else if (action == SignUp) page.Notice(page.Find("Page_Mail_NotRepeated"), isGood: false);
        // After a refusal the typed address is filled in again, but passwords are not handed back
        // to the page.
        page.Form(SignIn, page.Find("Page_Mail_SignIn"),
        [
            new PageField("address", "email", page.Find("Page_Mail_Address"), "username", address),
            new PageField("password", "password", page.Find("Page_Mail_Password"), "current-password"),
        ]);
        page.Form(SignUp, page.Find("Page_Mail_SignUp"),
        [
            new PageField("address", "email", page.Find("Page_Mail_Address"), "username", address),
            new PageField("password", "password", page.Find("Page_Mail_Password"), "new-password"),
            new PageField("repeated", "password", page.Find("Page_Mail_Repeat"), "new-password"),
        ], page.Find("Page_Mail_New"), isOpen: action == SignUp);
        page.Paragraph(page.Find("Page_Mail_NoMail"));
        return page.ToAnswer();
    }

    private async Task<HttpResponseMessage> AnswerManage(Asked asked, CancellationToken stop)
    {
        var (action, page) = (asked.Form["action"], asked.Page);
        page.FrameTitle("Page_Mail_Manage");
        // The access token in the page's address is looked up anew for each request, before any
        // action. A missing one is looked up as empty text.
        if (await accounts.FindOwner(asked.Query["accessToken"] ?? "", stop).ConfigureAwait(false) is not { } account)
        {
            page.Paragraph(page.Find("Page_Mail_Gone"));
            return page.ToAnswer();
        }
        // The second value is the text for success; it stays null when no known action was posted,
        // and then no notice is shown.
        var (refusal, done) = action switch
        {
            SetPassword => (await accounts.SetPassword(account, asked["password"], asked["new"], asked.Device, stop).ConfigureAwait(false), "Page_Mail_PasswordSet"),
            SetSecond => (await accounts.SetSecondAddress(account, asked["password"], asked["address"].Trim(), stop).ConfigureAwait(false), "Page_Mail_SecondSet"),
            _ => (MailRefusal.None, (string?)null),
        };
        if (done is not null) page.Notice(page.Find(refusal == MailRefusal.None ? done : $"Page_Mail_{refusal}"), isGood: refusal == MailRefusal.None);
        WriteManage(page, account, asked, isRefused: refusal != MailRefusal.None);
        return page.ToAnswer();
    }

    /// <summary>
    /// The account was read before the change, so its SecondAddress may be out of date by now.
    /// After a posted change the typed address is shown instead, whether it was accepted or
    /// refused.
    /// </summary>
    private static void WriteManage(PageWriter page, MailAccount account, Asked asked, bool isRefused)
    {
        var action = asked.Form["action"];
        var second = action == SetSecond ? asked["address"].Trim() : account.SecondAddress;
        page.Paragraph(account.Address);
        // The address may be left empty, which removes the second one. The form is open while
        // there is none, or after its own refusal; once an address has been accepted it is closed.
        page.Form(SetSecond, page.Find("Page_Mail_SetSecond"),
        [
            new PageField("address", "email", page.Find("Page_Mail_Address"), "off", second, IsNeeded: false),
            new PageField("password", "password", page.Find("Page_Mail_Password"), "current-password"),
        ], page.Find("Page_Mail_Second"), isOpen: second.Length == 0 || (isRefused && action == SetSecond), page.Find("Page_Mail_SecondHint"));
        page.Form(SetPassword, page.Find("Page_Mail_SetPassword"),
        [
            new PageField("password", "password", page.Find("Page_Mail_OldPassword"), "current-password"),
            new PageField("new", "password", page.Find("Page_Mail_NewPassword"), "new-password"),
        ], page.Find("Page_Mail_NewPassword"), isOpen: isRefused && action == SetPassword);
    }

    /// <summary>Tells the game who signed in.</summary>
    private static HttpResponseMessage LeadBack(string game, MailTokens tokens)
    {
        var told = new (string Name, string Value)[]
        {
            ("resultCode", "0"),
            ("emailAddress", tokens.Account.Address),
            ("userKey", tokens.Account.UserKey),
            ("accessToken", tokens.AccessToken),
            ("refreshToken", tokens.RefreshToken),
            ("expiresIn", AccessTokens.Seconds.ToString(CultureInfo.InvariantCulture)),
            ("loginType", "email"),
        };
        var answer = new HttpResponseMessage(HttpStatusCode.Found) { Content = new ByteArrayContent([]) };
        // Values are escaped because an address may hold signs that mean something in a query: "+"
        // becomes %2B and "@" becomes %40.
        var query = string.Join('&', told.Select(static pair => $"{pair.Name}={Uri.EscapeDataString(pair.Value)}"));
        answer.Headers.TryAddWithoutValidation("Location", $"kv{game}://kvwebview/authenticate?{query}");
        return answer;
    }

    /// <param name="Query">Of the page's address.</param>
    /// <param name="Form">What was typed; empty when the page has only just opened.</param>
    private sealed record Asked(NameValueCollection Query, NameValueCollection Form, PageWriter Page)
    {
        /// <summary>
        /// Sign-in stores the login under this key, and a new password signs out the devices with
        /// other keys. The page must get the same key both times, or the player's own device is
        /// signed out too.
        /// </summary>
        public string Device => Query["kvDeviceKey"] ?? "";

        /// <summary>The game's code; empty when the page names none that could be one.</summary>
        public string Game => Query["gameCode"] is { } code && code.All(char.IsAsciiLetterOrDigit) ? code : "";

        /// <summary>
        /// A missing field reads as empty text, so callers can trim and compare without a check for
        /// null.
        /// </summary>
        public string this[string name] => Form[name] ?? "";
    }
}
