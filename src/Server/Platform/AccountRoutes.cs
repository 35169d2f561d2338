/*
 * Answers the platform's account requests over HTTP, working on the same accounts as the game
 * server. Each route passes through Answer, which reads the whole request first, waits for the
 * world to load, and then runs the handler inside World.Change. Handlers prove who is asking
 * through Request, either by an access token for the player named in the path or by a mail token
 * in the credential. They leave by throwing Refused, which becomes an error code in the answer.
 */
using System.Globalization;
using System.Text.Json;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Platform;

/// <summary>Signs players up and in, keeps their tokens fresh and closes their accounts.</summary>
internal sealed class AccountRoutes(Task<World> world)
{
    /// <summary>
    /// Codes that a refused request carries in its answer, next to the message.
    /// </summary>
    private const int WrongRequest = 1000, WrongToken = 1100, OtherPlayer = 1201, UnknownPlayer = 1202, NoPlayer = 1203, LinkedAlready = 1204;

    /// <summary>The channel of e-mail accounts.</summary>
    private const int MailChannel = 20;

    /// <summary>Ids and keys are shorter; more would only fill the memory.</summary>
    private const int LongestKey = 128;

    /// <summary>
    /// In bytes, 16384. A longer body is refused as unreadable before it is parsed.
    /// </summary>
    private const int LongestBody = 1 << 14;

