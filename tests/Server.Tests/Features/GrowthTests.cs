/*
 * Follows a new player through relics, research, dungeons, missions, calendars, the daily shop and
 * the maze. Each test starts its own server, earns what it needs by hunting or gets it by admin
 * command, and often sends a request both when it must succeed and when it must be refused. Days
 * pass only through server.Clock, and in most of these tests the server notices a new day when the
 * next request arrives, often a ReqKeepAlive. A run in the maze lives on the server: a compact
 * Select leaves it open, a full one ends it, and the maze tests rely on that difference.
 */
namespace Honeymoor.Server.Tests.Features;

/// <summary>What opens later on the first day, reached by hunting.</summary>
public sealed class GrowthTests
{
    /// <summary>
    /// Takes relics from the first dig to a raised level and checks the numbers in the
    /// notifications against those in the answers.
    /// </summary>
    [Fact]
    public async Task Relics_are_dug_up_and_raised_with_their_copies()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        // A new player can't pay yet. The same request succeeds after the hunts, so these are what
        // pays for it.
        Assert.Equal(eErrorCode.IlligalRelicLevelUpCost, await game.Refused(new ReqRelicPickUp { Count = 20 }));
        for (var i = 0; i < 12; i++) await game.Hunt(1000);
        // Everything is needed here because the reward and the list of new relics come in separate
        // messages.
        var messages = await game.Everything(new ReqRelicPickUp { Count = 20 });

