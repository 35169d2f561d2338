/*
 * Stores and reads the agreements of one player through requests that are handed straight to the
 * platform, without a network. Post and Get always ask about the player in Own, and only the token
 * says who is asking, so a test can let the wrong one ask. Ask sends either of them and returns
 * the JSON that comes back.
 */
using System.Text;
using System.Text.Json.Nodes;

namespace Honeymoor.Server.Tests.Platform;

/// <summary>What players have agreed to is kept with their accounts, and only they can ask for it.</summary>
public sealed class AgreementTests
{
    private const string Host = "https://platform.example";
    private const string Own = "mine", Other = "other";

    /// <summary>
    /// The cases are two good lists, a token for somebody else, no token at all, an unknown flag,
    /// an entry without a type, and something that is no list. The first wrong pair gives 1100 and
    /// the broken content 1000.
    /// </summary>
    [Theory]
    [InlineData(Own, """[{"type":"a","agreementFlag":"Y"}]""", 0)]
    [InlineData(Own, "[]", 0)]
    [InlineData(Other, """[{"type":"a","agreementFlag":"Y"}]""", 1100)]
    [InlineData("", """[{"type":"a","agreementFlag":"Y"}]""", 1100)]
    [InlineData(Own, """[{"type":"a","agreementFlag":"maybe"}]""", 1000)]
    [InlineData(Own, """[{"agreementFlag":"Y"}]""", 1000)]
    [InlineData(Own, "7", 1000)]
    public async Task OnlyTheirOwnersMayChangeThem(string owner, string agreements, int errorCode)
    {
        await using var server = await TestServer.Create();
        var token = owner.Length > 0 ? await server.Server.SignToken(owner) : "";
        var answer = await Post(server, token, agreements);
        Assert.Equal(errorCode, (int)answer["errorCode"]!);
        // The game reads no answer without the number.
        Assert.Equal(0, (int)answer["resultData"]!);
        // Reads back what the change has left. Only the first case expects 0, as it stored an
        // entry. The empty list and the broken ones expect 30001, so a refused change must leave
        // nothing behind. For example, the flag "maybe" names "a" too, but its error code 1000
        // leads to 30001. Any other owner gets 1100 here as well.
        Assert.Equal(owner == Own ? agreements.Contains("\"a\"", StringComparison.Ordinal) && errorCode == 0 ? 0 : 30001 : 1100, (int)(await Get(server, token))["errorCode"]!);
    }

    [Fact]
    public async Task LaterAnswersCountAndTheOthersStay()
    {
        await using var server = await TestServer.Create();
        var token = await server.Server.SignToken(Own);
        await Post(server, token, """[{"type":"b","agreementFlag":"Y"},{"type":"a","agreementFlag":"N"}]""");
        // An empty list must not clear what was stored before.
        await Post(server, token, "[]");
        await Post(server, token, """[{"type":"a","agreementFlag":"Y"},{"type":"c","agreementFlag":"N"}]""");
        // The list is read from a new start of the server, so it must have been saved.
        await server.Restart();
        var known = (await Get(server, token))["resultData"]!["agreementList"]!.AsArray();
        // The second answer for "a" replaces the first but keeps its place, "b" stays although it
        // wasn't sent again, and "c" goes to the end.
        Assert.Equal("b:Y a:Y c:N", string.Join(' ', known.Select(static agreement => $"{agreement!["type"]}:{agreement["agreementFlag"]}")));
    }

    /// <summary>The local game asks nobody's parents, so nobody can answer for them either.</summary>
    [Fact]
    public async Task WithoutTermsNobodyIsAskedAnything()
    {
        await using var server = await TestServer.Create();
        var terms = await Ask(server, new HttpRequestMessage(HttpMethod.Get, $"{Host}/terms/game/drovel/terms?country=DE&locale=de"));
        // No terms means the result code -1 together with an empty list, not a missing one.
        Assert.Equal((-1, 0), ((int)terms["resultCode"]!, terms["resultData"]!["terms"]!.AsArray().Count));
        var decision = await Ask(server, new HttpRequestMessage(HttpMethod.Get, $"{Host}/pages/parents/decide/4?playerId={Own}"));
        Assert.Equal(404, (int)decision["errorCode"]!);
    }

    /// <summary>
    /// The agreements go into the body as they are and not as a quoted string, so a case can send 7
    /// or a broken entry where a list belongs.
    /// </summary>
    private static Task<JsonNode> Post(TestServer server, string token, string agreements) => Ask(server, new HttpRequestMessage(HttpMethod.Post, $"{Host}/agreements/agreement/multiple")
    {
        Headers = { { "AccessToken", token } },
        Content = new StringContent($$"""{"gameCode":"drovel","playerId":"{{Own}}","agreementList":{{agreements}}}""", Encoding.UTF8, "application/json"),
    });

    private static Task<JsonNode> Get(TestServer server, string token) =>
        Ask(server, new HttpRequestMessage(HttpMethod.Get, $"{Host}/agreements/agreement/multiple?gameCode=drovel&playerId={Own}") { Headers = { { "AccessToken", token } } });

    private static async Task<JsonNode> Ask(TestServer server, HttpRequestMessage request)
    {
        using (request)
        {
            using var answer = await server.Server.Platform.Answer(request, TestContext.Current.CancellationToken);
            return JsonNode.Parse(await answer.Content.ReadAsStringAsync(TestContext.Current.CancellationToken))!;
        }
    }
}
