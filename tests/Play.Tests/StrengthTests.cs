/*
 * Checks that heroes on the field carry the full effect of what the account owns, when they first
 * arrive, after each purchase and after a revival before a boss. Grow fills the account on the
 * server, Stats takes a snapshot of the party, and AssertFull compares it with the one taken after
 * the party was spawned afresh. A strengthening that reached the account but not the heroes
 * already standing there shows up as a difference between the two.
 */
using System.Globalization;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Server.Tests;

namespace Honeymoor.Play.Tests;

/// <summary>Whatever a player has gathered strengthens the party on the field, whenever and however the heroes come there.</summary>
public sealed class StrengthTests
{
    /// <summary>
    /// The first two are heroes. The third is the collection entry that Grow claims, and needs Bram
    /// at a sufficient level.
    /// </summary>
    private const long Bram = 1100601, Wim = 1100101, BramAtLevel100 = 17061;

    /// <summary>Everything that strengthens heroes is known before the first of them appears, however slowly it comes.</summary>
    [Fact]
    public void The_party_arrives_with_all_of_it()
    {
        using var play = Begin(
            async server =>
            {
                await Grow(server);
                // Set after Grow, so that the preparations aren't slowed down. From here on each
                // answer comes late, which gives the heroes a chance to appear too early.
                server.Server.Faults.Delay = TimeSpan.FromMilliseconds(100);
                return "Lumo";
            },
            isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is { SimulationCharacter: not null });
        play.Server.Server.Faults.Delay = TimeSpan.Zero;
        play.Settle();
        AssertFull();
    }

    /// <summary>Whatever is bought meanwhile helps at once, and a new level takes nothing away.</summary>
    [Fact]
    public void Growth_helps_at_once()
    {
        using var play = Begin(Grow, isHunting: true);
        play.EnterField();
        play.PutOnField(Bram, Wim);
        foreach (var grow in (Func<bool>[])
        [
            static () => Client.ReqHeroUpgrade([Bram]), static () => Client.ReqHeroLevelUp(Bram),
            static () => Client.ReqUpgradeInfluence(7001, eDefineStatType.Attack, 5), static () => Client.ReqPetLevelUp(1900101),
            static () => Client.ReqUnLimitTraitMastery(8101), static () => Client.ReqBuyCostume(110060102),
        ])
        {
            var before = Stats();
            Assert.True(grow());
            play.Settle();
            play.Game.Host.RunSeconds(0.2f);
            // The arrays are compared value by value, so one changed figure is enough to show that
            // the purchase had an effect.
            Assert.NotEqual(before, Stats());
            AssertFull();
        }
        play.PutOnField(Bram, Wim);
        var power = CharacterManager.Instance.MyHeroList.Sum(static hero => CharacterStatTypeHelper.GetPower(hero.GetStat));
        // The panel must show the sum of the powers in the same format, with separators and no
        // decimals, such as 12,345.
        Assert.NotNull(FindControl<Label>(
            UIManager.Instance.RootCanvas!.GetComponentInChildren<ProfilePanel>()!.Control, label => label.Text == power.ToString("N0", CultureInfo.InvariantCulture)));
    }

    [Fact]
    public void Who_is_falling_when_the_boss_comes_stands_before_him_with_all_of_it()
    {
        using var play = Begin(Grow, isHunting: true);
        play.EnterField();
        play.PutOnField(Bram, Wim);
        var hero = CharacterManager.Instance.MyHeroList[1];
        hero.SimulationCharacter!.Stat.SetHp(0f, forcedUpdate: true);
        // The hero is dead but still in the list when the boss is called. He has to be alive again
        // with a health ratio of 1, and with the stats of a newly spawned hero.
        play.Until(() => !hero.IsAlive());
        EventManager.Instance.DispatchEvent(EventType.WarpToBossMonster);
        Assert.Equal((true, 1f), (hero.IsAlive(), hero.SimulationCharacter.Stat.CurrentHpRatio));
        AssertFull();
    }

    private static async Task<string?> Grow(TestServer server)
    {
        await using var player = await server.Join("Lumo");
        // Four commands and one for each of five goods, nine in all. The goods pay for the
        // purchases in the growth test. The collection reward is claimed after the loop because it
        // depends on the levels given there.
        foreach (var command in (ReqAdminCommand[])
        [
            new() { Type = eAdminCommandType.IncreaseExp, Variable1 = 1_000_000 }, new() { Type = eAdminCommandType.AllHeroes, Variable1 = 50 },
            new() { Type = eAdminCommandType.AllHeroLevel, Variable1 = 120 }, new() { Type = eAdminCommandType.AllAncientRelic, Variable1 = 5 },
            .. ((eDefineGoods[])[eDefineGoods.Gold, eDefineGoods.HeroExp, eDefineGoods.PetExp, eDefineGoods.TraitMasteryToken, eDefineGoods.CostumeTicket])
                .Select(static goods => new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)goods, Variable2 = 100_000_000 }),
        ])
        {
            await player.Ask<AnsAdminCommand>(command);
        }
        await player.Ask<AnsCollectionReward>(new ReqCollectionReward { LevelTIDs = [BramAtLevel100] });
        return "Lumo";
    }

    /// <summary>A party that begins anew is as strong as the present one.</summary>
    private static void AssertFull()
    {
        // The snapshot must be taken before HeroSpawn, which replaces the very state that is being
        // checked. Afterwards the party on the field is a fresh one.
        var present = Stats();
        EventManager.Instance.DispatchEvent(EventType.HeroSpawn);
        Assert.Equal(Stats(), present);
    }

    /// <summary>Sums in another order differ in their last digits, and what skills do for a moment isn't meant.</summary>
    private static float[] Stats() =>
    [
        .. CharacterManager.Instance.MyHeroList.SelectMany(static hero =>
            ((eDefineStatType[])[eDefineStatType.Health, eDefineStatType.Attack, eDefineStatType.Defense, eDefineStatType.CriticalRate])
                .Select(type => MathF.Round(hero.GetStat(type), 1))),
    ];
}
