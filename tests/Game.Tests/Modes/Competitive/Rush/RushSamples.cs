/*
 * Sets up the boss rush screens for a player with tickets, a rank and phase scores. The season is
 * entered first, because its table gives the start day from which the server time is set, 30 hours
 * on. Popups that need no more than this are simply opened, while the two result popups share
 * Show.
 */
using Honeymoor.Game.Modes.Competitive.Rush;
using Honeymoor.Game.Tests.Features.Economy.Seasons;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Modes.Competitive.Rush;

public sealed class RushSamples : ScreenSamples
{
    private const long Reward = 786260169;

    public RushSamples() : base(static () =>
    {
        SampleSeason.Enter();
        // Games before may have moved the season's dates.
        DataManager.Instance.SetServerTime(DataManager.Instance.BossRushData.BossRushSeasonTable!.StartDay.AddHours(30));
        DataManager.Instance.BrevansData.SetGoods(eDefineGoods.BossRushTicket, 2);
        DataManager.Instance.BossRushData.SetRank(17);
        DataManager.Instance.BossRushData.SetPhaseScore(6, 2_415, 7, 3_404, 9_120, 9_120);
        DataManager.Instance.BossRushData.SetScoreRewardTID(2);
    })
    {
        Add<BossRushLobbyPopup>(static view => view.OpenPopup());
        Add<BossRushRewardPopup>(static view => view.OpenPopup());
        Add<BossRushWorldScorePopup>(static view => view.OpenPopup());
        Add<BossRushQuickMatchPopup>(static view => view.OpenPopup());
        Add<BossRushQuitPopup>(static view => view.OpenPopup());
        Add<BossRushResultPopup>(Show);
        Add<BossRushQuickResultPopup>(Show);
        Add(static canvas => canvas.Place(new BossRushWidget(canvas)), static view => view.ResetPhase());
    }

    /// <summary>
    /// Takes the common base type, so one method serves the normal and the quick result. The reward
    /// is set before the popup opens.
    /// </summary>
    private static void Show(BossRushRewardsPopup view)
    {
        view.SetReward(RewardData.CreateByPackageID(Reward));
        view.OpenPopup();
    }
}
