using Shared.Command;
using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>The season of the boss rush, the player's scores in it, and the latest run.</summary>
public sealed class BossRushData
{
    public long BossRushRank { get; private set; }

    /// <summary>Of the latest run.</summary>
    public long BossRushPhase { get; private set; }

    public long BossRushScore { get; private set; }

    public long BossRushBestPhase { get; private set; }

    public long BossRushBestScore { get; private set; }

    public long BossRushTotalScore { get; private set; }

    /// <summary>Of all players; rewards that everybody shares go by it.</summary>
    public long BossRushWorldScore { get; private set; }

    /// <summary>The last shared reward that was taken.</summary>
    public long BossRushScoreRewardTID { get; private set; }

    public TableBossRush? BossRushTable { get; private set; }

    public TableBossRushSeason? BossRushSeasonTable { get; private set; }

    /// <summary>Of the latest run. Whoever shows it later may keep it.</summary>
    public RewardData rewardData { get; private set; } = new();

    /// <summary>The latest run, to be replayed.</summary>
    public List<ICommand> CommandList { get; } = [];

    /// <summary>The field opens the lobby again.</summary>
    public bool BossRushLobbyPopupReserved { get; set; }

    /// <summary>The row that opens the mode.</summary>
    public long ContentsBlockTID { get; set; } = ContentIDs.BossRush;

    /// <summary>False after the server refused the mode.</summary>
    public bool BossRushEnabled { get; set; } = true;

    private static DateTime Now => DataManager.Instance.CurrentServerTime;

    public void SetRank(long rank) => BossRushRank = rank;

    public void SetScoreRewardTID(long tID) => BossRushScoreRewardTID = tID;

    public void SetPhaseScore(long phase, long score, long bestPhase, long bestScore, long totalScore, long worldScore)
    {
        BossRushPhase = phase;
        BossRushScore = score;
        BossRushBestPhase = bestPhase;
        BossRushBestScore = bestScore;
        BossRushTotalScore = totalScore;
        BossRushWorldScore = worldScore;
    }

    public void SetTable(long seasonTID)
    {
        BossRushEnabled = true;
        BossRushSeasonTable = TableManager.Instance.Get<TableBossRushSeason>(seasonTID);
        if (BossRushSeasonTable is { } season) BossRushTable = TableManager.Instance.Get<TableBossRush>(season.BossRushID);
    }

    public void SetData(BossRushDataPacket packet)
    {
        SetTable(packet.SeasonTID);
        SetPhaseScore(packet.Phase, packet.LatestScore, packet.BestPhase, packet.BestScore, packet.TotalScore, packet.WorldScore);
        SetScoreRewardTID(packet.ScoreRewardTID);
    }

    public void SetReward(RewardResultPacket? packet) => rewardData = new RewardData(packet);

    public void SetCommand(IEnumerable<ICommand> commands)
    {
        CommandList.Clear();
        CommandList.AddRange(commands);
    }

    public void ClearData()
    {
        SetRank(0);
        SetPhaseScore(0, 0, 0, 0, 0, 0);
        SetScoreRewardTID(0);
        BossRushTable = null;
        BossRushSeasonTable = null;
        rewardData = new RewardData();
        CommandList.Clear();
        BossRushLobbyPopupReserved = false;
        BossRushEnabled = true;
    }

    public bool IsBossRushLobbyEnabled() => BossRushEnabled && BossRushSeasonTable is { } season && season.StartDay <= Now && Now < season.ResetDay;

    /// <summary>Whether a run may begin.</summary>
    public bool IsBossRushStartEnabled() => BossRushSeasonTable is { } season && season.StartDay <= Now && Now < season.RestDay;

    public bool HasBossRushData() => BossRushTable is not null && BossRushSeasonTable is { } season && season.StartDay <= Now && Now < season.EndDay;

    /// <summary>In seconds.</summary>
    public float GetBossRushBattleTime() => (BossRushTable?.BattleTime ?? 0) / 1000f;

    /// <summary>Whether there is something to do: a run to begin, or a shared reward to take.</summary>
    public bool IsPlayableCondition()
    {
        var player = DataManager.Instance;
        if (BossRushTable is not { } row || !IsBossRushLobbyEnabled() || player.IsLocked(ContentsBlockTID)) return false;
        if (IsBossRushStartEnabled() && (player.BrevansData.GetGoods(eDefineGoods.BossRushTicket) >= 1 || player.IsAdRewardable(row.ADRewardGroupID)))
            return true;
        var next = TableManager.Instance.Group<BossRushScoreRewardDataGroup>()?.FindGroupData(row.ScoreRewardGID)?.Find(
            reward => reward.ID > BossRushScoreRewardTID);
        return next is not null && BossRushWorldScore >= next.NeedScore;
    }
}
