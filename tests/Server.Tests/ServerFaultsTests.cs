/*
 * Checks the faults that can be switched on in a running server to see how a game bears them. One
 * connection goes through them in turn, until a cut ends it and a new one is made.
 */
using System.Net.Sockets;

namespace Honeymoor.Server.Tests;

public sealed class ServerFaultsTests
{
    [Fact]
    public async Task Faults_come_when_called_and_then_end()
    {
        await using var server = await TestServer.Create();
        var faults = server.Server.Faults;
        var game = await server.Join();

        // This holds for one request: the next ReqShopData is answered without anything being
        // taken back.
        faults.Refuse(nameof(ReqShopData), eErrorCode.EmptyShopData);
        Assert.Equal(eErrorCode.EmptyShopData, await game.Refused(new ReqShopData()));
        faults.IsByteByByte = true;
        Assert.NotEmpty((await game.Ask<AnsShopData>(new ReqShopData())).ShopDataPackets);
        faults.IsByteByByte = false;
        faults.Push(new NtfKick { Reason = "Night" });
        Assert.Equal("Night", (await game.Next<NtfKick>()).Reason);

        faults.CutAt(nameof(AnsShopData));
        await game.Send(new ReqShopData());
        Assert.True(await game.IsClosed());
        // Unlike a refusal or a cut, this lasts until it is switched off.
        faults.RefuseConnects = true;
        await Assert.ThrowsAnyAsync<SocketException>(server.Connect);
        faults.RefuseConnects = false;

        game = await server.Connect();
        await game.LogIn("Lumo");
        await game.Select();
        // A cut can be set at a request as well as at an answer, as above.
        faults.CutAt(nameof(ReqShopData));
        await game.Send(new ReqShopData());
        Assert.True(await game.IsClosed());
    }
}
