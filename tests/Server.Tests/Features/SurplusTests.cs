/*
 * Gives a player thousands of copies of one hero and one pet through admin commands and checks
 * when the server will turn them into goods. Conversion has to be refused while a grade can still
 * use the copies, so GrowFully first repeats the upgrade until the top grade is reached. The
 * stacks are read after that and before converting, because the expected rewards are worked out
 * from what is left at that moment.
 */
namespace Honeymoor.Server.Tests.Features;

/// <summary>What becomes of copies that no grade needs any more.</summary>
public sealed class SurplusTests
{
    private const long Wim = 1100101;
    private const long Lumo = 1900101;
    private const long Copies = 5000;

    [Fact]
    public async Task Copies_are_converted_once_nothing_else_needs_them()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using var game = await server.Join("Lumo");
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AddHero, Variable1 = Wim, Variable2 = Copies });
        await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AddPet, Variable1 = Lumo, Variable2 = Copies });
        Assert.Equal(eErrorCode.IlligalHeroConversionList, await game.Refused(new ReqHeroConversion { TIDs = [Wim] }));
        Assert.Equal(eErrorCode.IlligalPetConversionList, await game.Refused(new ReqPetConversion { TIDs = [Lumo] }));
        await GrowFully(game, new ReqHeroUpgrade { TIDs = [Wim] }, eErrorCode.IlligalHeroMaxGrade);
        await GrowFully(game, new ReqPetUpgrade { TIDs = [Lumo] }, eErrorCode.IlligalPetMaxGrade);

        var state = await game.Select();
        var hero = await game.Everything(new ReqHeroConversion { TIDs = [Wim] });
        var spare = state.OfType<AnsHeroes>().Single().Heroes.Single(hero => hero.TID == Wim).Stack;
        // Each spare hero copy is worth one die, so the amount equals the stack itself.
        Assert.Equal((eDefineGoods.Dice, spare), Reward(hero.OfType<AnsHeroConversion>().Single().Reward));
        Assert.Equal(0, hero.OfType<NtfUpdateHero>().Single().Heroes.Single().Stack);
        var pet = await game.Everything(new ReqPetConversion { TIDs = [Lumo] });
        // Each spare pet copy is worth 1200 experience, so a stack of 10 would have to bring
        // 12000.
        Assert.Equal((eDefineGoods.PetExp, 1200 * state.OfType<AnsPets>().Single().Pets.Single().Stack), Reward(pet.OfType<AnsPetConversion>().Single().Reward));
        Assert.Equal(eErrorCode.IlligalHeroConversionList, await game.Refused(new ReqHeroConversion { TIDs = [Wim] }));

        static (eDefineGoods, long) Reward(RewardResultPacket reward) => reward.Rewards.Single() is var line ? ((eDefineGoods)line.TID, line.Amount) : default;
    }

    /// <summary>
    /// Everything collects all messages for one upgrade, and an answer without AnsNak means the
    /// grade went up and another round follows. The loop has no limit of its own and ends with the
    /// first refusal, which must be the given one.
    /// </summary>
    private static async Task GrowFully(TestGame game, IMessage upgrade, eErrorCode end)
    {
        eErrorCode? refusal;
        do
            refusal = (await game.Everything(upgrade)).OfType<AnsNak>().SingleOrDefault()?.Error;
        while (refusal is null);
        Assert.Equal(end, refusal);
    }
}
