/*
 * Checks what players see of each other and of the neighbours the server makes up: chat, crews,
 * rankings, letters and festivals. Tests with two players act through one connection and read the
 * effect on the other, with Next for a message that is pushed and Everything for all that comes
 * with a request. Time stands still unless a test advances the server's clock, so times can be
 * compared exactly. Negative KIDs mark neighbours.
 */
namespace Honeymoor.Server.Tests.Features;

/// <summary>Other players, neighbours and festivals.</summary>
public sealed class SocialTests
{
    private const long Capling = 1210101;
    private const long AttackGrowth = 122;

    [Fact]
    public async Task Everybody_hears_the_chat()
    {
        await using var server = await TestServer.Create();
        await using var lumo = await server.Join("Lumo");
        await using var pebbin = await server.Join("Pebbin");

        await lumo.Send(new ReqChat { Message = "Is anybody awake?" });

        // The var pattern merely gives the received line a name within the expression. It matches
        // whatever arrives, so the default branch is not taken.
        Assert.Equal(("Lumo", "Is anybody awake?"), (await pebbin.Next<NtfChat>()).Chat is var line ? (line.Name, line.Message) : default);
        // The sender gets the line back too, which also takes it out of the queue before the next
        // steps.
        Assert.Equal(lumo.Entity.KID, (await lumo.Next<NtfChat>()).Chat.KID);
        Assert.Equal(eErrorCode.BlockChat, await lumo.Refused(new ReqChat { Message = new string('z', 500) }));
        await pebbin.Ask<AnsChatBlock>(new ReqChatBlock { Block = { KID = lumo.Entity.KID, Name = "Lumo" } });
        // Neither live nor in the history, but what the system tells of him still comes.
        await lumo.Everything(new ReqChat { Message = "Hello?" });
        await pebbin.Everything(new ReqChat { Message = "So quiet here" });
        var state = await pebbin.Select();
        Assert.Equal("Lumo", state.OfType<AnsChatBlockList>().Single().Blocks.Single().Name);
        // The block reaches back as well: the question Pebbin had already heard is gone from the
        // history along with the new line.
        Assert.Equal(["So quiet here"], SaidBy(state, lumo, pebbin));

        await server.Restart();
        await using var back = await server.Connect();
        await back.LogIn("Lumo");
        // The history outlives the restart, and Pebbin's block leaves what Lumo sees untouched.
        Assert.Equal(["Is anybody awake?", "Hello?", "So quiet here"], SaidBy(await back.Select(), lumo, pebbin));

        // Keeps the lines of the given players, because the history may also hold those of
        // neighbours and of the system.
        static IEnumerable<string> SaidBy(List<IMessage> state, params TestGame[] players) => state.OfType<AnsChatList>().Single().ChatList
            .Where(line => players.Any(player => player.Entity.KID == line.KID)).Select(static line => line.Message);
    }

    [Fact]
    public async Task Neighbours_boast_while_nobody_else_speaks()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();

        var heard = new List<ChatDataPacket>();
        // Twelve steps of five minutes make one hour, in which 3 to 6 lines are expected, one
        // every 10 to 20 minutes on average.
        for (var minutes = 0; minutes < 60; minutes += 5)
        {
            server.Clock.Advance(TimeSpan.FromMinutes(5));
            heard.AddRange((await game.Everything(new ReqKeepAlive())).OfType<NtfChat>().Select(static message => message.Chat));
        }

