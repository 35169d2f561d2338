/*
 * Builds a player in mid-season and registers the season's screens with that player. SeasonSamples
 * hands SampleSeason.Enter to its base as the setup, and each Add call brings one screen into the
 * state to be shown. Enter reads the tables and writes into the DataManager singleton, so a game
 * with tables has to exist before it is called. SeasonScreenTests uses the same Enter, so a change
 * to its numbers reaches those tests too.
 */
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Economy.CostumeDraws;
using Honeymoor.Game.Features.Economy.Events;
using Honeymoor.Game.Features.Economy.Festivals;
using Honeymoor.Game.Features.Economy.Passes;
using Honeymoor.Game.Tests.Features.Economy.Shop;
using Honeymoor.Game.Tests.Screens;
using Shared.StaticData;

namespace Honeymoor.Game.Tests.Features.Economy.Seasons;

/// <summary>A player who has come some way in the season, in the middle of Lantern Week.</summary>
internal static class SampleSeason
{
    public const long Album = 15101;
    public const long Journal = 15102;
    public const long LanternWeek = 17101;
    public const long Coat = 17201;

    private static DataManager Player => DataManager.Instance;

    /// <param name="heroLevel">Of each of the player's six heroes.</param>
    public static void Enter(long heroLevel = 223)
    {
        // The shop player comes first because SampleShops.Enter sets the clock to its own date and
        // hands out goods; called later, it would take the season's date away again.
        SampleShops.Enter();
        Player.SetServerTime(SeasonCalendar.FirstDay.AddDays(18.4));
        foreach (var hero in Player.HeroDataList) hero.Level = heroLevel;
        Player.BrevansData.SetGoods(eDefineGoods.EventCoin, 1_240);
        Player.BrevansData.SetGoods(eDefineGoods.RegendCostumeTicket_1, 4);
        Player.BrevansData.SetGoods(eDefineGoods.PassToken, 75);
        // Only the journal has Unlock set; the album leaves it at 0, so both kinds of pass are
        // present.
        Player.SetPassData([new PassDataPacket { TID = Album, Step1 = 20 }, new PassDataPacket { TID = Journal, Step1 = 3, Step2 = 2, Unlock = 1 }]);
        var festival = Player.GetCarnivalData(LanternWeek);
        // Mission IDs are the festival's ID times 100 plus the number: 17101 * 100 + 5 = 1710105,
        // the only one here with state 1.
        foreach (var (number, count, state) in new[] { (1, 1876, 0), (2, 20, 0), (3, 55, 0), (4, 30, 0), (5, 15, 1) })
            festival.SetMissionData(LanternWeek * 100 + number, count, (short)state);
        festival.SetShopProductData(LanternWeek * 100 + 1, 2);
        festival.SetShopProductData(LanternWeek * 100 + 3, 2);
        // The first package of each of the first four pools counts as drawn, so the coat's next
        // draw is the fifth.
        var firstDraws = TableManager.Instance.Group<GachaCostumeRewardDataGroup>()!.FindData(Coat)!.Take(4).Select(static pool => pool[0].PackageID);
        Player.GachaCostumeData.SetRewardPackage(new() { [Coat] = [.. firstDraws] });
        Player.BossRushData.SetData(new BossRushDataPacket { SeasonTID = 1 });
        Player.ChaosRuinData.TID = TableManager.Instance.Rows<TableChaosRuins>()[0].ID;
        Player.ChaosRuinData.State = 1;
    }
}

public sealed class SeasonSamples : ScreenSamples
{
    public SeasonSamples() : base(static () => SampleSeason.Enter())
    {
        Add<SeasonPassPopup>(static view => view.OpenPopup());
        Add<CarnivalEventPopup>(static view =>
        {
            view.OpenPopup();
            view.SetData(SampleSeason.LanternWeek);
        });
        Add<CarnivalEventPopup>("Stall", static view =>
        {
            view.OpenPopup();
            view.SetData(SampleSeason.LanternWeek);
            view.Control.Below().OfType<TabBar>().First().Selected = 1;
        });
        Add(static canvas => canvas.Place(new ContentsEventPopup()), static view => view.OpenPopup());
        Add(static canvas => canvas.Place(new LegendCostumePopup(static () => false)), static view => view.OpenPopup());
        Add<LegendCostumeProbabilityPopup>(static view => view.OpenPopup(SampleSeason.Coat));
        Add<LegendCostumeTicketPopup>(static view =>
        {
            var costs = TableManager.Instance.Group<GachaCostumeCostDataGroup>()!;
            // One ticket replaces the four from Enter, so that the popup has a shortage to show.
            // The 4 in the cost lookup matches the four packages already drawn.
            DataManager.Instance.BrevansData.SetGoods(eDefineGoods.RegendCostumeTicket_1, 1);
            view.OpenPopup(TableManager.Instance.Get<TableGachaCostume>(SampleSeason.Coat), costs.FindData(SampleSeason.Coat, 4));
        });
        Add<LegendCostumeRewardEffectPopup>(static view =>
        {
            view.SetReward(new RewardData(), TableManager.Instance.Group<GachaCostumeRewardDataGroup>()!.FindCostumeData(SampleSeason.Coat)!.PackageID);
            view.OpenPopup();
        });
    }
}
