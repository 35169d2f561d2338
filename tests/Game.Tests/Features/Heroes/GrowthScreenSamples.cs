/*
 * Gives screen samples for masteries, potentials and costumes. The base class receives Enter,
 * which prepares the shared player, and the samples then open their views with ids that fit this
 * state. Korr must be among the player's heroes for the potential and costume views, and the
 * masteries, plans and potentials are read from the same DataManager. Changing an id in one place
 * therefore means looking at the other.
 */
using Honeymoor.Game.Features.Heroes.Costumes;
using Honeymoor.Game.Features.Heroes.Masteries;
using Honeymoor.Game.Features.Heroes.Potentials;
using Honeymoor.Game.Features.Heroes.Traits;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Heroes;

/// <summary>What makes heroes one's own: traits, plans, potentials and costumes of a player who has come far.</summary>
public sealed class GrowthScreenSamples : ScreenSamples
{
    private const long Korr = 1102001, WeddingCake = 110200102;

    public GrowthScreenSamples() : base(Enter)
    {
        // Some views take their data before opening and others after it. The order is chosen view
        // by view, so keep it when copying a sample.
        Add<TraitMasteryPopup>(view =>
        {
            view.OpenPopup();
            view.OnSelection(8309);
        });
        Add<TraitMasteryBundleUnlockPopup>(view =>
        {
            view.SetData(8308);
            view.OpenPopup();
        });
        Add<TraitMasteryBundleResultPopup>(view =>
        {
            view.SetData(0, 8205);
            view.OpenPopup();
        });
        Add<MasteryUnlockPopup>(view =>
        {
            view.SetData(TableManager.Instance.Get<TableMastery>(8341)!);
            view.OpenPopup();
        });
        Add<MasteryRenamePopup>(view =>
        {
            view.OpenPopup();
            view.SetSelectedTab(2);
        });
        Add<PotentialPopup>(view =>
        {
            view.OpenPopup();
            view.SetData(DataManager.Instance.FindHeroData(Korr)!);
        });
        Add<PotentialSettingPopup>(view =>
        {
            view.OpenPopup();
            view.SetCost(40);
        });
        Add<HeroCostumePopup>(view =>
        {
            view.OpenPopup();
            view.SetData(DataManager.Instance.FindHeroData(Korr));
        });
        Add<CostumePurchasePopup>(view =>
        {
            view.SetData(TableManager.Instance.Get<TableCharacterCostume>(WeddingCake)!);
            view.OpenPopup();
        });
        Add<CostumeRewardPopup>(view =>
        {
            view.OpenPopup();
            view.SetReward(TableManager.Instance.Get<TableCharacterCostume>(WeddingCake));
        });
        Add<CostumeStatusPopup>(view => view.OpenPopup());
        Add<MasteryPopup>(view => view.OpenPopup());
        Add<MasterySettingPopup>(view => view.OpenPopup());
    }

    private static void Enter()
    {
        // Comes first because it sets the whole list of heroes. Korr is added after it and would
        // otherwise be lost.
        GrownHeroes.Enter();
        var player = DataManager.Instance;
        player.UpdateHeroDataList([new HeroDataPacket { TID = Korr, Level = 86, Grade = 8, Stack = 3 }], checkPopupPackageCondition: false);
        (player.BrevansData.Level, player.BrevansData.MasteryLevel) = (52, 30);
        player.BrevansData.SetGoods(eDefineGoods.TraitMasteryToken, 7);
        player.BrevansData.SetGoods(eDefineGoods.Dice, 486);
        player.BrevansData.SetGoods(eDefineGoods.CostumeTicket, 214);
        player.SetMasteryData([8110, 8204, 8306]);
        // One plan has members and the other has none. The second name opens a colour tag without
        // closing it, which shows what the screens make of markup in a player's text.
        player.UpdateMastery(
            [new MasteryDataPacket { Type = 1, Name = "Long fights", Members = [(10, 8302), (20, 8311)] }, new MasteryDataPacket { Type = 2, Name = "<color=red>mine" }], 1);
        player.SetCostumeData(110060102, init: true);
        var rows = TableManager.Instance.Rows<TableHeroPotentialPower>();
        // Rolls four lines of different tiers: the first row of tier 5, the second of tier 3, the
        // third of tier 4 and the fourth of tier 0. The first and third carry the flag true.
        // ElementAt throws if a tier has too few rows.
        player.UpdatePotential(Korr, [.. new[] { 5, 3, 4, 0 }.Select((tier, num) => (rows.Where(row => row.Tier == tier).ElementAt(num).ID, num % 2 == 0))]);
    }
}
