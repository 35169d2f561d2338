/*
 * Checks that the server turns down what a player may not have, with the exact error code, and
 * that a refusal costs nothing. Each test starts its own TestServer and joins it as a new player,
 * so nothing carries over from test to test; within a test the requests share one player, and
 * their order matters. Admin commands go only to servers in developer mode and first give the
 * player enough for a refusal to have just the expected reason. Refused yields the code of a
 * refusal, Ask the one answer that is waited for, and Everything the messages a request brings.
 */
namespace Honeymoor.Server.Tests.Features;

/// <summary>Requests that no game sends: for too much, for what belongs to others or isn't there, and twice.</summary>
public sealed class GreedTests
{
    /// <summary>
    /// The player has to own FirstHero from the start and must not own StrangeHero: the presets
    /// with slots 15 and -1 are to fail for the slot, the one with the strange hero for the hero.
    /// </summary>
    private const long FirstHero = 1100601, StrangeHero = 1103601;
    private const long HoneyToast = 2202;
    private const long GoldDungeon = 4001;
    private const long DailyShop = 16101, FreeProduct = 16001, ManyProduct = 16002;
    private const long Pass = 15101;
    private const long BoardOfRank11 = 7002;
    /// <summary>
    /// The clock isn't moved in the test that uses these, so both fortnights must be closed at the
    /// time a test server starts with.
    /// </summary>
    private const long LastFortnight = 180020112, NextFortnight = 180020312, HeroOfChoice = 180011006;
    private const long ThreeMissions = 15001;

    /// <summary>
    /// Sent from top to bottom by one player. A case that succeeded could change the outcome of
    /// those below it, so a new one must be refused and must not depend on what another leaves
    /// behind.
    /// </summary>
    private static readonly (IMessage Request, eErrorCode Code)[] Cases =
    [
        // More or less than there can be.
        (new ReqUseItem { TID = HoneyToast, Count = -1 }, eErrorCode.OverItemCount),
        (new ReqUseItem { TID = HoneyToast, Count = int.MaxValue }, eErrorCode.OverItemCount),
        (new ReqBuyInShop { ShopID = DailyShop, ProductID = ManyProduct, BuyCount = -5 }, eErrorCode.InvalidBuyCount),
        (new ReqBuyInShop { ShopID = DailyShop, ProductID = ManyProduct, BuyCount = short.MaxValue }, eErrorCode.ExceedPurchaseCount),
        (new ReqDungeonClear { TID = GoldDungeon, Level = 1, Count = -1 }, eErrorCode.IlligalDungeonCount),
        (new ReqDungeonClear { TID = GoldDungeon, Level = 1, Count = int.MaxValue }, eErrorCode.IlligalDungeonCount),
        (new ReqRelicPickUp { Count = -20 }, eErrorCode.OverRelicGachaResult),
        (new ReqAncientRelicPickUp { count = -1 }, eErrorCode.EmptyRelicGachaResult),
        (new ReqUpgradeInfluence { TID = 7001, Type = eDefineStatType.Attack, Level = int.MaxValue }, eErrorCode.IlligalInfluencePriceLevel),
        (new ReqPassReward { Data = { TID = Pass, Step1 = int.MaxValue } }, eErrorCode.MaxPass1),
        (new ReqPassReward { Data = { TID = Pass, Step1 = 1, Step2 = 1 } }, eErrorCode.IlligalPassUnlock),
        (new ReqEnterMap { TID = 1, Rank = 2 }, eErrorCode.IlligalMapRank),
        (new ReqEnterMap { TID = 1, Rank = -1 }, eErrorCode.IlligalMapRank),
        (new ReqArenaEnter { Type = eDefineArenaType.Arena, PresetNumber = -1, Count = 1 }, eErrorCode.PresetCountErr),
        (new ReqTowerClear { Level = 2 }, eErrorCode.IlligalTowerClearCondition),

        // What isn't open yet or any more, or wasn't earned.
        (new ReqUpgradeInfluence { TID = BoardOfRank11, Type = eDefineStatType.Attack, Level = 1 }, eErrorCode.IlligalInfluence),
        (new ReqGachaPickUp { TID = LastFortnight }, eErrorCode.IlligalGachaTID),
        (new ReqGachaPickUp { TID = NextFortnight }, eErrorCode.IlligalGachaTID),
        (new ReqGachaExchange { TID = HeroOfChoice }, eErrorCode.IlligalGachaExchange),

        // What belongs to others, or to nobody.
        (new ReqHeroLevelUp { TID = StrangeHero }, eErrorCode.IlligalHeroTID),
        (new ReqBuyInShop { ShopID = DailyShop + 1, ProductID = FreeProduct, BuyCount = 1 }, eErrorCode.NotFoundShopProduct),
        (new ReqBuyCostume { TID = 110360101 }, eErrorCode.NotFoundShopProduct),
        (new ReqGachaLevelReward { GachaType = (eDefineGachaType)77, Level = 1 }, eErrorCode.IlligalGachaTID),
        (new ReqSaveBrevansProfile { TID = StrangeHero, FrameTID = 1 }, eErrorCode.IlligalBrevansProfile),
        (new ReqSavePreset { Type = 1, Presets = [(0, "1", [(StrangeHero, 0)])] }, eErrorCode.PresetIllialTID),
        (new ReqSavePreset { Type = 1, Presets = [(0, "1", [(FirstHero, 15)])] }, eErrorCode.PresetSlotErr),
        (new ReqSavePreset { Type = 1, Presets = [(0, "1", [(FirstHero, -1)])] }, eErrorCode.PresetSlotErr),
        (new ReqSavePreset { Type = 1, Presets = [(0, "a\nb", [(FirstHero, 0)])] }, eErrorCode.PresetCountErr),
        (new ReqCreateCrew { CrewName = "Owls", JoinType = 9 }, eErrorCode.CrewCannotJoin),
        (new ReqCreateCrew { CrewName = "Owls\u0007" }, eErrorCode.IlligalBrevansProfile),
        (new ReqChat { EmoticonTID = 4711 }, eErrorCode.BlockChat),
        (new ReqChat { Message = "a\nb" }, eErrorCode.BlockChat),
        (new ReqChatBlock { Block = { KID = 5, Name = new string('z', 999) } }, eErrorCode.IlligalChatBlock),
        (new ReqAttendance { TID = 4711 }, eErrorCode.illigalAttendanceTID_Own),
    ];

