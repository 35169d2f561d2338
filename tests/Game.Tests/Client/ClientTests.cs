namespace Honeymoor.Game.Tests.Client;

/// <summary>What goes out when, and how answers find their requests.</summary>
public sealed class ClientTests : IDisposable
{
    private readonly ClientGame _game = new();

    private static Network.Client Client => ClientGame.Client;

    [Fact]
    public void One_request_at_a_time_waits_for_its_answer()
    {
        Assert.True(Client.ReqShopData());
        Assert.False(Client.ReqHeroUpgrade([1]));
        Assert.True(Client.ReqEnterMap(1, 1));
        Assert.Equal(["ReqShopData", "ReqEnterMap"], _game.Asked());

        _game.Tell(new AnsNak { Type = "ReqBuyInShop", Error = eErrorCode.Failed });
        Assert.Equal(typeof(ReqShopData), Client.LastSendedPacketType);
        _game.Tell(new AnsNak { Type = "ReqShopData", Error = eErrorCode.Failed });
        Assert.True(Client.ReqHeroUpgrade([1]));
        _game.Tell(new AnsHeroUpgrade());
        Assert.Null(Client.LastSendedPacketType);
    }

    [Fact]
    public void What_cant_go_out_stays_owed_until_its_turn()
    {
        Client.ReqShopData();
        var first = Client.Owe(static () => Client.ReqHeroUpgrade([1]));
        var unwanted = Client.Owe(static () => Client.ReqHeroUpgrade([2]));
        Client.Owe(static () => Client.ReqMail());
        unwanted.TakeBack();
        Assert.Equal(["ReqShopData"], _game.Asked());
        Assert.True(first.IsOwed);

        _game.Tell(new AnsShopData());
        Assert.Equal(["ReqHeroUpgrade"], _game.Asked());
        Assert.False(first.IsOwed);
        _game.Tell(new AnsHeroUpgrade());
        Assert.Equal(["ReqMail"], _game.Asked());
        _game.Tell(new AnsMail());
        Assert.Empty(_game.Asked());
    }

    /// <summary>A quick tap pays once, and no button stays dead.</summary>
    [Fact]
    public void Purchases_go_out_once_until_something_ends_the_wait()
    {
        (Func<bool> Ask, IMessage Answer, string Name)[] purchases =
        [
            (static () => Client.ReqCarnivalShopBuy(1, 1), new AnsCarnivalShopBuy(), nameof(ReqCarnivalShopBuy)),
            (static () => Client.ReqPetUpgrade([1]), new AnsPetUpgrade(), nameof(ReqPetUpgrade)),
            (static () => Client.ReqGachaExchange(1), new AnsGachaExchange(), nameof(ReqGachaExchange)),
        ];
        foreach (var (ask, answer, name) in purchases)
        {
            IMessage[] ends = [answer, new AnsNak { Type = name, Error = eErrorCode.Failed }, new AnsNak { Error = eErrorCode.Failed }];
            foreach (var end in ends)
            {
                Assert.Equal((true, false), (ask(), ask()));
                // Nobody else waits for it, and what others are told doesn't end it.
                Assert.True(Client.ReqShopData());
                _game.Tell(new AnsNak { Type = nameof(ReqShopData), Error = eErrorCode.Failed });
                Assert.False(ask());
                Assert.Equal([name, nameof(ReqShopData)], _game.Asked());
                _game.Tell(end);
            }
        }

        Assert.All(purchases, static purchase => Assert.True(purchase.Ask()));
        Client.DisconnectClient(reconnectEnabled: true);
        Assert.All(purchases, static purchase => Assert.False(purchase.Ask()));
        _game.Until(static () => Client is { IsConnect: true, IsReconnectFlow: false });
        Assert.All(purchases, static purchase => Assert.True(purchase.Ask()));
    }

    [Fact]
    public void Some_wait_for_more_than_the_first_answer()
    {
        Assert.True(Client.ReqChaosRuinsEnter(0));
        _game.Tell(new AnsChaosRuinsEnter());
        Assert.NotNull(Client.LastSendedPacketType);
        _game.Tell(new NtfChaosRuinsResult());
        Assert.Null(Client.LastSendedPacketType);
    }

