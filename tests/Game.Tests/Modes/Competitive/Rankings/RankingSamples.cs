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
        Add(static canvas => canvas.Place(new RankingPanel(eDefineMapType.Field)), static (game, _) =>
        {
            game.Host.Run(2);
            Fill();
        });
        Add(static canvas => canvas.Place(new RankingRewardPanel(eDefineMapType.Arena)), static _ => DataManager.Instance.BrevansData.ArenaTopTier = 4);
        Add<HallOfFamePopup>(static view =>
        {
            var day = new DateTime(2026, 11, 9, 5, 0, 0);
            RankingData.Instance.RefreshHallOfFameRankingList(new AnsFameRanks
            {
                Details = [(1, 1, "Nora Mossback", 3, 2, 71, day), (2, 3, "Emil Firefly", 5, 1, 69, day), (3, 8, "Zoe Lanternby", 6, 1, 64, day)],
            });
            view.OpenPopup();
        });
    }

    private static void Fill()
    {
        DataManager.Instance.ArenaTotalData.SetData(new ArenaDataPacket { TID = 1, Score = 1840, Rank = 128 });
        var data = RankingData.Instance;
        data.RefreshArenaRankingList(new AnsArenaRanks
        {
            Details = [.. Enumerable.Range(1, 12).Select(static rank => ((long)rank, rank, $"Neighbour {rank}", 2L + rank, 1L, 80 - rank, 4800.0 - 40 * rank))],
        });
        data.RefreshFieldRankingList(new AnsFieldRanks
        {
            Details = [.. Enumerable.Range(1, 12).Select(static rank => ((long)rank, rank, $"Neighbour {rank}", 2L + rank, 1L, 80 - rank, 240 - rank, 60 - rank))],
        });
        data.RefreshMyRanking(eDefineMapType.Arena);
        data.RefreshMyFieldRanking(new AnsFieldRank { Rank = 128, FieldRank = 34, HeroGrade = 21 });
        EventManager.Instance.DispatchEvent(EventType.Ranking_ReceiveMyRank);
        EventManager.Instance.DispatchEvent(EventType.Ranking_ReceiveRanks);
    }
}
