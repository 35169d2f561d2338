/*
 * Plays one player through the masteries on a test server: levels are bought, a preset is saved,
 * and the field is then moved to another preset. The steps share one session and build on each
 * other, so their order matters. Plain, the hunt made before the first accepted save, is what
 * later hunts are measured against, and a final Select checks what the server kept.
 */
namespace Honeymoor.Server.Tests.Features;

public sealed class MasteryTests
{
    private const int ManyKills = 20_000;
    private const long MoreAttack = 8301, MoreGold = 8311;

    [Fact]
    public async Task Masteries_are_bought_by_level_and_chosen_in_presets()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join();
        // Whatever is selected, the one preset sent along has Type 2, so Save(6) differs from the
        // other requests in its selection and not in the preset it carries.
        ReqSaveMastery Save(long selected, params (long, long)[] members) =>
            new() { SelectedType = selected, Masterys = [new MasteryDataPacket { Type = 2, Name = "Gold", Members = [.. members] }] };

        Assert.Equal(eErrorCode.IlligalMasteryOverLevel, await game.Refused(new ReqUnLimitMastery { Level = 10 }));
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.IncreaseExp, Variable1 = 10_000_000 });
        // There is experience enough now, but level 10 has not been bought yet, so level 20 is out
        // of turn.
        Assert.Equal(eErrorCode.IlligalMasteryNextLevel, await game.Refused(new ReqUnLimitMastery { Level = 20 }));
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 10_000 });
        var rubies = (await game.Everything(new ReqUnLimitMastery { Level = 10 })).OfType<NtfUpdateGoods>().Single().GoodsList.Single().Amount;
        // The first amount was read after level 10 had been paid for, so the difference of 100 is
        // the price of level 20 alone.
        Assert.Equal(rubies - 100, (await game.Everything(new ReqUnLimitMastery { Level = 20 })).OfType<NtfUpdateGoods>().Single().GoodsList.Single().Amount);

        Assert.Equal(eErrorCode.IlligalMasteryMaxPreset, await game.Refused(Save(6)));
        // In turn: level 10 is left out, level 10 is filled twice, a member of level 20 sits at
        // level 10, and level 30 has not been bought.
        Assert.Equal(eErrorCode.IlligalMasteryLevelSequence, await game.Refused(Save(2, (20, MoreGold))));
        Assert.Equal(eErrorCode.IlligalMasteryLevelSequence, await game.Refused(Save(2, (10, MoreAttack), (10, 8302))));
        Assert.Equal(eErrorCode.IlligalMasteryLevelMember, await game.Refused(Save(2, (10, MoreGold))));
        Assert.Equal(eErrorCode.IlligalMasteryOverLevel, await game.Refused(Save(2, (10, MoreAttack), (20, MoreGold), (30, 8321))));

        double plain = await game.Hunt(ManyKills);
        await game.Ask<AnsSaveMastery>(Save(2, (10, MoreAttack), (20, MoreGold)));
        Assert.InRange(await game.Hunt(ManyKills) / plain, 1.01, 1.03);
        // The field may use another preset than the one that was looked at last.
        var use = await game.Ask<AnsSelectMasteryPreset>(new ReqSelectMasteryPreset { Presets = [(eContentsType.Field, 5)] });
        Assert.Equal([(eContentsType.Field, 5L)], use.Presets);
        // Preset 5 was not filled, so the yield falls back to the plain one although preset 2 is
        // still saved.
        Assert.InRange(await game.Hunt(ManyKills) / plain, 0.99, 1.01);

        var state = await game.Select();
        // The request named the field alone, so the other three contents stay with preset 2.
        Assert.Equal([(eContentsType.Field, 5L), (eContentsType.Arena, 2L), (eContentsType.Labyrinth, 2L), (eContentsType.Scenario, 2L)],
            state.OfType<AnsMasteryPresets>().Single().Presets);
        var kept = state.OfType<AnsMasterys>().Single();
        Assert.Equal((20, 2, "Gold"), (kept.Level, kept.SelectedType, kept.Masterys.Single().Name));
        Assert.Equal([(10, MoreAttack), (20, MoreGold)], kept.Masterys.Single().Members);
        Assert.Equal(20, game.Entity.MasteryLevel);
    }
}