        Assert.Equal(20, messages.OfType<AnsRelicPickUp>().Single().Reward.Rewards.Sum(line => line.Amount));
        var relics = messages.OfType<NtfAddRelic>().Single().Relics;
        // Stack counts the copies beyond the first: a relic dug up three times has a Stack of 2
        // and counts as 3. The sum over all kinds must therefore be the 20 that were paid for.
        Assert.Equal(20, relics.Sum(relic => relic.Stack + 1));
        // The relic with the most copies is the likeliest to have enough of them for a raise.
        var best = relics.MaxBy(relic => relic.Stack)!;
        messages = await game.Everything(new ReqRelicLevelUp { GroupID = best.GroupID, End = true });
        var answer = messages.OfType<AnsRelicLevelUp>().Single();
        var raised = messages.OfType<NtfUpdateRelic>().Single().Relics.Single();
        // A relic begins at level 1, so three successes, for example, lead to level 4.
        Assert.Equal(1 + answer.SuccessedCount, raised.Level);
        // With End set, the copies are to be used up as far as they go. What remains may not
        // exceed the new level: at level 4, anything from 0 to 4 passes.
        Assert.InRange(raised.Stack, 0, raised.Level);
        Assert.Equal(eErrorCode.IlligalRelicReinforce, await game.Refused(new ReqRelicSell { GroupID = best.GroupID }));
    }

    /// <summary>
    /// Raises the research of one monster by twenty levels at once, checks the price and then
    /// claims the monster's own reward and that of its region, each of them twice.
    /// </summary>
    [Fact]
    public async Task Research_costs_essences_and_rewards_the_region()
    {
        const long Caplings = 4101, CaplingEssence = 3101;
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        for (var i = 0; i < 12; i++) await game.Hunt(1000);
        // Noted before the purchase, as the yield of a hunt isn't fixed here. The twelve hunts
        // must bring at least the 970 that are spent below.
        var held = (await game.Select()).OfType<AnsMonsterEssences>().Single().Essence.Single(static essence => essence.TID == CaplingEssence).Stack;
        // The twentieth level costs 20 + 19 × 3 = 77, so all of them together cost (20 + 77) × 10
        // = 970.
        var messages = await game.Everything(new ReqMonsterResearchLevelUp { List = [(Caplings, 20)] });

        // The first level costs 20, each further one 3 more: 48.5 on average.
        Assert.Equal(held - 970, messages.OfType<NtfAddMonsterEssence>().Single().Essences.Single().Stack);
        Assert.NotEmpty((await game.Ask<AnsMonsterResearchReward>(new ReqMonsterResearchReward { TID = Caplings })).Reward.Rewards);
        Assert.Equal(eErrorCode.IlligalMonsterResearchReward, await game.Refused(new ReqMonsterResearchReward { TID = Caplings }));
        // The twenty levels of this one monster are enough for the region's reward at 20.
        var region = new ReqMonsterResearchCompleteReward { TID = 1, Level = 20 };
        Assert.NotEmpty((await game.Ask<AnsMonsterResearchCompleteReward>(region)).Reward.Rewards);
        Assert.Equal(eErrorCode.OverMonsterResearchCompleteReward, await game.Refused(region));
        // A fresh Select shows that the claim was recorded for the player and not just answered.
        var rewards = (await game.Select()).OfType<AnsMonsterResearchCompletes>().Single().Completes.Single();
        Assert.Equal((1L, 20), (rewards.TID, rewards.Levels.Single()));
    }

    /// <summary>
    /// Levels open one after the other, a quick clear needs a level that was beaten before, and the
    /// keys of the day set the end.
    /// </summary>
    [Fact]
    public async Task Dungeons_open_level_by_level()
    {
        const long GoldDungeon = 4001;
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        ReqDungeonClear Clear(short level, bool isQuick = false) => new() { TID = GoldDungeon, Level = level, Count = 1, IsQuickMatch = isQuick };

        Assert.Equal(eErrorCode.IlligalDungeonUnlimitLevel, await game.Refused(Clear(2)));
        Assert.Equal(eErrorCode.IlligalDungeonUnlimitLevel, await game.Refused(Clear(1, isQuick: true)));
        // The answer names the level that is open now, not the one that was cleared: 1 leads to 2.
        Assert.Equal(2, (await game.Ask<AnsDungeonClear>(Clear(1))).Level);
        // A quick repetition of level 1 opens nothing further, so the answer stays at 2.
        Assert.Equal(2, (await game.Ask<AnsDungeonClear>(Clear(1, isQuick: true))).Level);
        // Uses up the last key. The two refusals at the beginning can't have cost any, or there
        // would be none left for this clear.
        Assert.Equal(3, (await game.Ask<AnsDungeonClear>(Clear(2))).Level);
        // Three keys a day.
        Assert.Equal(eErrorCode.IlligalDungeonPrice, await game.Refused(Clear(3)));

        // The braces after Data fill the object the request already holds and don't create one.
        // Step1 is 2 because levels 1 and 2 are beaten by now.
        var claim = new ReqDungeonPassReward { Data = { TID = GoldDungeon, Step1 = 2 } };
        Assert.Equal(2, (await game.Ask<AnsDungeonPassReward>(claim)).Data.Step1);
        Assert.Equal(eErrorCode.IlligalDungeonRewardLevel, await game.Refused(claim));
    }

    /// <summary>
    /// Follows a mission from its progress to its reward and over midnight, where the count, the
    /// free summons and the calendar move on together.
    /// </summary>
    [Fact]
    public async Task Missions_are_counted_here_and_reset_overnight()
    {
        const long Summon = 11003;
        const long FreeTen = 1800120;
        await using var server = await TestServer.Create();
        await using var game = await server.Join();

        // One request summons ten times, and the mission counts the summons, not the requests: it
        // goes from 0 to 10.
        var messages = await game.Everything(new ReqGachaPickUp { TID = FreeTen });
        Assert.Contains(messages.OfType<AnsUpdateQuest>().Single().Quests, quest => (quest.TID, quest.Current) == (Summon, 10));
        Assert.Equal([(Summon, 1)], (await game.Ask<AnsRewardQuest>(new ReqRewardQuest { TIDs = [Summon] })).TIDs);
        Assert.Equal(eErrorCode.IlligalQuestReward, await game.Refused(new ReqRewardQuest { TIDs = [Summon] }));
        // Just one mission has been claimed so far, which is too few for the common reward.
        Assert.Equal(eErrorCode.IlligalMissionCompleteCount, await game.Refused(new ReqMissionCompleteReward { TID = 15001 }));

        // Long enough to pass midnight from the time the server starts with. If that time changes,
        // this step has to be checked too.
        server.Clock.Advance(TimeSpan.FromHours(13));
        messages = await game.Everything(new ReqKeepAlive());
        Assert.Contains(eDefineQuestType.DailyMission, messages.OfType<NtfMissionReset>().Single().Types);
        // Joining gave step 1 of the calendar, so the first new day gives step 2.
        Assert.Equal(2, messages.OfType<NtfAttendanceReward>().Single().Step);
        Assert.Single(messages.OfType<NtfDailyReset>());
        // The free summons are there again. The count must read 10 once more; 20 would mean that
        // it wasn't reset.
        messages = await game.Everything(new ReqGachaPickUp { TID = FreeTen });
        Assert.Contains(messages.OfType<AnsUpdateQuest>().Single().Quests, quest => (quest.TID, quest.Current) == (Summon, 10));
    }

    /// <summary>
    /// Clears the same request once by fighting and once quickly on the next day, and compares what
    /// the daily and the weekly mission have counted.
    /// </summary>
    [Fact]
    public async Task A_request_counts_for_the_day_and_the_week_also_when_it_is_cleared_quickly()
    {
        const long Wanted = 13201, OfTheDay = 11008, OfTheWeek = 12005;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        // One for the fight and one for the quick clear.
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.Request, Variable2 = 2 });
        await game.Ask<AnsSummonMonster>(new ReqSummonMonster { TID = Wanted, Value = 1 });
        await game.Ask<AnsSummonMonsterReward>(new ReqSummonMonsterReward { TID = Wanted, Level = 1 });
        // Must end the day but not the week, or the weekly count would begin anew as well.
        server.Clock.Advance(TimeSpan.FromHours(13));
        await game.Everything(new ReqKeepAlive());

        // The quick clear comes without a ReqSummonMonster before it, unlike the fight.
        var counts = (await game.Everything(new ReqSummonMonsterReward { TID = Wanted, Level = 1, Count = 1, IsQuickMatch = true }))
            .OfType<AnsUpdateQuest>().SelectMany(static message => message.Quests);

        // The day counts only the second clear, the week both. Order sorts by TID, so the sequence
        // of the messages doesn't matter, and any further quest in them would fail the test.
        Assert.Equal([(OfTheDay, 1), (OfTheWeek, 2)], counts.Select(static quest => (quest.TID, (int)quest.Current)).Order());
    }

    /// <summary>
    /// Six days away are too few and seven are enough, so the two cases enclose the limit.
    /// </summary>
    [Theory]
    [InlineData(6, false)]
    [InlineData(7, true)]
    public async Task Whoever_was_away_for_a_week_gets_a_calendar_of_his_own(int days, bool isWelcomed)
    {
        const long WelcomeBack = 15202;
        await using var server = await TestServer.Create();
        // Creates the player and leaves at once. From here on he counts as away.
        await using (await server.Join()) { }
        server.Clock.Advance(TimeSpan.FromDays(days));
        // Connects and logs in by name instead of joining, because the player exists already and
        // must be the same one.
        await using var game = await server.Connect();
        await game.LogIn("Lumo");

        var messages = await game.Select();
        Assert.Equal(isWelcomed, messages.OfType<AnsAttendanceList>().Single().List.Any(calendar => calendar.TID == WelcomeBack));
        // The daily calendar gives its reward in both cases; the one for the return adds a second.
        Assert.Equal(isWelcomed ? 2 : 1, messages.OfType<NtfAttendanceReward>().Count());
    }

    /// <summary>
    /// Stays away for a week and then comes on 28 days in a row, which is enough to see one
    /// calendar start over and the other run out.
    /// </summary>
    [Fact]
    public async Task The_calendar_begins_anew_after_its_last_day_and_that_of_a_return_ends()
    {
        const long calendar = 15201, welcomeBack = 15202;
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        server.Clock.Advance(TimeSpan.FromDays(7));
        var visits = new List<(long, int)>();
        for (var day = 0; day < 28; day++)
        {
            // The first round already lies seven days after joining, so it brings both calendars,
            // and that on a connection that was never closed.
            visits.AddRange((await game.Everything(new ReqKeepAlive())).OfType<NtfAttendanceReward>().Select(static visit => (visit.TID, (int)visit.Step)));
            server.Clock.Advance(TimeSpan.FromDays(1));
        }
        // Step 1 was given on joining, so the visits bring 2 to 28 and then 1 again. The week away
        // takes no steps: the first visit after it is still the second.
        Assert.Equal([.. Enumerable.Range(2, 27), 1], visits.Where(static visit => visit.Item1 == calendar).Select(static visit => visit.Item2));
        // Seven steps on the first seven visits and nothing on the other 21.
        Assert.Equal(Enumerable.Range(1, 7), visits.Where(static visit => visit.Item1 == welcomeBack).Select(static visit => visit.Item2));
    }

    /// <summary>
    /// Follows the purchase count of a daily product: it goes from 0 to 1, blocks a second purchase
    /// and is 0 again a day later.
    /// </summary>
    [Fact]
    public async Task Limited_products_come_back_the_next_day()
    {
        var parcel = new ReqBuyInShop { ShopID = 16101, ProductID = 16001, BuyCount = 1 };
        await using var server = await TestServer.Create();
        await using var game = await server.Join();

        Assert.Equal(2, (await game.Ask<AnsBuyInShop>(parcel)).Reward.RewardCount);
        Assert.Equal(eErrorCode.ExceedPurchaseCount, await game.Refused(parcel));
        Assert.Equal(1, await CountBought(game));
        // Another product of the same shop fails for its price, which shows that the limit above
        // belongs to the product and not to the whole shop.
        Assert.Equal(eErrorCode.NotEnoughGoods, await game.Refused(new ReqBuyInShop { ShopID = 16101, ProductID = 16003, BuyCount = 2 }));
        server.Clock.Advance(TimeSpan.FromDays(1));
        // No ReqKeepAlive comes in between, so asking for the shop's data must be enough to notice
        // the new day.
        Assert.Equal(0, await CountBought(game));

        // Single throws if the shop or the product is missing from the list, so a product that
        // vanished can't pass for one that wasn't bought.
        async Task<int> CountBought(TestGame asking) => (await asking.Ask<AnsShopData>(new ReqShopData())).ShopDataPackets
            .Single(shop => shop.ShopID == parcel.ShopID).ShopProductDataPackets.Single(product => product.ProductID == parcel.ProductID).PurchaseCount;
    }

    /// <summary>
    /// Walks through all five floors, buys from the trader and goes home, and then checks that
    /// repeating the last step pays nothing.
    /// </summary>
    [Fact]
    public async Task Maze_is_worth_the_way_back()
    {
        const long Maze = 5301;
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        // Nothing can be cleared before the party has entered.
        Assert.Equal(eErrorCode.IlligalLabyrinthEnable, await game.Refused(new ReqLabyrinthClear()));
        Assert.Equal(Maze, (await game.Ask<NtfUpdateBrevan>(new ReqEnterMap { TID = Maze, Rank = 1 })).Brevans.MapTID);
        // A boss of the field may fall while the party is on its way in.
        Assert.NotEmpty((await game.Ask<AnsClearMap>(new ReqClearMap())).Reward.Rewards);

        for (var floor = 1; floor <= 5; floor++)
        {
            var clear = await game.Ask<AnsLabyrinthClear>(new ReqLabyrinthClear());
            Assert.NotEmpty(clear.Reward.Rewards);
            // The trader appears on the fifth floor and on none before it; there, TraderTID is
            // above 0.
            Assert.Equal(floor == 5, clear.TraderTID > 0);
            // The answer names the floor just reached. There is no step to a sixth, because the
            // way on from the fifth is the return.
            if (floor < 5) Assert.Equal(floor + 1, (await game.Ask<AnsLabyrinthNextFloor>(new ReqLabyrinthNextFloor())).Floor);
        }
        Assert.Equal(1, (await game.Ask<AnsLabyrinthBuy>(new ReqLabyrinthBuy { TID = 1 })).TID);
        Assert.Equal(eErrorCode.IlligalLabyrinthBuysOwn, await game.Refused(new ReqLabyrinthBuy { TID = 1 }));

        var way = await game.Ask<AnsLabyrinthReturn>(new ReqLabyrinthReturn());
        Assert.Equal((5.0, 20L), (way.Score, way.Reward.Rewards.Single().Amount));
        // Whoever lost the answer hears it again, and isn't paid again.
        var repeated = await game.Everything(new ReqLabyrinthReturn());
        Assert.Equal(20L, repeated.OfType<AnsLabyrinthReturn>().Single().Reward.Rewards.Single().Amount);
        // The answer repeats the reward, but without NtfUpdateGoods no balance has moved.
        Assert.Empty(repeated.OfType<NtfUpdateGoods>());
        // Whoever forgot to leave wakes up on the field.
        await game.Select();
        Assert.Equal(1, game.Entity.MapTID);
    }

    /// <summary>
    /// Leaves two runs unfinished, the first by a full Select and the second by entering again, and
    /// expects one payment for each.
    /// </summary>
    [Fact]
    public async Task A_run_that_is_cut_off_is_paid_once()
    {
        const long maze = 5301;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        // Tickets for several entries, so that none of them fails for lack of one.
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.LabyrinthTicket, Variable2 = 9 });
        for (var run = 1; run <= 2; run++)
        {
            await game.Everything(new ReqEnterMap { TID = maze, Rank = 1 });
            await game.Ask<AnsLabyrinthClear>(new ReqLabyrinthClear());
            // A game that only lost its connection is still in there.
            var coins = await Held(eDefineGoods.LabyrinthCoin);
            // The compact Select inside Held has just run, and the run is still open. This is what
            // makes it fit for reading balances between the steps.
            Assert.True((await game.Ask<AnsLabyrinthDetail>(new ReqLabyrinthDetail())).Data.IsContinue);

            // In the second round, entering again settles the old run and starts a new one, which
            // the end of the test goes on with.
            if (run == 1) await game.Select();
            else await game.Everything(new ReqEnterMap { TID = maze, Rank = 1 });
            // One cleared room is worth 12 coins. A second payment would make it 24.
            Assert.Equal(coins + 12, await Held(eDefineGoods.LabyrinthCoin));
        }

        // Whoever asks again before the first room is cleared is in there already.
        var (tickets, paid) = (await Held(eDefineGoods.LabyrinthTicket), await Held(eDefineGoods.LabyrinthCoin));
        // The repeated entry is answered with the floor the party is on, and the comparison below
        // shows that it takes no ticket and pays nothing.
        Assert.Single((await game.Everything(new ReqEnterMap { TID = maze, Rank = 1 })).OfType<AnsLabyrinthNextFloor>());
        Assert.Equal((tickets, paid), (await Held(eDefineGoods.LabyrinthTicket), await Held(eDefineGoods.LabyrinthCoin)));

        // Goods the player has never had may be missing from the list. Find then gives null, which
        // counts as 0.
        async Task<long> Held(eDefineGoods type) =>
            (await game.Select(isCompact: true)).OfType<AnsGoodsList>().Single().GoodsList.Find(goods => goods.TID == type)?.Amount ?? 0;
    }

    /// <summary>The party left before it was led to the next rank, and the connection breaks on the way.</summary>
    [Fact]
    public async Task Who_comes_into_the_maze_from_a_victory_goes_back_to_the_rank_behind_it()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        // Wins rank 1 but doesn't send the ReqEnterMap that would lead the party on to rank 2.
        await game.Ask<AnsClearMap>(new ReqClearMap());
        await game.Everything(new ReqEnterMap { TID = 5301, Rank = 1 });
        await game.Select(isCompact: true);
        // The party is still in the maze, while the rank already names the place to return to: 2,
        // the one behind the victory. A 1 would be the rank it entered the maze with.
        Assert.Equal((5301, 2), (game.Entity.MapTID, game.Entity.MapRank));
    }

    /// <summary>
    /// A full Select, as after a new start of the game, must bring the party out of the maze and
    /// back to where it was.
    /// </summary>
    [Fact]
    public async Task A_game_closed_in_the_maze_starts_anew_at_the_rank_where_the_party_hunted()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        // Opens far more ranks than the party uses, so that 19 can't be mistaken for the highest
        // one reached.
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 60 });
        await game.Everything(new ReqEnterMap { TID = 1, Rank = 19 });
        await game.Everything(new ReqEnterMap { TID = 5301, Rank = 1 });
        await game.Select();
        // Neither the maze's rank 1 nor anything near 60 would do: the rank last hunted at has to
        // outlive the stay in the maze.
        Assert.Equal((1, 19), (game.Entity.MapTID, game.Entity.MapRank));
    }
}
