/*
 * Signs guests up over HTTP and takes their tokens to the login of the game server, with
 * PlatformListener and the game server sharing one TestServer. Begin has to run first in each
 * test, because it fills the fields that Ask and DisposeAsync use. SignUp and SignIn go through
 * Ask and read what they need from its JSON.
 */
using System.Buffers.Text;
using System.Net.Http.Json;
using System.Text.Json;
using Honeymoor.Server.Platform;

namespace Honeymoor.Server.Tests.Platform;

/// <summary>From an account on the platform to a login at the game server, both over their real connections.</summary>
public sealed class AccountTests : IAsyncDisposable
{
    private readonly HttpClient _client = new();
    private TestServer? _server;
    private PlatformListener? _listener;

    [Fact]
    public async Task Only_the_token_of_the_platform_for_that_player_lets_somebody_in()
    {
        await Begin();
        var (lumo, token) = await SignUp("laptop");
        var (pebbin, other) = await SignUp("desk");
        Assert.NotEqual(lumo, pebbin);

        await using var game = await _server!.Connect();
        var parts = token.Split('.');
        // The first is a genuine token of somebody else. The later ones take a good token apart
        // and leave out its signature, borrow the other player's, or put a header that claims no
        // signature, or a whole token, in place of the first part.
        string[] wrong =
        [
            other, "", "please", "..", $"{parts[0]}.{parts[1]}.", $"{parts[0]}.{parts[1]}.{other.Split('.')[2]}", $"{parts[0]}.{parts[1]}",
            $"{Base64Url.EncodeToString("""{"alg":"none"}"""u8)}.{parts[1]}.", $"{other}.{parts[1]}.{parts[2]}",
        ];
        foreach (var claimed in wrong)
            Assert.Equal(eErrorCode.IlligalAuthenticationLogin, await game.Refused(new ReqLoginWithKorvath { PID = lumo, token = claimed }));

        // An hour is enough to end the token that was just issued. The account itself stays good,
        // so signing in again brings a token that the same connection accepts.
        _server.Clock.Advance(TimeSpan.FromHours(1));
        Assert.Equal(eErrorCode.IlligalAuthenticationLogin, await game.Refused(new ReqLoginWithKorvath { PID = lumo, token = token }));
        await game.LogIn(lumo, (await SignIn("laptop", lumo)).GetProperty("resultData").GetProperty("accessToken").GetString());
    }

    [Fact]
    public async Task Nobody_comes_back_as_a_guest_of_another_device()
    {
        await Begin();
        var (lumo, _) = await SignUp("laptop");
        // A device that signs up again gets its old guest back, not a second one.
        Assert.Equal(lumo, (await SignUp("laptop")).Player);
        // A known player on another device and a player who doesn't exist get the same number.
        Assert.Equal(1202, (await SignIn("desk", lumo)).GetProperty("errorCode").GetInt32());
        Assert.Equal(1202, (await SignIn("laptop", "nobody")).GetProperty("errorCode").GetInt32());
    }

    /// <summary>
    /// The listener answers with the server's platform, so it goes first. Both may be missing if
    /// Begin failed.
    /// </summary>
    public async ValueTask DisposeAsync()
    {
        _client.Dispose();
        _listener?.Dispose();
        if (_server is not null) await _server.DisposeAsync();
    }

    private async Task Begin()
    {
        _server = await TestServer.Create();
        _listener = new PlatformListener(_server.Server.Platform);
    }

    /// <summary>
    /// Takes two requests, because the player's name comes from signing up and the token from
    /// signing in afterwards.
    /// </summary>
    private async Task<(string Player, string Token)> SignUp(string device)
    {
        var answer = await Ask("sign-up", new { deviceKey = device });
        var player = answer.GetProperty("resultData").GetProperty("playerInfo").GetProperty("player").GetProperty("playerId").GetString()!;
        return (player, (await SignIn(device, player)).GetProperty("resultData").GetProperty("accessToken").GetString()!);
    }

    private Task<JsonElement> SignIn(string device, string player) => Ask("sign-in", new { deviceKey = device, playerId = player });

    private async Task<JsonElement> Ask(string operation, object body)
    {
        var answer = await _client.PostAsJsonAsync($"{_listener!.Address}/auth/v1/{operation}", body);
        return await answer.Content.ReadFromJsonAsync<JsonElement>();
    }
}
