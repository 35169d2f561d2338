using System.Net;
using System.Net.Sockets;
using Network;

namespace Honeymoor.Game.Tests.Client;

/// <summary>How the game reaches its server and what it makes of a bad one.</summary>
public sealed class ConnectionTests : IDisposable
{
    private readonly ClientGame _game = new(isLoggedIn: false);
    private readonly Reports _reports = new();

    public ConnectionTests() => _game.Game.Game.Runtime.Services.Add<IServiceBridge>(_reports);

    public static TheoryData<string, byte[]> Hostile => new()
    {
        { "noise", [.. Enumerable.Range(0, 400).Select(static i => (byte)(i * 37 ^ (i >> 3)))] },
        { "a huge frame", [255, 255, 255, 127, 1, 2, 3] },
        { "an unknown name", [9, 0, 0, 0, .. Turned([7, 0, .. "AnsCake"u8])] },
        { "a name without its fields", [10, 0, 0, 0, .. Turned([8, 0, .. "AnsLogin"u8])] },
    };

    private static Network.Client Client => ClientGame.Client;

    private static GlobalManager Global => GlobalManager.Instance;

    [Fact]
    public void A_dead_server_is_tried_seven_times_over_a_minute()
    {
        // Taken, so that nobody else begins to listen there.
        using var dead = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        dead.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        var port = ((IPEndPoint)dead.LocalEndPoint!).Port;
        NetworkManager.Instance.Init("127.0.0.1", port);
        NetworkManager.Instance.Init("127.0.0.1", _game.Server.Port);
        var joined = Client.ConnectClient("127.0.0.1", port, showNetworkPopup: false);
        Assert.Same(joined, Client.ConnectClient("127.0.0.1", port, showNetworkPopup: true));
        Assert.True(Global.NetworkConnecting);

        // The second attempt comes at once. A refusal takes real time, on a busy machine a lot, and the game's clock stands meanwhile.
        AwaitRefusal(2);
        for (var (attempt, pause) = (3, 2f); attempt <= 7; attempt++, pause *= 2f)
        {
            _game.Game.Game.Host.RunSeconds(pause - 0.5f, 0.25f);
            // One that came too early would be refused by now.
            Thread.Sleep(20);
            AwaitRefusal(attempt - 1);
            _game.Game.Game.Host.RunSeconds(0.5f, 0.25f);
            AwaitRefusal(attempt);
        }
        _game.Until(() => joined.IsDone, 0f);

        Assert.Equal(7, _reports.Lines.Count);
        Assert.All(_reports.Lines, static line => Assert.StartsWith("Client Disconnect: socket error code : ConnectionRefused, error code : 10061, ", line));
        Assert.Equal((true, false, true), (Global.Quitted, Global.NetworkConnecting, Global.NetworkDisconnected));
    }

    [Theory]
    [MemberData(nameof(Hostile))]
    public void Nonsense_ends_the_connection_and_nothing_else(string _, byte[] bytes)
    {
        _game.Server.Greeting = bytes;
        Client.ConnectClient("127.0.0.1", _game.Server.Port, showNetworkPopup: false);
        // It comes back, each time with more patience.
        _game.Until(() => _game.Server.Connections >= 3);
        _game.Server.Greeting = null;
        _game.Until(static () => Client is { IsConnect: true, IsReconnectFlow: false } && Global.VersionChecked);
        Assert.Empty(_game.Game.Game.Host.Errors);
    }

    [Fact]
    public void What_is_closed_on_purpose_stays_closed()
    {
        Connect();
        Client.ReqTowerClear(3, new BattleReportPacket());
        Client.DisconnectClient(reconnectEnabled: false);
        _game.Game.RunFrame(300);
        Assert.Equal((false, false, 0L, null), (Client.IsConnect, Client.IsReconnectFlow, Client.AID, Client.LastSendedPacketType));
        Assert.Equal(1, _game.Server.Connections);
        Assert.False(Client.ReqMail());
    }

