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
            Assert.Equal(eErrorCode.Failed, Assert.IsType<AnsNak>(Assert.Single(answers, static answer => answer is AnsNak or AnsAdminCommand)).Error);
        }
    }
}
