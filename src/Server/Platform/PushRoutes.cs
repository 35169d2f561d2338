/*
 * Answers the requests that register a device for push messages and that read or change which
 * messages it gets. Each handler runs through Answer, which reads the request into a JsonElement,
 * from the query of a GET or from the body otherwise, and then, in one Change of the world, checks
 * the player's token and calls the handler with the account's number. The choices are kept in the
 * store as one number per account and registration. A handler refuses by throwing Refused, which
 * Answer turns into an error code within an ordinary OK answer.
 */
using System.Text.Json;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Platform;

/// <summary>
/// Knows the devices of each player and which messages they want there. Only the player's own token opens these answers.
/// Nobody sends messages from here.
/// </summary>
internal sealed class PushRoutes(Task<World> world)
{
    private const int WrongRequest = 1000, WrongToken = 1100, UnknownDevice = 1301, TooManyDevices = 1302;

    /// <summary>
    /// In bytes, so 16384; ReadBody refuses a longer body while buffering it, before anything is
    /// parsed.
    /// </summary>
    private const int LongestBody = 1 << 14;

    /// <summary>Platforms give names of some two hundred letters.</summary>
    private const int LongestRegistration = 4096;
    private const int MostDevices = 20;

    /// <summary>The answers are the last three digits of a number above this one: notices, messages of the game, notices at night.</summary>
    private const int NoAgreements = 1000000;

    /// <summary>
    /// Place is the decimal place of the kind's digit, which is 1 for wanted and 0 for not: 1000101
    /// means notices and notices at night, but no messages of the game.
    /// </summary>
    private static readonly (string Name, int Place)[] Kinds = [("allowNoticePush", 100), ("allowGamePush", 10), ("allowNightNoticePush", 1)];

    public void AddTo(PlatformServer server)
    {
        // The header and the member that name the token and the player differ between this request
        // and the two below, so both are passed in.
        server.Add("POST /push/v4/devices", Answer("AccessToken", "playerId", Register));
        server.Add("GET /push/v1/push/allow", Answer("gameToken", "userKey", GetAgreements));
        server.Add("POST /push/v1/push/allow", Answer("gameToken", "userKey", SetAgreements));
    }

    private static object? Register(Store store, long accountID, string registrationID, JsonElement request)
    {
        // Only exactly "D" removes the device; any other value, or none, registers it and
        // therefore needs agreements.
        if (Text(request, "operateType") == "D")
        {
            store.RemovePushDevice(accountID, registrationID);
            return null;
        }
        if (!request.TryGetProperty("agreements", out var number) || !number.TryGetInt32(out var agreements) || !IsWhole(agreements))
            throw new Refused(WrongRequest, "Which messages does the player want?");
        // The limit holds for new devices only: with 20 registered, a known one can still change
        // its agreements, while a further one is refused.
        if (store.FindPushAgreements(accountID, registrationID) is null && store.CountPushDevices(accountID) >= MostDevices)
            throw new Refused(TooManyDevices, "Nobody plays on so many devices.");
        store.SetPushAgreements(accountID, registrationID, agreements);
        return null;
    }

    private static object GetAgreements(Store store, long accountID, string registrationID, JsonElement request)
    {
        var agreements = Find(store, accountID, registrationID);
        return Kinds.ToDictionary(static kind => kind.Name, kind => IsOn(agreements, kind.Place));
    }

    private static object? SetAgreements(Store store, long accountID, string registrationID, JsonElement request)
    {
        // An unregistered device is refused here, so this request can't be used to get around the
        // limit in Register.
        var agreements = Find(store, accountID, registrationID);
        foreach (var (name, place) in Kinds)
        {
            // A kind the request leaves out keeps its digit.
            if (!request.TryGetProperty(name, out var wanted)) continue;
            if (wanted.ValueKind is not (JsonValueKind.True or JsonValueKind.False)) throw new Refused(WrongRequest, $"\"{name}\" is on or off.");
            // Adds the new digit and takes away the old one, so setting what is already set
            // changes nothing. From 1000100, switching the game's messages on adds 10 and gives
            // 1000110; switching notices off then takes 100 and gives 1000010.
            agreements += (wanted.GetBoolean() ? place : 0) - (IsOn(agreements, place) ? place : 0);
        }
        store.SetPushAgreements(accountID, registrationID, agreements);
        return null;
    }

