/*
 * Answers the requests games make about e-mail accounts: tokens for a password or a refresh token,
 * the profile behind an access token, and whether an address has an account. Each handler reads
 * query or form through MailForm, asks MailAccounts, and turns the result into JSON. A body that
 * can't be read is refused before any account is looked up.
 */
using System.Globalization;
using System.Net;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Platform.Mail;

/// <summary>What games ask of the e-mail accounts: tokens, and what is known of an account.</summary>
internal sealed class MailRoutes(MailAccounts accounts)
{
    private const int Known = 20001, Unknown = 20002;

    public void AddTo(PlatformServer server)
    {
        server.Add("POST /oauth/email/access_token", GiveTokens);
        server.Add("POST /1.1/email/user/get-profile", GiveProfile);
        server.Add("GET /api/email/user", async (request, stop) =>
        {
            var isKnown = await accounts.HasAccount(MailForm.ReadQuery(request)["mailAddress"] ?? "", stop).ConfigureAwait(false);
            return PlatformAnswer.GivePlain(new { resultCode = isKnown ? Known : Unknown, resultMessage = isKnown ? "There is an account." : "There is no account." });
        });
    }

    /// <summary>
    /// MailAccounts gives null tokens for every kind of refusal, and an unknown grant_type gives
    /// null too. All of them get the same 401, so the game can't tell a wrong password from too
    /// many tries.
    /// </summary>
    private async Task<HttpResponseMessage> GiveTokens(HttpRequestMessage request, CancellationToken stop)
    {
        if (await MailForm.Read(request, stop).ConfigureAwait(false) is not { } form) return MailForm.Refuse();
        var query = MailForm.ReadQuery(request);
        var device = Read("device_key");
        var tokens = Read("grant_type") switch
        {
            "refresh_token" => await accounts.Refresh(Read("token"), device, stop).ConfigureAwait(false),
            // A password belongs into the body alone: addresses are written down on the way.
            "password" => (await accounts.SignIn(form["user_id"] ?? "", form["user_pw"] ?? "", device, stop).ConfigureAwait(false)).Tokens,
            _ => null,
        };
        // After a refresh, refresh_token is the one the game sent; only the access token is newly
        // signed.
        return tokens is null
            ? PlatformAnswer.GivePlain(new { errorCode = 401, error = "invalid_grant", error_description = "Sign in again." }, HttpStatusCode.Unauthorized)
            : PlatformAnswer.GivePlain(new
            {
                errorCode = 0,
                access_token = tokens.AccessToken,
                token_type = "bearer",
                refresh_token = tokens.RefreshToken,
                expires_in = AccessTokens.Seconds.ToString(CultureInfo.InvariantCulture),
                user_key = tokens.Account.UserKey,
            });

        // The query goes before the body, even when its value is empty: "grant_type=" in the
        // address hides a grant_type in the form and ends in 401.
        string Read(string name) => query[name] ?? form[name] ?? "";
    }

    /// <summary>
    /// A token without an owner is reported by the resultCode in the body; unlike in GiveTokens, no
    /// HTTP status is passed along.
    /// </summary>
    private async Task<HttpResponseMessage> GiveProfile(HttpRequestMessage request, CancellationToken stop)
    {
        if (await MailForm.Read(request, stop).ConfigureAwait(false) is not { } form) return MailForm.Refuse();
        return await accounts.FindOwner(form["accessToken"] ?? "", stop).ConfigureAwait(false) is { } account
            ? PlatformAnswer.GivePlain(new { resultCode = 200, resultMessage = "", resultData = Describe(account) })
            : PlatformAnswer.GivePlain(new { resultCode = 401, resultMessage = "Sign in again." });
    }

    private static object Describe(MailAccount account) => new
    {
        userKey = account.UserKey,
        serviceCode = "korvath",
        mailAddress = account.Address,
        passwordYn = "Y",
        modificationDate = Write(account.Changed),
        joinDate = Write(account.Joined),
        status = "NORMAL",
        subMailAddress = account.SecondAddress,
    };

    /// <summary>
    /// Gives UTC without naming the zone: 0 becomes "1970-01-01 00:00:00". The invariant culture
    /// keeps calendar and separators the same on every machine.
    /// </summary>
    private static string Write(long seconds) =>
        DateTimeOffset.FromUnixTimeSeconds(seconds).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
}
