/*
 * Disturbs a running server through its fault switches and its clock, then checks what the player
 * gets to see. Each test starts its own server and joins as Lumo. Faults can fill the disk or hold
 * back one kind of answer, and the clock moves only the way the test tells it. What was really
 * kept is read from the state sent on selecting, in one test after a restart.
 */
namespace Honeymoor.Server.Tests.Features;

/// <summary>What the machine does to the server, the player hardly notices.</summary>
public sealed class DisturbanceTests
{
    private const long Capling = 1210101;

    [Fact]
    public async Task A_full_disk_only_puts_things_off()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join("Lumo");
        // One request with serials from 1 up to MostRepeated, all for the same TID.
        var hunt = new ReqDrop { Drops = [.. Enumerable.Range(1, AnsDrop.MostRepeated).Select(serial => (serial, Capling))] };
        await server.Server.Faults.SetDiskFull(true);
        Assert.Equal(eErrorCode.DataBaseError, await game.Refused(hunt));
        // The same request again must fail for the same reason and not count as already handled.
        Assert.Equal(eErrorCode.DataBaseError, await game.Refused(hunt));
        await server.Server.Faults.SetDiskFull(false);

        var gold = await game.Hunt(AnsDrop.MostRepeated);
        await server.Restart();
        await using var again = await server.Connect();
        await again.LogIn("Lumo");
        // The restart leaves only what was stored. Equal amounts mean that the hunt was saved and
        // that the two refused ones added nothing.
        Assert.Equal(gold, (await again.Select()).OfType<AnsGoodsList>().Single().GoodsList.Single(goods => goods.TID == eDefineGoods.Gold).Amount);
    }

    [Fact]
    public async Task What_an_old_connection_still_says_comes_too_late()
    {
        await using var server = await TestServer.Create();
        await using var old = await server.Join("Lumo");
        await using var game = await server.Connect();
        // The old connection stays open until it is told that it is over.
        (server.Server.Faults.Delay, server.Server.Faults.DelayedAnswer) = (TimeSpan.FromSeconds(1), nameof(AnsNak));
        await game.LogIn("Lumo");
        await game.Ask<AnsKeepAlive>(new ReqKeepAlive());
        // Sent while the notice to the old connection is still held back for a second, so its
        // client cannot know yet that it has been replaced.
        await old.Send(new ReqDrop { Drops = [(1, Capling), (2, Capling)] });
        Assert.Equal(eErrorCode.DuplicateLogin, (await old.Next<AnsNak>()).Error);

        var state = await game.Select(isCompact: true);
        // Neither a drop nor gold may have come from the late request.
        Assert.Empty(state.OfType<AnsDrop>().Single().Drops);
        Assert.Equal(0, state.OfType<AnsGoodsList>().Single().GoodsList.Single(goods => goods.TID == eDefineGoods.Gold).Amount);
    }

    /// <summary>A clock that was set back, or that had been months ahead, keeps nobody from the next day.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(24 * 90)]
    public async Task A_clock_that_is_set_back_does_no_harm(int hours)
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join("Lumo");
        server.Clock.Advance(TimeSpan.FromHours(hours));
        // Play and keep-alive happen at the later time, so the server has dealt with this player
        // in what is about to become the future.
        await game.Ask<AnsDrop>(new ReqDrop { Drops = [(1, Capling)] });
        await game.Ask<AnsKeepAlive>(new ReqKeepAlive());
        server.Clock.Advance(TimeSpan.FromHours(-hours));

        // Serial 2, because 1 was used before the clock went back.
        Assert.Single((await game.Ask<AnsDrop>(new ReqDrop { Drops = [(2, Capling)] })).Drops);
        Assert.Equal(server.Clock.Now, (await game.Ask<AnsKeepAlive>(new ReqKeepAlive())).ServerTime);
        server.Clock.Advance(TimeSpan.FromDays(1));
        // In the long case this is still 89 days before the latest time the server has seen, and
        // yet the new day has to arrive, exactly once.
        Assert.Single((await game.Everything(new ReqContentsAccess { ContentType = eDefineContentsType.Mission })).OfType<NtfDailyReset>());
        Assert.Contains(await game.Everything(new ReqKeepAlive()), static message => message is NtfChat { Chat.KID: < 0 });
    }
}