    private static long Find(Store store, long accountID, string registrationID) =>
        store.FindPushAgreements(accountID, registrationID) ?? throw new Refused(UnknownDevice, "This device isn't registered.");

    /// <summary>
    /// Integer division moves the wanted digit to the end: 1000110 / 10 is 100011, whose last digit
    /// 1 means on.
    /// </summary>
    private static bool IsOn(long agreements, int place) => agreements / place % 10 == 1;

    /// <summary>
    /// The range keeps the hundreds at 0 or 1, and the two remainders do so for the units and tens:
    /// 1000110 passes, 1000102 and 1000020 don't. IsOn and SetAgreements rely on digits of only 0
    /// and 1.
    /// </summary>
    private static bool IsWhole(int agreements) =>
        agreements - NoAgreements is >= 0 and <= 111 and var digits && digits % 10 <= 1 && digits / 10 % 10 <= 1;

    /// <param name="tokenHeader">Carries the player's token.</param>
    /// <param name="playerMember">Names the player.</param>
    private PlatformServer.Route Answer(string tokenHeader, string playerMember, Func<Store, long, string, JsonElement, object?> answer) => async (message, stop) =>
    {
        try
        {
            var request = message.Method == HttpMethod.Get ? ReadQuery(message.RequestUri!) : await ReadBody(message.Content, stop).ConfigureAwait(false);
            var (playerID, registrationID) = (Text(request, playerMember), Text(request, "registrationId"));
            if (registrationID.Length is 0 or > LongestRegistration) throw new Refused(WrongRequest, "Which device is this?");
            var token = message.Headers.TryGetValues(tokenHeader, out var values) ? string.Concat(values) : "";
            // The stopped request ends only its own wait; the shared task that gives the world
            // goes on for others.
            var state = await world.WaitAsync(stop).ConfigureAwait(false);
            return Give(state.Change(state =>
            {
                // Token and account are checked in the same Change that runs the handler, and a
                // wrong token gets the same answer as an unknown player.
                if (!state.Accounts.Tokens.Proves(token, playerID) || state.Store.FindAccount(playerID) is not { } accountID)
                    throw new Refused(WrongToken, "This is somebody else's account.");
                return answer(state.Store, accountID, registrationID, request);
            }));
        }
        catch (Refused refused)
        {
            return Give(null, refused.Code, refused.Message);
        }
    };

    /// <summary>The two servers of which this is one differ in how they tell of a success: one by the code, the other by a word.</summary>
    private static HttpResponseMessage Give(object? resultData, int errorCode = 0, string errorMessage = "") =>
        PlatformAnswer.GivePlain(new { success = errorCode == 0, errorCode, errorMessage, errorCause = "", resultData = resultData ?? new { } });

    private static JsonElement ReadQuery(Uri address)
    {
        // A query part without "=" has a null key, which OfType drops, since a dictionary can't
        // hold it. The values become JSON strings, so Text reads them as it reads a body.
        var query = System.Web.HttpUtility.ParseQueryString(address.Query);
        return JsonSerializer.SerializeToElement(query.AllKeys.OfType<string>().ToDictionary(static name => name, name => query[name]));
    }

    private static async Task<JsonElement> ReadBody(HttpContent? content, CancellationToken stop)
    {
        try
        {
            if (content is null) throw new Refused(WrongRequest, "There is nothing to read.");
            await content.LoadIntoBufferAsync(LongestBody, stop).ConfigureAwait(false);
            var body = JsonSerializer.Deserialize<JsonElement>(await content.ReadAsByteArrayAsync(stop).ConfigureAwait(false));
            // Arrays, numbers and null are valid JSON too, but TryGetProperty throws on them, so
            // they are refused here.
            return body.ValueKind == JsonValueKind.Object ? body : throw new JsonException();
        }
        catch (Exception error) when (error is JsonException or HttpRequestException)
        {
            throw new Refused(WrongRequest, "This can't be read.");
        }
    }

    /// <summary>
    /// A member that is missing or no string reads as empty, which the callers treat as not given.
    /// </summary>
    private static string Text(JsonElement request, string name) =>
        request.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.String ? value.GetString()! : "";

    private sealed class Refused(int code, string message) : Exception(message)
    {
        public int Code => code;
    }
}
