/*
 * Checks that admin commands are refused on a server with default settings, whatever their type,
 * and that in developer mode a time warp counts as time away.
 */
namespace Honeymoor.Server.Tests.Features;

public sealed class DeveloperTests
{
    [Fact]
    public async Task A_server_for_players_obeys_no_developer()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        foreach (var type in Enum.GetValues<eAdminCommandType>())
        {
            var answers = await game.Everything(new ReqAdminCommand { Type = type, Variable1 = 1, Variable2 = 1 });
            // Other messages may come along, but just one of these two, and it must be the
            // refusal.
            Assert.Equal(eErrorCode.Failed, Assert.IsType<AnsNak>(Assert.Single(answers, static answer => answer is AnsNak or AnsAdminCommand)).Error);
        }
    }

    [Fact]
    public async Task A_night_that_is_skipped_is_paid_once()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        var morning = server.Clock.Now.AddHours(8.5);
        // The command names the moment to go to, not a duration.
        await game.Try<AnsAdminCommand>(new ReqAdminCommand
        {
            Type = eAdminCommandType.TimeWarp,
            Variable1 = morning.Year, Variable2 = morning.Month, Variable3 = morning.Day, Variable4 = morning.Hour, Variable5 = morning.Minute,
        });
        // 8.5 hours are 510 minutes.
        Assert.Equal(510, (await game.Ask<AnsAfkPrevReward>(new ReqAfkPrevReward())).AfkMin);
    }
}