    [Fact]
    public void Other_assets_send_the_player_to_the_title()
    {
        Connect();
        _game.Server.Send(new AnsLogin { AID = 5, AssetsVersion = ["9.99"] });
        _game.Until(static () => !Client.IsConnect);
        Assert.Contains("ExitMap", _game.Game.TakeLog());
        Assert.Equal(0, Client.AID);

        Connect();
        _game.Tell(new AnsLogin { AID = 5, AssetsVersion = ["9.99", DataManager.Instance.ServerListConfig!.GetCurrentServerInfo()!.AssetVersion] });
        Assert.Equal(5, Client.AID);
    }

    [Theory]
    [InlineData("", false, typeof(ReqLoginWithKorvath))]
    [InlineData("", true, typeof(ReqLoginWithQXL))]
    [InlineData("typed", true, typeof(ReqLogin))]
    public void The_account_decides_how_to_log_in(string typedID, bool isForStaff, Type request)
    {
        DataManager.Instance.InputPID = typedID;
        DataManager.Instance.CDNConfig = new CDNConfig { EnableHxLogin = isForStaff };
        Connect();
        Client.ReqLogin();
        _game.Until(() => !_game.Server.Requests.IsEmpty);
        Assert.Equal(request, _game.Server.Requests.Single().GetType());
        Assert.Equal(typedID, Client.PID);
    }

    [Theory]
    [InlineData(eDefineMapType.Field, 1, false, "MapRankUpdate(1L, 3L)")]
    [InlineData(eDefineMapType.Field, 2, false, "Loading(True) ExitMap")]
    [InlineData(eDefineMapType.Tower, 2, false, "")]
    [InlineData(eDefineMapType.Dungeon, 2, true, "Loading(True) ExitMap")]
    public void After_a_drop_the_map_stays_if_it_can(eDefineMapType mapType, long mapID, bool hadClearedDungeon, string events)
    {
        Connect();
        _game.Tell(new AnsLogin { AID = 5 });
        if (hadClearedDungeon) Assert.True(Client.ReqDungeonClear(4001, 1, new BattleReportPacket()));
        Client.DisconnectClient(reconnectEnabled: true);
        _game.Until(static () => Client is { IsConnect: true, IsReconnectFlow: false } && Global.VersionChecked);
        _game.Game.World.MapTable = new Shared.StaticData.Infos.TableMap { ID = mapID, MapType = mapType };

        var log = _game.Tell(new AnsSelectBrevans { Compact = true, Brevans = new BrevansDataPacket { KID = 9, MapTID = 1, MapRank = 3 } });

        Assert.Equal(events, string.Join(' ', log.Where(static line => line is not "BrevansSelect" && !line.StartsWith('>'))));
        Assert.Equal(events.EndsWith("ExitMap", StringComparison.Ordinal), _game.Game.World.MapLoadReserved);
        Assert.Empty(_game.Game.World.LoadedMaps);
    }

    public void Dispose() => _game.Dispose();

    private void AwaitRefusal(int count)
    {
        _game.Until(() => _reports.Lines.Count >= count, 0f);
        Assert.Equal(count, _reports.Lines.Count);
    }

    private static byte[] Turned(byte[] body) => [.. body.Select(static value => (byte)~value)];

    private void Connect()
    {
        Client.ConnectClient("127.0.0.1", _game.Server.Port, showNetworkPopup: false);
        _game.Until(static () => Global.VersionChecked);
    }

    private sealed class Reports : IServiceBridge
    {
        public List<string> Lines { get; } = [];

        public bool IsWaiting => false;

        public string JoinedCountryCode => "";

        public void ShowWebView(string address) { }

        public void ReportPlayerId() { }

        public void SetPlayerInfo(string worldID, string playerID) { }

        public void SetLanguage(int languageID) { }

        public void ReportCustomLog(string name, string text) => Lines.Add($"{name}: {text}");

        public void SendFunnelGameLog(int type, int subtype) { }
    }
}
