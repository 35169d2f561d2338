/*
 * Sends each request of the protocol once, with its fields as they are when created, and checks
 * that something fitting comes back. Requests refused with the general error Failed are gathered
 * and compared with a fixed list, so a request that loses its answer, or gains one, is noticed.
 */
namespace Honeymoor.Server.Tests.Requests;

public sealed class RequestTableTests
{
    /// <summary>What no game sends; commands are for developers.</summary>
    private static readonly string[] Unanswered =
        [nameof(ReqAdminCommand), nameof(ReqChaosRuinsReward), nameof(ReqLabyrinthUse), nameof(ReqPetRestoration), nameof(ReqServerList)];

    /// <summary>Everything that the protocol can ask, asked with empty fields.</summary>
    [Fact]
    public async Task Every_request_is_answered_or_refused_by_name()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        var unanswered = new List<string>();
        foreach (var type in GameMessages.Table.Where(message => message.Name.StartsWith("Req", StringComparison.Ordinal)))
        {
            var messages = await game.Everything(type.CreateObject());
            Assert.True(messages.Exists(IsAnswer), $"{type.Name} got no answer.");
            // Just the first message counts here; the line above has made sure that there is one.
            if (messages[0] is AnsNak { Error: eErrorCode.Failed }) unanswered.Add(type.Name);
            // Fights are answered by their result.
            bool IsAnswer(IMessage message) => message is AnsNak nak
                ? nak.Type == type.Name
                : message.GetType().Name is var name && (name.StartsWith("Ans", StringComparison.Ordinal) || name.EndsWith("Result", StringComparison.Ordinal));
        }
        // The found names are sorted, so the list above has to be kept in alphabetical order.
        Assert.Equal(Unanswered, unanswered.Order());
    }
}