    /// <summary>
    /// Plays the whole table in one session and compares at the end, so that a failure shows the
    /// answers to all the cases and not just the first wrong one.
    /// </summary>
    [Fact]
    public async Task Nobody_gets_what_he_may_not_have()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        // With two toasts in stock, a count of -1 or int.MaxValue is refused for the count itself
        // and not because there are none.
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AddItem, Variable1 = HoneyToast, Variable2 = 2 });
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 10_000 });

        var answers = new List<(string, eErrorCode)>();
        // Each request is awaited before the next is sent, which keeps the answers in the order of
        // the table.
        foreach (var (request, _) in Cases) answers.Add((request.GetType().Name, await game.Refused(request)));

        // The comparison goes by position. The type name is the same on both sides and decides
        // nothing; it only tells the reader of a failure which request was answered differently.
        Assert.Equal(Cases.Select(entry => (entry.Request.GetType().Name, entry.Code)), answers);
    }

    /// <summary>
    /// Sends the same request twice: the first must go through, the second must be refused. The
    /// admin commands at the start provide what the first round needs.
    /// </summary>
    [Fact]
    public async Task What_is_given_once_is_not_given_twice()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        // Pays for the costume that is bought in the loop.
        var tickets = new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.CostumeTicket, Variable2 = 999 };
        await game.Ask<AnsAdminCommand>(tickets);
        // Without relics the sale of group 6001 would already fail in the first round.
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AllRelic, Variable1 = 5, Variable2 = 99 });
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.IncreaseExp, Variable1 = 1_000_000 });
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 10_000 });
        // Gives ReqResetTraitMastery something to take back. The second reset then finds nothing
        // unlocked and is refused.
        await game.Ask<AnsUnLimitTraitMastery>(new ReqUnLimitTraitMastery { TID = 8101 });
        long[] missions = [11001, 11002, 11003];
        // A progress of 500 has to reach the goal of all three missions, for the next request
        // claims them together.
        foreach (var mission in missions)
            await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.UpdateQuest, Variable1 = mission, Variable2 = 500 });
        // The reward for three missions depends on these claims, not on the progress alone. It is
        // refused with the same code when too few are claimed and when it was already paid, so the
        // claims have to come before the loop.
        await game.Ask<AnsRewardQuest>(new ReqRewardQuest { TIDs = [.. missions] });
        foreach (var (request, code) in new (IMessage, eErrorCode)[]
        {
            (new ReqBuyInShop { ShopID = DailyShop, ProductID = FreeProduct, BuyCount = 1 }, eErrorCode.ExceedPurchaseCount),
            (new ReqBuyCostume { TID = 110060102 }, eErrorCode.IlligalCostumeTIDOwn),
            (new ReqFieldDailyReward(), eErrorCode.IlligalMapDailyRewardTime),
            (new ReqMissionCompleteReward { TID = ThreeMissions }, eErrorCode.IlligalMissionCompleteCount),
            (new ReqTowerClear { Level = 1 }, eErrorCode.IlligalTowerClearCondition),
            (new ReqRelicSell { GroupID = 6001 }, eErrorCode.IlligalRelicReinforce),
            (new ReqResetTraitMastery(), eErrorCode.IlligalTraitMasteryTIDOwn),
        })
        {
            // Several of these codes also stand for a condition that was never met: ReqTowerClear
            // gives the same one for a level that is out of reach. Only a first round without
            // AnsNak proves that the second is refused for being a repetition.
            Assert.DoesNotContain(await game.Everything(request), message => message is AnsNak);
            Assert.Equal(code, await game.Refused(request));
        }
        // One dish a day for each show, and no more shows than there are.
        var shows = new List<short>();
        while ((await game.Everything(new ReqDailyAdsCookReward())).OfType<AnsDailyAdsCookReward>().SingleOrDefault() is { } show) shows.Add(show.Order);
        // The sixth request brings no AnsDailyAdsCookReward, so SingleOrDefault gives null and the
        // loop ends. The orders also show that no show was skipped or paid twice.
        Assert.Equal([1, 2, 3, 4, 5], shows);
    }

    /// <summary>
    /// Fills the player's stores to the brim and then tries purchases, a conversion, a sale and a
    /// lunch box whose yield no longer fits. The balances before and after must be the same, so a
    /// refusal may not take the price first.
    /// </summary>
    [Fact]
    public async Task Nobody_pays_for_what_there_is_no_room_for()
    {
        const long silkThread = 16027, festivalTicket = 1710101, lunchBox = 2303, relic = 6001, maze = 5301;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await Do(eAdminCommandType.AllRelic, 5, 99);
        // The hero and the ten upgrades below prepare ReqHeroConversion, which has to get as far
        // as the check for room instead of failing for the hero's state.
        await Do(eAdminCommandType.AddHero, FirstHero, 5);
        for (var grade = 0; grade < 10; grade++) await Do(eAdminCommandType.HeroUpgrade, 0, 0);
        // One thread fits, two don't.
        await Do(eAdminCommandType.IncreaseRuby, 10_000, 0);
        // With 998 held, one more makes 999 and two make 1000: the two purchases below lie on
        // either side of the limit.
        await Do(eAdminCommandType.UpdateGoods, (long)eDefineGoods.RegendCostumeTicket_1, 998);
        // This object is used three times: with a count of 2, then of 1, and again with 1 once the
        // stores are full.
        var threads = new ReqBuyInShop { ShopID = 16102, ProductID = silkThread, BuyCount = 2 };
        Assert.Equal(eErrorCode.OverItemCount, await game.Refused(threads));
        // Also proves that the refused purchase delivered nothing. Had it handed over one of the
        // two, this one wouldn't fit any more.
        threads.BuyCount = 1;
        await game.Ask<AnsBuyInShop>(threads);

        // The maze comes before the stores are filled and the balances are noted, so its own
        // rewards don't disturb the comparison.
        await game.Everything(new ReqEnterMap { TID = maze, Rank = 1 });
        // Clears and leaves floors 1 to 4. The fifth is cleared below and not left, because its
        // answer lists the wares.
        for (var floor = 1; floor < 5; floor++)
        {
            await game.Ask<AnsLabyrinthClear>(new ReqLabyrinthClear());
            await game.Ask<AnsLabyrinthNextFloor>(new ReqLabyrinthNextFloor());
        }
        // Takes a ware that isn't tied to a hero, as its TID is what ReqLabyrinthBuy asks for
        // later.
        var ware = (await game.Ask<AnsLabyrinthClear>(new ReqLabyrinthClear())).Buys.First(static ware => ware.HeroTID == 0).TID;
        await Do(eAdminCommandType.AllItems, 1_000_000, 0);
        // Hold is asked once, before the first round, so the loop runs over a fixed list and
        // touches just the goods the player has an entry for.
        foreach (var (goods, _) in await Hold()) await Do(eAdminCommandType.UpdateGoods, (long)goods, 1_000_000_000);
        // Read back from the server instead of taken as a billion, so the test needn't know the
        // limit of each of the goods.
        var before = await Hold();
        // The type stands on both sides only to name the request in a failure. The purchase of one
        // thread is the very one that was accepted above, so nothing but the full store can stop
        // it now.
        foreach (var request in (IMessage[])
        [
            threads, new ReqCarnivalShopBuy { TID = festivalTicket, Count = 1 }, new ReqLabyrinthBuy { TID = ware }, new ReqUseItem { TID = lunchBox, Count = 1 },
            new ReqHeroConversion { TIDs = [FirstHero] }, new ReqRelicSell { GroupID = relic },
        ])
            Assert.Equal((request.GetType(), eErrorCode.OverItemCount), (request.GetType(), await game.Refused(request)));
        // The lists hold tuples, which compare by value and in order. A price that was taken and
        // not given back would show here.
        Assert.Equal(before, await Hold());

        // A gift is cut off.
        await game.Ask<AnsBuyInShop>(new ReqBuyInShop { ShopID = DailyShop, ProductID = FreeProduct, BuyCount = 1 });
        // Unlike the purchases above, the free parcel is answered and not refused, yet the
        // balances stay as they were.
        Assert.Equal(before, await Hold());

        Task Do(eAdminCommandType type, long first, long second) => game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = type, Variable1 = first, Variable2 = second });
        // The compact form matters: a full Select ends a run in the maze and pays it out, which
        // would change the balances and close the trader before ReqLabyrinthBuy is sent.
        async Task<List<(eDefineGoods, long)>> Hold() =>
            (await game.Select(isCompact: true)).OfType<AnsGoodsList>().Single().GoodsList.ConvertAll(static goods => (goods.TID, goods.Amount));
    }

    /// <summary>
    /// Restarts the server with changed shop tables and expects both products to be closed, though
    /// the same shop sells the first of them in other tests.
    /// </summary>
    [Fact]
    public async Task What_is_sold_for_a_time_is_not_sold_before_and_after_it()
    {
        await using var server = await TestServer.Create();
        // Each entry names a table, a text to look for and its replacement. The comma after the ID
        // belongs to the text, so 16001 can't match the beginning of a longer number, and the new
        // fields end with a comma to keep the JSON valid. The first product is only marked as
        // limited and gets no dates here; the second opens one tick before the last moment a
        // DateTime can hold, so its sale is still to come.
        await server.Restart(
            ("TableShopProduct", $"\"ID\":{FreeProduct},", $"\"ID\":{FreeProduct},\"IsLimitedTime\":true,"),
            ("TableShopProduct", $"\"ID\":{ManyProduct},",
                $"\"ID\":{ManyProduct},\"IsLimitedTime\":true,\"ProductStartDateGetter\":{{\"Ticks\":{DateTime.MaxValue.Ticks - 1}}},\"ProductEndDateGetter\":{{\"Ticks\":{DateTime.MaxValue.Ticks}}},"));
        // Joins after the restart, since a connection made earlier would belong to the server with
        // the unchanged tables.
        await using var game = await server.Join();
        foreach (var product in (long[])[FreeProduct, ManyProduct])
            Assert.Equal(eErrorCode.NotOpendProduct, await game.Refused(new ReqBuyInShop { ShopID = DailyShop, ProductID = product, BuyCount = 1 }));
    }
}
