namespace Honeymoor.Server.Tests.Features;

/// <summary>Other players, neighbours and festivals.</summary>
public sealed class SocialTests
{
    private const long Capling = 1210101;

    [Fact]
    public async Task Everybody_hears_the_chat()
    {
        await using var server = await TestServer.Create();
        await using var lumo = await server.Join("Lumo");
        await using var pebbin = await server.Join("Pebbin");

        await lumo.Send(new ReqChat { Message = "Is anybody awake?" });

        Assert.Equal(("Lumo", "Is anybody awake?"), (await pebbin.Next<NtfChat>()).Chat is var line ? (line.Name, line.Message) : default);
        Assert.Equal(lumo.Entity.KID, (await lumo.Next<NtfChat>()).Chat.KID);
        Assert.Equal(eErrorCode.BlockChat, await lumo.Refused(new ReqChat { Message = new string('z', 500) }));
        await pebbin.Ask<AnsChatBlock>(new ReqChatBlock { Block = { KID = lumo.Entity.KID, Name = "Lumo" } });
        var state = await pebbin.Select();
        Assert.Equal("Lumo", state.OfType<AnsChatBlockList>().Single().Blocks.Single().Name);
        Assert.Single(state.OfType<AnsChatList>().Single().ChatList);
    }

    [Fact]
    public async Task Festivals_count_drop_and_sell()
    {
        const long Knock = 1710101;
        const long Product = 1710101;
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        Assert.Equal(eErrorCode.IlligalCarnivalMissionReward, await game.Refused(new ReqCarnivalMissionRewards { MissionTIDs = [Knock] }));

        var messages = await game.Everything(new ReqDrop { Drops = [.. Enumerable.Range(1, 3000).Select(serial => (serial, Capling))] });

        Assert.Contains((Knock, 3000, (short)0), messages.OfType<NtfUpdateCarnivalMissions>().Single().Missions);
        Assert.NotEmpty((await game.Ask<AnsCarnivalMissionRewards>(new ReqCarnivalMissionRewards { MissionTIDs = [Knock] })).Reward.Rewards);
        Assert.Equal(eErrorCode.IlligalCarnivalMissionReward, await game.Refused(new ReqCarnivalMissionRewards { MissionTIDs = [Knock] }));
        Assert.Equal(1, (await game.Ask<AnsCarnivalShopBuy>(new ReqCarnivalShopBuy { TID = Product, Count = 1 })).TotalCount);
        Assert.Equal(eErrorCode.ExceedPurchaseCount, await game.Refused(new ReqCarnivalShopBuy { TID = Product, Count = int.MaxValue }));

        // The next festival is months away, and its shop begins anew.
        server.Clock.Advance(TimeSpan.FromDays(20));
        Assert.Equal(eErrorCode.IlligalCarnivalExpireTime, (await game.Ask<AnsNak>(new ReqCarnivalShopBuy { TID = Product, Count = 1 })).Error);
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

        for (var i = 0; i < 2; i++)
            await lumo.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AddHero, Variable1 = saffron, Variable2 = 1 });
        var line = (await pebbin.Everything(new ReqKeepAlive())).OfType<NtfChat>().Single().Chat;
        Assert.Equal(("Lumo", 1, (short)2, 2L), (line.Name, line.Type, line.ChatSubType, line.MetaTID));
    }

    [Fact]
    public async Task Crews_are_founded_joined_and_led()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var lumo = await server.Join("Lumo");
        await using var pebbin = await server.Join("Pebbin");
        Assert.Equal(eErrorCode.CrewNotEnoughRuby, await lumo.Refused(new ReqCreateCrew { CrewName = "Night Lights", JoinType = 2 }));
        await lumo.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 300 });
        var crew = await lumo.Ask<AnsCreateCrew>(new ReqCreateCrew { CrewName = "Night Lights", JoinType = (byte)CrewJoinType.Secret });

        Assert.Equal(10, (await pebbin.Ask<AnsRecommendCrewList>(new ReqRecommendCrewList())).CrewList.Count);
        Assert.Equal(eErrorCode.CrewCannotJoin, await pebbin.Refused(new ReqJoinCrew { CrewID = crew.CrewID }));
        Assert.Equal("Night Lights", (await pebbin.Ask<AnsSearchCrew>(new ReqSearchCrew { JoinCode = crew.JoinCode })).CrewData.CrewName);
        var joined = await pebbin.Ask<AnsJoinCrew>(new ReqJoinCrew { CrewID = crew.CrewID, JoinCode = crew.JoinCode });
        Assert.Equal(["Lumo", "Pebbin"], joined.CrewMemberList.Select(member => member.Name));
        Assert.Single((await pebbin.Ask<AnsCrewMatch>(new ReqCrewMatch { KID = lumo.Entity.KID })).Data.Heroes);

        await lumo.Everything(new ReqChat { Message = "Who has the matches?", CrewID = crew.CrewID });
        await pebbin.Next<NtfChat>();
        Assert.Equal([(lumo.Entity.KID, server.Clock.Now)], (await pebbin.Select()).OfType<AnsCrewMessageListLogin>().Single().ChatList);
        var code = (await lumo.Ask<AnsRefreshCrewInviteCode>(new ReqRefreshCrewInviteCode { CrewID = crew.CrewID })).JoinCode;
        Assert.Equal((code, (byte)CrewJoinType.Secret), await pebbin.Next<NtfChangeCrewJoinInfo>() is var way ? (way.JoinCode, way.JoinType) : default);

        server.Clock.Advance(TimeSpan.FromDays(3));
        Assert.Equal(5, (await lumo.Ask<AnsCrewMemberList>(new ReqCrewMemberList { CrewID = crew.CrewID })).CrewMemberList.Count);
        Assert.Equal(eErrorCode.CrewNotMaster, (await pebbin.Ask<AnsNak>(new ReqKickCrew { CrewID = crew.CrewID, KID = lumo.Entity.KID })).Error);
        await lumo.Ask<AnsKickCrew>(new ReqKickCrew { CrewID = crew.CrewID, KID = pebbin.Entity.KID });
        Assert.Equal(pebbin.Entity.KID, (await pebbin.Next<NtfDeleteCrewMember>()).DeleteKID);
        Assert.Equal(eErrorCode.IlligalCrewID, await pebbin.Refused(new ReqChat { Message = "Wait for me", CrewID = crew.CrewID }));
    }

    [Fact]
    public async Task Players_stand_among_their_neighbours()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();

        var own = await game.Ask<AnsFieldRank>(new ReqFieldRank());
        var ranks = (await game.Ask<AnsFieldRanks>(new ReqFieldRanks())).Details;

        Assert.Equal((157, 1), (own.Rank, own.FieldRank));
        Assert.Equal(ranks.Select(entry => entry.FieldRank).OrderDescending(), ranks.Select(entry => entry.FieldRank));
        Assert.NotEmpty((await game.Ask<AnsFieldRankerDetail>(new ReqFieldRankerDetail { KID = ranks[0].KID })).Detail.Formations);
        Assert.Equal(eErrorCode.IlligalNotRanker, await game.Refused(new ReqFieldRankerDetail { KID = 4711 }));
        Assert.NotEmpty((await game.Ask<AnsFieldDailyReward>(new ReqFieldDailyReward())).Reward.Rewards);
        Assert.Equal(eErrorCode.IlligalMapDailyRewardTime, await game.Refused(new ReqFieldDailyReward()));
    }
}
