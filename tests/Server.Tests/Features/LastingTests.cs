/*
 * Checks what begins, runs out or grows back with time: buffs from dishes, limited offers, gifts
 * of neighbours, arena tickets and seasons, and the time spent online. Each test starts its own
 * server and moves server.Clock by hand, often to just before a limit and then onto it, so the
 * exact steps matter. The server is seen to act on the new time when a request arrives, for which
 * ReqKeepAlive serves where no other is needed. Admin commands skip the progress that would
 * otherwise have to be played.
 */
namespace Honeymoor.Server.Tests.Features;

/// <summary>What lasts for a while: dishes, offers, the rest of neighbours and the time spent here.</summary>
public sealed class LastingTests
{
    /// <summary>
    /// Compares the yield of hunts of equal length without the dish, with it and after it, and lets
    /// the server restart in between.
    /// </summary>
    [Fact]
    public async Task A_dish_sweetens_the_hunt_and_two_of_them_last_twice_as_long()
    {
        const long honeyToast = 2202;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AddItem, Variable1 = honeyToast, Variable2 = 2 });
        // Measured before the first dish as the yardstick for the later hunts. Being a double, it
        // also keeps the divisions below from being cut to whole numbers.
        double plain = await game.Hunt(1000);

        var start = server.Clock.Now;
        Assert.Equal(start.AddMinutes(30), (await game.Ask<NtfAddBuff>(new ReqUseItem { TID = honeyToast, Count = 1 })).Value);
        // The clock stands still between the dishes, so the second adds its half hour to the end
        // of the first: 30 + 30 minutes. Starting over would give 30 again.
        Assert.Equal(start.AddHours(1), (await game.Ask<NtfAddBuff>(new ReqUseItem { TID = honeyToast, Count = 1 })).Value);
        // Two dishes lengthen the effect but don't double it: the yield stays near 1.3 times the
        // plain one. The range leaves room for hunts that differ a little.
        Assert.InRange(await game.Hunt(1000) / plain, 1.25, 1.35);

        // The end of the buff must come from what was stored, as the restarted server has nothing
        // else to know it from.
        await server.Restart();
        await using var later = await server.Connect();
        await later.LogIn("Lumo");
        Assert.Equal([(honeyToast, start.AddHours(1))], (await later.Select()).OfType<AnsBuffs>().Single().Buffs);
        // One minute past the hour that both dishes last.
        server.Clock.Advance(TimeSpan.FromMinutes(61));
        Assert.InRange(await later.Hunt(1000) / plain, 0.95, 1.05);
    }

    /// <summary>
    /// Reaching rank 20 opens an offer for 24 hours. It can't be bought before, stays listed after
    /// the purchase and doesn't come back once its time is over.
    /// </summary>
    [Fact]
    public async Task A_milestone_opens_its_offer_once_and_for_a_day()
    {
        const long toRank20 = 1602301;
        var buy = new ReqBuyInShop { ShopID = 16108, ProductID = toRank20, BuyCount = 1 };
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        Assert.Empty((await game.Ask<AnsPopUpPackages>(new ReqCheckPopUpPackage())).List);
        // An offer that never opened is refused with the same code as one that has expired.
        Assert.Equal(eErrorCode.IlligalPopUpPackageExpiredTime, await game.Refused(buy));

        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 20 });
        Assert.Equal([(toRank20, server.Clock.Now.AddDays(1))], (await game.Ask<AnsPopUpPackages>(new ReqCheckPopUpPackage())).List);
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 1000 });
        Assert.NotEmpty((await game.Ask<AnsBuyInShop>(buy)).Reward.Rewards);
        // The purchase doesn't take the offer off the list; only its time does.
        Assert.Equal(toRank20, (await game.Select()).OfType<AnsPopUpPackages>().Single().List.Single().TID);

        // Lands exactly on the end, which no longer counts as open. The rank is still 20, so the
        // empty list also shows that the milestone doesn't open the offer again.
        server.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Empty((await game.Ask<AnsPopUpPackages>(new ReqCheckPopUpPackage())).List);
    }

    /// <summary>
    /// Asks for the offers on 14 days in a row and notes when the weekend's offer ends on those
    /// days when it is there.
    /// </summary>
    [Fact]
    public async Task The_weekend_brings_its_offer_each_time()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 30 });
        var weekends = new List<DateTime>();
        for (var day = 0; day < 14; day++)
        {
            weekends.AddRange((await game.Ask<AnsPopUpPackages>(new ReqCheckPopUpPackage())).List
                .Where(offer => offer.TID == 1602501).Select(offer => offer.ExpireTime));
            server.Clock.Advance(TimeSpan.FromDays(1));
        }
        // Two different ends, each seen on two days: Saturday and Sunday of both weekends. This
        // needs a start on a day other than Sunday, for from there the days would fall into groups
        // of 1, 2 and 1.
        Assert.Equal([2, 2], weekends.GroupBy(end => end).Select(weekend => weekend.Count()));
        // The offer ends at midnight as Monday begins, no matter on which of the two days it was
        // seen.
        Assert.All(weekends, end => Assert.Equal((DayOfWeek.Monday, TimeSpan.Zero), (end.DayOfWeek, end.TimeOfDay)));
    }

    /// <summary>
    /// A neighbour has to be beaten first, then gives a gift and makes the player wait four hours
    /// for the next.
    /// </summary>
    [Fact]
    public async Task A_beaten_lord_is_a_neighbour_with_a_gift_every_four_hours()
    {
        const long grumbark = 51301201;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        var visit = new ReqFieldNpcInteraction { Serial = 3, TID = grumbark };
        Assert.Equal(eErrorCode.IlligalFieldNpcTIDOwn, await game.Refused(visit));
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 20 });
        // Goes to the rank where this lord is met; the ReqClearMap that follows is the victory
        // over him.
        await game.Everything(new ReqEnterMap { TID = 1, Rank = 20 });

        Assert.Equal(grumbark, (await game.Ask<NtfUpdateFieldNpc>(new ReqClearMap())).Npcs.Single().TID);
        var gift = await game.Ask<AnsFieldNpcInteraction>(visit);
        Assert.Equal((3, 3, server.Clock.Now.AddHours(4)), (gift.Serial, (int)gift.Reward.Rewards.Single().Amount, gift.CoolTime));
        Assert.Equal(eErrorCode.IlligalFieldNpcCoolTime, await game.Refused(visit));
        // The waiting time must also be in what a newly loaded game is told, or it would offer the
        // gift too early.
        Assert.Equal(gift.CoolTime, (await game.Select()).OfType<AnsFieldNpcs>().Single().Npcs.Single().CoolTime);
        // Exactly four hours: the moment the waiting ends already counts as free.
        server.Clock.Advance(TimeSpan.FromHours(4));
        Assert.NotEmpty((await game.Ask<AnsFieldNpcInteraction>(visit)).Reward.Rewards);
    }

    /// <summary>
    /// Spends five tickets at minutes 20, 40, 60, 80 and 100. The first comes back two hours after
    /// it was spent, at minute 140, however many were used since.
    /// </summary>
    [Fact]
    public async Task A_ticket_grows_back_two_hours_after_the_first_was_spent()
    {
        var enter = new ReqArenaEnter { Type = eDefineArenaType.Arena, Count = 1 };
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        for (var match = 0; match < 5; match++)
        {
            server.Clock.Advance(TimeSpan.FromMinutes(20));
            await game.Ask<AnsArenaEnter>(enter);
        }
        // Minute 139, one short of the two hours. Try gives null for a refusal, and the refused
        // attempt must not set the waiting back.
        server.Clock.Advance(TimeSpan.FromMinutes(39));
        Assert.Null(await game.Try<AnsArenaEnter>(enter));
        server.Clock.Advance(TimeSpan.FromMinutes(1));
        Assert.NotNull(await game.Try<AnsArenaEnter>(enter));
        // Just one ticket has grown back, and the match above has used it.
        Assert.Null(await game.Try<AnsArenaEnter>(enter));
    }

    /// <summary>
    /// Lets a week of the arena end without a new login and expects its mail to arrive on the open
    /// connection.
    /// </summary>
    [Fact]
    public async Task A_week_in_the_arena_ends_also_while_the_game_runs()
    {
        const long arenaWeek = 3;
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        // Takes part in the week, so that there is something to reward.
        await game.Everything(new ReqArenaEnter { Type = eDefineArenaType.Arena, Count = 1 });
        Assert.DoesNotContain((await game.Ask<AnsMail>(new ReqMail())).Mails, mail => mail.TID == arenaWeek);

        // Has to carry the clock past the end of the week from the day the server starts on.
        server.Clock.Advance(TimeSpan.FromDays(5));
        Assert.Single((await game.Everything(new ReqKeepAlive())).OfType<NtfNewMail>());
        Assert.Contains((await game.Ask<AnsMail>(new ReqMail())).Mails, mail => mail.TID == arenaWeek);
    }

    /// <summary>
    /// Steps over the end of a season in small moves: half an hour before the count, the moment of
    /// it, back in time by a change of zone, and past it again. The season must be counted once.
    /// </summary>
    [Fact]
    public async Task The_arena_is_counted_on_Monday_morning_and_begins_anew_after_four_weeks()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        await game.Everything(new ReqArenaEnter { Type = eDefineArenaType.Arena, Count = 1 });

        // Advances by the difference to the clock's present local time, so a target is still met
        // after the zone has changed.
        async Task<IReadOnlyList<IMessage>> GoTo(DateTime time)
        {
            server.Clock.Advance(time - server.Clock.Now);
            return await game.Everything(new ReqKeepAlive());
        }
        Assert.Empty((await GoTo(new DateTime(2027, 1, 4, 4, 30, 0))).OfType<NtfArenaRewardInfo>());
        // While the season is being counted, nobody may enter.
        Assert.Equal(eErrorCode.IlligalArenaSeasonProceeding, await game.Refused(new ReqArenaEnter { Type = eDefineArenaType.Arena, Count = 1 }));

        // The game was left open.
        var result = Assert.Single((await GoTo(new DateTime(2027, 1, 4, 5, 0, 0))).OfType<NtfArenaRewardInfo>());
        // The one match of the old season was lost. It moves to PrevArena, and the new season
        // begins with 0.
        Assert.Equal((1, 0), (result.PrevArena.Lose, result.CurrentArena.Lose));
        var tokens = (await game.Ask<NtfArenaResult>(new ReqArenaEnter { Type = eDefineArenaType.Arena, Count = 1 })).ArenaDailyArenaToken;
        // Whoever flies west lives through the last hours of the season again.
        server.Clock.Zone = TimeZoneInfo.FindSystemTimeZoneById("Pacific/Honolulu");
        // Local time is now before the count again, but the match must go to the new season: twice
        // the tokens of one match, neither a refusal nor a fresh start.
        Assert.Equal(tokens * 2, (await game.Ask<NtfArenaResult>(new ReqArenaEnter { Type = eDefineArenaType.Arena, Count = 1 })).ArenaDailyArenaToken);
        // Passes Monday morning for the second time by local time. No further result may come.
        Assert.Empty((await GoTo(new DateTime(2027, 1, 5, 12, 0, 0))).OfType<NtfArenaRewardInfo>());
        var fame = (await game.Ask<AnsFameRanks>(new ReqFameRanks())).Details;
        Assert.Equal(Enumerable.Range(1, 10), fame.Select(static entry => entry.Rank));
        // All ten entries carry the moment of the count, not the time at which somebody first
        // asked.
        Assert.All(fame, static entry => Assert.Equal(new DateTime(2027, 1, 4, 5, 0, 0), entry.ClearTime));
    }

    /// <summary>
    /// Adds up short stays between requests and expects a long silence to count for nothing.
    /// </summary>
    [Fact]
    public async Task Being_here_counts_but_not_being_away()
    {
        const long beHere = 11010;
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        async Task Stay(int times, int seconds)
        {
            for (var i = 0; i < times; i++)
            {
                server.Clock.Advance(TimeSpan.FromSeconds(seconds));
                await game.Everything(new ReqKeepAlive());
            }
        }
        // 39 × 30 seconds make 1170, half a minute short of twenty minutes.
        await Stay(39, 30);
        // Ten minutes without a sign of life. If they counted, the total would be 1770 and the
        // refusal below would fail.
        await Stay(1, 600);
        Assert.Equal(eErrorCode.IlligalQuestReward, await game.Refused(new ReqRewardQuest { TIDs = [beHere] }));
        // The last 30 seconds bring the total to 1200. The claim itself must count them, as no
        // ReqKeepAlive is sent before it.
        server.Clock.Advance(TimeSpan.FromSeconds(30));
        Assert.Equal([(beHere, 1)], (await game.Ask<AnsRewardQuest>(new ReqRewardQuest { TIDs = [beHere] })).TIDs);
    }
}
