/*
 * Covers what a player does with plenty of goods: learning traits, levelling and returning ancient
 * relics, drawing costumes, and rolling potentials and levelling accessories. All tests run in
 * developer mode, because experience, heroes and goods come from admin commands; Give sends those
 * for goods. Held selects the player again and reads the goods from the state, so prices are
 * checked against what the server keeps and not against single answers.
 */
using Shared.StaticData;

namespace Honeymoor.Server.Tests.Features;

/// <summary>What comes after the first week, for a player who was given the means.</summary>
public sealed class GearTests
{
    private const long FirstHero = 1100601;

    [Fact]
    public async Task A_trait_is_learnt_with_those_before_it_and_stays_the_last_of_its_chain()
    {
        const long fourth = 8104;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        // Without experience the trait is refused, so the success below is owed to the experience
        // given in between.
        Assert.Equal(eErrorCode.IlligalTraitMasteryLevel, await game.Refused(new ReqUnLimitTraitMastery { TID = fourth }));
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.IncreaseExp, Variable1 = 1_000_000_000 });

        await game.Ask<AnsUnLimitTraitMastery>(new ReqUnLimitTraitMastery { TID = fourth });

        Assert.Equal([8101, 8102, 8103, fourth], (await game.Select()).OfType<AnsTraitMastery>().Single().TIDs);
        // The reset gives back one token for each of the four traits, also for the three that were
        // never asked for by name.
        Assert.Equal(4, (await game.Ask<AnsResetTraitMastery>(new ReqResetTraitMastery())).Token);
    }

    [Fact]
    public async Task Ancient_relics_give_back_what_they_cost()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        // The first 50 pay for the pick-up, and the other 100 stay with the player.
        await Give(game, eDefineGoods.AncientRelicPiece, 50 + 100);
        await Give(game, eDefineGoods.AncientClues, 1000);
        await Give(game, eDefineGoods.Ruby, 1000);

        var first = (await game.Ask<AnsAncientRelicPickUp>(new ReqAncientRelicPickUp { count = 1 })).Reward.Rewards.Single();
        var pieces = await Held(game, eDefineGoods.AncientRelicPiece);
        // Level in the request is the number of levels to add: the relic starts at 1, and four
        // more make 5.
        Assert.Equal(5, (await game.Ask<AnsAncientRelicLevelUp>(new ReqAncientRelicLevelUp { TID = first.TID, Level = 4 })).Level);
        await game.Ask<AnsAncientRelicFix>(new ReqAncientRelicFix { TID = first.TID, IsFix = true });
        // The only relic is fixed and a reset passes over fixed ones, so nothing is left to reset.
        // Once it is released, the same request succeeds.
        Assert.Equal(eErrorCode.EmptyAncientInit, await game.Refused(new ReqAncientRelicInit()));
        await game.Ask<AnsAncientRelicFix>(new ReqAncientRelicFix { TID = first.TID, IsFix = false });

        Assert.Equal([first.TID], (await game.Ask<AnsAncientRelicInit>(new ReqAncientRelicInit())).Deletes);

        // The pieces were counted after the pick-up, so 50 more than that means its price came
        // back. The full 1000 clues show the same for the four levels.
        Assert.Equal((pieces + 50, 1000L), (await Held(game, eDefineGoods.AncientRelicPiece), await Held(game, eDefineGoods.AncientClues)));
    }

    [Fact]
    public async Task Coat_comes_with_the_sixth_draw_at_the_latest()
    {
        const long Coat = 110330102;
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await Give(game, eDefineGoods.RegendCostumeTicket_1, 100);

        var drawn = new List<long>();
        while (!drawn.Contains(Coat))
        {
            var answer = await game.Ask<AnsGachaCostume>(new ReqGachaCostume { TID = 17201 });
            drawn.Add(answer.PackageID);
            // The draw's number counts from 1 within the present round and has to keep pace with
            // the list.
            Assert.Equal(drawn.Count, answer.GachaNumber);
        }
        // There can't be more distinct packages than draws, so the lower bound demands that none
        // came twice. The upper bound demands the coat by the sixth draw.
        Assert.InRange(drawn.Distinct().Count(), drawn.Count, 6);
        Assert.Equal(drawn.Order(), (await game.Select()).OfType<AnsGachaCostumeRewarded>().Single().Packages[17201].Order());

        // When the draw comes round again it begins anew, also for a game that stayed on.
        server.Clock.Advance(SeasonCalendar.Cycle);
        // The connected game learns of the new round from the answer to a plain keep-alive,
        // without selecting again. The draw is still listed, but with no packages.
        Assert.Empty((await game.Everything(new ReqKeepAlive())).OfType<AnsGachaCostumeRewarded>().Single().Packages[17201]);
        Assert.Equal(1, (await game.Ask<AnsGachaCostume>(new ReqGachaCostume { TID = 17201 })).GachaNumber);
    }

    [Fact]
    public async Task Heroes_need_grades_for_potentials_and_trinkets()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        await Give(game, eDefineGoods.Dice, 100);
        await Give(game, eDefineGoods.AccessoryPiece, 1000);
        var roll = new ReqHeroPotential { TID = FirstHero };
        Assert.Equal(eErrorCode.IlligalHeroPotentialSlotCount, await game.Refused(roll));
        Assert.Equal(eErrorCode.IlligalHeroAccessoryMaxCount, await game.Refused(new ReqHeroAccessoryLevelUp { HeroTID = FirstHero, AccessoryTID = 9101 }));
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AddHero, Variable1 = FirstHero, Variable2 = 200 });
        // Each request raises the hero by one grade, paid for with the copies given above, and
        // grade 5 is reached after the fifth.
        for (var grade = 1; grade <= 5; grade++)
            Assert.Equal(grade, (await game.Ask<AnsHeroUpgrade>(new ReqHeroUpgrade { TIDs = [FirstHero] })).Results.Single().Grade);
        var lines = (await game.Ask<NtfUpdateHeroPotential>(roll)).Potentials;
        await game.Ask<AnsHeroPotentialLockStatus>(new ReqHeroPotentialLockStatus { HeroTID = FirstHero, SlotIndex = 0, Fix = true });
        // The first line was fixed before this second roll, so it has to survive while the others
        // may change.
        Assert.Equal(lines[0].TID, (await game.Ask<NtfUpdateHeroPotential>(roll)).Potentials[0].TID);

        // The third trinket is asked for directly. The two before it are paid for on the way,
        // though only the last is worn afterwards.
        Assert.Equal(9103, (await game.Ask<AnsHeroAccessoryLevelUp>(new ReqHeroAccessoryLevelUp { HeroTID = FirstHero, AccessoryTID = 9103 })).AccessoryTID);
        var worn = (await game.Select()).OfType<AnsHeroAccessories>().Single().AccessoryTIDs.Single();
        Assert.Equal((FirstHero, 9103L), (worn.HeroTID, worn.TID1));
        // A roll costs ten dice, and twenty with a fixed line; the three levels of the earring cost more each time.
        Assert.Equal((100 - 10 - 20, 1000 - 14 - 19 - 24), (await Held(game, eDefineGoods.Dice), await Held(game, eDefineGoods.AccessoryPiece)));
    }

    /// <summary>
    /// Works only on a server created with isDeveloperMode, as the tests here do.
    /// </summary>
    private static Task Give(TestGame game, eDefineGoods goods, long amount) =>
        game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)goods, Variable2 = amount });

    /// <summary>
    /// Costs a complete selection each time, so it also shows that the amount is part of the state
    /// a returning player gets. The goods must be listed exactly once, or it throws.
    /// </summary>
    private static async Task<long> Held(TestGame game, eDefineGoods goods) =>
        (await game.Select()).OfType<AnsGoodsList>().Single().GoodsList.Single(held => held.TID == goods).Amount;
}
