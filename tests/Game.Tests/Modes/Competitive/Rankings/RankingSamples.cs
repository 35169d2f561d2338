/*
 * Sets up the ranking screens with made-up neighbours, so that they can be shown without a server.
 * Most entries pair a builder, which places the control on a canvas, with a step that fills it.
 * The ranking popups and panels run two frames first and then call Fill, which replaces the lists
 * in RankingData and announces them by events. The hall of fame goes the other way round: OpenHall
 * stores its lines before the popup opens.
 */
using Honeymoor.Game.Modes.Competitive.Rankings;
using Honeymoor.Game.Tests.Features.Heroes;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Modes.Competitive.Rankings;

public sealed class RankingSamples : ScreenSamples
{
    public RankingSamples() : base(GrownHeroes.Enter)
    {
        Add(static canvas => canvas.Place(new RankingPopup(eDefineMapType.Arena)), static (game, view) =>
        {
            view.OpenPopup();
            game.Host.Run(2);
            Fill();
        });
        // With two leaders the third place stays empty, which the usual twelve never show.
        Add("Two leaders", static canvas => canvas.Place(new RankingPopup(eDefineMapType.RuinsOfChaos)), static (game, view) =>
        {
            view.OpenPopup();
            game.Host.Run(2);
            Fill(leaders: 2);
        });
        Add(static canvas => canvas.Place(new RankingPanel(eDefineMapType.Field)), static (game, _) =>
        {
            game.Host.Run(2);
            Fill();
        });
        Add(static canvas => canvas.Place(new RankingRewardPanel(eDefineMapType.Arena)), static _ => DataManager.Instance.BrevansData.ArenaTopTier = 4);
        Add("Field", static canvas => canvas.Place(new RankingRewardPanel(eDefineMapType.Field)), static (game, _) =>
        {
            // The own rank is set before the two frames run, so it is there when the panel first
            // updates.
            DataManager.Instance.RankRewardValue = 134;
            game.Host.Run(2);
            Fill();
        });
        Add<HallOfFamePopup>(static view => OpenHall(view, 1, 3, 8));
        Add<HallOfFamePopup>("All lamps lit", static view => OpenHall(view, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10));
    }

    /// <summary>
    /// The places are passed one by one, so a hall can have gaps: 1, 3, 8 leaves the others without
    /// a line.
    /// </summary>
    private static void OpenHall(HallOfFamePopup view, params ReadOnlySpan<int> places)
    {
        var day = new DateTime(2026, 11, 9, 5, 0, 0);
        var lines = new AnsFameRanks();
        // Place 1 becomes "Mossback 1" with the numbers 3, 2 and 71 and the hour 06:00. Later
        // places get later hours, and the 2 turns into a 1.
        foreach (var place in places) lines.Details.Add((place, place, $"Mossback {place}", 2 + place, place == 1 ? 2 : 1, 71, day.AddHours(place)));
        RankingData.Instance.RefreshHallOfFameRankingList(lines);
        view.OpenPopup();
    }

    private static void Fill(int leaders = 12)
    {
        // This comes before RefreshMyRanking below, which is given a map type but no figures and
        // so has to find them already stored.
        DataManager.Instance.ArenaTotalData.SetData(new ArenaDataPacket { TID = 1, Score = 1840, Rank = 128 });
        var data = RankingData.Instance;
        // Scores fall by 40 with each rank, from 4760 for the first to 4320 for the twelfth, so
        // the list is already in order.
        data.RefreshArenaRankingList(new AnsArenaRanks
        {
            Details = [.. Enumerable.Range(1, leaders).Select(static rank => ((long)rank, rank, $"Neighbour {rank}", 2L + rank, 1L, 80 - rank, 4800.0 - 40 * rank))],
        });
        // Scores lie just one apart, from 234,567,889 downwards, so neighbours differ in the last
        // digits alone. The total of 200 is set apart from the number of lines.
        data.RefreshChaosRuinRankingList(new AnsChaosRuinsRanks
        {
            TotalRanks = 200,
            Details = [.. Enumerable.Range(1, leaders).Select(static rank => ((long)rank, rank, $"Neighbour {rank}", 2L + rank, 1L, 80 - rank, 234_567_890L - rank))],
        });
        data.RefreshFieldRankingList(new AnsFieldRanks
        {
            Details = [.. Enumerable.Range(1, leaders).Select(static rank => ((long)rank, rank, $"Neighbour {rank}", 2L + rank, 1L, 80 - rank, 240 - rank, 60 - rank))],
        });
        data.RefreshMyRanking(eDefineMapType.Arena);
        data.RefreshMyRanking(eDefineMapType.RuinsOfChaos);
        data.RefreshMyFieldRanking(new AnsFieldRank { Rank = 128, FieldRank = 34, HeroGrade = 21 });
        // The events come last, since whoever listens reads RankingData at once and would
        // otherwise show the old lists.
        EventManager.Instance.DispatchEvent(EventType.Ranking_ReceiveMyRank);
        EventManager.Instance.DispatchEvent(EventType.Ranking_ReceiveRanks);
    }
}
