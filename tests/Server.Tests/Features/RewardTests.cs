/*
 * Follows rewards that arrive unasked or together with others: banner milestones, shows, boxes,
 * shop days, the wheel and leftovers sent by letter. Each test has its own server and player, and
 * time passes by advancing the server's clock. Everything is used where the messages that come
 * along with an answer matter, Ask where the answer is enough, and Refused where an error is
 * expected.
 */
namespace Honeymoor.Server.Tests.Features;

/// <summary>Rewards that come by themselves or along with others.</summary>
public sealed class RewardTests
{
    [Fact]
    public async Task A_later_milestone_of_a_banner_brings_the_earlier_ones_along()
    {
        const long banner = 1800202, thirty = 180020232, at50 = 180020201, at100 = 180020202, at200 = 180020203;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 100_000 });
        // The condition itself does the pulling and the body merely checks that the progress
        // belongs to the banner and not to the product that was bought. It stops at the first Exp
        // of 100 or more, and the refusal of at200 below shows that the last milestone is still
        // closed.
        while ((await game.Everything(new ReqGachaPickUp { TID = thirty })).OfType<NtfUpdateGacha>().Single().Gacha is { Exp: < 100 } state)
            Assert.Equal(banner, state.TID);

        Assert.Equal(eErrorCode.IlligalGachaRewardState, await game.Refused(new ReqGachaBonusReward { TID = at200 }));
        var both = await game.Ask<AnsGachaBonusReward>(new ReqGachaBonusReward { TID = at100 });
        // One claim names at100 and brings two rewards, its own and that of at50, which is
        // therefore refused afterwards.
        Assert.Equal((at100, 2), (both.RewardedTID, both.Reward.Rewards.Count));
        Assert.Equal(eErrorCode.IlligalGachaRewardState, await game.Refused(new ReqGachaBonusReward { TID = at50 }));
    }

    [Fact]
    public async Task Shows_begin_anew_at_midnight_but_the_kitchen_twenty_hours_after_its_last_dish()
    {
        const long kitchen = 101, letter = 201;
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        // Five dishes use up the kitchen's steps for this round, and the waiting time runs from
        // the fifth.
        for (var dish = 1; dish <= 5; dish++) await game.Ask<AnsAdvReward>(new ReqAdvReward { TID = kitchen });
        await game.Ask<AnsAdvReward>(new ReqAdvReward { TID = letter });
        Assert.Equal(eErrorCode.IlligalAdvRewardStep, await game.Refused(new ReqAdvReward { TID = letter }));

        server.Clock.Advance(TimeSpan.FromHours(19.9));
        // Midnight has passed after 19.9 hours, so the daily reset and the refusal come in the
        // same exchange. Everything catches both.
        var nextMorning = await game.Everything(new ReqAdvReward { TID = kitchen });
        Assert.Single(nextMorning.OfType<NtfDailyReset>());
        Assert.Equal(eErrorCode.IlligalAdvRewardStep, nextMorning.OfType<AnsNak>().Single().Error);
        Assert.Equal(1, (await game.Ask<AnsAdvReward>(new ReqAdvReward { TID = letter })).Step);
        server.Clock.Advance(TimeSpan.FromHours(0.2));
        // At 20.1 hours the kitchen has dropped out of the list, which leaves the letter watched
        // this morning. The kitchen then starts again at step 1.
        Assert.Equal([letter], (await game.Everything(new ReqShopData())).OfType<AnsAdvs>().Single().List.Select(static show => show.TID));
        Assert.Equal(1, (await game.Ask<AnsAdvReward>(new ReqAdvReward { TID = kitchen })).Step);
    }

    [Fact]
    public async Task Many_trunks_hold_something_else_each()
    {
        const int count = 100;
        const long trunk = 2301, crate = 2302;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        foreach (var box in (long[])[trunk, crate])
            await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AddItem, Variable1 = box, Variable2 = count });

        var heroes = (await game.Ask<AnsUseItem>(new ReqUseItem { TID = trunk, Count = count })).Reward.Rewards;
        // Each trunk gives one hero, so the amounts add up to 100. A single draw multiplied by the
        // count would give one line, which the lower bound of 10 rules out.
        Assert.Equal(count, heroes.Sum(static line => line.Amount));
        Assert.InRange(heroes.Count, 10, count);
        // Each holds 5 to 15 pieces.
        Assert.InRange((await game.Ask<AnsUseItem>(new ReqUseItem { TID = crate, Count = count })).Reward.Rewards.Single().Amount, 8 * count, 12 * count);
    }

    [Fact]
    public async Task The_front_row_is_served_every_day_and_has_cooked()
    {
        const long kitchen = 101, cookTwice = 11009;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await game.Ask<AnsAdvReward>(new ReqAdvReward { TID = kitchen });
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 5000 });

        IMessage request = new ReqBuyInShop { ShopID = 16106, ProductID = 16021, BuyCount = 1 };
        // On the first day the purchase brings the dishes. On the second an ordinary request does,
        // because the kitchen is due again after 24 hours.
        for (var day = 0; day < 2; day++, request = new ReqShopData())
        {
            var dishes = (await game.Everything(request)).OfType<AnsAdvReward>().Single();
            // One dish was already taken by hand on the first day, so 4 of the 5 remain. The next
            // day all 5 are served at once.
            Assert.Equal((kitchen, 5, day == 0 ? 4 : 5), (dishes.TID, dishes.Step, (int)dishes.Reward.Rewards[0].Amount));
            // The quest counts the dishes that were served unasked: one taken by hand would leave
            // it at 1, and on the second day none is taken by hand.
            Assert.Equal(2, (await game.Everything(new ReqQuest())).OfType<AnsQuest>().First().Quests.Single(static quest => quest.TID == cookTwice).Current);
            // A further request on the same day must not serve the dishes again.
            Assert.Empty((await game.Everything(new ReqShopData())).OfType<AnsAdvReward>());
            server.Clock.Advance(TimeSpan.FromDays(1));
        }
    }

    [Fact]
    public async Task Many_spins_of_the_wheel_bring_something_extra()
    {
        const int first = 50;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.RouletteTicket, Variable2 = 10 * first });
        var spins = new List<AnsPlayRouletteResult>();
        for (var i = 0; i < first; i++) spins.Add(await game.Ask<AnsPlayRouletteResult>(new ReqPlayRoulette()));
        // Of 50 spins exactly one has more than one reward, and it is the one whose running total
        // reads 50.
        Assert.Equal([first], spins.Where(static spin => spin.Reward.Rewards.Count > 1).Select(static spin => spin.TotalPlayCount));
    }

    [Fact]
    public async Task A_day_in_the_shop_counts_once_however_much_is_bought()
    {
        const long dailyShop = 16101, parcel = 16001, gold = 16004;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 1000 });
        for (var day = 1; day <= 2; day++)
        {
            // Two different products are bought each day, yet the purchase day moves on by one.
            foreach (var product in (long[])[parcel, gold]) await game.Ask<AnsBuyInShop>(new ReqBuyInShop { ShopID = dailyShop, ProductID = product, BuyCount = 1 });
            var shop = (await game.Ask<AnsShopData>(new ReqShopData())).ShopDataPackets.Single(static shop => shop.ShopID == dailyShop);
            Assert.Equal(day, shop.CurrentPurchaseDay);
            server.Clock.Advance(TimeSpan.FromDays(1));
        }
    }

    /// <summary>The day after everything has ended, and after a time in which the festival and the guest have come round again.</summary>
    [Theory]
    [InlineData(12, 3)]
    [InlineData(84, 2)]
    public async Task What_was_earned_but_not_taken_in_time_comes_by_letter_once(int days, int expected)
    {
        const long leftover = 13, dailyShop = 16101, parcel = 16001, thirty = 180020232, at50 = 180020201, at100 = 180020202, knock = 1710101, summon = 1710103;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 100_000 });
        for (var i = 0; i < 4; i++) await game.Ask<AnsGachaPickUp>(new ReqGachaPickUp { TID = thirty });
        await game.Ask<AnsGachaBonusReward>(new ReqGachaBonusReward { TID = at50 });
        await game.Hunt(3000);
        await game.Ask<AnsCarnivalMissionRewards>(new ReqCarnivalMissionRewards { MissionTIDs = [knock] });
        for (var day = 0; day < 3; day++)
        {
            if (day > 0) server.Clock.Advance(TimeSpan.FromDays(1));
            await game.Ask<AnsBuyInShop>(new ReqBuyInShop { ShopID = dailyShop, ProductID = parcel, BuyCount = 1 });
        }
        // Nothing has ended yet, so there is nothing to send.
        Assert.Empty(await Leftovers());

        // Two days have already passed in the loop above, so the whole absence comes to the given
        // number of days.
        var away = TimeSpan.FromDays(days - 2);
        server.Clock.Advance(away);
        // The first write after the absence fails and the mail request gets no answer. The letters
        // must still arrive on a later request, neither lost nor doubled.
        await server.Server.Faults.FailWrite(after: 0);
        Assert.Null(await game.Try<AnsMail>(new ReqMail()));
        // The errands of the festival that runs now are others.
        Assert.Empty((await game.Everything(new ReqKeepAlive())).OfType<NtfUpdateCarnivalMissions>());
        var letters = await Leftovers();
        Assert.Equal(expected, letters.Count);
        Assert.All(letters, static letter => Assert.NotEqual(0, letter.PackageTID));
        server.Clock.Advance(TimeSpan.FromDays(1));
        // Another day must not send the same leftovers a second time.
        Assert.Equal(expected, (await Leftovers()).Count);
        // The guest is back, and so is the gift.
        Assert.Equal(expected == 2, await game.Try<AnsGachaBonusReward>(new ReqGachaBonusReward { TID = at100 }) is not null);

        // It was only the machine's clock.
        server.Clock.Advance(-away - TimeSpan.FromDays(1));
        await game.Select();
        Assert.Equal(eErrorCode.IlligalCarnivalMissionReward, await game.Refused(new ReqCarnivalMissionRewards { MissionTIDs = [summon] }));
        Assert.Equal(eErrorCode.AlreadyReceivedDailyShopReward, await game.Refused(new ReqReceiveDailyShopReward { ShopId = dailyShop, PurchaseDay = 3 }));
        Assert.Equal(eErrorCode.IlligalGachaRewardState, await game.Refused(new ReqGachaBonusReward { TID = at100 }));

        async Task<List<MailDataPacket>> Leftovers() => (await game.Ask<AnsMail>(new ReqMail())).Mails.FindAll(static mail => mail.TID == leftover);
    }
}
