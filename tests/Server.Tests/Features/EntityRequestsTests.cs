/*
 * Checks what a new account meets between log-in and play, and what the server refuses to a second
 * one. The first test creates a player and compares the types of the messages that follow with
 * Order, then selects the same player again and expects the same sequence. The second keeps one
 * player connected while another account tries to take his name, his KID and his account number.
 * Each test starts a server of its own, so the numbers 1 for account, map and rank hold for it
 * alone.
 */
namespace Honeymoor.Server.Tests.Features;

public sealed class EntityRequestsTests
{
    /// <summary>The map finds no living heroes with their full strength unless the state comes before the selection.</summary>
    private static readonly Type[] Order =
    [
        typeof(AnsGoodsList), typeof(AnsMaps), typeof(AnsDungeon), typeof(AnsHeroes), typeof(AnsCostumes), typeof(AnsInfluences),
        typeof(AnsPreset), typeof(AnsItems), typeof(AnsMonsterEssences), typeof(AnsMonsterResearches), typeof(AnsTraitMastery),
        typeof(AnsMasterys), typeof(AnsMasteryPresets), typeof(AnsRelics), typeof(AnsAncientRelics), typeof(AnsPets),
        typeof(AnsHeroAccessories), typeof(AnsHeroPotential), typeof(AnsCollectionList), typeof(AnsPassList), typeof(AnsGachaList),
        typeof(AnsFieldNpcs), typeof(AnsBuffs),
        typeof(AnsSelectBrevans), typeof(AnsAdvRemoves), typeof(AnsShopData), typeof(AnsQuest),
        typeof(AnsMissionCompletes),
    ];

    [Fact]
    public async Task New_player_starts_with_one_hero_on_the_first_rank()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Connect();
        Assert.Equal(("lumo@fox", 1L), (await game.LogIn("lumo@fox") is var login ? (login.PID, login.AID) : default));
        Assert.Empty((await game.Ask<AnsBrevansList>(new ReqBrevansList { AID = 1 })).BrevansList);

        var state = await game.Create("Lumo");

        Assert.IsType<AnsCreateBrevans>(state[0]);
        // The answer to the creation itself stands at index 0 and is skipped. Take leaves the
        // server free to send more after the listed types, but a missing or swapped one within
        // them fails.
        Assert.Equal(Order, state.Skip(1).Take(Order.Length).Select(message => message.GetType()));
        Assert.Equal(("Lumo", 1L, 1L), (game.Entity.Name, game.Entity.MapTID, game.Entity.MapRank));
        var map = Assert.Single(state.OfType<AnsMaps>().Single().Maps);
        Assert.Equal((1L, 1L), (map.TID, map.Rank));
        var hero = Assert.Single(state.OfType<AnsHeroes>().Single().Heroes);
        var field = state.OfType<AnsPreset>().Single().Presets.Single(preset => preset.Type == (int)eDefinePresetType.PresetField);
        // The hero's TID comes from AnsHeroes, so both messages have to agree: he already stands
        // at position 0 of the first formation.
        Assert.Equal([(hero.TID, (short)0)], field.Preset[0].Heroes);
        Assert.Equal([(2101L, 5L), (2501L, 1L), (2601L, 1L), (2701L, 1L)], state.OfType<AnsItems>().Single().Items.Select(item => (item.TID, item.Stack)));
        Assert.Single(state.OfType<AnsPets>().Single().Pets);

        var again = await game.Select(isCompact: true);
        // An AnsDrop may turn up among the state. It is filtered out before Take, since a single
        // one would shift each later position.
        Assert.Equal(Order, again.Where(message => message is not AnsDrop).Take(Order.Length).Select(message => message.GetType()));
        Assert.True(again.OfType<AnsSelectBrevans>().Single().Compact);
    }

    [Fact]
    public async Task One_player_an_account_and_one_name_a_player()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Join("Lumo");
        // The name is still free, so only the player that the account already has can cause this
        // refusal.
        Assert.Equal(eErrorCode.DuplicateBrevans, await game.Refused(new ReqCreateBrevans { Name = "Pebbin" }));

        await using var other = await server.Connect();
        await other.LogIn("somebody else");
        // This account has no player yet, so the name alone is at fault: "lumo" collides with
        // "Lumo", which makes the comparison blind to case.
        Assert.Equal(eErrorCode.DuplicateBrevansName, await other.Refused(new ReqCreateBrevans { Name = "lumo" }));
        Assert.Equal(eErrorCode.IlligalBrevansProfile, await other.Refused(new ReqCreateBrevans { Name = "  " }));
        Assert.Equal(eErrorCode.IlligalPlayer, await other.Refused(new ReqSelectBrevans { KID = game.Entity.KID }));
        Assert.Equal(eErrorCode.IlligalPlayer, await other.Refused(new ReqBrevansList { AID = game.AccountID }));
    }
}
