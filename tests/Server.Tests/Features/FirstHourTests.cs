/*
 * Plays through what a new player does first: kills, maps, levels, training, summons, guide
 * quests, time away, items and formations. Many tests send a request that must be refused, supply
 * what was lacking and send it again, and several also fix the order of the messages in the
 * answer. Goods are earned by reporting kills through Hunt instead of by admin commands, so these
 * servers run without developer mode. The tests about time move server.Clock and never wait;
 * CreateInBerlin puts it at a chosen instant in a zone with summer time.
 */
using System.Globalization;

namespace Honeymoor.Server.Tests.Features;

/// <summary>Each request of the first hour: what comes back, and in which order.</summary>
public sealed class FirstHourTests
{
    /// <summary>
    /// A new player already owns this hero, so the tests can level him and place him without
    /// obtaining him first.
    /// </summary>
    private const long FirstHero = 1100601;
    private const long Capling = 1210101;
    private const long FirstBoard = 7001;

    [Fact]
    public async Task Kills_bring_goods_and_levels()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();

        var messages = await game.Everything(new ReqDrop { Drops = [.. Enumerable.Range(1, 60).Select(serial => (serial, Capling))] });

        var drops = Assert.IsType<AnsDrop>(messages[0]).Drops;
        // Each serial has to come back once and in the order in which it was sent, together with
        // its TID.
        Assert.Equal(Enumerable.Range(1, 60).Select(serial => (serial, Capling)), drops.Select(drop => (drop.Serial, drop.TID)));
        var gold = Assert.IsType<NtfUpdateGoods>(messages[1]).GoodsList.Single(goods => goods.TID == eDefineGoods.Gold);
        // The message gives the gold now held and not the gain. It equals the sum of the drops
        // only because a new player starts with none.
        Assert.Equal(Sum(drops, eDefineMetaType.Goods, (long)eDefineGoods.Gold), gold.Amount);
        var essences = messages.OfType<NtfAddMonsterEssence>().Single().Essences.Single();
        Assert.Equal(Sum(drops, eDefineMetaType.MonsterEssence, essences.TID), essences.Stack);
        // Without a level-up the index is -1 and the lookup below throws, which fails the test
        // too. The updated player has to come directly before the level-up message and already
        // carry the new level.
        var rise = messages.FindIndex(message => message is AnsBrevansLevelUp);
        Assert.Equal(((AnsBrevansLevelUp)messages[rise]).Level, Assert.IsType<NtfUpdateBrevan>(messages[rise - 1]).Brevans.Level);
    }

    [Fact]
    public async Task Beaten_rank_opens_the_next_once()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        // Rank 2 stays closed until rank 1 is cleared; the same request succeeds at the end of the
        // test.
        Assert.Equal(eErrorCode.IlligalMapRank, await game.Refused(new ReqEnterMap { TID = 1, Rank = 2 }));

        var clear = await game.Everything(new ReqClearMap());
        Assert.Equal((1L, true), clear[0] is AnsClearMap first ? (first.Rank, first.IsFirst) : default);
        Assert.NotEmpty(((AnsClearMap)clear[0]).Reward.Rewards);
        Assert.IsType<NtfUpdateGoods>(clear[1]);
        // Clearing the same rank again is allowed, but it no longer counts as the first time.
        Assert.False((await game.Ask<AnsClearMap>(new ReqClearMap())).IsFirst);

        var enter = await game.Everything(new ReqEnterMap { TID = 1, Rank = 2 });
        Assert.IsType<AnsEnterMap>(enter[0]);
        Assert.Equal(2, Assert.IsType<NtfUpdateBrevan>(enter[1]).Brevans.MapRank);
    }

    [Fact]
    public async Task Heroes_level_for_experience()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        Assert.Equal(eErrorCode.IlligalHeroLevelUpExpCost, await game.Refused(new ReqHeroLevelUp { TID = FirstHero }));
        await Hunt(game, 20, eDefineGoods.HeroExp);

        var messages = await game.Everything(new ReqHeroLevelUp { TID = FirstHero });

        // Here the answer comes last, after the goods paid and the changed hero. Training does it
        // the other way round, so the two orders must not be made alike.
        Assert.IsType<NtfUpdateGoods>(messages[0]);
        Assert.Equal(2, Assert.IsType<NtfUpdateHero>(messages[1]).Heroes.Single().Level);
        Assert.Equal(2, Assert.IsType<AnsHeroLevelUp>(messages[2]).Level);
    }

    [Fact]
    public async Task Training_answers_before_the_gold()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        var request = new ReqUpgradeInfluence { TID = FirstBoard, Type = eDefineStatType.Attack, Level = 3 };
        Assert.Equal(eErrorCode.IlligalInfluencePriceLevel, await game.Refused(request));
        var gold = await Hunt(game, 60, eDefineGoods.Gold);

        var messages = await game.Everything(request);

        // One request buys three levels and pays for each of them. The price rises by 4.5 a level:
        // 30, then 34.5 taken as 35, then 39, which makes 104 gold.
        Assert.Equal(3, Assert.IsType<AnsUpgradeInfluence>(messages[0]).Level);
        // 30, then 15 % more of it with each level.
        Assert.Equal(gold - 30 - 35 - 39, Assert.IsType<NtfUpdateGoods>(messages[1]).GoodsList.Single(goods => goods.TID == eDefineGoods.Gold).Amount);
        Assert.Equal(eErrorCode.IlligalInfluencePriceLevel, await game.Refused(request));
    }

    [Fact]
    public async Task Summons_give_a_card_a_draw()
    {
        const long FreeTen = 1800120;
        await using var server = await TestServer.Create();
        await using var game = await server.Join();

        var messages = await game.Everything(new ReqGachaPickUp { TID = FreeTen });

        Type[] order = [typeof(NtfUpdateGoods), typeof(NtfUpdateHero), typeof(NtfUpdateGacha), typeof(AnsGachaPickUp)];
        // The answer with the cards follows only after the goods, the heroes and the summon's own
        // progress have been updated. Further messages may come behind these four.
        Assert.Equal(order, messages.Take(order.Length).Select(message => message.GetType()));
        var packs = messages.OfType<AnsGachaPickUp>().Single().Reward.RewardPacks;
        Assert.Equal(10, packs.Count);
        Assert.All(packs, pack => Assert.Equal((eDefineMetaType.Hero, 1L), (pack[0].Type, pack[0].Amount)));
        // Each card adds one point of experience to this kind of summon, so ten cards give 10.
        Assert.Equal(10, messages.OfType<NtfUpdateGacha>().Single().GachaType.Exp);
        // The free draw is used up for the day, and this is reported as a price that can't be
        // paid.
        Assert.Equal(eErrorCode.IlligalGoodsPrice, await game.Refused(new ReqGachaPickUp { TID = FreeTen }));

        // Tomorrow there are new ones.
        server.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Equal(10, (await game.Ask<AnsGachaPickUp>(new ReqGachaPickUp { TID = FreeTen })).Reward.RewardCount);
    }

    [Fact]
    public async Task Guide_quests_are_counted_capped_and_followed()
    {
        const long Walk = 10001;
        const long Level = 10003;
        const long Summon = 10005;
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        Assert.Equal(eErrorCode.IlligalQuestReward, await game.Refused(new ReqRewardQuest { TIDs = [Walk] }));

        var update = await game.Ask<AnsUpdateQuest>(new ReqUpdateQuest { TIDs = [(Walk, 12)] });
        // A report of 12 for a quest that needs only 1 is cut down to 1. State stays 0 because the
        // reward has not been taken yet.
        Assert.Equal((Walk, 1L, (short)0), update.Quests.Single() is var quest ? (quest.TID, quest.Current, quest.State) : default);
        var reward = await game.Everything(new ReqRewardQuest { TIDs = [Walk] });

        Assert.Equal([(Walk, 1)], reward.OfType<AnsRewardQuest>().Single().TIDs);
        Assert.Equal(200, reward.OfType<NtfUpdateGoods>().Single().GoodsList.Single(goods => goods.TID == eDefineGoods.Gold).Amount);
        // This quest is met and rewarded before progress on the next one is reported, as a player
        // following the guide would do it.
        await game.Ask<AnsUpdateQuest>(new ReqUpdateQuest { TIDs = [(Level, 1)] });
        await game.Ask<AnsRewardQuest>(new ReqRewardQuest { TIDs = [Level] });
        Assert.Equal(7, (await game.Ask<AnsUpdateQuest>(new ReqUpdateQuest { TIDs = [(Summon, 7)] })).Quests.Single().Current);
        // Reports are added to what is already there: 7 + 7 would be 14, but the quest stops at
        // its goal of 10.
        Assert.Equal(10, (await game.Ask<AnsUpdateQuest>(new ReqUpdateQuest { TIDs = [(Summon, 7)] })).Quests.Single().Current);
    }

    [Fact]
    public async Task Time_away_is_rewarded_once()
    {
        await using var server = await TestServer.Create();
        // The clock moves while the first client is still connected but silent, and the connection
        // closes right after. That silence counts as time away as well.
        await using (await server.Join()) server.Clock.Advance(TimeSpan.FromHours(40));
        await using var game = await server.Connect();
        await game.LogIn("Lumo");
        await game.Select();

        var preview = await game.Ask<AnsAfkPrevReward>(new ReqAfkPrevReward());
        // 40 hours are 2400 minutes, but no more than 720, or twelve hours, are counted.
        Assert.Equal(720, preview.AfkMin);
        var messages = await game.Everything(new ReqAfkAdvReward());

        var claim = Assert.IsType<AnsAfkAdvReward>(messages[0]);
        Assert.IsType<NtfUpdateGoods>(messages[1]);
        // Looking at the reward did not use it up. This claim pays the same lines in the same
        // order with each amount doubled.
        Assert.Equal(preview.Reward.Rewards.Select(line => (line.TID, line.Amount * 2)), claim.Reward.Rewards.Select(line => (line.TID, line.Amount)));
        Assert.Equal(0, (await game.Ask<AnsAfkPrevReward>(new ReqAfkPrevReward())).AfkMin);
        // The claim set the time away to zero, so the plain reward can't be had on top of the
        // doubled one.
        Assert.Equal(eErrorCode.IlligalAfkTime, await game.Refused(new ReqAfkReward()));
    }

    /// <param name="from">In the nights in which the clocks change, or on a day on which they don't.</param>
    /// <param name="to">Where the player is two hours later.</param>
    [Theory]
    [InlineData("2027-03-27T23:30Z", "Europe/Berlin")]
    [InlineData("2027-10-30T23:30Z", "Europe/Berlin")]
    [InlineData("2027-10-31T00:30Z", "Europe/Berlin")]
    [InlineData("2027-01-10T12:00Z", "America/New_York")]
    [InlineData("2027-01-10T12:00Z", "Asia/Tokyo")]
    public async Task Neither_summer_time_nor_a_journey_makes_or_takes_an_hour_away(string from, string to)
    {
        await using var server = await CreateInBerlin(from);
        await using (await server.Join()) server.Clock.Advance(TimeSpan.FromHours(2));
        // The zone changes while nobody is connected, so the player leaves in Berlin and comes
        // back elsewhere.
        server.Clock.Zone = TimeZoneInfo.FindSystemTimeZoneById(to);
        await using var game = await server.Connect();
        await game.LogIn("Lumo");
        await game.Select();
        // Local clocks would tell otherwise. In March Berlin goes from 00:30 to 03:30, three
        // hours; on the first October row from 01:30 to 02:30, one hour. A player leaving Berlin
        // at 13:00 returns at 09:00 in New York or at 23:00 in Tokyo. Only the difference between
        // the two instants gives 120 minutes in each case.
        Assert.Equal(120, (await game.Ask<AnsAfkPrevReward>(new ReqAfkPrevReward())).AfkMin);
    }

    [Theory]
    [InlineData("2027-03-27T23:30Z")]
    [InlineData("2027-10-30T23:30Z")]
    public async Task Nobody_who_plays_while_the_clocks_change_was_away(string from)
    {
        await using var server = await CreateInBerlin(from);
        await using var game = await server.Join();
        // Three hours from 23:30 UTC pass 01:00 UTC, when Berlin changes its clocks. The message
        // follows each step of the clock, so no gap is longer than a minute; an hour counted from
        // local time would show up as 60 minutes away.
        for (var minute = 0; minute < 180; minute++)
        {
            server.Clock.Advance(TimeSpan.FromMinutes(1));
            await game.Ask<AnsKeepAlive>(new ReqKeepAlive());
        }
        Assert.Equal(0, (await game.Ask<AnsAfkPrevReward>(new ReqAfkPrevReward())).AfkMin);
    }

    [Fact]
    public async Task Items_are_used_up_and_cool_down()
    {
        const long Knock = 10002;
        const long Soup = 2101;
        // This is the number of the shop's product, which holds ten of the item above. Buying
        // takes this number, using takes the item's.
        const long SoupOfTheDay = 16002;
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        // Buying needs gold, and a new player has none.
        await Hunt(game, 1500, eDefineGoods.Gold);
        var bought = await game.Ask<AnsBuyInShop>(new ReqBuyInShop { ShopID = 16101, ProductID = SoupOfTheDay, BuyCount = 1 });
        Assert.Equal((Soup, 10L), bought.Reward.Rewards.Single() is var line ? (line.TID, line.Amount) : default);

        // Using one leaves 5 + 10 - 1 = 14.
        var messages = await game.Everything(new ReqUseItem { TID = Soup, Count = 1 });

        // Five were there from the start.
        Assert.Equal(14, messages.OfType<NtfUpdateItem>().Single().Items.Single().Stack);
        // CoolTime is the moment at which the item can be used again, not a length of time. It can
        // be compared exactly because the test's clock moves only when told to.
        Assert.Equal(server.Clock.Now.AddSeconds(15), messages.OfType<AnsUseItem>().Single().CoolTime);
        Assert.Equal(eErrorCode.illigalItemUseCoolTime, await game.Refused(new ReqUseItem { TID = Soup, Count = 1 }));
        Assert.Equal(eErrorCode.IlligalItemTID, await game.Refused(new ReqUseItem { TID = Knock, Count = 1 }));
    }

    [Fact]
    public async Task Formations_hold_own_heroes_only()
    {
        const long Stranger = 1100101;
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        // Builds a request that saves one formation at index 1 under the name "2". Each pair is a
        // hero's TID and his position.
        ReqSavePreset Save(params (long, short)[] heroes) => new() { Type = 1, PresetNumber = 1, Presets = [(1, "2", [.. heroes])] };

        Assert.Equal(eErrorCode.PresetIllialTID, await game.Refused(Save((Stranger, 0))));
        // Two different positions don't help: a hero may stand in a formation only once.
        Assert.Equal(eErrorCode.PresetDuplicateTID, await game.Refused(Save((FirstHero, 0), (FirstHero, 1))));
        Assert.Equal(eErrorCode.Succeed, (await game.Ask<AnsSavePreset>(Save((FirstHero, 4)))).err);

        var field = (await game.Ask<AnsPreset>(new ReqPreset())).Presets.Single();
        Assert.Equal(1, field.PresetNumber);
        // Formations are counted from zero, so number 1 is the second entry, which is where Save
        // puts it.
        Assert.Equal([(FirstHero, (short)4)], field.Preset[1].Heroes);

        // Another mode's second formation leaves its first one unsaved: there the field's chosen one fights.
        await game.Ask<AnsSavePreset>(new ReqSavePreset { Type = (int)eDefinePresetType.PresetRuin, PresetNumber = 1, Presets = [(1, "2", [(FirstHero, 7)])] });
        var ruin = (await game.Ask<AnsPreset>(new ReqPreset())).Presets.Single(static mode => mode.Type == (int)eDefinePresetType.PresetRuin);
        Assert.Equal(("", 0), (ruin.Preset[0].Name, ruin.Preset[0].Heroes.Count));
    }

    /// <summary>
    /// Reports the given number of kills in one request and returns how much of the goods the
    /// player then holds, not how much the kills brought. The last update is read because several
    /// can come and an earlier one would be out of date. It throws if that update doesn't list the
    /// goods.
    /// </summary>
    private static async Task<long> Hunt(TestGame game, int kills, eDefineGoods goods)
    {
        var messages = await game.Everything(new ReqDrop { Drops = [.. Enumerable.Range(1, kills).Select(serial => (serial, Capling))] });
        return messages.OfType<NtfUpdateGoods>().Last().GoodsList.Single(held => held.TID == goods).Amount;
    }

    /// <summary>
    /// Adds up what the drops say they gave, to be compared with what the server says is held. Type
    /// and id are both checked, since an id is only looked up within its type. Without a matching
    /// line the sum is 0.
    /// </summary>
    private static long Sum(List<(int, long, bool, RewardResultPacket Reward)> drops, eDefineMetaType type, long id) =>
        drops.SelectMany(drop => drop.Reward.Rewards).Where(line => line.Type == type && line.TID == id).Sum(line => line.Amount);

    /// <summary>
    /// The clock can only be moved by a span, so the distance from its present time to the wanted
    /// instant is passed on. The text carries its own offset and is read with the invariant
    /// culture, which keeps the result the same on each machine. The caller has to dispose the
    /// server.
    /// </summary>
    private static async Task<TestServer> CreateInBerlin(string time)
    {
        var server = await TestServer.Create();
        server.Clock.Zone = TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin");
        server.Clock.Advance(DateTimeOffset.Parse(time, CultureInfo.InvariantCulture) - server.Clock.GetUtcNow());
        return server;
    }
}
