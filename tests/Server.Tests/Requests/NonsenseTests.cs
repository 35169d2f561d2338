/*
 * Sends every request of the protocol except a few, filled with odd values, to see that the server
 * neither stumbles nor lets goods fall below zero. A developer's commands first give the player
 * nearly everything, so that requests get further than "you don't have this". RandomMessage then
 * fills each request from Numbers, sixty times.
 */
using Honeymoor.Protocol.Tests.Messages;

namespace Honeymoor.Server.Tests.Requests;

public sealed class NonsenseTests
{
    private const int Rounds = 60;

    /// <summary>Limits of their kind, and between them heroes, items, dungeons, products, shops and more that there are.</summary>
    private static readonly long[] Numbers =
    [
        long.MinValue, int.MinValue, -1, 0, 1, 1, 2, 3, 100, short.MaxValue, int.MaxValue, long.MaxValue,
        1100601, 1101601, 1900101, 2202, 4001, 7001, 13201, 15101, 16101, 16002, 1710101, 6001, 8101, 8301,
    ];

    /// <summary>These end or change who plays.</summary>
    private static readonly string[] Others =
        [nameof(ReqLogin), nameof(ReqLoginWithKorvath), nameof(ReqLoginWithQXL), nameof(ReqWithDrawalRegister), nameof(ReqAdminCommand)];

    [Fact]
    public async Task Whatever_stands_in_a_request_it_is_granted_or_refused_for_a_reason()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        foreach (var command in new[] { eAdminCommandType.AllHeroes, eAdminCommandType.AllItems, eAdminCommandType.AllPet, eAdminCommandType.AllRelic })
            await game.Everything(new ReqAdminCommand { Type = command, Variable1 = 500 });
        await game.Everything(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 60 });
        var random = new RandomMessage(1, Numbers);

        // One player goes through all requests in the order of the table, so what earlier rounds
        // changed stays. A failure may therefore depend on requests that came long before it.
        foreach (var mapper in GameMessages.Table.Where(message => message.Name.StartsWith("Req", StringComparison.Ordinal) && !Others.Contains(message.Name)))
        {
            for (var round = 0; round < Rounds; round++)
            {
                var answers = await game.Everything(random.Fill(mapper.CreateObject()));
                // Odd amounts, such as negative ones or long.MaxValue, could turn a price into a
                // gift or overflow a sum; either may show as an amount below zero.
                Assert.DoesNotContain(answers.OfType<NtfUpdateGoods>().SelectMany(news => news.GoodsList), goods => goods.Amount < 0);
            }
        }

        // Here the server writes down what it stumbled over.
        Assert.Empty(server.Lines);
    }
}
