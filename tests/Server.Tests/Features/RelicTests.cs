/*
 * Digs for relics and claims album steps as a single player, with developer commands supplying the
 * pieces and heroes. One test digs and levels up until a relic of the best groups turns up, one
 * digs until the ground gives less than was asked for, and one claims an album step together with
 * the step below it. Answers are checked against a fresh Select, which shows what the server has
 * kept.
 */
namespace Honeymoor.Server.Tests.Features;

/// <summary>What relics and albums give to those who stay with them, on the real tables.</summary>
public sealed class RelicTests
{
    private const long FirstOfTheBest = 6051;

    [Fact]
    public async Task Whoever_goes_on_raising_relics_digs_up_one_of_the_best()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        // Each round pays for 100 digs at 10 pieces. Every fifth round looks at the relics and
        // levels up what it can, which keeps the number of Selects small. The search ends at round
        // 300 at the latest, after 30,000 digs.
        for (var digs = 1; ; digs++)
        {
            await Do(game, eAdminCommandType.UpdateGoods, (long)eDefineGoods.RelicPiece, 1000);
            await game.Ask<AnsRelicPickUp>(new ReqRelicPickUp { Count = 100 });
            if (digs % 5 != 0) continue;
            var relics = (await game.Select()).OfType<AnsRelics>().Single().Relics;
            if (relics.Exists(static relic => relic.GroupID >= FirstOfTheBest)) break;
            foreach (var relic in relics.Where(static relic => relic.Level < 20 && relic.Stack >= relic.Level))
                await game.Ask<AnsRelicLevelUp>(new ReqRelicLevelUp { GroupID = relic.GroupID, End = true });
            Assert.True(digs < 300, "The best relics stay out of reach.");
        }
    }

    /// <summary>
    /// The pieces would pay for 10,000 finds, so a short answer means that the ground is empty and
    /// not the purse. The loop needs that short answer: if the finds came out as a multiple of 77,
    /// the next request would meet empty ground and be refused, and Single would find no
    /// AnsRelicPickUp.
    /// </summary>
    [Fact]
    public async Task The_ground_runs_empty_and_takes_pieces_only_for_what_it_gives()
    {
        const int pieces = 100_000, price = 10, count = 77;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await Do(game, eAdminCommandType.UpdateGoods, (long)eDefineGoods.RelicPiece, pieces);
        var (finds, last, left) = (0L, 0L, 0L);
        do
        {
            var messages = await game.Everything(new ReqRelicPickUp { Count = count });
            // Last is assigned first and then added to finds, so the loop condition sees this
            // round's finds and not the sum.
            finds += last = messages.OfType<AnsRelicPickUp>().Single().Reward.Rewards.Sum(static line => line.Amount);
            left = messages.OfType<NtfUpdateGoods>().Single().GoodsList.Single(static goods => goods.TID == eDefineGoods.RelicPiece).Amount;
        }
        while (last == count);

        Assert.Equal(pieces - finds * price, left);
        Assert.Equal(eErrorCode.EmptyRelicGachaResult, await game.Refused(new ReqRelicPickUp { Count = 1 }));
        // The first find of a relic is the relic itself and later ones go to its stack, hence the
        // one added. No relic is levelled up here, which would use up stacks.
        Assert.Equal(finds, (await game.Select()).OfType<AnsRelics>().Single().Relics.Sum(static relic => relic.Stack + 1));
    }

    [Fact]
    public async Task One_claim_takes_all_open_steps_of_an_album_below_it_once()
    {
        const long hero = 1100101, level30 = 17010, level100 = 17011, grade3 = 17012;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await Do(game, eAdminCommandType.AddHero, hero, 1);
        Assert.Equal(eErrorCode.IlligalCollectionCondition, await game.Refused(new ReqCollectionReward { LevelTIDs = [level100] }));
        await Do(game, eAdminCommandType.AllHeroLevel, 120, 0);

        var answer = await game.Ask<AnsCollectionReward>(new ReqCollectionReward { LevelTIDs = [level100] });

        // 20 rubies for the lower step, 40 for the higher one.
        Assert.Equal(60, answer.Reward.Rewards.Sum(static line => line.Amount));
        // Only level100 was named in the claim, yet both steps are recorded, so claiming level30
        // afterwards is refused as already owned.
        Assert.Equal([level30, level100], (await game.Select()).OfType<AnsCollectionList>().Single().TIDs.Order());
        Assert.Equal(eErrorCode.IlligalCollectionTID_Own, await game.Refused(new ReqCollectionReward { LevelTIDs = [level30] }));
        Assert.Equal(eErrorCode.IlligalCollectionCondition, await game.Refused(new ReqCollectionReward { GradeTIDs = [grade3] }));
    }

    private static Task Do(TestGame game, eAdminCommandType type, long first, long second) =>
        game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = type, Variable1 = first, Variable2 = second });
}
