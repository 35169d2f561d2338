/*
 * Runs the arena, the boss rush, the ruins and one dungeon against a server and checks scores,
 * ranks, rewards and the letters sent when a week or season ends. Each test has its own server and
 * player; tests that need a strong party or many tickets turn on developer mode and send admin
 * commands before the first fight. Days, weeks and seasons pass by moving server.Clock, after
 * which a Select or a new log-in comes before the changed state is read. One test feeds the
 * commands of a finished run into Replay and works out the score from the battle that results.
 */
using Shared;
using Shared.Command;
using Shared.Simulation;
using Shared.StaticData;
using Shared.StaticData.Infos;
using Shared.Util;

namespace Honeymoor.Server.Tests.Features;

/// <summary>Fights that the server runs and the game replays.</summary>
public sealed class FightTests
{
    [Fact]
    public async Task Arena_matches_move_the_score_and_cost_tickets()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join();
        var before = await game.Ask<AnsArenaDetail>(new ReqArenaDetail { Type = eDefineArenaType.Arena });
        Assert.Equal(1000, before.Arena.Score);

        // Five matches use up the five tickets of a new player, which is why the sixth request
        // below is refused. The token count runs on through the day: 6, 12, 18, 24, 30.
        for (var match = 1; match <= 5; match++)
        {
            var messages = await game.Everything(new ReqArenaEnter { Type = eDefineArenaType.Arena, Count = 1 });
            Assert.IsType<AnsArenaEnter>(messages[0]);
            var result = messages.OfType<NtfArenaResult>().Single();
            // One hero on his first day has no chance.
            Assert.Equal(1, result.ResultType);
            // The old score minus the new one is positive for a loss, so each defeat costs between
            // 8 and 18 points, both included.
            Assert.InRange(result.BeforeScore - result.Score, 8, 18);
            Assert.Equal(6 * match, result.ArenaDailyArenaToken);
            Assert.Contains(result.Commands, command => command is InitCharacterCommand);
        }
        Assert.Equal(eErrorCode.IlligalArenaEnter, await game.Refused(new ReqArenaEnter { Type = eDefineArenaType.Arena, Count = 1 }));
        var ranks = await game.Ask<AnsArenaRanks>(new ReqArenaRanks { Type = eDefineArenaType.Arena });
        // The list has to hold exactly the places 1 to 100, in order and without gaps or shared
        // places.
        Assert.Equal(Enumerable.Range(1, 100), ranks.Details.Select(entry => entry.Rank));
        var best = await game.Ask<AnsArenaRankerDetail>(new ReqArenaRankerDetail { KID = ranks.Details[0].KID });
        Assert.NotEmpty(best.Detail.Formations);