        Assert.InRange(heard.Count, 3, 6);
        // Neighbours send no text. What they say is given by a MetaTID or an EmoticonTID.
        Assert.All(heard, static line => Assert.True(line.KID < 0 && line.Message.Length == 0 && (line.MetaTID > 0 || line.EmoticonTID > 0)));
        Assert.Equal(heard.OrderBy(static line => line.ChatTime), heard);
        // They wait for whoever comes back, each once.
        var list = (await game.Select()).OfType<AnsChatList>().Single().ChatList;
        // The lines heard live must close the history in the same order. One stored twice would
        // shift the times and break the comparison.
        Assert.Equal(heard.Select(static line => line.ChatTime), list.TakeLast(heard.Count).Select(static line => line.ChatTime));
    }

    [Fact]
    public async Task Neighbours_boast_of_everything_before_they_repeat_themselves()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        for (var line = 0; line < 60; line++)
        {
            // Some of it is said while nobody listens.
            server.Clock.Advance(TimeSpan.FromMinutes(line == 30 ? 10_000 : 13));
            await game.Everything(new ReqKeepAlive());
        }

        // Emoticons and other announcements have a MetaTID outside 101 to 199 and are left out,
        // since the rule covers boasts alone.
        var boasts = (await game.Select()).OfType<AnsChatList>().Single().ChatList.Select(static line => line.MetaTID).Where(static id => id is > 100 and < 200).ToList();
        var kinds = boasts.Distinct().Count();
        // More than two full rounds are needed, or the check below would hardly see a repetition.
        Assert.True(boasts.Count > 2 * kinds);
        // Slides a window as long as the number of kinds over the boasts and wants each kind in it
        // once. With three kinds, A B C A B passes, while A B C B fails because the window B C B
        // holds two kinds.
        Assert.All(Enumerable.Range(0, boasts.Count - kinds), first => Assert.Equal(kinds, boasts.Skip(first).Take(kinds).Distinct().Count()));
    }

    [Fact]
    public async Task Festivals_count_drop_and_sell()
    {
        // The errand and the product share a number but are looked up separately, one as a mission
        // and the other in the festival's shop.
        const long Knock = 1710101;
        const long Product = 1710101;
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        Assert.Equal(eErrorCode.IlligalCarnivalMissionReward, await game.Refused(new ReqCarnivalMissionRewards { MissionTIDs = [Knock] }));

        // Sends 3000 drops with serials 1 to 3000 in one request, which must come back as a single
        // mission update that counts them all.
        var messages = await game.Everything(new ReqDrop { Drops = [.. Enumerable.Range(1, 3000).Select(serial => (serial, Capling))] });

        Assert.Contains((Knock, 3000, (short)0), messages.OfType<NtfUpdateCarnivalMissions>().Single().Missions);
        Assert.NotEmpty((await game.Ask<AnsCarnivalMissionRewards>(new ReqCarnivalMissionRewards { MissionTIDs = [Knock] })).Reward.Rewards);
        Assert.Equal(eErrorCode.IlligalCarnivalMissionReward, await game.Refused(new ReqCarnivalMissionRewards { MissionTIDs = [Knock] }));
        Assert.Equal(1, (await game.Ask<AnsCarnivalShopBuy>(new ReqCarnivalShopBuy { TID = Product, Count = 1 })).TotalCount);
        // One piece is already bought, so adding int.MaxValue would overflow an int. The request
        // must be refused as too many and not slip through as a negative total.
        Assert.Equal(eErrorCode.ExceedPurchaseCount, await game.Refused(new ReqCarnivalShopBuy { TID = Product, Count = int.MaxValue }));

        // The next festival is months away, and its shop begins anew.
        server.Clock.Advance(TimeSpan.FromDays(20));
        Assert.Equal(eErrorCode.IlligalCarnivalExpireTime, (await game.Ask<AnsNak>(new ReqCarnivalShopBuy { TID = Product, Count = 1 })).Error);
        // With the 20 days before, this is 84 days after the purchase. The product is on sale
        // again and its count is back at 0.
        server.Clock.Advance(TimeSpan.FromDays(64));
        Assert.Contains((Product, 0), (await game.Everything(new ReqCarnivalShop())).OfType<AnsCarnivalShop>().Last().Products);
    }

    [Fact]
    public async Task The_world_hears_of_legends()
    {
        const long saffron = 1103201;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var lumo = await server.Join("Lumo");
        await using var pebbin = await server.Join("Pebbin");

        // The hero is added twice, but Pebbin hears two lines in all: one for the hero and one
        // about the tea.
        for (var i = 0; i < 2; i++)
            await lumo.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AddHero, Variable1 = saffron, Variable2 = 1 });
        var lines = (await pebbin.Everything(new ReqKeepAlive())).OfType<NtfChat>().Select(static message => message.Chat);
        // Who it is, and since it is the first of that rank, what becomes of the tea.
        Assert.Equal([("Lumo", eDefineMetaType.Hero, saffron, 0), ("Lumo", default, 2L, 2)],
            lines.Select(static line => (line.Name, line.MetaType, line.MetaTID, (int)line.ChatSubType)));
    }

    [Fact]
    public async Task Crews_are_founded_joined_and_led()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var lumo = await server.Join("Lumo");
        await using var pebbin = await server.Join("Pebbin");
        Assert.Equal(eErrorCode.CrewNotEnoughRuby, await lumo.Refused(new ReqCreateCrew { CrewName = "NightLights", JoinType = 2 }));
        await lumo.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 600 });
        var crew = await lumo.Ask<AnsCreateCrew>(new ReqCreateCrew { CrewName = "NightLights", JoinType = (byte)CrewJoinType.Secret });

        var recommended = (await pebbin.Ask<AnsRecommendCrewList>(new ReqRecommendCrewList())).CrewList;
        Assert.Equal(10, recommended.Select(static open => open.CrewName).Distinct().Count());
        Assert.All(recommended, static open => Assert.Equal("", open.JoinCode));
        // A search by name answers with an empty crew, CrewID 0, so a secret crew stays hidden
        // without an error. A wrong join code is refused instead.
        Assert.Equal(0, (await pebbin.Ask<AnsSearchCrew>(new ReqSearchCrew { CrewName = "NightLights" })).CrewData.CrewID);
        Assert.Equal(eErrorCode.CrewNotExistJoinCode, await pebbin.Refused(new ReqSearchCrew { JoinCode = "nobody's" }));
        Assert.Equal(eErrorCode.CrewCannotJoin, await pebbin.Refused(new ReqJoinCrew { CrewID = crew.CrewID }));
        await lumo.Ask<AnsChangeCrewJoinType>(new ReqChangeCrewJoinType { CrewID = crew.CrewID, JoinType = (byte)CrewJoinType.Unable });
        // While the crew takes nobody, even the right code does not help. The type is then set
        // back to Secret so that the same code works below.
        Assert.Equal(eErrorCode.CrewCannotJoin, await pebbin.Refused(new ReqJoinCrew { CrewID = crew.CrewID, JoinCode = crew.JoinCode }));
        await lumo.Ask<AnsChangeCrewJoinType>(new ReqChangeCrewJoinType { CrewID = crew.CrewID, JoinType = (byte)CrewJoinType.Secret });
        Assert.Equal("NightLights", (await pebbin.Ask<AnsSearchCrew>(new ReqSearchCrew { JoinCode = crew.JoinCode })).CrewData.CrewName);
        var joined = await pebbin.Ask<AnsJoinCrew>(new ReqJoinCrew { CrewID = crew.CrewID, JoinCode = crew.JoinCode });
        Assert.Equal(["Lumo", "Pebbin"], joined.CrewMemberList.Select(member => member.Name));
        // Members already in the crew are sent the newcomer alone, not the whole list.
        Assert.Equal("Pebbin", (await lumo.Next<NtfMyOrloList>()).CrewMemberList.Single().Name);
        var match = (await pebbin.Ask<AnsCrewMatch>(new ReqCrewMatch { KID = lumo.Entity.KID })).Data;
        Assert.Single(match.Heroes);
        Assert.Equal((1000d, (await lumo.Ask<AnsArenaDetail>(new ReqArenaDetail { Type = eDefineArenaType.Arena })).Arena.Rank), (match.Score, match.Rank));

        await lumo.Everything(new ReqChat { Message = "Who has the matches?", CrewID = crew.CrewID });
        await pebbin.Next<NtfChat>();
        // The login list gives sender and time of each crew message. The time equals the clock's
        // because no time has passed since.
        Assert.Equal([(lumo.Entity.KID, server.Clock.Now)], (await pebbin.Select()).OfType<AnsCrewMessageListLogin>().Single().ChatList);
        var code = (await lumo.Ask<AnsRefreshCrewInviteCode>(new ReqRefreshCrewInviteCode { CrewID = crew.CrewID })).JoinCode;
        Assert.Equal((code, (byte)CrewJoinType.Secret), await pebbin.Next<NtfChangeCrewJoinInfo>() is var way ? (way.JoinCode, way.JoinType) : default);

        server.Clock.Advance(TimeSpan.FromDays(3));
        // Besides Lumo and Pebbin, three more have joined within the three days without any
        // request from the test.
        Assert.Equal(5, (await lumo.Ask<AnsCrewMemberList>(new ReqCrewMemberList { CrewID = crew.CrewID })).CrewMemberList.Count);
        Assert.Equal(eErrorCode.CrewNotMaster, (await pebbin.Ask<AnsNak>(new ReqKickCrew { CrewID = crew.CrewID, KID = lumo.Entity.KID })).Error);
        await lumo.Ask<AnsKickCrew>(new ReqKickCrew { CrewID = crew.CrewID, KID = pebbin.Entity.KID });
        Assert.Equal(pebbin.Entity.KID, (await pebbin.Next<NtfDeleteCrewMember>()).DeleteKID);
        Assert.Equal(eErrorCode.IlligalCrewID, await pebbin.Refused(new ReqChat { Message = "Wait for me", CrewID = crew.CrewID }));

        // Whoever was sent away may come back after a month, by their own wish alone, and still finds a chair.
        Assert.Equal(eErrorCode.CrewJoinErrorLeave, await pebbin.Refused(new ReqJoinCrew { CrewID = crew.CrewID, JoinCode = code }));
        await lumo.Ask<AnsLeaveCrew>(new ReqLeaveCrew { CrewID = crew.CrewID });
        // Only the join code is taken from the new founding. The steps below pair it with the
        // first CrewID, so they rely on Lumo's crew keeping that number.
        code = (await lumo.Ask<AnsCreateCrew>(new ReqCreateCrew { CrewName = "DayLights", JoinType = (byte)CrewJoinType.Secret })).JoinCode;
        server.Clock.Advance(TimeSpan.FromDays(40));
        // Time alone must not bring Pebbin back, which is why the list is checked before the
        // request to join.
        Assert.DoesNotContain(await Members(), member => member.KID == pebbin.Entity.KID);
        await pebbin.Ask<AnsJoinCrew>(new ReqJoinCrew { CrewID = crew.CrewID, JoinCode = code });
        Assert.Contains(await Members(), member => member.KID == pebbin.Entity.KID);

        // There is no fourth crew, not even an own one.
        var mates = new List<CrewMemberDataPacket>();
        // With Lumo's crew these two make three. The fourth is refused for the number of crews,
        // although Pebbin was never granted rubies to found one.
        foreach (var open in recommended.Take(2)) mates.AddRange((await pebbin.Ask<AnsJoinCrew>(new ReqJoinCrew { CrewID = open.CrewID })).CrewMemberList);
        Assert.Equal(eErrorCode.CrewMaxCrew, await pebbin.Refused(new ReqCreateCrew { CrewName = "Owls", JoinType = (byte)CrewJoinType.Open }));

        // Neighbours are as strong among friends as in the league: the higher their keeper, the more they have gathered.
        var strengths = new List<(long Level, float Attack)>();
        foreach (var mate in mates.Where(static mate => mate.KID < 0))
        {
            var data = (await pebbin.Ask<AnsCrewMatch>(new ReqCrewMatch { KID = mate.KID })).Data;
            strengths.Add((data.Level, data.StatusDeltas.Single(change => change.TID == AttackGrowth).Value));
        }
        Assert.NotEmpty(strengths);
        // Attack is the gain on top of 1, and each level multiplies by 1.045. At level 10 that is
        // about 1.553, so Attack should be near 0.553. The tolerance is a thousandth of the
        // expected value, because a fixed one would be too strict at high levels.
        Assert.All(strengths, static mate => Assert.Equal(Math.Pow(1.045, mate.Level), 1 + mate.Attack, 0.001 * Math.Pow(1.045, mate.Level)));

        async Task<List<CrewMemberDataPacket>> Members() =>
            (await lumo.Ask<AnsCrewMemberList>(new ReqCrewMemberList { CrewID = crew.CrewID })).CrewMemberList;
    }

    [Fact]
    public async Task The_last_rank_is_the_same_in_the_crew_and_in_the_ranking()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 600 });
        // The command answers with the maps, and the one of the highest rank is cleared next, so
        // that the player reaches the last rank by playing it.
        var last = (await game.Ask<AnsMaps>(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 300 })).Maps.MaxBy(static map => map.Rank)!;
        await game.Ask<AnsEnterMap>(new ReqEnterMap { TID = last.TID, Rank = last.Rank });
        Assert.True((await game.Ask<AnsClearMap>(new ReqClearMap())).IsFirst);

        var crew = await game.Ask<AnsCreateCrew>(new ReqCreateCrew { CrewName = "NightLights", JoinType = (byte)CrewJoinType.Open });

        var members = (await game.Ask<AnsCrewMemberList>(new ReqCrewMemberList { CrewID = crew.CrewID })).CrewMemberList;
        // The crew was founded after the map was cleared, so its list has to pick up a rank
        // reached earlier and show the same 300 as the ranking.
        Assert.Equal((300, 300), ((int)members.Single().TopRank, (await game.Ask<AnsFieldRank>(new ReqFieldRank())).FieldRank));
    }

    [Fact]
    public async Task No_letter_has_the_number_of_an_emptied_one()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        var emptied = (await game.Ask<AnsRewardMail>(new ReqRewardAllMail())).IDs;
        server.Clock.Advance(TimeSpan.FromMinutes(1));

        await game.Everything(new ReqAdminCommand { Type = eAdminCommandType.AddMail, Variable1 = 2 });

        var letters = (await game.Ask<AnsMail>(new ReqMail())).Mails.ConvertAll(static letter => letter.ID);
        // The union drops duplicates, so a new letter with the number of an emptied one would
        // bring the count below 3.
        Assert.Equal(3, emptied.Union(letters).Count());
    }

    [Fact]
    public async Task Players_stand_among_their_neighbours()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();

        var own = await game.Ask<AnsFieldRank>(new ReqFieldRank());
        var ranks = (await game.Ask<AnsFieldRanks>(new ReqFieldRanks())).Details;

        // A new player starts at field rank 1 and still gets a place, 157, among the neighbours.
        Assert.Equal((157, 1), (own.Rank, own.FieldRank));
        // Compares the list with its own sorted copy, so equal field ranks may stand next to each
        // other.
        Assert.Equal(ranks.Select(entry => entry.FieldRank).OrderDescending(), ranks.Select(entry => entry.FieldRank));
        Assert.NotEmpty((await game.Ask<AnsFieldRankerDetail>(new ReqFieldRankerDetail { KID = ranks[0].KID })).Detail.Formations);
        Assert.Equal(eErrorCode.IlligalNotRanker, await game.Refused(new ReqFieldRankerDetail { KID = 4711 }));
        Assert.NotEmpty((await game.Ask<AnsFieldDailyReward>(new ReqFieldDailyReward())).Reward.Rewards);
        Assert.Equal(eErrorCode.IlligalMapDailyRewardTime, await game.Refused(new ReqFieldDailyReward()));
    }
}