    [Fact]
    public void A_wait_of_more_than_a_second_is_shown()
    {
        Client.ReqShopData();
        _game.Game.RunFrame(4, 0.25f);
        Assert.False(Client.ShowNetworkConnectionPopup);
        _game.Game.RunFrame(1, 0.25f);
        Assert.True(Client.ShowNetworkConnectionPopup);
        _game.Tell(new AnsShopData());
        Assert.False(Client.ShowNetworkConnectionPopup);
    }

    [Fact]
    public void Secure_requests_carry_the_keys_in_order()
    {
        _game.Until(() => _game.Server.Requests.OfType<ReqKeepAlive>().Any());
        Client.ReqDrop([(1, 2)]);
        Client.ReqDrop([]);
        _game.Until(() => _game.Server.Requests.OfType<SecurePacket>().Count() == 3);
        var keys = new PacketKeyGenerator(ScriptedServer.Key);
        Assert.Equal([keys.Next(), keys.Next(), keys.Next()], _game.Server.Requests.OfType<SecurePacket>().Select(static request => request.Key));
    }

    [Fact]
    public void All_falls_are_reported_before_the_game_ends()
    {
        const int falls = AnsDrop.MostRepeated * 2 + 5;
        _game.Tell(new AnsSelectBrevans { Compact = true });
        Client.ReqDrop(Enumerable.Range(1, falls).Select(static serial => (serial, 2L)));

        Client.Dispose();

        Assert.True(SpinWait.SpinUntil(() => ReportedFalls().Count() == falls, TimeSpan.FromSeconds(60)));
        Assert.Equal(Enumerable.Range(1, falls), ReportedFalls());
        IEnumerable<int> ReportedFalls() => _game.Server.Requests.OfType<ReqDrop>().SelectMany(static report => report.Drops, static (_, fall) => fall.Serial);
    }

    [Fact]
    public void Nothing_is_done_for_a_request_that_does_not_go_out()
    {
        Client.ReqShopData();
        _game.Tell(new AnsShopData { ShopDataPackets = [new ShopDataPacket { ShopID = 1, ShopType = eDefineShopType.Arena }] });
        Client.ReqBossRush();
        var called = 0;

        Assert.False(Client.ReqShopData());
        Assert.False(Client.ReqChangeName("Lumo", () => called++));
        Assert.False(Client.ReqContentsAccess(eDefineContentsType.Arena, 0, () => called++));
        _game.Tell(new AnsBossRush(), new AnsChangeName(), new AnsContentsAccess());

        Assert.Equal(0, called);
        Assert.NotNull(DataManager.Instance.GetShopDataList(eDefineShopType.Arena));
    }

    [Fact]
    public void A_caller_hears_of_the_answer_once_unless_it_is_no()
    {
        var called = new List<string>();
        Client.ReqContentsAccess(eDefineContentsType.Arena, 0, () => called.Add("arena"));
        _game.Tell(new AnsContentsAccess(), new AnsContentsAccess());
        Client.ReqContentsAccess(eDefineContentsType.Tower, 0, () => called.Add("tower"));
        _game.Tell(new AnsContentsAccess { IsLock = true }, new AnsContentsAccess());
        Client.ReqChangeName("Lumo", () => called.Add("name"));
        _game.Tell(new AnsNak { Type = "ReqChangeName", Error = eErrorCode.DuplicateBrevansName }, new AnsChangeName());
        Assert.Equal(["arena"], called);
    }

    [Fact]
    public void A_failing_listener_costs_no_message()
    {
        var listener = new Angry();
        EventManager.Instance.AddListener(listener);
        _game.Tell(new AnsGoodsList(), new AnsHeroLevelUp { TID = 7 });
        Assert.NotEmpty(_game.Game.Game.Host.Errors);
        Assert.Equal(2, listener.Heard);
    }

    [Fact]
    public void A_late_line_holds_requests_back()
    {
        Client.NetworkDelay = 0.5f;
        Client.ReqShopData();
        Assert.NotNull(Client.LastSendedPacketType);
        Client.NetworkDelay = 0f;
        Assert.Empty(_game.Asked());
        _game.Game.RunFrame(1, 0.5f);
        Assert.Equal(["ReqShopData"], _game.Asked());
    }

    public void Dispose() => _game.Dispose();

    private sealed class Angry : IEventListener
    {
        public int Heard { get; private set; }

        public void UpdateEvent(EventData data)
        {
            if (data.Type is not (EventType.GoodsUpdate or EventType.HeroUpdate)) return;
            Heard++;
            throw new InvalidOperationException("Not now.");
        }
    }
}