        // A ticket grows back every two hours, up to the five that everybody begins with.
        server.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Equal(5, (await game.Select()).OfType<AnsGoodsList>().Single().GoodsList.Single(static held => held.TID == eDefineGoods.ArenaTicket).Amount);
    }

    [Fact]
    public async Task Newcomers_to_the_arena_begin_where_its_lowest_tier_does()
    {
        await using var server = await TestServer.Create();
        // The tuple names the table, the text to look for and the text to put in its place. The
        // player joins only after the restart, so 900 instead of the usual 1000 shows that the
        // starting score is read from the table.
        await server.Restart(("TableArenaTier", "\"ArenaTierResetScore\":1000", "\"ArenaTierResetScore\":900"));
        await using var game = await server.Join();
        Assert.Equal(900, (await game.Ask<AnsArenaDetail>(new ReqArenaDetail { Type = eDefineArenaType.Arena })).Arena.Score);
    }

    [Fact]
    public async Task The_arena_pays_its_own_goods_up_to_a_limit_a_day()
    {
        // Lost matches that pay 6 tokens each reach 198 after 33 of them, so the 34th can pay only
        // 2 and the 35th nothing. That is why 35 matches are enough to meet the limit.
        const int most = 200;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.ArenaTicket, Variable2 = 99 });
        var (paid, counted) = (0L, 0);
        for (var match = 0; match < 35; match++)
        {
            var result = await game.Ask<NtfArenaResult>(new ReqArenaEnter { Type = eDefineArenaType.Arena, Count = 1 });
            // The game shows the first line beside the goods' icon, also that of a match that pays none.
            Assert.Equal([(long)eDefineGoods.GladiatorToken, (long)eDefineGoods.Ruby], result.Reward.Rewards.Select(static line => line.TID));
            // The sum of what was really paid is kept apart from the server's own running count,
            // of which only the last value matters. Both have to end at the limit, so neither can
            // stop early or run past it alone.
            paid += result.Reward.Rewards.Where(static line => line.TID == (long)eDefineGoods.GladiatorToken).Sum(static line => (long)line.Amount);
            counted = result.ArenaDailyArenaToken;
        }
        Assert.Equal((most, most), (paid, counted));
    }

    [Fact]
    public async Task A_grown_party_soon_meets_its_match_in_the_arena()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 200 });
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.ArenaTicket, Variable2 = 60 });
        // A ResultType of 0 counts as a victory, while the lost matches of the first test carry 1.
        // The list is also the loop's counter, and its 60 entries match the 60 tickets given
        // above.
        var victories = new List<bool>();
        while (victories.Count < 60) victories.Add((await game.Ask<NtfArenaResult>(new ReqArenaEnter { Type = eDefineArenaType.Arena, Count = 1 })).ResultType == 0);

        // At level 200 the party is far above its first opponents, so it has to win the first five
        // matches in a row.
        Assert.Equal(Enumerable.Repeat(true, 5), victories.Take(5));
        // The first thirty matches are left out because the score is still climbing then. Of the
        // thirty after them 18 to 24 must be won, which is 60 to 80 percent.
        Assert.InRange(victories.Skip(30).Count(static hasWon => hasWon), 18, 24);
        // Nobody loses for long.
        Assert.All(Enumerable.Range(0, 55), first => Assert.Contains(true, victories.Skip(first).Take(5)));
    }

    [Fact]
    public async Task Rush_ruins_and_rehearsal_are_fought_here()
    {
        const long Rehearsal = 4006;
        await using var server = await TestServer.Create();
        await using var game = await server.Join();

        // This has to come before the first real run: a sweep is refused to a player who has not
        // fought the rush yet.
        Assert.Equal(eErrorCode.IlligalBossrushSweep, await game.Refused(new ReqBossRushSweep { Count = 1 }));
        var rush = await game.Ask<NtfBossRushResult>(new ReqBossRushEnter());
        Assert.Equal((0L, false), (rush.Data.BestPhase, rush.IsSweep));
        Assert.InRange(rush.Data.LatestScore, 0, 99);
        Assert.NotEmpty(rush.Commands);
        var rushRanks = (await game.Ask<AnsBossRushRanks>(new ReqBossRushRanks())).Details;
        // Sorting the scores again must change nothing. Equal scores beside each other are
        // allowed.
        Assert.Equal(rushRanks.Select(entry => entry.Score).OrderDescending(), rushRanks.Select(entry => entry.Score));
        Assert.InRange(rushRanks[0].Extra, 5, 14);
        // The newcomer's place lies below the whole list, so the rank is counted beyond the
        // entries that are sent.
        Assert.True(rush.Rank > rushRanks.Count);

        var ruins = await game.Ask<NtfChaosRuinsResult>(new ReqChaosRuinsEnter());
        Assert.Equal(10, ruins.Reward.Rewards.Single().Amount);
        Assert.NotEmpty(ruins.Commands);
        // Asking for the detail afterwards shows that the server kept the score and did not merely
        // report it with the fight.
        Assert.Equal(ruins.Score, (await game.Ask<AnsChaosRuinsDetail>(new ReqChaosRuinsDetail())).Score);

        // It opens every second week, the next time on 28 December.
        Assert.Equal(eErrorCode.IlligalDungeonEnable, await game.Refused(new ReqDungeonEnter { DungeonTID = Rehearsal }));
        server.Clock.Advance(TimeSpan.FromDays(5));
        var rehearsal = await game.Ask<NtfDungeonResult>(new ReqDungeonEnter { DungeonTID = Rehearsal });
        // A lost fight is still answered with a result: the level stays at 1 and nothing is
        // cleared.
        Assert.Equal((1, 1, false), (rehearsal.PlayLevel, rehearsal.Level, rehearsal.IsClear));
    }

    [Fact]
    public async Task Rewards_of_the_rush_come_once_whichever_is_taken_first()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 220 });
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.BossRushTicket, Variable2 = 20 });
        long score;
        // WorldScore is the running total of the runs, so the last value is enough and nothing is
        // added up here. The 20 tickets leave room for the runs this takes.
        do
        {
            score = (await game.Ask<NtfBossRushResult>(new ReqBossRushEnter())).Data.WorldScore;
        }
        while (score < 1500);

        // 100 and 600 points pay rubies and clues, 1500 more rubies; the next step is far away.
        var all = await game.Ask<AnsBossRushWorldReward>(new ReqBossRushWorldReward { TID = 3 });
        // Asking for step 3 alone also pays the two steps below it, with equal goods joined into
        // one line, hence two amounts for three steps. They are sorted because the order of the
        // lines doesn't matter here.
        Assert.Equal([10L, 150L], all.Reward.Rewards.Select(static reward => (long)reward.Amount).Order());
        // Steps 1 and 3 have been paid by the request above and step 4 isn't reached yet; both
        // cases give the same error.
        foreach (var step in (long[])[1, 3, 4])
            Assert.Equal(eErrorCode.IlligalBossrushScoreRewardTID, await game.Refused(new ReqBossRushWorldReward { TID = step }));

        // All runs together make the place, also those without a fight.
        var place = (await game.Ask<AnsBossRush>(new ReqBossRush())).Rank;
        var after = place;
        // Only the rank after the last sweep is kept. A better place is a smaller number, so it
        // has to end at least one below the place asked for before the sweeps.
        for (var run = 0; run < 5; run++) after = (await game.Ask<NtfBossRushResult>(new ReqBossRushSweep { Count = 1 })).Rank;
        Assert.InRange(after, 1, place - 1);
    }

    /// <summary>Those who fell before him count in full, and no more.</summary>
    [Fact]
    public async Task The_rush_pays_for_what_the_last_lord_has_lost()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 220 });
        var run = await game.Ask<NtfBossRushResult>(new ReqBossRushEnter());

        // The replay needs the game's tables, read here from the content folder beside the test
        // assembly. Other values than the server's would lead to another battle from the same
        // commands.
        var tables = new StaticDataContext();
        tables.Replace(new ContentFolder(Path.Combine(AppContext.BaseDirectory, "content")).ReadGameTables());
        // The run names its season, and the season names the row with the field's limits and the
        // reward group. A missing row ends the test here.
        var row = tables.Get<TableBossRush>(tables.Get<TableBossRushSeason>(run.Data.SeasonTID)!.BossRushID)!;
        var battle = Replay.Create(tables, new Rect(
            Top: row.LocationLimitValue_Y_Max, Bottom: row.LocationLimitValue_Y_Min,
            Left: row.LocationLimitValue_X_Min, Right: row.LocationLimitValue_X_Max), run.Commands);
        // The battle advances in steps of UPDATE_INTERVAL until the last saved command has been
        // taken out. Only then does it show the state in which the run ended, so nothing may be
        // read from it earlier.
        Replay.Begin(battle);
        while (battle.SavedCommands!.Count > 0) battle.Update(Context.UPDATE_INTERVAL);
        // Exactly one opponent may be left alive, the one who ended the run. None or several would
        // make the share of lost health below meaningless.
        var lord = Assert.Single(battle.GetTeam(TeamType.Team2)!, static lord => !lord.IsDead);

        var scores = tables.Group<BossRushRewardDataGroup>()!.FindGroupData(row.RewardGID)!.ToDictionary(static reward => reward.Phase, static reward => reward.Score);
        // The run's Phase is the last one beaten, and the lord still standing belongs to the next.
        // Both need an entry in the group, so the party must not be strong enough to beat the
        // final phase.
        var (beaten, next) = (scores[run.Data.Phase], scores[run.Data.Phase + 1]);
        // The lost share of the lord's health buys the same share of the step between two phases.
        // With 300 points for the beaten phase and 400 for the next, a lord left with a quarter of
        // his health gives 300 + 100 × 0.75 = 375. The tolerance of 2 takes up rounding.
        Assert.Equal(beaten + (next - beaten) * (1 - lord.Stat.CurrentHpRatio), run.Data.LatestScore, 2f);
    }

    [Fact]
    public async Task Weeks_end_with_letters()
    {
        await using var server = await TestServer.Create();
        long ruins;
        // The first client plays one arena match and one ruins fight and is gone before the week
        // passes. What they bring must therefore wait for the next log-in to the same account.
        await using (var before = await server.Join())
        {
            await before.Ask<NtfArenaResult>(new ReqArenaEnter { Type = eDefineArenaType.Arena });
            ruins = (await before.Ask<NtfChaosRuinsResult>(new ReqChaosRuinsEnter())).TID;
        }
        server.Clock.Advance(TimeSpan.FromDays(7));
        await using var game = await server.Connect();
        await game.LogIn("Lumo");

        Assert.Single((await game.Select()).OfType<AnsChaosRuinsReward>());

        var letters = (await game.Ask<AnsMail>(new ReqMail())).Mails;
        // Sorted, because only which letters came matters and not their order in the mail.
        Assert.Equal([3L, 5L, 9L], letters.Select(letter => letter.TID).Order());
        var opened = await game.Ask<AnsRewardMail>(new ReqRewardAllMail());
        Assert.Equal(3, opened.IDs.Count);
        Assert.NotEmpty(opened.Reward.Rewards);

        // Somebody else rules the ruins now.
        Assert.NotEqual(ruins, (await game.Ask<NtfChaosRuinsResult>(new ReqChaosRuinsEnter())).TID);
        // Opened letters leave the list, and neither opening them nor the new fight brings
        // another.
        Assert.Empty((await game.Ask<AnsMail>(new ReqMail())).Mails);
    }

    [Fact]
    public async Task A_season_of_the_rush_ends_with_what_nobody_has_taken()
    {
        // The TID of the letter that carries what was left unclaimed. It serves to tell these
        // letters from the others in the mail.
        const long rushSeason = 6;
        // Rubies from another letter. Opening all the mail at once joins equal goods into one
        // line, so the test expects 100 + 100 = 200 there.
        const long welcome = 100;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 220 });
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.BossRushTicket, Variable2 = 9 });
        long score;
        do
        {
            score = (await game.Ask<NtfBossRushResult>(new ReqBossRushEnter())).Data.WorldScore;
        }
        while (score < 1500);
        // Step 1 is taken by hand, so of the three steps reached at 1500 points the second and
        // third stay open. They are the two letters counted below.
        await game.Ask<AnsBossRushWorldReward>(new ReqBossRushWorldReward { TID = 1 });

        // Away for the rest of this season and for the next two.
        server.Clock.Advance(TimeSpan.FromDays(84));
        await game.Select();
        Assert.Equal(0, (await game.Ask<AnsBossRush>(new ReqBossRush())).Data.WorldScore);
        var letters = (await game.Ask<AnsMail>(new ReqMail())).Mails.Where(static letter => letter.TID == rushSeason).ToList();
        // One letter for each open step, and none for the two later seasons in which the player
        // had no score.
        Assert.Equal(2, letters.Count);
        var gifts = (await game.Ask<AnsRewardMail>(new ReqRewardAllMail())).Reward.Rewards;
        Assert.Contains(gifts, static gift => gift is { TID: (long)eDefineGoods.Ruby, Amount: 100 + welcome });

        // It was only the machine's clock: the season goes on, and what came by letter isn't paid again.
        server.Clock.Advance(TimeSpan.FromDays(-84));
        await game.Select();
        // The old total comes back unchanged, so moving on to a later season must not wipe the
        // earlier one.
        Assert.Equal(score, (await game.Ask<AnsBossRush>(new ReqBossRush())).Data.WorldScore);
        // Step 3 was never asked for by request, yet it counts as taken because its letter has
        // been sent.
        Assert.Equal(eErrorCode.IlligalBossrushScoreRewardTID, await game.Refused(new ReqBossRushWorldReward { TID = 3 }));
        server.Clock.Advance(TimeSpan.FromDays(84));
        await game.Select();
        // The mail was emptied above, so a letter found now would be a second payment for the same
        // season.
        Assert.DoesNotContain((await game.Ask<AnsMail>(new ReqMail())).Mails, static letter => letter.TID == rushSeason);
    }
}
