namespace Honeymoor.Server.Tests.Features;

/// <summary>What becomes of copies that no grade needs any more.</summary>
public sealed class SurplusTests
{
    private const long Wim = 1100101;
    private const long Lumo = 1900101;
    private const long Package = 3101;
    private const long Copies = 5000;

    [Fact]
    public async Task Copies_are_converted_where_the_design_says_so()
    {
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using (var game = await server.Join("Lumo"))
        {
            await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AddHero, Variable1 = Wim, Variable2 = Copies });
            await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AddPet, Variable1 = Lumo, Variable2 = Copies });
            await GrowFully(game, new ReqHeroUpgrade { TIDs = [Wim] }, eErrorCode.IlligalHeroMaxGrade);
            await GrowFully(game, new ReqPetUpgrade { TIDs = [Lumo] }, eErrorCode.IlligalPetMaxGrade);
            // Spare copies are kept in this game.
            Assert.Equal(eErrorCode.IlligalHeroConversionList, await game.Refused(new ReqHeroConversion { TIDs = [Wim] }));
            Assert.Equal(eErrorCode.IlligalPetConversionList, await game.Refused(new ReqPetConversion { TIDs = [Lumo] }));
        }
        await server.Restart(
            ("TableConstant", "\"ResolutionX\"", "\"EnableDecomposeCard\": true, \"ResolutionX\""),
            ("TableCharacter", $"\"ID\":{Wim},", $"\"ID\":{Wim},\"ConversionPackage\":{Package},"),
            ("TablePet", $"\"ID\":{Lumo},", $"\"ID\":{Lumo},\"ConversionPackageID\":{Package},"));

        await using var again = await server.Connect();
        await again.LogIn("Lumo");
        var state = await again.Select();
        var hero = await again.Everything(new ReqHeroConversion { TIDs = [Wim] });
        var spare = state.OfType<AnsHeroes>().Single().Heroes.Single(hero => hero.TID == Wim).Stack;
        Assert.Equal(spare, hero.OfType<AnsHeroConversion>().Single().Reward.Rewards.Single().Amount);
        Assert.Equal(0, hero.OfType<NtfUpdateHero>().Single().Heroes.Single().Stack);
        var pet = await again.Everything(new ReqPetConversion { TIDs = [Lumo] });
        Assert.Equal(state.OfType<AnsPets>().Single().Pets.Single().Stack, pet.OfType<AnsPetConversion>().Single().Reward.Rewards.Single().Amount);
        Assert.Equal(eErrorCode.IlligalHeroConversionList, await again.Refused(new ReqHeroConversion { TIDs = [Wim] }));
    }

    private static async Task GrowFully(TestGame game, IMessage upgrade, eErrorCode end)
    {
        eErrorCode? refusal;
        do
            refusal = (await game.Everything(upgrade)).OfType<AnsNak>().SingleOrDefault()?.Error;
        while (refusal is null);
        Assert.Equal(end, refusal);
    }
}
