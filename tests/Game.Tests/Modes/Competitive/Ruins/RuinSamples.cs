/*
 * Sets up the chaos ruin screens for a player in the midst of a sample season. The base
 * constructor gets the step that enters the season and sets tickets, rank and score. The entries
 * below then give each view its data before opening it.
 */
using Honeymoor.Game.Modes.Competitive.Ruins;
using Honeymoor.Game.Tests.Features.Economy.Seasons;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Modes.Competitive.Ruins;

public sealed class RuinSamples : ScreenSamples
{
    private const long LastWeek = 384020973;

    public RuinSamples() : base(static () =>
    {
        SampleSeason.Enter();
        DataManager.Instance.BrevansData.SetGoods(eDefineGoods.ChaosRuinsTicket, 2);
        (DataManager.Instance.ChaosRuinData.Rank, DataManager.Instance.ChaosRuinData.HighestScore) = (42, 1_284_412_850);
    })
    {
        Add<ChaosRuinLobbyPopup>(static view => view.OpenPopup());
        Add<ChaosRuinBossDetailPopup>(static view =>
        {
            // The bosses come from the season's own row, so TableData must have been set by
            // SampleSeason.Enter.
            view.SetData([.. DataManager.Instance.ChaosRuinData.TableData!.MonsterInfo.Select(static monster => monster.MonsterID)]);
            view.OpenPopup();
        });
        Add<ChaosRuinResultPopup>(static view =>
        {
            // The two scores differ, the second being higher by 17,142,170.
            view.SetData(1_284_412_850, 1_301_555_020, RewardData.CreateByPackageID(LastWeek));
            view.OpenPopup();
        });
        Add<ChaosRuinSeasonRewardPopup>(static view =>
        {
            view.SetData(LastWeek, 7, 0.0312, 1_284_412_850);
            view.OpenPopup();
        });
        Add(static canvas => canvas.Place(new RuinWidget(canvas)), static view =>
        {
            var row = DataManager.Instance.ChaosRuinData.TableData!;
            // The row is handed over before a buff from it is switched on. Index 1 needs a season
            // with at least two buffs.
            view.Prepare(row);
            view.OnBuffActivate(row.ChaosRuinsBuff[1].BuffID);
            view.ShowScore(1_284_412_850);
        });
    }
}
