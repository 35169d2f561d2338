/*
 * Serves the agreements of players, the age state that parents' consent depends on, and the page
 * on which parents decide. Answer and AnswerParents wrap the handlers for their two forms of
 * answer; both go through Ask, which reads the request, checks the player's token and runs the
 * handler within one Change of the world. Refused, thrown in a handler or while reading, becomes
 * an error code in an OK answer. The page's buttons lead to the decide route, which stores the
 * decision and then redirects.
 */
using System.Globalization;
using System.Text.Json;

namespace Honeymoor.Server.Platform;

/// <summary>Keeps with the accounts what players have agreed to, and what their parents say. Only the players themselves may ask.</summary>
internal sealed class AgreementRoutes(Task<World> world)
{
    /// <summary>
    /// Lies under the folder for pages, so PlatformServer.AnswerPage lets the GET for a decision
    /// through.
    /// </summary>
    private const string Parents = $"{PageRoutes.Folder}parents";
    private const int WrongRequest = 1000, WrongToken = 1100, NoAgreement = 30001;
    /// <summary>
    /// Result codes of the parents' answers only; RegisteredBefore is returned as a result, not
    /// thrown as a refusal.
    /// </summary>
    private const int Ok = 200, RegisteredBefore = 1002;

    /// <summary>Codes are shorter, and fewer; more would only fill the file.</summary>
    private const int LongestCode = 64, MostAgreements = 100, LongestBody = 1 << 14;

