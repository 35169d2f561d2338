using Common;
using Shared.Command;

namespace Honeymoor.Server.Tests.Features;

/// <summary>Fights that the server runs and the game replays.</summary>
public sealed class FightTests
{
    private const long FirstHero = 1100601;

    [Fact]
    public async Task ArenaMatchesMoveTheScoreAndCostTickets()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        var before = await game.Ask<AnsArenaDetail>(new ReqArenaDetail { Type = eDefineArenaType.Arena });
        Assert.Equal(1000, before.Arena.Score);

        for (var match = 1; match <= 5; match++)
        {
            var messages = await game.Everything(new ReqArenaEnter { Type = eDefineArenaType.Arena, Count = 1 });
            Assert.IsType<AnsArenaEnter>(messages[0]);
            var result = messages.OfType<NtfArenaResult>().Single();
            // One hero on his first day has no chance.
            Assert.Equal(1, result.ResultType);
            Assert.InRange(result.BeforeScore - result.Score, 8, 18);
            Assert.Equal(6 * match, result.ArenaDailyArenaToken);
            Assert.Contains(result.Commands, command => command is InitCharacterCommand);
        }

        Assert.Equal(eErrorCode.IlligalArenaEnter, await game.Refused(new ReqArenaEnter { Type = eDefineArenaType.Arena, Count = 1 }));
        var ranks = await game.Ask<AnsArenaRanks>(new ReqArenaRanks { Type = eDefineArenaType.Arena });
        Assert.Equal(Enumerable.Range(1, 100), ranks.Details.Select(entry => entry.Rank));
        var best = await game.Ask<AnsArenaRankerDetail>(new ReqArenaRankerDetail { KID = ranks.Details[0].KID });
        Assert.NotEmpty(best.Detail.Formations);
    }
}
