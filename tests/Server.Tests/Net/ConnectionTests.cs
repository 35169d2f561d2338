/*
 * Checks how the server treats connections: broken or early bytes, logins with and without a
 * proper token, several logins of one player, and what is kept when the server ends. Each test
 * starts its own TestServer and mostly speaks through a TestGame, but takes a bare Socket where it
 * has to control the connection itself. Encode and Frame make bytes for SendRaw, the first well
 * formed and the second with any length in front. HearEnd waits until the server has closed a bare
 * socket. Where two events must overlap, Faults.EntryDelay holds new connections back for a while.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace Honeymoor.Server.Tests.Net;

public sealed class ConnectionTests
{
    private const long FirstHero = 1100601;
    private const long Capling = 1210101;

    /// <summary>
    /// The noise is computed, so it is the same in every run. The frames with a name have a correct
    /// length: two bytes for the size of the name and seven for ReqCake make 9, and two and eight
    /// for ReqLogin make 10. So it is their content that has to be refused, not their framing.
    /// </summary>
    public static TheoryData<string, byte[]> Hostile => new()
    {
        { "noise", [.. Enumerable.Range(0, 400).Select(i => (byte)(i * 37 ^ (i >> 3)))] },
        { "a huge frame", Frame(int.MaxValue, []) },
        { "a negative length", Frame(-5, []) },
        { "an unknown name", Frame(9, [7, 0, .. "ReqCake"u8]) },
        { "a name without its fields", Frame(10, [8, 0, .. "ReqLogin"u8]) },
        { "an answer", Encode(new AnsKeepAlive()) },
        { "a request before the login", Encode(new ReqShopData()) },
        { "an answer that grows when it is read", Encode(new AnsDrop { Drops = [.. Enumerable.Repeat((1, 2L, false, new RewardResultPacket()), 400)] }) },
        { "a login that is too long", Encode(new ReqLoginWithKorvath { PID = new string('z', 9000) }) },
    };

    [Theory]
    [MemberData(nameof(Hostile))]
    public async Task Nonsense_ends_its_own_connection_only(string _, byte[] bytes)
    {
        await using var server = await TestServer.Create();
        // Joins before the nonsense is sent, so that its later answer shows the server still
        // serves others.
        await using var bystander = await server.Join();
        await using var attacker = await server.Connect();

        await attacker.SendRaw(bytes);

        Assert.True(await attacker.IsClosed());
        // The clock stands still, so the time in the answer can be compared exactly.
        Assert.Equal(server.Clock.Now, (await bystander.Ask<AnsKeepAlive>(new ReqKeepAlive())).ServerTime);
    }

    /// <summary>
    /// Going by the layout in Frame, the cases are silence, a length cut off after three of its
    /// four bytes, and a message that breaks off inside its name. None of them is a whole login, so
    /// none may stop the time limit.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    [InlineData(12)]
    public async Task Who_doesnt_log_in_has_to_go(int bytes)
    {
        // Nothing here moves the server's clock, so the limit has to pass in real time.
        await using var server = await TestServer.Create(strangerTime: TimeSpan.FromMilliseconds(300));
        await using var stranger = await server.Connect();
        await stranger.SendRaw(Encode(new ReqLogin { PID = "Lumo" })[..bytes]);
        Assert.True(await stranger.IsClosed());
    }

    [Fact]
    public async Task Only_the_owner_of_the_token_may_play()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Connect();
        // All three refusals leave the connection open, which is why the proper login can follow
        // on the same one.
        Assert.Equal(eErrorCode.IlligalAuthenticationLogin, await game.Refused(new ReqLoginWithKorvath { PID = "Lumo", token = "please" }));
        Assert.Equal(eErrorCode.IlligalAuthenticationLogin, await game.Refused(new ReqLoginWithQXL { PID = "Lumo" }));
        Assert.Equal(eErrorCode.IlligalAuthenticationLogin, await game.Refused(new ReqLogin { PID = "Lumo" }));
        Assert.Equal(1, (await game.LogIn("Lumo")).AID);
    }

    [Fact]
    public async Task Closing_an_account_can_be_taken_back_by_its_owner()
    {
        await using var server = await TestServer.Create();
        await using (var leaving = await server.Join()) await leaving.Ask<AnsWithDrawalRegister>(new ReqWithDrawalRegister());
        await using var game = await server.Connect();
        var login = new ReqLoginWithKorvath { PID = "Lumo", token = await server.Server.SignToken("Lumo") };

        // The same request is refused here and accepted two steps later. In between, the login
        // with a signed token is turned down because the account is closing, but it has shown who
        // is asking.
        Assert.Equal(eErrorCode.IlligalPlayer, await game.Refused(new ReqWithDrawalCancel { PID = "Lumo" }));
        Assert.Equal(eErrorCode.IlligalWithDrawl, await game.Refused(login));
        await game.Ask<AnsWithDrawalCancel>(new ReqWithDrawalCancel { PID = "Lumo" });
        // The number 1 shows that the old account is back and no second one was made.
        Assert.Equal(1, (await game.LogIn("Lumo")).AID);
    }

    [Fact]
    public async Task Wrong_keys_end_the_connection()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        await game.SendRaw(Encode(new ReqKeepAlive { Key = -1 }));
        Assert.True(await game.IsClosed());
    }

    [Fact]
    public async Task Two_players_get_their_own_answers()
    {
        await using var server = await TestServer.Create();
        await using var lumo = await server.Join("Lumo");
        await using var pebbin = await server.Join("Pebbin");

        // Both play at the same time and for different numbers of rounds, so an answer that went
        // to the wrong game would upset its serial or its sum.
        await Task.WhenAll(Play(lumo, 30), Play(pebbin, 50));

        Assert.NotEqual(lumo.Entity.KID, pebbin.Entity.KID);

        // Adds up the gold from each drop and compares it with the total the server reports. The
        // sum starts at zero, so this needs a player who has no gold yet.
        static async Task Play(TestGame game, int rounds)
        {
            var gold = 0L;
            for (var round = 1; round <= rounds; round++)
            {
                var messages = await game.Everything(new ReqDrop { Drops = [(round, Capling)] });
                var drop = messages.OfType<AnsDrop>().Single().Drops.Single();
                Assert.Equal(round, drop.Serial);
                // A drop without gold adds 0, but the update that is checked next must name gold
                // in every round.
                gold += drop.Reward.Rewards.Where(line => line.TID == (long)eDefineGoods.Gold).Sum(line => line.Amount);
                Assert.Equal(gold, messages.OfType<NtfUpdateGoods>().Single().GoodsList.Single(goods => goods.TID == eDefineGoods.Gold).Amount);
            }
        }
    }

    [Fact]
    public async Task Second_login_takes_the_first_ones_place()
    {
        await using var server = await TestServer.Create();
        await using var first = await server.Join();
        await using var second = await server.Connect();
        await second.LogIn("Lumo");
        // The refusal has to arrive before the connection ends, so it is read before asking
        // whether the connection is closed.
        Assert.Equal(eErrorCode.DuplicateLogin, (await first.Next<AnsNak>()).Error);
        Assert.True(await first.IsClosed());
        Assert.Equal(first.Entity.KID, (await second.Select()).OfType<AnsSelectBrevans>().Single().Brevans.KID);
    }

    [Fact]
    public async Task A_login_that_is_heard_after_the_end_of_its_connection_ends_no_other()
    {
        await using var server = await TestServer.Create();
        var login = new ReqLoginWithKorvath { PID = "Lumo", token = await server.Server.SignToken("Lumo") };
        await using var back = await server.Connect();
        // Set only after the other game has connected, so that just the lost connection is held
        // back.
        server.Server.Faults.EntryDelay = TimeSpan.FromSeconds(0.5);
        using var lost = new Socket(SocketType.Stream, ProtocolType.Tcp);
        await lost.ConnectAsync(IPAddress.Loopback, server.Server.Port);
        await lost.SendAsync(new DefaultClientPacket(new DefaultTypeHeader(GameMessages.Table, BattleMessages.Table)).Encode(login));
        // Ends only the sending side. The login and the end of the stream are then both waiting
        // when the server turns to this connection, and the socket can still hear the server close
        // it.
        lost.Shutdown(SocketShutdown.Send);
        await back.LogIn("Lumo");
        // Once this returns, the server is done with the late login, and only then does the next
        // request show whether the other game was spared.
        await HearEnd(lost);
        await back.Ask<AnsKeepAlive>(new ReqKeepAlive());
    }

    /// <summary>Such as a game whose connection broke in the middle of its login.</summary>
    [Fact]
    public async Task Of_several_logins_at_once_the_latest_stays()
    {
        await using var server = await TestServer.Create();
        // The order of the logins is up to chance, so one round would prove little.
        for (var round = 0; round < 50; round++)
        {
            var games = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => server.Connect()));
            // Each task ends with true once its game is thrown out and stays open for the game
            // that remains. ToList starts every login exactly once; going through the bare Select
            // again would log in again.
            var left = games.Select(static game => (Game: game, IsThrownOut: LogIn(game))).ToList();
            while (left.Count > 1)
            {
                // Eight games are taken out one by one as their tasks end, until one is left. A
                // task that ends with false means a game got some other message, and fails the
                // test.
                await Task.WhenAny(left.Select(static entry => entry.IsThrownOut));
                var gone = left.Find(static entry => entry.IsThrownOut.IsCompleted);
                Assert.True(await gone.IsThrownOut);
                left.Remove(gone);
            }
            // The last game is still waiting for a message. The answer to this request is no
            // AnsNak, so its task ends with false and shows that the connection lives.
            await left[0].Game.Send(new ReqKeepAlive());
            Assert.False(await left[0].IsThrownOut);
            foreach (var game in games) await game.DisposeAsync();
        }

        static async Task<bool> LogIn(TestGame game)
        {
            try
            {
                await game.LogIn("Lumo");
                return await game.Next() is AnsNak;
            }
            catch (Exception error) when (error is EndOfStreamException or System.Net.Sockets.SocketException)
            {
                // The connection can end before the login is answered or while waiting for the
                // next message, and both count as thrown out.
                return true;
            }
        }
    }

    [Fact]
    public async Task What_was_answered_outlives_the_server()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        await game.Everything(new ReqDrop { Drops = [.. Enumerable.Range(1, 20).Select(serial => (serial, Capling))] });
        // Keeps the level the server has confirmed, which is what must be found again after the
        // restart.
        var level = await game.Ask<AnsHeroLevelUp>(new ReqHeroLevelUp { TID = FirstHero });
        await game.Ask<AnsClearMap>(new ReqClearMap());

        await server.Kill();

        await using var again = await server.Connect();
        await again.LogIn("Lumo");
        var state = await again.Select();
        Assert.Equal(level.Level, state.OfType<AnsHeroes>().Single().Heroes.Single().Level);
        // The victory counts although the game never got to the next rank.
        Assert.Equal((2L, 2L), (again.Entity.MapRank, state.OfType<AnsMaps>().Single().Maps.Single().Rank));
    }

    [Fact]
    public async Task What_a_leaving_game_said_last_counts()
    {
        await using var server = await TestServer.Create(farewell: TimeSpan.FromSeconds(30));
        await using (var game = await server.Join())
        {
            // Sends 20 times 3000 drops without reading an answer, so that much is still unheard
            // when the game leaves. The cleared map comes last, and the higher rank at the end
            // shows that the server got through all that came before it.
            for (var i = 0; i < 20; i++) await game.Send(new ReqDrop { Drops = [.. Enumerable.Range(1, 3000).Select(serial => (serial, Capling))] });
            await game.Send(new ReqClearMap());
            game.Leave();
            // Restarts while the game object still exists, so the server ends with that work
            // before it and needs the long farewell to finish it.
            await server.Restart();
        }
        await using var again = await server.Connect();
        await again.LogIn("Lumo");
        await again.Select();
        Assert.Equal(2, again.Entity.MapRank);
    }

    [Fact]
    public async Task Whoever_connects_just_as_the_server_stops_is_sent_away()
    {
        await using var server = await TestServer.Create();
        // The delay is longer than the 200 milliseconds waited below, so the server is stopped
        // while it still holds this connection back.
        server.Server.Faults.EntryDelay = TimeSpan.FromSeconds(0.5);
        using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        await socket.ConnectAsync(IPAddress.Loopback, server.Server.Port);
        // The server has taken the connection by now, and not yet turned to it.
        await Task.Delay(200);
        await server.Server.DisposeAsync();
        await HearEnd(socket);
    }

    [Fact]
    public async Task Unreadable_state_is_set_aside()
    {
        await using var server = await TestServer.Create();
        await server.Server.DisposeAsync();
        // Written only after the server has ended, so that a running server can't write over it,
        // and before the restart, which has to read it.
        await File.WriteAllTextAsync(server.DatabaseFile, "This was a diary once, and a good one. " + new string('x', 4096));

        await server.Restart();

        // The join shows that the server starts afresh, and the single file beside the database
        // shows that the unreadable one was kept.
        await using (await server.Join()) Assert.Single(Directory.GetFiles(Path.GetDirectoryName(server.DatabaseFile)!, "*.damaged-*"));
    }

    /// <summary>
    /// Reads and drops whatever comes until the other side closes, which shows as zero bytes or as
    /// a SocketException. After ten seconds the cancellation is thrown instead and not caught here,
    /// so a connection left open fails the test rather than blocking it.
    /// </summary>
    private static async Task HearEnd(Socket socket)
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(10));
        try
        {
            while (await socket.ReceiveAsync(new byte[64], patience.Token) > 0) { }
        }
        catch (SocketException)
        {
            // Ended without a word.
        }
    }

    private static byte[] Encode(IMessage message) => new DefaultPacket(new DefaultTypeHeader(GameMessages.Table)).Encode(message).ToArray();

    /// <summary>
    /// Writes the length as four bytes, lowest first, and then the body with all its bits turned.
    /// The length is taken as given and not measured, so a frame can claim more than it holds, or
    /// less than nothing.
    /// </summary>
    private static byte[] Frame(int length, ReadOnlySpan<byte> body)
    {
        var frame = new byte[sizeof(int) + body.Length];
        BinaryPrimitives.WriteInt32LittleEndian(frame, length);
        // The complement of a byte is an int in C#, hence the cast: 7 becomes 248.
        for (var i = 0; i < body.Length; i++) frame[sizeof(int) + i] = (byte)~body[i];
        return frame;
    }
}