    /// <summary>
    /// The web defaults ignore case in member names, so "playerId" fills PlayerID, and they also
    /// accept numbers written as strings.
    /// </summary>
    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web);

    public void AddTo(PlatformServer server)
    {
        server.Add("GET /agreements/agreement/multiple", Answer(static (accounts, playerID, _) =>
        {
            var agreements = accounts.AgreementsOf(playerID);
            // An empty list is answered as an error code, not as a success with nothing in it.
            return agreements.Count == 0 ? throw new Refused(NoAgreement, "This player hasn't agreed to anything.") : new
            {
                playerId = playerID, gameCode = "", agreementList = agreements.ConvertAll(static known => new { type = known.Code, agreementFlag = known.Flag }),
            };
        }));
        server.Add("GET /agreements/agreement", Answer(static (accounts, playerID, request) =>
        {
            var agreements = accounts.AgreementsOf(playerID);
            return agreements.Find(known => known.Code == request.Type) is not { } agreement ? throw new Refused(NoAgreement, "This player hasn't answered yet.") : new
            {
                playerId = playerID, gameCode = "", type = agreement.Code, agreementFlag = agreement.Flag,
                creationDatetime = Write(agreement.Created), modificationDatetime = Write(agreement.Changed),
            };
        }));
        // A missing list counts as an empty one, which stores nothing and still succeeds.
        server.Add("POST /agreements/agreement/multiple", Answer(static (accounts, playerID, request) => Keep(accounts, playerID, request.AgreementList ?? [])));
        // Request derives from Agreement, so a single agreement is the request itself, with its
        // own type and flag.
        server.Add("POST /agreements/agreement", Answer(static (accounts, playerID, request) => Keep(accounts, playerID, [request])));

        server.Add($"GET {Parents}/v1/coppa/status", AnswerParents(static (accounts, playerID, _) => (Ok, accounts.AgeStateOf(playerID))));
        server.Add($"POST {Parents}/v1/coppa/register", AnswerParents(static (accounts, playerID, request) =>
        {
            // Comes before the level is looked at: once a state is known, a repeated registration
            // gets 1002 and changes nothing, even if it names no level.
            if (accounts.AgeStateOf(playerID) != Accounts.UnknownAge) return (RegisteredBefore, 0);
            accounts.SetAgeState(playerID, request.Level ?? throw new Refused(WrongRequest, "What is to be registered?"));
            return (Ok, 0);
        }));
        AddParentsPage(server);

        // The invariant culture keeps the calendar and separators the same whatever the machine's
        // settings are.
        static string Write(DateTime time) => time.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
    }

    /// <summary>Both buttons of the page lead here first, so that the server knows the decision, too.</summary>
    private void AddParentsPage(PlatformServer server)
    {
        // These numbers are at once the last part of the button's address, the stored age state
        // and the status in the redirect.
        const int agreed = 4, refused = 5;
        server.Pages.AddPage(server, "parents/coppa", (page, address) =>
        {
            var query = System.Web.HttpUtility.ParseQueryString(address.Query);
            page.Title("Page_Parents");
            page.Paragraph(string.Format(CultureInfo.InvariantCulture, page.Find("Page_ParentsHint"), query["coppaAge"]));
            // Without a parents' question the page shows only its hint; the decide route checks
            // the same setting and then answers that there is no such page.
            if (!server.Terms.AsksParents) return Task.CompletedTask;
            page.Link(page.Find("Page_ParentsAgree"), AddressOf(agreed));
            page.Link(page.Find("Page_ParentsRefuse"), AddressOf(refused));
            return Task.CompletedTask;

            // The id is escaped so that a character such as "&" in it can't end the parameter
            // early.
            string AddressOf(int state) => $"{Parents}/decide/{state}?playerId={Uri.EscapeDataString(query["playerId"] ?? "")}";
        });
        server.Add($"GET {Parents}/decide/*", async (request, stop) =>
        {
            // Only "4" as the last segment means agreement; anything else there counts as a
            // refusal.
            var (playerID, state) = (Request.Read(request.RequestUri!).PlayerID, request.RequestUri!.Segments[^1] == $"{agreed}" ? agreed : refused);
            var accounts = (await world.WaitAsync(stop).ConfigureAwait(false)).Accounts;
            if (!server.Terms.AsksParents || playerID is null) return PlatformAnswer.Refuse(System.Net.HttpStatusCode.NotFound, "There is no such page.");
            (await world).Change(_ =>
            {
                // Sets the state whatever it was before, unlike the register request, so a
                // decision replaces a registered level.
                accounts.SetAgeState(playerID, state);
                return true;
            });
            // Built only after the decision is stored; the redirect hands the same number, 4 or 5,
            // on to the game.
            var answer = new HttpResponseMessage(System.Net.HttpStatusCode.Found) { Content = new ByteArrayContent([]) };
            answer.Headers.Location = new Uri($"kvdrovel://kvwebview/coppa?status={state}");
            return answer;
        });
    }

    /// <summary>Every start sends what it knows, often nothing; the other answers stay.</summary>
    /// <returns>A number that says nothing, but has to be there.</returns>
    private static object? Keep(Accounts accounts, string playerID, IReadOnlyList<Agreement> agreements)
    {
        // The whole list is checked before anything is stored, so one bad entry, a null one
        // included, leaves all answers as they were. 100 entries pass and 101 don't; flags are a
        // capital "Y" or "N".
        if (agreements.Count > MostAgreements || agreements.Any(static agreement => agreement is not { Type.Length: > 0 and <= LongestCode, AgreementFlag: "Y" or "N" }))
            throw new Refused(WrongRequest, "These are no agreements.");
        foreach (var agreement in agreements) accounts.SetAgreement(playerID, agreement.Type!, agreement.AgreementFlag!);
        return 0;
    }

    private PlatformServer.Route Answer(Func<Accounts, string, Request, object?> answer) => async (message, stop) =>
    {
        try
        {
            return PlatformAnswer.Give(await Ask(message, answer, stop).ConfigureAwait(false));
        }
        catch (Refused refused)
        {
            // A refused POST carries the same 0 as its success does, a refused GET carries null.
            return PlatformAnswer.Give(message.Method == HttpMethod.Post ? 0 : null, refused.Code, refused.Message);
        }
    };

    /// <summary>
    /// Uses GivePlain because these answers name their code resultCode, where Give would write
    /// errorCode. A refusal has no resultData.
    /// </summary>
    private PlatformServer.Route AnswerParents(Func<Accounts, string, Request, (int Code, int State)> answer) => async (message, stop) =>
    {
        try
        {
            var (resultCode, state) = await Ask(message, answer, stop).ConfigureAwait(false);
            return PlatformAnswer.GivePlain(new { resultCode, resultMessage = "", errorCause = "", resultData = new { state, serviceType = "GAME" } });
        }
        catch (Refused refused)
        {
            return PlatformAnswer.GivePlain(new { resultCode = refused.Code, resultMessage = refused.Message, errorCause = "" });
        }
    };

    /// <summary>Answers a player between two requests of the game server.</summary>
    private async Task<T> Ask<T>(HttpRequestMessage message, Func<Accounts, string, Request, T> answer, CancellationToken stop)
    {
        // A query wins over the body, even in a POST; the body is read only when there is no
        // query.
        var request = message.Method == HttpMethod.Get || message.RequestUri!.Query.Length > 0 ? Request.Read(message.RequestUri!) : await Read(message.Content, stop).ConfigureAwait(false);
        var token = message.Headers.TryGetValues("AccessToken", out var values) ? string.Concat(values) : "";
        // The id must be present and the token must prove it before the handler runs, so handlers
        // can take playerID as given and checked.
        return (await world.WaitAsync(stop).ConfigureAwait(false)).Change(state =>
            request.PlayerID is { Length: > 0 } playerID && state.Accounts.Tokens.Proves(token, playerID)
                ? answer(state.Accounts, playerID, request)
                : throw new Refused(WrongToken, "This is somebody else's account."));
    }

    private static async Task<Request> Read(HttpContent? content, CancellationToken stop)
    {
        try
        {
            await content!.LoadIntoBufferAsync(LongestBody, stop).ConfigureAwait(false);
            // A body that is just "null" deserializes to null; the exception sends it to the same
            // refusal as broken JSON. A body above LongestBody ends there too, as an
            // HttpRequestException.
            return JsonSerializer.Deserialize<Request>(await content.ReadAsByteArrayAsync(stop).ConfigureAwait(false), Format) ?? throw new JsonException();
        }
        catch (Exception error) when (error is JsonException or HttpRequestException)
        {
            throw new Refused(WrongRequest, "This can't be read.");
        }
    }

    private sealed class Refused(int code, string message) : Exception(message)
    {
        public int Code => code;
    }

    private record Agreement(string? Type, string? AgreementFlag);

    /// <summary>
    /// Serves all requests here, so a member that a request lacks is null, and each handler checks
    /// those it needs.
    /// </summary>
    private sealed record Request(string? PlayerID, int? Level, Agreement[]? AgreementList, string? Type, string? AgreementFlag) : Agreement(Type, AgreementFlag)
    {
        public static Request Read(Uri address)
        {
            var query = System.Web.HttpUtility.ParseQueryString(address.Query);
            // NumberStyles.None takes digits only, with no sign or spaces: "3" gives 3, while "8",
            // "+3" and a missing level give null, which the registration refuses.
            int? level = int.TryParse(query["level"], NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number is >= 1 and <= 7 ? number : null;
            return new Request(query["playerId"], level, null, query["type"], null);
        }
    }
}