    /// <summary>
    /// Web defaults match property names in camel case and regardless of case, so playerId fills
    /// PlayerId.
    /// </summary>
    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web);

    /// <summary>
    /// Where the star stands decides the number given to Owner. Splitting "/auth/v1/link-player/X"
    /// gives an empty first piece, so X is at 4; in "/auth/v1/X/withdraw/status" it is at 3. A
    /// changed address needs a changed number.
    /// </summary>
    public void AddTo(PlatformServer server)
    {
        server.Add("POST /auth/v1/sign-up", Answer(SignUp));
        server.Add("POST /auth/v1/sign-in", Answer(SignIn));
        server.Add("POST /auth/v1/fetch-player", Answer(static (accounts, request) => new { playerInfo = Describe(accounts, FindPlayer(accounts, request)) }));
        server.Add("POST /auth/v1/link-player/*", Answer(Link));
        server.Add("POST /auth/v1/refresh-token/*", Answer(static (accounts, request) => new { accessToken = accounts.Tokens.Sign(request.Owner(accounts, 4)) }));
        server.Add("POST /auth/v1/*/withdraw/register", Answer(static (accounts, request) => SetClosing(accounts, request, isClosing: true)));
        server.Add("POST /auth/v1/*/withdraw/cancel", Answer(static (accounts, request) => SetClosing(accounts, request, isClosing: false)));
        server.Add("GET /auth/v1/*/withdraw/status", Answer(GetWithdrawStatus));
    }

    /// <summary>
    /// Without a credential the player belongs to the device; with one, to the mail account, and
    /// signing up again with that account returns its existing player.
    /// </summary>
    private static object SignUp(Accounts accounts, Request request)
    {
        // Only the length is checked; anything but two characters is kept as empty and doesn't
        // stop the sign-up.
        var country = request.Body.CountryCode is { Length: 2 } code ? code : "";
        var playerID = request.Body.Credential is null ? accounts.SignUpGuest(request.Device, country) : accounts.SignUp(request.Channel(accounts), country);
        return new { playerInfo = Describe(accounts, playerID) };
    }

    /// <summary>
    /// A credential finds its own player, and a player id sent along with it is ignored. Without
    /// one, the id counts only if the device is already known for it.
    /// </summary>
    private static object SignIn(Accounts accounts, Request request)
    {
        var playerID = request.Body.Credential is null ? request.Body.PlayerId ?? "" : FindPlayer(accounts, request);
        // This has to come before Trust, which adds an account for an id that has none and would
        // make the device known for it.
        if (request.Body.Credential is null && !accounts.IsKnown(request.Device, playerID)) throw new Refused(UnknownPlayer, "Nobody of that name plays here.");
        // A missing or overlong page key becomes empty, and the sign-in still goes through.
        accounts.Trust(request.Device, playerID, request.Body.KvDeviceKey is { Length: <= LongestKey } key ? key : "");
        return new { accessToken = accounts.Tokens.Sign(playerID), playerInfo = Describe(accounts, playerID) };
    }

    private static string FindPlayer(Accounts accounts, Request request) =>
        accounts.FindPlayer(request.Channel(accounts)) ?? throw new Refused(NoPlayer, "Nobody plays with this account.");

    /// <summary>
    /// Needs both proofs: the token of the player in the path and the credential of the mail
    /// account. Linking the same pair again succeeds and writes nothing.
    /// </summary>
    private static object Link(Accounts accounts, Request request)
    {
        var (playerID, channel) = (request.Owner(accounts, 4), request.Channel(accounts));
        // The lookup also unlinks an account whose player's time of grace is over, so it comes
        // back as null here and can be linked anew.
        var known = accounts.FindPlayer(channel);
        if (known is not null && known != playerID) throw new Refused(OtherPlayer, "Somebody else plays with this account.");
        if (known is null)
        {
            // A player has at most one account of each channel name.
            if (accounts.ChannelsOf(playerID).Exists(linked => linked.Name == channel.Name)) throw new Refused(LinkedAlready, "There is such an account already.");
            accounts.Link(playerID, channel);
        }
        return new { playerInfo = Describe(accounts, playerID) };
    }

    /// <summary>
    /// Cancelling after the grace period changes nothing, yet is answered like a success.
    /// </summary>
    private static object? SetClosing(Accounts accounts, Request request, bool isClosing)
    {
        accounts.SetClosing(request.Owner(accounts, 3), isClosing);
        return null;
    }

    private static object GetWithdrawStatus(Accounts accounts, Request request)
    {
        var playerID = request.Owner(accounts, 3);
        var since = accounts.ClosingSince(playerID);
        // With no closing under way, both times are empty and the status is 0. Asked for on a
        // Monday at 10:00, it shows the next Monday at 10:00, with status 1 until then and 2 from
        // that moment on.
        return new
        {
            playerId = playerID,
            gameCode = request.GameCode,
            withdrawRegTime = Write(since),
            withdrawTime = Write(since + Accounts.Grace),
            playerStatus = since is not { } time ? 0 : accounts.IsGone(time) ? 2 : 1,
        };

        static string Write(DateTime? time) => time?.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture) ?? "";
    }

    private static object Describe(Accounts accounts, string playerID) => new
    {
        player = new { playerId = playerID, gameCode = "", joinedCountryCode = accounts.CountryOf(playerID), gameRegion = "", status = 0 },
        idpInfo = accounts.ChannelsOf(playerID).Select(static channel => new { idp = channel.Name, key = channel.Key }).ToArray(),
    };

    /// <summary>Reads a request and answers it between two requests of the game server.</summary>
    private PlatformServer.Route Answer(Func<Accounts, Request, object?> answer) => async (message, stop) =>
    {
        try
        {
            // Reading comes before Change, so a slow sender doesn't hold up the others who need
            // the world.
            var request = await Request.Read(message, stop).ConfigureAwait(false);
            var state = await world.WaitAsync(stop).ConfigureAwait(false);
            // A Refused thrown in here passes out through Change, which undoes what the handler
            // had written.
            return PlatformAnswer.Give(state.Change(state => answer(state.Accounts, request)));
        }
        catch (Refused refused)
        {
            return PlatformAnswer.Give(null, refused.Code, refused.Message);
        }
    };

    private sealed class Refused(int code, string message) : Exception(message)
    {
        public int Code => code;
    }

    private sealed record Body(string? DeviceKey, string? KvDeviceKey, string? PlayerId, string? CountryCode, Credential? Credential);

    private sealed record Credential(int ChannelCode, string? ChannelAccessToken);

    /// <param name="KnownDevice">None when the request names no device.</param>
    private sealed record Request(string? KnownDevice, string GameCode, string Token, string[] Path, Body Body)
    {
        /// <summary>
        /// Throws only when a handler asks for it, so requests that need no device work without
        /// one.
        /// </summary>
        public string Device => KnownDevice ?? throw new Refused(WrongRequest, "Which device is this?");

        public static async Task<Request> Read(HttpRequestMessage message, CancellationToken stop)
        {
            var isOwn = message.Options.TryGetValue(PlatformHandler.IsOwnMachine, out var isOwnMachine) && isOwnMachine;
            var body = await ReadBody(message.Content, stop).ConfigureAwait(false);
            // A request from the server's own machine gets that device whatever key its body
            // names.
            var device = isOwn ? Accounts.OwnMachine : body.DeviceKey is { Length: > 0 and <= LongestKey } key ? key : null;
            return new Request(device, Head("GameCode"), Head("AccessToken"), message.RequestUri!.AbsolutePath.Split('/'), body);

            string Head(string name) => message.Headers.TryGetValues(name, out var values) ? string.Concat(values) : "";
        }

        /// <summary>The player whom the address names, if the token is theirs.</summary>
        public string Owner(Accounts accounts, int place)
        {
            // Ids arrive escaped in the path, while the token holds them plain.
            var playerID = Uri.UnescapeDataString(Path[place]);
            return accounts.Tokens.Proves(Token, playerID) ? playerID : throw new Refused(WrongToken, "This is somebody else's account.");
        }

        /// <summary>The account elsewhere that the request proves to own.</summary>
        public Channel Channel(Accounts accounts)
        {
            if (Body.Credential is not { ChannelCode: MailChannel } proof) throw new Refused(WrongRequest, "There is no such channel.");
            // Mail tokens are signed with another key than players' tokens, so an access token is
            // refused here.
            var owner = accounts.MailTokens.FindOwner(proof.ChannelAccessToken ?? "") ?? throw new Refused(WrongToken, "This proves nothing.");
            return Honeymoor.Server.State.Channel.OfMail(owner);
        }

        private static async Task<Body> ReadBody(HttpContent? content, CancellationToken stop)
        {
            if (content is null) return new Body(null, null, null, null, null);
            try
            {
                // Throws HttpRequestException once the content exceeds the limit, which ends as a
                // refusal below.
                await content.LoadIntoBufferAsync(LongestBody, stop).ConfigureAwait(false);
                var bytes = await content.ReadAsByteArrayAsync(stop).ConfigureAwait(false);
                // An empty body and the JSON word null both count as a body with nothing in it.
                return (bytes.Length == 0 ? null : JsonSerializer.Deserialize<Body>(bytes, Format)) ?? new Body(null, null, null, null, null);
            }
            catch (Exception error) when (error is JsonException or HttpRequestException)
            {
                throw new Refused(WrongRequest, "This can't be read.");
            }
        }
    }
}
