using Network;

namespace Honeymoor.Game.Tests.Client;

/// <summary>The two tables that the game and its server agree on.</summary>
public sealed class ClientTablesTests : IDisposable
{
    private readonly ClientGame _game = new();

    private static Network.Client Client => ClientGame.Client;

    [Fact]
    public void Every_message_of_the_server_is_handled_but_these()
    {
        string[] unknown =
        [
            "AnsAdWatched", "AnsAttendance", "AnsBuyCostume", "AnsChangeRouletteBoard", "AnsChat", "AnsCheckWaitting",
            "AnsLabyrinthRanks", "AnsLabyrinthUse", "AnsPetRestoration", "AnsReadNotice", "AnsRevive",
            "NtfAddQuest", "NtfAddRune", "NtfDeleteMail", "NtfDeleteQuest", "NtfUpdateGacha2",
        ];
        var names = PacketHelper.RegisterClientPacket().TypeHeader.Mappers
            .Where(static mapper => mapper.Name.StartsWith("Ans", StringComparison.Ordinal) || mapper.Name.StartsWith("Ntf", StringComparison.Ordinal))
            .Where(static mapper => !Client.PacketProcess.ContainsKey(mapper.Type)).Select(static mapper => mapper.Name);

        Assert.Equal(unknown, names.Order(StringComparer.Ordinal));
        Assert.Equal(209, Client.PacketProcess.Count);
    }

    [Fact]
    public void A_request_waits_for_the_answer_of_its_own_name_but_these()
    {
        string[] others =
        [
            "ReqBossRushEnter: NtfBossRushResult", "ReqBossRushSweep: NtfBossRushResult", "ReqChaosRuinsEnter: NtfChaosRuinsResult",
            "ReqCreateBrevans: AnsSelectBrevans", "ReqHeroPotential: NtfUpdateHeroPotential", "ReqLoginWithKorvath: AnsLogin",
            "ReqPlayRoulette: AnsPlayRouletteResult", "ReqRewardAllMail: AnsRewardMail",
        ];
        var pairs = Client.PacketReceiveTarget.Where(static pair => pair.Value.Name != $"Ans{pair.Key.Name[3..]}")
            .Select(static pair => $"{pair.Key.Name}: {pair.Value.Name}");

        Assert.Equal(others, pairs.Order(StringComparer.Ordinal));
        Assert.Equal(76, Client.PacketReceiveTarget.Count);
        Assert.All(Client.PacketReceiveTarget.Values, static answer => Assert.True(Client.PacketProcess.ContainsKey(answer)));
    }

    [Fact]
    public void A_message_that_says_nothing_hurts_nobody()
    {
        foreach (var mapper in PacketHelper.RegisterClientPacket().TypeHeader.Mappers)
        {
            if (!Client.PacketProcess.ContainsKey(mapper.Type) || mapper.Type == typeof(AnsServerInfo)) continue;
            _game.Tell(mapper.CreateObject());
            GlobalManager.Instance.Quitted = false;
        }
        Assert.Empty(_game.Game.Game.Host.Errors);
    }

    public void Dispose() => _game.Dispose();
}
