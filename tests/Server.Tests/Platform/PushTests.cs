/*
 * Checks how players register devices for push messages and choose which ones they want. SignUp
 * makes a player and a token, and Ask sends each request to the platform and gives back the JSON
 * of the answer. Success and failure are read from errorCode in that JSON, not from the HTTP
 * status. Both tests restart the server midway, to see that choices and tokens are kept.
 */
using System.Net.Http.Json;
using System.Text.Json.Nodes;

namespace Honeymoor.Server.Tests.Platform;

public sealed class PushTests
{
    private const string Host = "https://platform.example/push";
    private const int Fine = 0, WrongRequest = 1000, WrongToken = 1100, UnknownDevice = 1301, TooManyDevices = 1302;

    /// <summary>
    /// The steps build on each other: the device "phone" is unknown, registered, changed, kept over
    /// a restart and at last removed. Moving a step changes what the later ones should find.
    /// </summary>
    [Fact]
    public async Task OnlyTheirOwnTokenTellsWhichMessagesSomebodyWants()
    {
        await using var server = await TestServer.Create();
        var (own, others) = (await SignUp(server), await SignUp(server));
        // The token is accepted here, but nothing is registered yet. This sets an unknown device
        // apart from a wrong token.
        Assert.Equal(UnknownDevice, (await Find(own, own.Token)).Code);
        Assert.Equal(Fine, await Register(own, "phone", 1000110));
        Assert.Equal((Fine, "True True False"), await Find(own, own.Token));
        Assert.Equal(WrongToken, (await Find(own, others.Token)).Code);
        Assert.Equal(WrongToken, await Set(own with { Token = others.Token }, new { allowNoticePush = false }));
        Assert.Equal(WrongRequest, await Set(own, new { allowNoticePush = "no" }));
        Assert.Equal(Fine, await Set(own, new { allowNoticePush = false, allowNightNoticePush = true }));
        await server.Restart();
        // Just what was named has changed: "True True False" became "False True True", with the
        // middle value left alone. It is asked after the restart, so it comes from the disk.
        Assert.Equal((Fine, "False True True"), await Find(own, own.Token));

        foreach (var nonsense in (int[])[0, 1000112, 1000200, 2000000]) Assert.Equal(WrongRequest, await Register(own, "phone", nonsense));
        // With "phone" these 19 make 20 devices, the most a player may have. The refused
        // registrations above must not count.
        for (var i = 1; i < 20; i++) Assert.Equal(Fine, await Register(own, $"phone {i}", 1000000));
        Assert.Equal(TooManyDevices, await Register(own, "one more", 1000000));
        // Removing takes "D" and accepts agreements of 0, which were refused above for "U".
        Assert.Equal(Fine, await Register(own, "phone", 0, "D"));
        Assert.Equal(UnknownDevice, (await Find(own, own.Token)).Code);

        async Task<int> Register(Player player, string device, int agreements, string operateType = "U") => (int)(await Ask(
            server, HttpMethod.Post, "v4/devices", "AccessToken", player.Token,
            new { playerId = player.ID, registrationId = device, agreements, operateType }))["errorCode"]!;

        async Task<int> Set(Player player, object wanted)
        {
            // The wanted fields come as an anonymous object, which can't be added to. As a JSON
            // node it takes the player and the device as well.
            var body = JsonNode.Parse(System.Text.Json.JsonSerializer.Serialize(wanted))!;
            (body["userKey"], body["registrationId"]) = (player.ID, "phone");
            return (int)(await Ask(server, HttpMethod.Post, "v1/push/allow", "gameToken", player.Token, body))["errorCode"]!;
        }

        // Joins the values of resultData in the order they are sent, so that order matters to the
        // callers. Answers with an error need an object there too, even an empty one.
        async Task<(int Code, string Wanted)> Find(Player player, string token)
        {
            var answer = await Ask(server, HttpMethod.Get, $"v1/push/allow?userKey={player.ID}&registrationId=phone", "gameToken", token, null);
            return ((int)answer["errorCode"]!, string.Join(' ', answer["resultData"]!.AsObject().Select(static member => (bool)member.Value!)));
        }
    }

    /// <summary>The key of all tokens is made for the first one that is looked at, even if that is nonsense.</summary>
    [Fact]
    public async Task TokensOutliveAServerThatFirstRefusedOne()
    {
        await using var server = await TestServer.Create();
        var refused = await Ask(server, HttpMethod.Get, "v1/push/allow?userKey=a&registrationId=b", "gameToken", "a.b.c", null);
        Assert.Equal(WrongToken, (int)refused["errorCode"]!);
        var player = await SignUp(server);
        await server.Restart();
        var known = await Ask(server, HttpMethod.Get, $"v1/push/allow?userKey={player.ID}&registrationId=b", "gameToken", player.Token, null);
        // An unknown device is the good outcome: the token was checked first and still held after
        // the restart.
        Assert.Equal(UnknownDevice, (int)known["errorCode"]!);
    }

    /// <summary>
    /// Each call has a new device key, so two calls give two players. The token is signed by the
    /// server directly and not taken from the answer.
    /// </summary>
    private static async Task<Player> SignUp(TestServer server)
    {
        // The two dots lead out of "/push", so this goes to "/auth/v1/sign-up".
        var answer = await Ask(server, HttpMethod.Post, "../auth/v1/sign-up", "GameCode", "drovel", new { deviceKey = Guid.NewGuid().ToString("N") });
        var playerID = (string)answer["resultData"]!["playerInfo"]!["player"]!["playerId"]!;
        return new Player(playerID, await server.Server.SignToken(playerID));
    }

    private static async Task<JsonNode> Ask(TestServer server, HttpMethod method, string path, string header, string value, object? body)
    {
        using var request = new HttpRequestMessage(method, $"{Host}/{path}") { Content = body is null ? null : JsonContent.Create(body) };
        request.Headers.Add(header, value);
        using var answer = await server.Server.Platform.Answer(request, TestContext.Current.CancellationToken);
        return (await answer.Content.ReadFromJsonAsync<JsonNode>(TestContext.Current.CancellationToken))!;
    }

    private sealed record Player(string ID, string Token);
}
